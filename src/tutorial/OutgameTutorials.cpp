/*
 * Chooses the lesson that may start now from the player's data, the state of the map and the bits
 * in the save. `StartOutgameTutorial` asks in a fixed order: the first tutorial, the draws, the
 * shelf, decorations, lessons after a stage, and last a table of conditions. Once a lesson plays,
 * the `IsPlaying` tests hold back the later steps, so the order is the priority. The other
 * functions serve single screens or the top of an event and share the same small questions. Where
 * they don't test for a done lesson themselves, `LocalSaveTutorialInstructionBoot` does.
 */
#include "tutorial/OutgameTutorials.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/StageData.h"
#include "data/cache/TicketData.h"
#include "data/cache/UserBuildingData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/cache/UserTreasureData.h"
#include "engine/flow/Answer.h"
#include "model/account/TutorialDataSave.h"
#include "model/event/GameEvent.h"
#include "model/event/ranking/DailyRankingReceivedReward.h"
#include "model/event/teammatch/TeamMatchEventReceivedDailyReward.h"
#include "model/map/Attraction.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/ranking/ScoreAttack.h"
#include "model/shop/LimitedTermItem.h"
#include "model/stage/Stage.h"
#include "model/town/RequestCharaQuest.h"
#include "model/treasure/LotteryTreasureTransform.h"
#include "model/treasure/UserTreasure.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/stage/UIMapStageSelect.h"
#include "tutorial/EventTutorial.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/PommFaceTutorial.h"
#include "tutorial/TutorialException.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"

