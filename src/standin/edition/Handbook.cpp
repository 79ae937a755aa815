/*
 * Builds the handbook anew for each request from the game's file, the player's pomms and a small
 * kept record. It has two halves: series, whose entries he unlocks one by one, and themes, which
 * have one row of goals for owning pomms and one for their levels. Paying a goal just moves a
 * counter on, and from these counters come the next goal, the news flag and the score bonus.
 * FollowFile refreshes the goals when the user's data is asked for, before they are used in that
 * answer.
 */
#include "standin/edition/Handbook.h"
#include <ranges>
#include "model/account/UserTop.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaSkill.h"
#include "model/chara/CharaTop.h"
#include "model/edition/YbHandbook.h"
#include "model/edition/YbThemeScorePlus.h"
#include "model/player/Item.h"
#include "model/player/UserChara.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Pushes.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Kept.h"
#include "standin/world/Player.h"

// The handbook, worked out from the pomms that the player has. Kept are those whose pages he has unlocked, and how many
// goals of each theme he has been paid for.
namespace Orbwell {

constexpr const char* HANDBOOK_TITLE = "噗噗图鉴";

// The goals of a theme, one after the other.
struct ThemeRecord : Net::Model<ThemeRecord> {
    int Id = 0;
    std::string Name;
    Net::List<Net::YbThemeCollect> Collections;
    Net::List<Net::YbThemeLevel> Levels;
    // Each counter is also the index of the goal that is due: 2 paid means that goals[2] is next.
    // Goals are therefore paid strictly in order, and changing their order in the file changes
    // what is due.
    int CollectionsPaid = 0, LevelsPaid = 0;
};

struct HandbookRecord : Net::Model<HandbookRecord> {
    static HandbookRecord& I() { return StandIn::I().Kept<HandbookRecord>("handbook"); }

