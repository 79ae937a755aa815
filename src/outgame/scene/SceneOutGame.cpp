/*
 * Loads the out-game scene, moves between its sub-scenes and catches up after a pause. PrepareSync
 * fetches sounds and the player's character, then the first sub-scene; later loaders pick a
 * parameter and end in LoadSubSceneAsync, which adds the fade. The map goes a longer way, since it
 * first asks the server for its guide. During preparation sceneParam is shared: SubParamOr falls
 * back on it and the advice dialog is given it, until it is dropped. Resume renews the server's
 * time and what hangs on it.
 */
#include "outgame/scene/SceneOutGame.h"
#include "core/resource/ResourceManager.h"
#include "core/scene/ReadAhead.h"
#include "core/scene/SceneManager.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "data/save/AttractionSaveData.h"
#include "edition/funnel/YbClientDataLog.h"
#include "model/account/TimeTopApi.h"
#include "model/map/AttractionTop.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/OutGameView.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SceneMap.h"
#include "outgame/map/info/MapNews.h"
#include "outgame/scene/SE_ID.h"
#include "platform/share/ShareTools.h"
#include "town/scene/SceneRooms.h"
#include "town/scene/SceneStreet.h"
#include "town/street/StreetManager.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/loading/screen/LoadingDialog.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

constexpr int LEAST_FLOATS = 3;  // of a parade

static int LastLoadGuideId() { return GlobalDataManager::I()->AttractionSaveData->LastLoadGuideId; }

AdviceHint SceneOutGame::Param::Hint() const {
    AdviceHint hint{isFromInGame, isClearStage, {}};
    // For a sub-scene other than the map, or without a parameter, the cast gives null and the hint
    // names no targets.
    if (const auto map = std::dynamic_pointer_cast<SceneMapParam>(subSceneParam))
        hint.mapTargets = {map->SelectLocationId, map->PrevStageId};
    return hint;
}

Ref<SceneOutGame> SceneOutGame::Current() {
    return SceneManager::IsValid() ? dynamic_cast<SceneOutGame*>(SceneManager::I()->CurrentScene().Get()) : nullptr;
}

// ---- Its life

void SceneOutGame::OnWake() { World::I().onPause.Add(this, &SceneOutGame::OnPause); }

Routine SceneOutGame::PrepareSync() {
    // Not awaited yet, so the sounds load beside the character and the first sub-scene; the last
    // line of this method waits for what is left.
    const RoutineHandle sounds = StartRoutine(LoadSE({SE_ID::OUTGAME_SE_IDS.begin(), SE_ID::OUTGAME_SE_IDS.end()}));
    co_await ResourceManager::I()->CharaSpriteHolder.LoadAndCacheSync(GlobalDataManager::I()->User().CharaId);
    co_await SceneAbstract::PrepareSync();

    sceneParam = ParamAs<Param>();
    co_await LoadFirstSubScene();
    // From here on SubParamOr makes a new parameter when it is given none, so a later visit to the
    // map doesn't repeat the targets of the first.
    sceneParam.reset();
    OutGameUI::I()->SetNotificationsOpen(true);
    co_await sounds;
}

Routine SceneOutGame::LoadFirstSubScene() {
    // Without a parameter the defaults apply, and their SceneType::None leads to the map.
    const Param first = sceneParam ? *sceneParam : Param();
    if (first.subSceneType == SceneType::Street) co_return co_await LoadStreetSceneAsync();
    if (first.subSceneType == SceneType::Event) co_return co_await LoadEventSceneAsync(first.subSceneParam);
    if (first.subSceneType != SceneType::Map && first.subSceneType != SceneType::None)
        co_return co_await LoadSubSceneAsync(first.subSceneType, first.subSceneParam);

    // Laid over the scene's own map parameter by LoadMapSceneAsync, and kept here because
    // isOpenTreasure is read again after the load.
    const auto map = std::make_shared<SceneMapParam>();
    map->isShowGuideList = LastLoadGuideId() == 0;
    map->isOpenTreasure = first.pommPanelType == OutGameUI::Panel::Treasure && HasFeature(Feature::Treasure);
    co_await LoadMapSceneAsync(false, {}, map);
    if (map->isOpenTreasure) co_await OpenTreasureOverMap();
}

Routine SceneOutGame::OpenTreasureOverMap() {
    // The shelf has to wait until the map has reached ATTRACTION_TOP, which is looked at once a
    // frame.
    const auto map = SceneMap::Current();
    while (map && !map->IsOpend(MapState::ATTRACTION_TOP)) co_await NextFrame();
    OutGameUI::I()->OpenTreasure(OutGameUI::Panel::Treasure, GivingBack(OutGameView{.dim = false}.Hide()));
}

void SceneOutGame::UnloadSE() {
    SceneAbstract::UnloadSE();
    // The same list that PrepareSync loads, so an id added there is both loaded and unloaded.
    SoundManager::I()->UnloadSEs(SE_ID::OUTGAME_SE_IDS);
}