namespace Orbwell {

using namespace LocalTutorials;

// A value of `tutorialStep`. While it stands at 10, the map starts the script outgame_10 or
// nothing.
constexpr int firstTutorialStep = 10;
// The partner is suggested at exactly this step, not at later ones.
constexpr int AFTER_FIRST_DRAW = 20;
// The table of local lessons names the same stage for outgame_pickupchara_tutorialpomm, so the two
// numbers must change together.
constexpr int standByTutorialStageId = 11006;
// From this step on the partner's window gives its plus lesson even to a player without a ticket.
constexpr int CHARA_PLUS_STEP = 31;

static TutorialManager& Tutorials() { return *TutorialManager::I(); }
static bool IsPlaying() { return Tutorials().IsTutorialPlaying; }
static bool IsMapAt(MapState state) {
    const auto map = OutGameUI::ShownMap();
    return map && map->State() == state;
}

// Ends when the script begins; `onComplete` is for its end. There is no test here for another
// lesson that plays, so callers ask `IsPlaying` first.
static Ask<> Begin(const std::string& path, Action<> onComplete = {}) {
    return Ask<>([&](auto begun) {
        Tutorials().StartAssetInstruction(path, onComplete, begun, OutGameUI::I()->Shield()->Hold());
    });
}

static Ask<> BeginLocal(std::string_view name, bool doSave = true, Action<> onComplete = {}) {
    return Ask<>([&](auto begun) { LocalSaveTutorialInstructionBoot(name, begun, onComplete, doSave); });
}

// ---- What the player has

bool OutgameTutorials::IsShowHighPriorityInfo() {
    const UntoldNews& news = Data<UntoldNews>();
    return !news.Days.empty() || !news.Weeks.empty() || !news.MatchDays.empty() || !news.Matches.empty();
}

static bool HasRecoverableTicket() { return GlobalDataManager::I()->User().IsActiveRecoverableTicket(); }
static bool HasCharaPlusTicket() { return Data().UserCharaPlusTicket.ExistsEnableTicket(); }

static bool CheckFullTank() {
    // Full means that the count has reached the limit and that no bubble is in progress or past
    // its date. If the limit were 4, four idle bubbles would count as full, but three idle ones
    // and an expired one would not.
    return Data().UserTreasure.Count() >= Constant::MAX_TREASURE_BUBBLE_COUNT &&
           std::ranges::all_of(Data().UserTreasure, [](const Net::UserTreasure& bubble) {
               return bubble.Status == Net::UserTreasureStatus::NotProgress &&
                      !GlobalDataManager::I()->IsOver(bubble.ExpireDate);
           });
}

static bool IsTrainingTime() {
    const auto item = GlobalDataManager::I()->GetScoreAttackLimitedTermItem();
    const auto transform = GlobalDataManager::I()->GetScoreAttackLotteryTreasureTransform();
    return (item && item->IsActiveNow()) || (transform && transform->IsActiveNow());
}

static bool IsDone(std::string_view name) { return CheckSaveData(name); }

// A player who has found out by himself needs no lesson.
static bool IsDecoTutorialDue() {
    constexpr std::string_view LESSON = "outgame_street_deco";
    // These tests go before the write below, so a player without a decoration or a street isn't
    // marked as done.
    if (IsPlaying() || IsDone(LESSON) || Data().UserDeco.empty() || !Tutorials().IsReleaseMainStreet()) return false;
    if (Data().UserDeco.GetBuildDecos().empty()) return true;
    // The question has a side effect: a player who has built a decoration is marked as done here,
    // and later calls stop at the test above.
    SaveInstructionFlag(LESSON);
    return false;
}

// Its bubble may have burst. Until another one comes, nothing waits for him on the map, and the lesson would only keep
// out others.
static bool CanPlayShelfLesson() {
    const TutorialException noBubble{.type = TutorialExceptionType::TutorialTreasureNone};
    return Tutorials().IsTutorialTreasure() && !noBubble.ExceptionCheck();
}

// Asks without starting anything. The shelf counts by `IsTutorialTreasure` alone, without the test
// for its bubble that `CanPlayShelfLesson` adds.
bool TutorialManager::CheckEventTutorial() const {
    return IsTutorialTreasure() || (!IsDone("outgame_recoverable_ticket") && HasRecoverableTicket()) ||
           (!IsDone("outgame_cleantb") && CheckFullTank()) ||
           (!IsDone("outgame_pommcamera_face") && PommFaceTutorial::CurrentPommFaceStep() == 1) ||
           (!IsDone("outgame_chara_plus_ticket") && HasCharaPlusTicket());
}

// ---- Lessons that follow a certain stage. Without its number they aren't due

struct StageLesson {
    const char* constant;
    std::string_view name;
    // The highest `tutorialStep` at which the lesson may still come; by default there is no limit.
    // The street shop's lesson may come at 30, but not at 31.
    int lastStep = std::numeric_limits<int>::max();
    bool doSave = true;  // else it notes that itself
    bool isOnStreet = false;
};
// The order is the priority here too, as the loop in `StartOutgameTutorial` asks `IsPlaying`
// before each row.
constexpr StageLesson AFTER_STAGES[] = {
    {"PommSupportStageID", "outgame_pomm_support"},
    {"ChallengeTutorialID", "outgame_challenging_levels"},
    {"StreetShopTutorialID", "outgame_street_shop", 30, false, true},
    {"FerrinActivityTutorialID", "outgame_ferrin_activity"},  // when he is back from the town
};

// Whoever has ended the game behind it has still come no further when he is back.
static bool IsFurthestCleared(int stageId) {
    // Takes the highest cleared number of each attraction by itself. With 11005 and 11006 cleared
    // in one, 11006 matches and 11005 doesn't, whatever has been cleared elsewhere. An attraction
    // without a cleared stage yields 0, which the caller rules out with `stage > 0`.
    return std::ranges::any_of(Data().Attraction, [stageId](const Net::Attraction& attraction) {
        int furthest = 0;
        for (const Net::Stage& stage : attraction.Stages)
            if (stage.IsClear()) furthest = std::max(furthest, stage.Id);
        return furthest == stageId;
    });
}

static bool HasJustCleared(const StageLesson& lesson) {
    const int stage = GlobalDataManager::I()->Constant(lesson.constant, 0);
    // The stage counts if it was the last one cleared, even when the player is further on, or if
    // it is the furthest in its attraction.
    return stage > 0 && Tutorials().tutorialStep <= lesson.lastStep &&
           !(lesson.isOnStreet && Tutorials().isStreetRefused) &&
           (stage == Tutorials().lastClearedStage || IsFurthestCleared(stage));
}

// ---- Lessons for which only the player's own state counts

struct DueLesson {
    std::string_view name;
    // A plain function pointer, so the lambdas in the tables can't capture anything and must ask
    // the global data.
    bool (*isDue)();
    Action<> onComplete = {};
    bool doSave = true;  // else it notes that itself, when it has spoken
};

// Runs when the castle's lesson is over, so the tank is looked at again then instead of relying on
// an earlier answer.
static void TeachToCleanTank() {
    if (CheckFullTank()) LocalSaveTutorialInstructionBoot("outgame_cleantb");
}

static bool MaySuggestPartner() { return IsDone("outgame_gacha") && Tutorials().tutorialStep == AFTER_FIRST_DRAW; }

// Read from the top, and the first row that is due wins. With castle and tank both due, the
// castle's lesson comes first and its `onComplete` goes on to the tank. The tank's own row serves
// players who have had the castle's lesson or can't go there yet.
const DueLesson ON_THE_MAP[] = {
    {"outgame_mypomm_suggest", &MaySuggestPartner, {}, false},
    {"outgame_recoverable_ticket", &HasRecoverableTicket},
    {"outgame_scoreattack_open", [] { return Data().CanPlayScoreAttack(); }, &TeachToCleanTank},
    {"outgame_cleantb", &CheckFullTank},
    {"outgame_scoreattack_clear", [] { return Data().ScoreAttack() && Data().ScoreAttack()->HighScore > 0; }},
    {"outgame_chara_plus_ticket", &HasCharaPlusTicket},
    {"outgame_event_medal",
     [] { return IsMapAt(MapState::ATTRACTION_TOP) && GlobalDataManager::I()->HasMedalCount > 0; }},
    {"outgame_training", [] { return IsMapAt(MapState::ATTRACTION_TOP) && IsTrainingTime(); }},
};

const DueLesson AFTER_REWARDS[] = {
    {"outgame_recoverable_ticket", &HasRecoverableTicket},
    {"outgame_chara_plus_ticket", &HasCharaPlusTicket},
    {"outgame_cleantb", &CheckFullTank},
};

// ---- On the top of an event

static std::optional<Message> MessageOfWhatWaits(bool alsoOfShelf) {
    if (alsoOfShelf && CanPlayShelfLesson()) return Message::TOTAL_EVENT_INTERRUPT_TUTORIAL_TREASURE;
    if (IsDecoTutorialDue()) return Message::TOTAL_EVENT_INTERRUPT_TUTORIAL_STREET_DECO;
    // There is no message because this lesson plays right here: the empty answer sends
    // `RemindOnEventTop` to its second branch. Returning now also keeps the tank and the face from
    // being told first.
    if (!IsDone("outgame_recoverable_ticket") && HasRecoverableTicket()) return {};
    if (!IsDone("outgame_cleantb") && CheckFullTank()) return Message::TOTAL_EVENT_INTERRUPT_TUTORIAL_RESET_TREASURE;
    if (!IsDone("outgame_pommcamera_face") && PommFaceTutorial::CurrentPommFaceStep() == 1)
        return Message::TOTAL_EVENT_INTERRUPT_TUTORIAL_CHARA_FACE;
    return {};
}

Routine OutgameTutorials::RemindOnEventTop(Action<> onLeave, bool alsoOfShelf) {
    // The dialog calls `onLeave` whatever its result, and the routine ends without waiting for
    // that.
    if (const auto message = MessageOfWhatWaits(alsoOfShelf))
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "", TextOf(*message),
                                         [onLeave](Dialog::Result) { onLeave(); });
    else if (!IsDone("outgame_recoverable_ticket") && HasRecoverableTicket())
        co_await BeginLocal("outgame_recoverable_ticket");
}

