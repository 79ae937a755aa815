/*
 * Keeps a list of missions for each tab and shows that of currentType. A response of the server
 * comes in through Show, which fills the lists and draws the tab, while UpdateMissions exchanges
 * single missions in them. One handle, `request`, stands for the flow that talks to the server:
 * while it runs, further taps on rows are dropped, tabs and the close button don't react, and the
 * next day's reload waits. Closing brings the header's data and the badges up to date.
 */
#include "outgame/mission/MissionDialog.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/AssetBundleSpriteDirector.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/map/Map.h"
#include "model/mission/AdMission.h"
#include "model/mission/GameMission.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/mission/UIAdMission.h"
#include "tutorial/TutorialManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using Net::MissionExtension;
using Net::MissionState;

constexpr float SECONDS_INTO_NEXT_DAY = 1;

// So that the rows find their pictures.
static void LoadMissionAssets(const MissionExtension::Missions& missions) {
    // Nobody waits for these loads and their errors are ignored, so a picture that can't be had
    // doesn't hold up the list.
    for (const auto& mission : missions)
        if (!mission->BackgroundAssetName.empty())
            AssetBundleLoader::I()->Load(mission->BackgroundAssetName, {}, [](const ErrorInfo&) {});
}

// ---- Opening

void MissionDialog::OpenRequest(const Net::GameMissionListResponse& response, UIMissionType type, int eventId,
                                bool isFromMissionButton) {
    const bool startsWithSpecial = isFromMissionButton && !response.SpecialMissions.empty();
    // The tutorial goes before everything else, then special missions for those who come by the
    // mission button, then the type asked for.
    currentType = TutorialManager::I()->IsTutorialPlaying ? UIMissionType::Daily
                  : startsWithSpecial                     ? UIMissionType::Special
                                                          : type;
    Show(response, eventId);
    OpenDialogPopUp();
}

void MissionDialog::Show(const Net::GameMissionListResponse& response, int eventId) {
    ListOf(UIMissionType::Daily) = SharesOf(response.DailyMissions);
    if (const auto all = response.DailyCompleteMission) {
        all->IsDailyCompleteMission = true;
        // It has to be the first of the list, where CountDailyMissions looks for it.
        ListOf(UIMissionType::Daily).insert(ListOf(UIMissionType::Daily).begin(), all);
        CountDailyMissions();
    }
    ListOf(UIMissionType::Special) = SharesOf(response.SpecialMissions);
    // The groups are kept because SetMission builds the event list from them again.
    eventMissionGroups = response.EventMissionGroups;
    ListOf(UIMissionType::Event) = GetEventMissionList();
    LoadMissionAssets(ListOf(UIMissionType::Event));

    const bool hasMovie = response.AdMission && response.AdMission->IsMovieAdvertisementAvailable();
    adMissionUI->Object().SetActive(hasMovie);
    if (hasMovie) adMissionUI->Setup(response.AdMission, UIAdMission::ItemSize);
    // This comes after the movie's part has been switched on or off, which decides how much is
    // left, and before the scroll view is filled.
    contentRoot->Arrange();  // the list gets what is left
    InitializeMission(eventId);
    if (response.AdMission) ExpectNextDay(response.AdMission->ResetAt);
}

// Who still looks at them then sees the new ones.
void MissionDialog::ExpectNextDay(DateTime begin) {
    TimeManager& time = GlobalDataManager::I()->Time;
    // A time already past sets up nothing, so a reload that brings an old one ends the chain here.
    if (time.GetRemainingTime(begin) > TimeSpan())
        time.SetExpireAction(Object(), begin, {this, [this] { StartRoutine(LoadNextDay()); }});
}

// Our clock may be a little ahead of the server's.
Routine MissionDialog::LoadNextDay() {
    co_await Seconds(SECONDS_INTO_NEXT_DAY);
    while (request.IsRunning()) co_await NextFrame();
    // No wait lies between the end of the loop and this start, so no other flow can slip in. A
    // dialog closed meanwhile loads nothing.
    if (IsOpened()) request = StartRoutine(Reload());
}