// ---- Sub-scenes

Routine SceneOutGame::LoadSubSceneAsync(SceneType sceneType, SubParam subParam, bool hasFade, Action<> onComplete,
                                        bool tail) {
    // The fade covers the screen before the load begins and goes when the load has returned, so
    // the change of scenes isn't seen.
    if (hasFade) co_await CommonUIManager::I()->ShowFadeAsync();
    co_await SceneManager::I()->LoadSubSceneAsync({sceneType, false, subParam}, onComplete, tail);
    if (hasFade) CommonUIManager::I()->HideFade();
}

// Else the one that this scene was opened with, else a new one.
template<class T>
Shared<T> SceneOutGame::SubParamOr(const SubParam& overrideParam) const {
    // Taken in order and by class: null or a parameter of another scene is passed over. What comes
    // back is the object itself and no copy, so a loader that changes it changes the caller's too.
    for (const SubParam& candidate : {overrideParam, sceneParam ? sceneParam->subSceneParam : nullptr})
        if (const auto own = std::dynamic_pointer_cast<T>(candidate)) return own;
    return std::make_shared<T>();
}

static void Override(SceneMapParam& map, const SceneMapParam& with) {
    // A location or event that isn't set leaves the former one: 0 keeps a location of 5, 7
    // replaces it.
    if (with.SelectLocationId > 0) map.SelectLocationId = with.SelectLocationId;
    if (with.gameEventData) map.gameEventData = with.gameEventData;
    // Unlike those, the flags are copied even when false, so an override also switches off what
    // the scene's parameter had on.
    map.isShowGuideList = with.isShowGuideList;
    map.isOpenEventScene = with.isOpenEventScene;
    map.isForceOpenEventEffect = with.isForceOpenEventEffect;
    map.isOpenTreasure = with.isOpenTreasure;
    map.isCloseLoadingDialogOnEventLoad = with.isCloseLoadingDialogOnEventLoad;
    // Judged by the flag just copied. Otherwise the map keeps its InGameType, as the override's
    // own is not taken.
    if (map.isOpenEventScene) map.InGameType = Net::InGameType::TotalPointEvent;
}

// A guide that the server refuses would be refused each time, so the player goes on in the first one. If he can't have
// that, either, the map that was told last will do; without any there is only the title.
Routine SceneOutGame::LoadMapSceneAsync(bool hasFade, Action<> onComplete, Shared<SceneMapParam> overrideParam) {
    // Called without the override, which is laid over the result below; passed in here, it would
    // replace the scene's parameter as a whole.
    const auto map = SubParamOr<SceneMapParam>();
    if (overrideParam) Override(*map, *overrideParam);
    map->uiCamera = OutGameUI::I()->UiCamera();
    // Starts as false and is shared with the error callback, which runs while this routine waits.
    const auto keepsGuide = std::make_shared<bool>();
    auto told = co_await WaitForAttractionTop(
        LastLoadGuideId(), [keepsGuide](Net::Error& error) { *keepsGuide = error.Code == KEEPS_GUIDE_CODE; });
    // An error of code 900 skips this and leaves the map told last; one of code 500, say, asks
    // once more, for guide 1.
    if (told.outcome == Outcome::Failed && !*keepsGuide) told = co_await WaitForAttractionTop(FIRST_GUIDE_ID);
    if (!told && !Data().Map) co_return SceneManager::I()->BackToTitleForce();
    if (const auto steps = YbClientDataLogLogManager::I()) steps->TellNews();  // nobody sees it wait here
    ShareTools::AskForSharesLeft();                                            // each day brings new ones
    co_await LoadSubSceneAsync(SceneType::Map, map, hasFade, onComplete);
}

// A map that shows an event takes advice and shield away when that has loaded.
Routine SceneOutGame::ShowTipsAndLoadMapScene(Shared<SceneMapParam> mapParam, Action<> onLoaded) {
    // With the map already there nothing is loaded, and onLoaded isn't called either.
    if (SceneManager::I()->GetSubSceneType() == SceneType::Map) co_return;
    // Held until the routine ends, so it also covers the wait for the advice and the map.
    const Guard shield = OutGameUI::I()->Shield()->Hold();
    if (mapParam && mapParam->isCloseLoadingDialogOnEventLoad) OutGameUI::I()->Shield()->Fill(false);
    co_await CommonUIManager::I()->LoadingDialog()->OpenLoadingDialog(sceneParam);
    co_await LoadMapSceneAsync(false, {}, mapParam);
    OutGameUI::I()->SetNotificationsOpen(true);
    onLoaded();
}

Routine SceneOutGame::LoadStreetSceneAsync(bool hasFade, Action<> onComplete, SubParam overrideParam) {
    return LoadSubSceneAsync(SceneType::Street, SubParamOr<SceneStreet::Param>(overrideParam), hasFade, onComplete);
}