// ---- One after the other

static Routine BeginFirstDue(std::span<const DueLesson> lessons) {
    // Starts one lesson per call at most. The span refers to the static tables, so it stays valid
    // while the routine is suspended.
    for (const DueLesson& lesson : lessons)
        if (!IsDone(lesson.name) && lesson.isDue()) {
            co_await BeginLocal(lesson.name, lesson.doSave, lesson.onComplete);
            co_return;
        }
}

// ---- Decorations

void OutgameTutorials::PlayDecoTutorial() {
    if (!IsShowHighPriorityInfo() && !CanPlayShelfLesson()) PlayDecoTutorialInTown();
}

void OutgameTutorials::PlayDecoTutorialInTown() {
    // With `doSave` false the bit isn't set when the lesson begins, so a lesson that is broken off
    // can come again. `IsDecoTutorialDue` sets it when it finds a decoration built.
    if (IsDecoTutorialDue()) LocalSaveTutorialInstructionBoot("outgame_street_deco", {}, {}, false);
}

// ---- The map

Routine OutgameTutorials::StartOutgameTutorial(OutgameCallFrom from) {
    if (IsShowHighPriorityInfo() || IsPlaying()) co_return;
    // Each path in this branch ends in a return, so at this step no other lesson can start from
    // here.
    if (Tutorials().tutorialStep == firstTutorialStep) {
        // It begins in the park, and behind the notice that follows here.
        if (!IsMapAt(MapState::ATTRACTION_TOP)) co_return;
        while (from == OutgameCallFrom::MapManager && CommonUIManager::I()->IsOpenDialog()) co_await NextFrame();
        // Frames may have passed in the loop above, so the question from the start is asked again.
        if (IsPlaying()) co_return;
        // Without tickets, a call from SceneMap shows the dialog first. Closing it runs this
        // routine anew as MapManager, and then the second half of the test lets it through even
        // with 0 tickets.
        if (GlobalDataManager::I()->TicketCount() > 0 || from != OutgameCallFrom::SceneMap) {
            co_await Begin("tutorial/outgame_10");
            co_return;
        }
        const auto goOn = [](Dialog::Result) {
            PlaySE(SE_ID::TAP_CLOSE);
            Tutorials().StartRoutine(StartOutgameTutorial(OutgameCallFrom::MapManager));
        };
        CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "", TextOf(Message::TICKET_EMPTY_FIRST_BOOT), goOn);
        co_return;
    }
    // Most others lead on by the footer, whose keys are away while the map shows the stages of an event.
    if (OutGameUI::ShownMap() && OutGameUI::ShownMap()->GameEventData()) co_return co_await StartEventSceneTutorial();
    // From here on the steps run in turn, and each asks `IsPlaying` itself or through a helper. A
    // step added without that test could start a second lesson over the first.
    co_await BootGachaTutorial();
    if (CanPlayShelfLesson()) co_await BootTutorialTreasure();
    if (IsMapAt(MapState::ATTRACTION_TOP) && IsDecoTutorialDue()) co_await BeginLocal("outgame_street_deco", false);
    for (const StageLesson& lesson : AFTER_STAGES)
        if (!IsPlaying() && !IsDone(lesson.name) && HasJustCleared(lesson))
            co_await BeginLocal(lesson.name, lesson.doSave);
    if (!IsPlaying()) co_await BeginFirstDue(ON_THE_MAP);
}