Routine MissionDialog::Reload() {
    Net::GameMissionListApi api;
    api.ignoreError = true;  // the player hasn't asked, and sees them anew when he comes back
    const auto list = co_await WaitForApi(api, &Waiting::Shielded);
    // After a failure the old lists stay as they are.
    if (!list) co_return;
    OutGameUI::I()->Header()->UpdateMissionCheckTime();  // they aren't news any more
    // Event 0 means that no event is to be scrolled to. The player stays on his tab.
    Show(list.value, 0);
}

// Having done them all is a mission, too, which only we can count.
void MissionDialog::CountDailyMissions() {
    const Missions& daily = ListOf(UIMissionType::Daily);
    if (daily.empty() || !daily[0]->IsDailyCompleteMission) return;
    // The first entry doesn't count itself. With five others, two achieved, one received and two
    // open, it stands at 3 of 5.
    daily[0]->RequiredCount = int(daily.size()) - 1;
    daily[0]->CurrentCount = int(std::count_if(daily.begin() + 1, daily.end(), [](const auto& mission) {
        return mission->State != MissionState::NotAchieved;
    }));
}

// Event after event, each with its picture first.
MissionDialog::Missions MissionDialog::GetEventMissionList() const {
    Missions all;
    for (const Net::GameMissionGroup& group : eventMissionGroups) {
        Missions own = SharesOf(group.Missions);
        MissionExtension::SortForEventMissions(own);
        if (!group.BannerAsset.empty()) {
            // The picture is a mission of its own in the list, marked as a banner. It goes in
            // after the sorting, which could move it, and carries the event's id, so that a search
            // for the event stops at the picture.
            const auto banner = std::make_shared<Net::Mission>();
            banner->IsMissionBanner = true;
            banner->EventId = group.EventId;
            banner->BackgroundAssetName = group.BannerAsset;
            own.insert(own.begin(), banner);
        }
        std::ranges::copy(own, std::back_inserter(all));
    }
    return all;
}

Routine MissionDialog::OnOpenRequest() {
    if (const auto pictures = Object().GetComponent<AssetBundleSpriteDirector>()) co_await pictures->LoadAll();
}

void MissionDialog::OnOpen() { light = LightManager::I()->Hold(SceneLightType::ScoreAttack); }

// ---- A tab

void MissionDialog::InitializeMission(int eventId) {
    // Special missions are sorted when a tab is opened, but not in SetMission, so a row doesn't
    // jump away when its state changes.
    MissionExtension::SortByOrder(ListOf(UIMissionType::Special), MissionExtension::SortOrderType::UP,
                                  MissionExtension::SortType::Achieved);
    ShowTab();
    UpdateMissionBadge();
    const Missions& shown = ListOf(currentType);
    // The rows ask for currentType when they are drawn, not now, so the same function fits after a
    // refresh.
    scrollView->Init(int(shown.size()), [this](int index, MissionItem& row) { return UpdateView(index, row); });
    const int first = FindIndex(shown, [&](const auto& mission) { return mission->EventId == eventId; });
    // Index 0 is at the top anyway and needs no scrolling.
    if (eventId > 0 && first > 0) scrollView->SetContentPositionByIndex(first);
}

void MissionDialog::ShowTab() {
    // The tabs must be in the order of UIMissionType's values.
    for (std::size_t i = 0; i < UImissions.size(); ++i)
        UImissions[i].activeTabBg->SetActive(i == std::size_t(currentType));
    nonMissionText->text = currentType == UIMissionType::Event ? "当前没有\n活动任务" : "没有任务";
    nonMissionText->SetEnabled(ListOf(currentType).empty());
}