Routine SceneOutGame::LoadParadeSceneAsync(bool hasFade, Action<> onComplete, SubParam baseParam) {
    const auto parade = SubParamOr<SceneParade::Param>(baseParam);
    // Raises a smaller count and leaves a larger one: 0 becomes 3, 5 stays 5. The quests are taken
    // afresh at each load, over whatever the parameter held.
    parade->floatCount = std::max(parade->floatCount, LEAST_FLOATS);
    parade->RequestCharaQuests = Data().UserRequestCharaQuest.GetAll();
    return LoadSubSceneAsync(SceneType::Parade, parade, hasFade, onComplete);
}

Routine SceneOutGame::LoadCollectionRoomSceneAsync(bool hasFade, Action<> onComplete, SubParam overrideParam) {
    const auto room = SubParamOr<SceneCollectionRoom::Param>(overrideParam);
    return LoadSubSceneAsync(SceneType::CollectionRoom, room, hasFade, onComplete);
}

Routine SceneOutGame::LoadDecoViewerSceneAsync(bool hasFade, Action<> onComplete, SubParam overrideParam) {
    const auto room = SubParamOr<SceneDecoViewer::Param>(overrideParam);
    return LoadSubSceneAsync(SceneType::DecoViewer, room, hasFade, onComplete);
}

Routine SceneOutGame::LoadMedalRoomSceneAsync(bool hasFade, Action<> onComplete, SubParam overrideParam) {
    const auto room = SubParamOr<SceneMedalRoom::Param>(overrideParam);
    return LoadSubSceneAsync(SceneType::MedalRoom, room, hasFade, onComplete);
}

// The list lies over the map, but replaces an event's top.
Routine SceneOutGame::LoadEventSceneAsync(SubParam subParam, Action<> onComplete) {
    const bool tail = SceneManager::I()->GetSubSceneType(true) != SceneType::EventTop;
    return LoadSubSceneAsync(SceneType::Event, subParam, false, onComplete, tail);
}

Routine SceneOutGame::LoadEventTopSceneAsync(SubParam subParam, Action<> onComplete) {
    return LoadBehindAdvice(SceneType::EventTop, subParam, onComplete);
}

Routine SceneOutGame::LoadCampaignSceneAsync(SubParam subParam, Action<> onComplete) {
    return LoadBehindAdvice(SceneType::Campaign, subParam, onComplete);
}

Routine SceneOutGame::LoadBehindAdvice(SceneType type, SubParam subParam, Action<> onComplete) {
    const auto advice = CommonUIManager::I()->LoadingDialog();
    // Called before the dialog is awaited, so reading ahead doesn't have to wait for it to open.
    ReadAhead(type, subParam);
    co_await advice->OpenLoadingDialog(sceneParam);
    co_await LoadSubSceneAsync(type, subParam, true, onComplete);
    co_await advice->CloseLoadingDialog();
}

// ---- Back from the background

void SceneOutGame::OnPause(bool isPaused) {
    // Going into the background does nothing, and neither does coming back while the scene manager
    // is still loading.
    if (!isPaused && shouldRequestTimeTopApiOnResume && SceneManager::I()->IsLoaded()) StartRoutine(Resume());
}

Routine SceneOutGame::Resume() {
    co_await Seconds(RESUME_WAIT_TIME);
    const auto all = GlobalDataManager::I();
    all->Time.IsStopCountDown = true;
    // Lets the countdown go on however the routine ends, also by the early return for the street.
    const Guard goesOn({all.Get(), [all] { all->Time.IsStopCountDown = false; }});
    OutGameUI::I()->ResetCheckStartParamTime();
    const auto street = StreetManager::I();
    if (street) street->StreetTimeCheckStop = true;
    // Gives way only after the street has updated its quests, since the guard lives until the
    // routine is over.
    const Guard checksGoOn(Action<>([street] {
        if (street) street->StreetTimeCheckStop = false;
    }));

    Net::TimeTopApi api;
    // Without an answer the time stays as it was, and the steps below still run.
    if (const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded))
        all->Time.SetServerTime(answer.value.Time);
    if (const auto map = OutGameUI::ShownMap()) ShowInfoAtRest(*map);  // of a new day
    // The street brings its quests up to date itself; without one, only those that have expired
    // are looked for.
    if (street) co_return co_await street->UpdateResponceCharaQuest();
    all->Data.UserRequestCharaQuest.CheckExpire();
}

Routine SceneOutGame::ShowDownloadAssetSize(float size) {
    // A size equal to the threshold does bring the notice: at a threshold of 10, 9.5 passes
    // silently and 10 doesn't. The caller goes on when the notice is closed.
    if (size < float(GlobalDataManager::I()->FileSizeThreshold)) co_return;
    WaitForCommonDialog notice("", "追加额外的下载");
    notice.DialogOK().EnableSE({}, SE_ID::TAP_CLOSE);
    co_await notice;
}

}