Routine OutgameTutorials::PreLoadInstruction() {
    constexpr std::string_view PARTNER = "outgame_mypomm_change_tutorialpomm",
                               EXPECTED = "outgame_pickupchara_tutorialpomm";
    const auto load = [](std::string_view name) {
        return TutorialManager::LoadAllAssetInInstruction(fmt::format("tutorial/{}", name));
    };
    if (!IsDone(PARTNER) && Tutorials().IsClearFirstTutorialStep()) co_await load(PARTNER);
    // Loads one stage ahead: the lesson belongs to 11006, so its assets are fetched from 11005 on.
    if (!IsDone(EXPECTED) && Data().CurrentMaxStageID >= standByTutorialStageId - 1) co_await load(EXPECTED);
}

Routine OutgameTutorials::BootGachaTutorial() {
    if (!IsPlaying() && Tutorials().IsTutorialGacha()) co_await Begin("tutorial/outgame_gacha");
}

// If nothing starts, `onComplete` isn't called. The local lessons differ in this, as a refusal
// calls theirs.
Routine OutgameTutorials::BootTutorialTreasure(Action<> onComplete) {
    if (!IsPlaying() && Tutorials().IsTutorialTreasure())
        co_await Begin("tutorial/outgame_tutorialtreasure", onComplete);
}

void OutgameTutorials::TellOfCastle() {
    if (Data().CanPlayScoreAttack()) LocalSaveTutorialInstructionBoot("outgame_scoreattack_open");
}

