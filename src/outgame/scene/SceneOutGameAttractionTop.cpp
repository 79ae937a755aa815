/*
 * Asks the server for the map of one guide and spreads the answer over the server data and the
 * global data, then redraws header, footer and mini banners. Both ways to ask build their call
 * with MapOf, which adds the handlers that store the guide id and the answer; the callers then add
 * only their own. Within Save the data comes first and the UI last, and without a UI the data is
 * stored all the same.
 */
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/cache/BgmData.h"
#include "data/cache/FriendData.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/cache/StageData.h"
#include "data/cache/UserSupportItemData.h"
#include "data/save/AttractionSaveData.h"
#include "data/save/EditionSaveData.h"
#include "model/account/TutorialDataSave.h"
#include "model/banner/MiniBanner.h"
#include "model/map/Attraction.h"
#include "model/map/AttractionTop.h"
#include "model/map/Map.h"
#include "model/map/StandbyBonus.h"
#include "model/player/Badge.h"
#include "model/player/UserUpdateResource.h"
#include "model/social/Friend.h"
#include "model/stage/StageClearMission.h"
#include "net/call/WaitForApi.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/scene/SceneOutGame.h"
#include "tutorial/TutorialManager.h"

// With the map, the server tells all that is new in the out-game.
namespace Orbwell {

// The attractions are cleared before the test, so an answer without a map does not leave those of
// the former guide behind. In that case data.Map becomes null too, while EventGateIcon keeps its
// earlier value.
static void SaveMap(const Net::AttractionTopResponse& top, ServerDataManager& data) {
    data.Attraction.Clear();
    if (top.Map) {
        data.Attraction.Save(top.Map->Attractions);
        data.EventGateIcon = top.Map->EventAssetRealTime();
    }
    data.Map = top.Map;
    data.StageMission.Save(top.StageMissions);
    data.StandbyBonus.Save(top.StandbyBonuses);
    data.UserSupportItemData.InitCategoryData(top.SupportItemCategories);
    data.BGM.Reset(top.OverrideBgms);
}

static void SaveNews(const Net::AttractionTopResponse& top, ServerDataManager& data) {
    data.LatestNewsId = top.NewsId;
    data.latestUpdateMissionServerTime = top.LatestMissionStartAt;
    data.UserRequestCharaQuest.CheckExpire();  // the server's badge counts those who are back already
    // An answer without a badge keeps the one that is known; the plain assignments around it
    // overwrite even with empty values.
    if (top.Badge) data.Badge = top.Badge;
    data.MissionIconInfo = top.MissionIconInfo;
    data.SetLoginBonusDate(top.LoginBonusDate);
    data.OpeningDirections = top.OpeningDirections;
    data.RemindTutorials = top.RemindTutorials;
    data.PickupFooters = top.PickupFooters;
    data.MiniBannerRight = top.MiniBannerRight;
    // Reset first, so that an event which neither banner carries any longer goes away. The loop
    // runs left, then right: if both carry an event, the right one stays.
    data.CurrentGameEvent = nullptr;
    for (const auto& banner : {top.MiniBannerLeft, top.MiniBannerRight})
        if (banner && banner->GameEvent) data.CurrentGameEvent = banner->GameEvent;
    data.UpdateNewBillingPackLimitDateTime(top.BillingPackOutlines);
    data.Friend.Save(top.Friends);
    Untold::Add(top);
}

static void SaveOffers(const Net::AttractionTopResponse& top, GlobalDataManager& all) {
    all.FriendCount = top.FriendCount;
    all.HasMedalCount = top.HasMedalCount;
    all.UnlockGameEvent = top.EventUnlocked;
    // Null means that nothing is told about it, so the former flag stays. ReleaseTime below is
    // taken over in any case.
    if (top.ReleaseFlag) all.ReleaseFlag = top.ReleaseFlag;
    all.ReleaseTime = top.ReleaseTime;
    all.limitedTermItems = top.LimitedTermItems;
    all.LotteryTreasureTransforms = top.LotteryTreasureTransforms;
    all.OpeningDirectionPlayLimitCount = top.MaxShowDirection;
    all.WeekTreasureIcon = top.YbWeekTreasuresReceive;
    all.YbTimePicks = top.YbTimePacks;
    all.YbUserEggStatus = top.YbUserEggStatus;
}

static void Save(const Net::AttractionTopResponse& top) {
    GlobalDataManager& all = *GlobalDataManager::I();
    SaveMap(top, all.Data);
    SaveNews(top, all.Data);
    SaveOffers(top, all);
    // Stored before UpdateHeader runs below, so the header is not redrawn ahead of the player's
    // new resources.
    if (top.UserUpdateResource) top.UserUpdateResource->Save();
    if (const auto tutorials = TutorialManager::I()) tutorials->SetTutorialGachaFlag(top.IsTutorialGacha);

    const auto hub = OutGameUI::I();
    // The map can be asked for while the out-game UI does not exist. The data above is saved by
    // then, and only the redrawing is left out.
    if (!hub) return;
    if (const auto guide = all.Data.CurrentGuide()) hub->Header()->SetGuideClearStar(*guide);
    hub->Header()->UpdateHeader();
    hub->Footer()->UpdateFriendBadge();
    hub->MiniBanner()->SetBannerData(UIMiniBanner::MiniBannerButtonPosition::Right, top.MiniBannerRight);
    hub->MiniBanner()->SetBannerData(UIMiniBanner::MiniBannerButtonPosition::Left, top.MiniBannerLeft);
}

// What the server has refused as the player came in, before a map or its lessons need it.
static void AskAgain() {
    // Each of the two runs only when its own flag says that it is due. The map request does not
    // depend on how they end.
    if (const auto all = GlobalDataManager::I(); all->CacheSaveData->isDue) all->CheckCache();
    if (const auto tutorials = TutorialManager::I(); tutorials && tutorials->isRestoreDue)
        tutorials->TutorialDataRestore();
}

static Net::AttractionTopApi MapOf(int guideId) {
    AskAgain();
    Net::AttractionTopApi api;
    // The parameter itself is overwritten, not only the field of the request, because the success
    // handler below copies it and must store the very id that was sent. A guideId of 0, for
    // example, is sent and stored as FIRST_GUIDE_ID.
    api.Param.GuideId = guideId = std::max(guideId, SceneOutGame::FIRST_GUIDE_ID);
    api.onError.Add([](Net::Error& error) {
        // The map that was told last goes on, if there is one.
        const int shownId = std::max(Data().LatestGuideId(), SceneOutGame::FIRST_GUIDE_ID);
        // With KEEPS_GUIDE_CODE the stored id is left as it is. After another error it returns to
        // the latest guide, or to FIRST_GUIDE_ID if that is lower than it.
        if (error.Code != SceneOutGame::KEEPS_GUIDE_CODE)
            GlobalDataManager::I()->AttractionSaveData->SetGuideId(shownId);
    });
    // The id is captured by value, as the handler runs after MapOf has returned. It is stored only
    // on success, so a failed request does not leave the player on a guide whose map never came.
    api.onSuccess.Add([=](Net::AttractionTopResponse& top) {
        GlobalDataManager::I()->AttractionSaveData->SetGuideId(guideId);
        Save(top);
    });
    return api;
}

// onComplete hangs on success alone. A caller that has to learn of a failure uses
// WaitForAttractionTop.
void SceneOutGame::RequestAttractionTop(int guideId, Action<> onComplete) {
    auto api = MapOf(guideId);
    api.onSuccess.Add([=](Net::AttractionTopResponse&) { onComplete(); });
    Net::NetworkManager::I()->Request(api);
}

Ask<Net::AttractionTopResponse> SceneOutGame::WaitForAttractionTop(int guideId, Action<Net::Error&> onError) {
    auto api = MapOf(guideId);
    // Added to the handler from MapOf, not in its place: the guide id is put right whatever the
    // caller does with the error.
    api.onError.Add(std::move(onError));
    return Net::WaitForApi(api);
}

}
