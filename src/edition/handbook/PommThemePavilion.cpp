/*
 * Shows handbook themes as rows, each with its pomms and two goals, and in a dialog of its own
 * what a theme adds to a pomm's score. PommThemePavilion fills each row through Setup, the row
 * hands its goals to two ThemeTracks, and a tap on a track's button runs back through the row's
 * callback to whoever set up the list, with the theme and the kind of goal. Nothing here asks the
 * server or changes a goal. The score dialog runs as a routine that keeps the standing pomm hidden
 * until it ends.
 */
#include "edition/handbook/PommThemePavilion.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "edition/handbook/Handbook.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/chara/Chara.h"
#include "model/edition/YbThemeScorePlus.h"
#include "model/player/Item.h"
#include "model/player/UserChara.h"
#include "outgame/chara/list/CharaPageListThemePavilion.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/ItemAmount.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr const char* CollectionTargetMsgFormat = "获得{0}个噗噗";
constexpr const char* CultivationTargetMsgFormat = "等级之和到{0}";
constexpr const char* CultivationScoreDescFormat = "【{0}】\n{1}";
constexpr const char* ScoreFormat = "{0}+<color=#00dd59>{1}</color>";
constexpr float AchievedRewardItemPosY = 20;  // above the button

// ---- A goal

void ThemeTrack::Show(const std::string& goalText, const Net::ThemeGoal& goal, Action<> whenTaken) {
    infoText->text = goalText;
    progressText->text = fmt::format("{}/{}", goal.TargetCompletionNum, goal.TargetNum);
    // 3 of 12 fills a quarter. A target of 0 would divide by zero, so it counts as full.
    gauge->SetFillAmount(goal.TargetNum > 0 ? float(goal.TargetCompletionNum) / float(goal.TargetNum) : 1);
    gaugeRoot->SetActive(!goal.IsReceived());
    gotMark->SetActive(goal.IsReceived());
    receiveButton->Object().SetActive(goal.IsAllowReceive);
    rewardRoot->SetAnchoredPosition(
        {rewardRoot->AnchoredPosition().x, goal.IsAllowReceive ? AchievedRewardItemPosY : 0});
    onReceive = std::move(whenTaken);
}

void ThemeTrack::OnClickReceive() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The callback may lead to Show, which replaces onReceive. The copy keeps the running one
    // alive until it returns.
    const Action<> receive = onReceive;
    receive();
}

// ---- A theme

bool PommThemePavilionItem::Setup(Shared<Net::YbTheme> shown, const OnReceive& whenTaken) {
    // Compares the shared pointers, not what is in them. The same theme again gets only its texts
    // and goals redrawn, and its list of pomms stays as it is.
    const bool isOther = theme != shown;
    theme = std::move(shown);
    onReceive = whenTaken;
    title->text = theme->Name.value_or("");
    UpdateCollection();
    UpdateCultivation();
    if (!isOther) return false;
    charas->Init();
    // The list asks for its ids through this, so theme has to be set before SetupCharaList.
    charas->RegistGetCharaListFunc([this] { return SortIDs(); });
    charas->SetupCharaList();
    return true;
}

void PommThemePavilionItem::UpdateCollection() {
    // A theme may come without this goal. A default one then takes its place, so that the track
    // still has something to show.
    const Net::YbThemeCollect goal = theme->Collection ? *theme->Collection : Net::YbThemeCollect();
    collection->Show(Format(CollectionTargetMsgFormat, goal.TargetNum), goal,
                     {this, [this] { onReceive(theme, Net::ThemeGoalType::Collection); }});
    collection->RewardRoot().SetActive(bool(goal.RewardItem));
    if (!goal.RewardItem) return;
    // The icon is made once and then reused, as the row may show one theme after another.
    if (!rewardItem) rewardItem = ItemIcon::Create(collection->RewardRoot());
    rewardItem->SetItem(*goal.RewardItem, ItemIcon::DEFAULT_ICON_SIZE, ShowsAmountOf(*goal.RewardItem));
}

void PommThemePavilionItem::UpdateCultivation() {
    const Net::YbThemeLevel goal = theme->Level ? *theme->Level : Net::YbThemeLevel();
    cultivation->Show(Format(CultivationTargetMsgFormat, goal.TargetNum), goal,
                      {this, [this] { onReceive(theme, Net::ThemeGoalType::Level); }});
    // "A|B" becomes 【A】 with B on the line below. A description without a bar is shown as it came.
    const std::vector<std::string> words = Split(goal.RewardDesc, '|');
    bonusText->text = words.size() > 1 ? Format(CultivationScoreDescFormat, words[0], words[1]) : goal.RewardDesc;
    bonusAmount->text = fmt::format("+{}", goal.RewardNum);
}

// First those that the player has.
std::vector<int> PommThemePavilionItem::SortIDs() const {
    std::vector<int> ids(theme->Charas.begin(), theme->Charas.end());
    // False sorts before true, so ids that the player has come first, and each group goes up by
    // id. With 5, 3 and 9, of which he has only 9, the order is 9, 3, 5.
    std::ranges::sort(ids, {}, [](int id) { return std::pair(!Data().UserChara.ContainsKey(id), id); });
    return ids;
}

// ---- All of them

void PommThemePavilion::Setup(Net::List<Net::YbTheme> themes, PommThemePavilionItem::OnReceive onReceive) {
    // The list and the callback are captured by value, because rows are filled again after this
    // call has returned.
    Init(int(themes.size()), [themes, onReceive](int index, PommThemePavilionItem& row) {
        return row.Setup(themes.Share(std::size_t(index)), onReceive);
    });
}

void PommThemePavilion::Show(bool isShown) { canvas->SetEnabled(isShown); }

// ---- What they add to a pomm's score

static Routine ShowThemeBonus(int charaId) {
    Guard hiddenPomm = OutGameUI::I()->CharaStage()->Hide();
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<ThemePavilionPlusDialog>("handbook");
    // Waits here until the dialog calls closed. The guard above gives the pomm back at the end,
    // also when no dialog was brought.
    if (dialog) co_await Ask<>([&](auto closed) { dialog.value->Open(charaId, closed); });
}

void OpenThemeBonus(int charaId) { OutGameUI::I()->OutgameDialog()->StartRoutine(ShowThemeBonus(charaId)); }

void ThemePavilionPlusDialog::Open(int charaId, Action<> onClosed) {
    const auto master = Data().Chara.Get(charaId);
    const auto own = Data().UserChara.Get(charaId);
    if (master && own) {
        // A theme without an entry gets a default bonus, so all six labels are still written.
        const auto bonus = GetValueOrDefault(Data().ThemeScorePlusDic, master->ThemeId);
        const Net::YbThemeScorePlus plus = bonus ? *bonus : Net::YbThemeScorePlus();
        const std::pair<Ref<Label>, int> scores[] = {
            {mainCaptainScore, plus.MainCaptain},        {mainSupportScore, plus.MainAssist},
            {eventCaptainScore, plus.EventCaptain},      {eventSupportScore, plus.EventAssist},
            {challengeCaptainScore, plus.CastleCaptain}, {challengeSupportScore, plus.CastleAssist}};
        // The own score is the same in each label, only the addition differs: 1200 with 50 reads
        // 1200+50, the 50 in green.
        for (const auto& [label, added] : scores) label->text = Format(ScoreFormat, own->Score, added);
    }
    OpenDialog(true, {}, std::move(onClosed));
}

}