bool MissionDialog::UpdateView(int index, MissionItem& row) {
    // The row's actions keep this mission itself and not its index, which may mean another one
    // after the list has changed.
    const auto mission = ListOf(currentType).at(std::size_t(index));
    const auto start = [this](Routine flow) {
        if (!request.IsRunning()) request = StartRoutine(std::move(flow));
    };
    return row.Set(mission, {this, [=, this, row = Ref(row)] { start(ReceiveMissionReward(row, mission)); }},
                   {this, [=, this, row = Ref(row)] { start(RequestMissionAction(row, mission->Id)); }});
}

void MissionDialog::ChangeMissionType(UIMissionType type) {
    // A running flow may still change the row it was started from, so the tab has to stay until it
    // is done.
    if (type == currentType || request.IsRunning()) return;
    PlayOpenSE();
    currentType = type;
    InitializeMission(0);
}

// After a change of the missions that are shown.
void MissionDialog::SetMission() {
    if (currentType == UIMissionType::Event) ListOf(currentType) = GetEventMissionList();
    ShowTab();
    scrollView->Refresh(int(ListOf(currentType).size()));
}

void MissionDialog::UpdateMissions(const Net::List<Net::Mission>& newer) {
    for (std::size_t i = 0; i < newer.size(); ++i)
        for (Missions& list : missions) {
            // Each newer mission replaces the first one with its id, in whichever list that is.
            // Ids found nowhere are passed over.
            const auto old = std::ranges::find(list, newer[i].Id, &Net::Mission::Id);
            if (old == list.end()) continue;
            // Both values are carried over before the old mission goes. Without the second,
            // CountDailyMissions wouldn't recognise its entry any more.
            newer[i].DisplayPriority = (*old)->DisplayPriority;
            newer[i].IsDailyCompleteMission = (*old)->IsDailyCompleteMission;
            *old = newer.Share(i);
            break;
        }
    // Counted before the rows are refreshed, so that they show the new number.
    CountDailyMissions();
    SetMission();
    UpdateMissionBadge();
}

// ---- What waits to be received

void MissionDialog::UpdateMissionBadge() {
    int sum = 0;
    for (std::size_t i = 0; i < UImissions.size(); ++i) {
        // Only rewards that can be fetched now count, not received or expired ones. With 2, 0 and
        // 3 of them the tabs show just that, and the sum passed on is 5.
        const auto count = std::ranges::count_if(missions[i], [](const auto& mission) {
            return mission->State == MissionState::Achieved && !mission->IsExpire();
        });
        UImissions[i].badge->Show(int(count));
        sum += int(count);
    }
    Badges().SetMissionClearCount(sum);
}

// The header shows a reward that can still be won.
void MissionDialog::CheckCampaignMission() {
    const auto info = Data().MissionIconInfo;
    if (!info) return;
    const auto open = FindAll(ListOf(UIMissionType::Special), [](const auto& mission) {
        return mission->Type == Net::MissionType::Special && mission->State != MissionState::Received;
    });
    // Any special mission not yet received keeps the effect on, whatever its reward.
    info->IsEffect = !open.empty();
    const bool canBeWon = std::ranges::any_of(open, [&](const auto& mission) {
        return mission->RewardItem && mission->RewardItem->Type == info->PickupRewardType;
    });
    // The picture goes when none of them gives the announced type of reward. It is only taken away
    // here, not put back.
    if (!canBeWon) info->PickupRewardAssetName.clear();
}

// ---- Closing

void MissionDialog::OnClickClose() {
    // Waiting for the request keeps its flow from coming back to a closed dialog.
    if (IsOpened() && !request.IsRunning()) CloseDialogPopDown();
}

void MissionDialog::DoUrlAction(std::string action) {
    // The link is only noted here, and the dialog closes first.
    link = std::move(action);
    CloseDialogPopDown();
}

void MissionDialog::OnClose() {
    PlayCloseSE();
    // Gives back what OnOpen has taken hold of, so the light lasts just as long as the dialog.
    light.GiveBack();
    CheckCampaignMission();
    UpdateMissionBadge();
}

}