    Net::List<int> Unlocked;
    Net::List<ThemeRecord> Themes;
};
SERIALIZER(ThemeRecord, Id, Name, Collections, Levels, CollectionsPaid, LevelsPaid)
SERIALIZER(HandbookRecord, Unlocked, Themes)

static Net::UserTopResponse AllOfTheGame() {
    Net::UserTopResponse all;
    // Reads the file on every call, so a caller that needs it in a loop should hold on to the
    // result, as AllSeries does.
    StandIn::I().ReadFile(Net::UserTopApi().Path, all);
    return all;
}

// What the goals are called and bring also reaches players who have begun long ago.
static void FollowFile() {
    HandbookRecord now;
    StandIn::I().ReadFile("/records/handbook", now);
    auto& themes = HandbookRecord::I().Themes;
    // The file's list wins, and only the two counters are carried over by the id of the theme. A
    // theme that is new in the file comes with the file's own counters, and one that is gone from
    // it is dropped together with its progress.
    for (ThemeRecord& theme : now.Themes)
        for (const ThemeRecord& own : themes)
            if (own.Id == theme.Id) theme.CollectionsPaid = own.CollectionsPaid, theme.LevelsPaid = own.LevelsPaid;
    themes = now.Themes;
}

// ---- Series

static bool IsLocked(int charaId) {
    // Locked means that he has the pomm but hasn't opened its page. A pomm that he doesn't have is
    // not locked, so there is nothing to unlock and no news for it.
    return ThePlayer().Owned(charaId) && std::ranges::count(HandbookRecord::I().Unlocked, charaId) == 0;
}

static Net::YbIllustrateChara EntryOf(const Net::Chara& chara) {
    Net::YbIllustrateChara entry{.Id = chara.Id,
                                 .Name = chara.Name,
                                 .UserHasChara = ThePlayer().Owned(chara.Id) != nullptr,
                                 .IsNeedUnlock = IsLocked(chara.Id),
                                 .Skill = chara.CharaSkill};
    // The movie fields stay empty for a pomm without a skill or whose skill has no movie.
    if (!chara.CharaSkill || chara.CharaSkill->PlayMovieName.empty()) return entry;
    entry.MovieName = chara.CharaSkill->PlayMovieName;
    entry.MovieImage = chara.CharaSkill->PlayMovieImage;
    return entry;
}

static Net::List<Net::YbIllustrate> AllSeries() {
    const Net::UserTopResponse all = AllOfTheGame();
    Net::List<Net::YbIllustrate> maps;
    for (const Net::CharaAppearance& appearance : all.CharaAppearances) {
        Net::YbIllustrate series{.Id = appearance.Id, .Name = appearance.Title};
        for (const Net::Chara& chara : all.Charas) {
            if (chara.AppearanceId != appearance.Id) continue;
            // The first pomm of the series in the order of the file stands for it. A series
            // without any is still listed, with 0 here.
            if (series.CharaId == 0) series.CharaId = chara.Id;
            const Net::YbIllustrateChara entry = EntryOf(chara);
            ++series.CharaNum;
            // The flag counts as 0 or 1. A series of 3, of which he has 2 and one of these is
            // locked, ends with 3, 2 and true.
            series.UserCharaNum += entry.UserHasChara;
            series.HasUnlockChara |= entry.IsNeedUnlock;
            series.Charas.Add(chara.Id);
            series.YbIllustrateCharas.Add(entry);
        }
        maps.Add(series);
    }
    return maps;
}

static Net::List<Net::YbIllustrateChara> SeriesWith(std::function<bool(const Net::YbIllustrate&)> isWanted) {
    for (const Net::YbIllustrate& series : AllSeries())
        if (isWanted(series)) return series.YbIllustrateCharas;
    // Nothing matched, which gives a list without entries rather than a refusal.
    return nullptr;
}

static void TellSeriesOf(const Net::YbHandbookCharaRequest& request, Net::YbHandbookCharaResponse& response) {
    response.CharaId = request.CharaId;
    response.Charas = SeriesWith(
        [&](const Net::YbIllustrate& series) { return std::ranges::count(series.Charas, request.CharaId) > 0; });
}

static void UnlockEntry(const Net::YbHandbookUnlockRequest& request, Net::YbHandbookUnlockResponse& response) {
    // This also keeps an id from entering the list twice, since an unlocked pomm is no longer
    // locked.
    if (!IsLocked(request.CharaId)) throw StandIn::Refusal{.message = "没有可以解锁的噗噗"};
    HandbookRecord::I().Unlocked.Add(request.CharaId);
    response.UnlockRes = true;
    response.CharaId = request.CharaId;
}

// ---- Themes

static Net::List<int> PommsOf(const ThemeRecord& theme) {
    Net::List<int> ids;
    // The loop keeps the whole temporary alive because it takes a field of it directly. A function
    // call in between would not do that before C++23.
    for (const Net::Chara& chara : AllOfTheGame().Charas)
        if (chara.ThemeId == theme.Id) ids.Add(chara.Id);
    return ids;
}

// The one that is due, or the last one when all have been paid.
template<class Goal>
static Shared<Goal> GoalOf(const Net::List<Goal>& goals, int paid, int reached) {
    // With targets 5, 10 and 20, one goal paid and 12 reached, this gives the goal for 10, ready
    // to be received. With all 3 paid it gives the one for 20 again, but never as ready. The list
    // must not be empty, as there would be no last goal to fall back on.
    const bool isOver = paid >= int(goals.size());
    // A copy, because the progress written into it belongs to the answer and not to the kept goal.
    const auto goal = std::make_shared<Goal>(goals[std::size_t(isOver ? int(goals.size()) - 1 : paid)]);
    goal->TargetCompletionNum = reached;
    goal->IsAllowReceive = !isOver && reached >= goal->TargetNum;
    return goal;
}

static Shared<Net::YbThemeCollect> CollectionOf(const ThemeRecord& theme) {
    const auto pomms = PommsOf(theme);
    const auto owned = std::ranges::count_if(pomms, [](int id) { return ThePlayer().Owned(id) != nullptr; });
    return GoalOf(theme.Collections, theme.CollectionsPaid, int(owned));
}

static Shared<Net::YbThemeLevel> LevelOf(const ThemeRecord& theme) {
    int sum = 0;
    // The levels of all his pomms of the theme are added up, so one at level 10 and one at level 5
    // reach 15. Pomms that he doesn't have add nothing.
    for (const int id : PommsOf(theme))
        if (const Net::UserChara* pomm = ThePlayer().Owned(id)) sum += pomm->Level;
    return GoalOf(theme.Levels, theme.LevelsPaid, sum);
}

// Whoever supports gets half of what the captain gets.
static Shared<Net::YbThemeScorePlus> BonusOf(const ThemeRecord& theme) {
    int captain = 0;
    // Each paid level adds its reward to the bonus. Rewards of 4 and 7 give the captain 11 and a
    // supporter 5, as the half is rounded down.
    for (const Net::YbThemeLevel& paid : theme.Levels | std::views::take(theme.LevelsPaid)) captain += paid.RewardNum;
    return std::make_shared<Net::YbThemeScorePlus>(Net::YbThemeScorePlus{.ThemeId = theme.Id,
                                                                         .MainCaptain = captain,
                                                                         .MainAssist = captain / 2,
                                                                         .EventCaptain = captain,
                                                                         .EventAssist = captain / 2,
                                                                         .CastleCaptain = captain,
                                                                         .CastleAssist = captain / 2});
}

Net::YbThemeScorePlus ThemeBonusFor(int charaId) {
    const auto charas = Catalogue::Charas();
    const auto chara = std::ranges::find(charas, charaId, &Net::Chara::Id);
    // A kind that is unknown or belongs to none of the themes gets a bonus with its default
    // values, so callers need no check of their own.
    for (const ThemeRecord& theme : HandbookRecord::I().Themes)
        if (chara != charas.end() && theme.Id == chara->ThemeId) return *BonusOf(theme);
    return {};
}

static bool PayCollection(ThemeRecord& theme) {
    const auto goal = CollectionOf(theme);
    if (!goal->IsAllowReceive) return false;
    // The goal was fetched before the counter moves, so it is still the one that is being paid.
    // Its item goes to the present box and not straight to the player.
    Presents::I().Send(*goal->RewardItem, HANDBOOK_TITLE);
    SendPush(PushTopic::OwnText, "图鉴的奖励送到礼物箱啦！");
    // The new count is at least 1 and so is true, which tells the caller that something was paid.
    return ++theme.CollectionsPaid;
}

// Nothing is sent for a level. Raising the counter is the payment, as BonusOf adds up the levels
// that are paid.
static bool PayLevel(ThemeRecord& theme) { return LevelOf(theme)->IsAllowReceive && ++theme.LevelsPaid; }

static void PayGoal(const Net::YbHandbookReceiveRequest& request, Net::YbHandbookReceiveResponse& response) {
    // A reference into the record, through which the Pay functions raise the kept counters.
    ThemeRecord& theme = *FindKept(HandbookRecord::I().Themes, std::uint64_t(request.ThemeId));
    const bool isCollection = request.Type == Net::ThemeGoalType::Collection;
    if (!(isCollection ? PayCollection(theme) : PayLevel(theme)))
        throw StandIn::Refusal{.message = "现在不能领取这个奖励"};
    // Takes what both kinds of goal have in common. It is called after the payment, so the answer
    // describes the goal that comes next: once the one for 5 is paid, it tells the target 10.
    const auto tell = [&](const Net::ThemeGoal& next) {
        response.TargetNum = next.TargetNum;
        response.TargetCompletionNum = next.TargetCompletionNum;
        response.IsReceive = next.IsAllowReceive;
    };
    response.ReceiveRes = true;
    response.ThemeId = theme.Id;
    response.Type = request.Type;
    response.ScorePlus = BonusOf(theme);
    if (isCollection) {
        const auto next = CollectionOf(theme);
        tell(*next);
        response.RewardItem = next->RewardItem;
    } else {
        const auto next = LevelOf(theme);
        tell(*next);
        response.RewardAmount = next->RewardNum;
        response.RewardDesc = next->RewardDesc;
    }
}

static void PayAllGoals(const Net::YbHandbookReceiveAllRequest&, Net::YbHandbookReceiveAllResponse& response) {
    response.ReceiveRes = true;
    for (ThemeRecord& theme : HandbookRecord::I().Themes) {
        bool hasChanged = false;
        while (PayCollection(theme) || PayLevel(theme)) hasChanged = true;
        // The game is told just of the themes in which something was paid.
        if (!hasChanged) continue;
        response.Themes.Add(Net::YbThemeReceiveAll{
            .Id = theme.Id, .Collection = CollectionOf(theme), .Level = LevelOf(theme), .ScorePlus = BonusOf(theme)});
    }
}

// ---- What all of it makes

static void ListHandbook(const Net::YbHandbookListRequest&, Net::YbHandbookListResponse& response) {
    response.Illustrates = AllSeries();
    for (const ThemeRecord& theme : HandbookRecord::I().Themes)
        response.Themes.Add(Net::YbTheme{.Id = theme.Id,
                                         .Name = theme.Name,
                                         .Collection = CollectionOf(theme),
                                         .Level = LevelOf(theme),
                                         .Charas = PommsOf(theme)});
}

static bool HasHandbookNews() {
    // True while a page can be unlocked or a goal received. It is worked out from the present
    // state, so it goes out by itself once he has taken everything.
    return std::ranges::any_of(ThePlayer().UserCharas,
                               [](const Net::UserChara& pomm) { return IsLocked(pomm.CharaId); }) ||
           std::ranges::any_of(HandbookRecord::I().Themes, [](const ThemeRecord& theme) {
               return CollectionOf(theme)->IsAllowReceive || LevelOf(theme)->IsAllowReceive;
           });
}

static const StandIn::Scripts HANDBOOK_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::YbHandbookListApi>(&ListHandbook);
    standIn.On<Net::YbHandbookReceiveApi>(&PayGoal);
    standIn.On<Net::YbHandbookReceiveAllApi>(&PayAllGoals);
    standIn.On<Net::YbHandbookUnlockApi>(&UnlockEntry);
    standIn.On<Net::YbHandbookCharaApi>(&TellSeriesOf);
    standIn.On<Net::YbHandbookCharaIllustrateApi>(&TellSeriesOf);
    standIn.On<Net::YbHandbookIllustrateDetailApi>([](const auto& request, auto& response) {
        response.Charas =
            SeriesWith([&](const Net::YbIllustrate& series) { return series.Id == request.YbIllustrateId; });
    });
    standIn.Also<Net::CharaTopApi>([](const auto&, Net::CharaTopResponse& response) {
        response.YbHandBookHasUnlockOrReceive = HasHandbookNews();
    });
    standIn.Also<Net::UserTopApi>([](const auto&, Net::UserTopResponse& response) {
        // Comes first, so that the news flag and the bonuses below already follow the goals that
        // are now in the file.
        FollowFile();
        response.YbHandBookHasUnlockOrReceive = HasHandbookNews();
        for (const ThemeRecord& theme : HandbookRecord::I().Themes) response.YbThemeScorePluses.Add(BonusOf(theme));
    });
});

}
