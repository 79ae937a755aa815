#include "core/scene/SceneManager.h"
#include "core/sound/SE_ID.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/save/CommonSaveData.h"
#include "events/dailyranking/dialogs/DailyRankingRewards.h"
#include "events/teammatch/rewards/TeamMatchRewards.h"
#include "model/map/AttractionDirection.h"
#include "model/ranking/ScoreAttackWeeklyReward.h"
#include "model/social/ExternalServiceFriendCampaign.h"
#include "net/NetworkManager.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/ReceivedRewards.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/info/MapNews.h"
#include "outgame/map/info/OpeningDirectionSequence.h"
#include "outgame/map/info/loginbonus/LoginBonusSequence.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/PommFaceTutorial.h"
#include "tutorial/RemindTutorial.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/screen/LoadingDialog.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

// What has piled up for the player, shown one thing after the other whenever a screen of the map opens. The store
// forgets each only when it has been shown, so a run that is cut short leaves the rest to the next one.

static bool IsTutorialPlaying() { return TutorialManager::I()->IsTutorialPlaying; }
static bool IsDialogOpen() { return CommonUIManager::I()->IsOpenDialog(); }

// ---- Its steps

static Routine ShowTimePickAsync() {
    if (IsDialogOpen() || IsTutorialPlaying() || !GlobalDataManager::I()->ShowYbTimePickDialog()) co_return;
    co_await Ask<>([](auto closed) { OutGameUI::I()->OutgameDialog()->OpenTimePickDialog(closed); });
}

static Routine ShowScoreAttackReward(Ref<MapDialog> dialogs) {
    const auto weeks = Data<UntoldNews>().Weeks;
    while (!weeks.empty()) {
        const auto week = weeks.Share(0);
        co_await Ask<>([&](auto closed) { dialogs->OpenScoreAttackReward(closed); });
        co_await PerformReceivingCharaItems(week->ResultRewardCharas);
        Untold::Forget(weeks, week);
    }
}

static Routine OpenCommonDialogProc() {
    const auto messages = Data().AttractionTopOpenDialogCache;
    if (!messages) co_return;
    for (const std::string& text : messages->DialogMessages) {
        WaitForCommonDialog box("", text);
        co_await box.DialogOK().EnableSE({}, SE_ID::APPEAR_MENU_WINDOW);
    }
    Data().AttractionTopOpenDialogCache = nullptr;
}

// ---- The sequence

// Those that were refused have to wait for the next visit, and nothing else waits for them.
bool MapManager::OwesGifts() const { return !news->isReadInfo && GlobalDataManager::I()->ExsitLoginBonus(); }

void MapManager::ShowInfo() {
    if (state == MapState::ATTRACTION_TOP) ShowAttractionDirection();
    StartRoutine(ShowInfoAsync());
}

static bool IsParkAtRest(const MapManager& map) {
    const Ref<CommonUIManager> ui = CommonUIManager::I();
    return map.State() == MapState::ATTRACTION_TOP && !map.IsPlayingMapSceneDirection() &&
           !OutGameUI::I()->Shield()->IsFilled() && !ui->IsFadeShown() && !IsTutorialPlaying() &&
           ui->EscapeUIList().empty() && SceneManager::I()->IsLoaded();
}

// Between two windows, or on the way from one elsewhere, it rests only for a moment.
static Routine AwaitRest(Ref<MapManager> map) {
    constexpr float LOOK_SECONDS = 0.25f;
    for (int looks = 0; looks < 2; looks = IsParkAtRest(*map) ? looks + 1 : 0) co_await Seconds(LOOK_SECONDS);
    map->ShowInfo();
}

void ShowInfoAtRest(MapManager& map) { map.StartRoutine(AwaitRest(map)); }