Routine OutgameTutorials::StartEventSceneTutorial() {
    if (IsPlaying()) co_return;
    if (CanPlayShelfLesson()) co_await BootTutorialTreasure();
    else co_await BeginFirstDue(AFTER_REWARDS);
}

void OutgameTutorials::CheckTrainingTutorilal() {
    if (!IsPlaying() && CommonUIManager::I()->ResistedUICount() == 0 && IsTrainingTime())
        LocalSaveTutorialInstructionBoot("outgame_training");
}

// ---- Screens

void OutgameTutorials::OnOpenMyChara() {
    if (IsPlaying()) return;
    const int tutorialPomm = GlobalDataManager::I()->Tutorial_Chara_ID();
    // The draw's lesson must be done and the first tutorial cleared, the partner must be another
    // pomm than the tutorial's, and that pomm must not have an entry among the request quests.
    const bool mayChange = IsDone("outgame_gacha") && Tutorials().IsClearFirstTutorialStep() &&
                           GlobalDataManager::I()->User().CharaId != tutorialPomm &&
                           !Data().UserRequestCharaQuest.ContainsKey(tutorialPomm);
    if (mayChange && !IsDone("outgame_mypomm_change_tutorialpomm"))
        return LocalSaveTutorialInstructionBoot("outgame_mypomm_change_tutorialpomm");
    // Reached when the change of partner is done or can't be made. The boot call sees to it that a
    // done lesson isn't repeated.
    if (HasCharaPlusTicket() || Tutorials().tutorialStep >= CHARA_PLUS_STEP)
        LocalSaveTutorialInstructionBoot("outgame_chara_plus");
}

Action<> OutgameTutorials::SkillLevelLesson() {
    constexpr std::string_view LESSON = "outgame_skilllevelup";
    if (IsPlaying() || IsDone(LESSON)) return {};
    // The caller may run this later. The boot call then looks again at the save and at what plays,
    // so an old answer does no harm.
    return [LESSON] { LocalSaveTutorialInstructionBoot(LESSON); };
}

// Null unless the map is at the choice of a stage, which the functions below use as their test for
// that screen.
static Shared<Net::Stage> PreparedStage() {
    return IsMapAt(MapState::STAGE_SELECT) ? OutGameUI::ShownMap()->MapStageSelect()->NowStage() : nullptr;
}

void OutgameTutorials::CheckPickUpPommTutorial() {
    const auto stage = PreparedStage();
    if (stage && stage->Id == standByTutorialStageId && !stage->StandbyCharas.empty())
        LocalSaveTutorialInstructionBoot("outgame_pickupchara_tutorialpomm");
}

bool OutgameTutorials::AvailableSupportItemTutorial() {
    const auto stage = PreparedStage();
    // At stage 11006 the lesson about pomms comes first and the items wait until it is done. At
    // other stages it doesn't stand in the way.
    const bool isForPomms = stage && stage->Id == standByTutorialStageId && !IsDone("outgame_pickupchara_tutorialpomm");
    return stage && !isForPomms && !IsPlaying() && GlobalDataManager::I()->ReleaseFlag->IsReleaseSupportItem &&
           !IsDone("outgame_ready_support_item") &&
           std::ranges::any_of(Data().UserSupportItemData, [](const auto& item) { return item.Amount > 0; });
}

// The first events have it in their tips.
void OutgameTutorials::ShowSupportItemTutorial() {
    constexpr int FIRST = 20001, LAST = 20007;
    // A prepared stage also proves that a map is shown, so the next line can use the map without a
    // test.
    if (IsPlaying() || !PreparedStage()) return;
    if (const auto event = OutGameUI::ShownMap()->GameEventData(); !event) {
        if (IsDone("outgame_pickupchara_tutorialpomm") && AvailableSupportItemTutorial())
            LocalSaveTutorialInstructionBoot("outgame_ready_support_item");
    } else if (event->Id < FIRST || event->Id > LAST) {
        // Both ends of the range belong to the first events: 20001 and 20007 start nothing, while
        // 20008 and 10010 do. This branch doesn't ask whether the player has items.
        Tutorials().StartRoutine(EventTutorial::Boot(event->Id, std::string(EventTutorial::SupportItem)));
    }
}

}