Routine MapManager::ShowInfoAsync() {
    const Ref<CommonUIManager> common = CommonUIManager::I();
    while (common->IsOpenNetworkErrorDialog() || common->LoadingDialog()->IsOpen()) co_await NextFrame();
    // What a stage has changed on the map comes first, and ends by calling this again.
    if (param->isOpenTreasure || news->direction) co_return;
    const auto isInPark = [this] { return state == MapState::ATTRACTION_TOP; };
    if (news->isReadInfo || news->isReadingInfo) {
        // A day that has begun since then, of which this map knows nothing. A bonus that was refused is no such day.
        const bool isNewDay = GlobalDataManager::I()->ExsitLoginBonus() && news->readAt < Data().LoginBonusDate();
        if (isNewDay && isInPark() && !IsTutorialPlaying()) SceneManager::I()->ChangeScene({SceneType::OutGame, true});
        co_return;
    }

    // The pomms' window tells of its closing before it leads on to the town, where nobody would see the gifts.
    const auto pomms = OutGameUI::I()->DeckOrganize();
    if (OwesGifts() && pomms && pomms->IsState(UIState::Closing)) co_return ShowInfoAtRest(*this);

    news->isReadingInfo = true;
    news->readAt = GlobalDataManager::I()->Now();
    mapAttraction->SetBannerButtonEnabled(false);
    Guard banners({mapAttraction.Get(), [screen = mapAttraction] { screen->SetBannerButtonEnabled(true); }});
    const auto locks = std::make_shared<Guard>(common->HoldAllLocks());

    const auto hub = OutGameUI::I()->OutgameDialog();
    hub->OpenTicketNotifications(param->Direction);
    while (hub->IsLockedTicketNotifications()) co_await NextFrame();
    if (hub->IsTransitionedFromTicketNotifications()) {
        news->isReadingInfo = false;
        co_return ShowInfoAtRest(*this);  // the way there may have failed
    }

    const bool hasBegunInPark = isInPark();
    if (hasBegunInPark && !IsDialogOpen() && !IsTutorialPlaying()) co_await LoginBonusSequence::Proc();
    co_await ShowDailyRankingRewards();
    if (isInPark()) co_await ShowTimePickAsync();
    co_await ShowTeamMatchRewards();
    co_await ShowScoreAttackReward(dialog);
    // Who has closed the guide list behind these is still owed the gifts of the day.
    if (isInPark() && !hasBegunInPark) {
        news->isReadingInfo = false;
        banners.GiveBack();
        locks->GiveBack();
        co_return ShowInfo();
    }
    co_await OutgameTutorials::StartOutgameTutorial(OutgameTutorials::OutgameCallFrom::MapManager);
    if (IsTutorialPlaying()) {  // and no other run starts while it has the map
        TutorialManager::I()->SetWaitTutorialEndAction(&PommFaceTutorial::PommCameraTutorial);
        co_return;
    }

    // On other screens they have to wait, so it is all gone through again.
    const bool showsNews = isInPark() || (state == MapState::STAGE_TOP && param->isForceOpenEventEffect);
    if (showsNews && !IsDialogOpen() && OpeningDirectionSequence::IsPlayOpeningDirections()) {
        co_await OpeningDirectionSequence::PlayOpeningDirections(locks);
        param->isForceOpenEventEffect = false;
    }
    co_await OutGameUI::I()->OutgameDialog()->ShowPauseDialog();
    co_await OpenCommonDialogProc();
    if (HasFooter() && !IsDialogOpen()) co_await RemindTutorial::Play();  // they lead on by its keys

    news->isReadingInfo = false;
    news->isReadInfo = showsNews;
    banners.GiveBack();
    locks->GiveBack();
    OutGameUI::I()->ResetCheckStartParamTime();
    mapAttraction->CheckAndShowEventListButtonEffect();
}

Routine MapManager::ShowNews() {
    if (!TutorialManager::I()->IsClearFirstTutorialStep() || !GlobalDataManager::I()->CommonSaveData->IsShowNews())
        co_return;
    co_await Ask<>(
        [](auto closed) { CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->NewsUrl(), closed); });
}

}
