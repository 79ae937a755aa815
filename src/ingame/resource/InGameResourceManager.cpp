/*
 * Gathers the bundles, sounds, music and movie of a stage and holds them for the play. LoadAhead
 * may run first and warms up what is already on the device; StartLoad then runs Load, which halts
 * the loader, queues its requests, measures the waiting download and lets it go, after the
 * player's OK if it is large. Each request takes a step from Count, and the load is complete when
 * all steps are reported back. The functions that list a stage's needs serve both LoadAhead and
 * Load, so that their names agree.
 */
#include "ingame/resource/InGameResourceManager.h"
#include "assets/DownloadList.h"
#include "assets/bundle/Holder.h"
#include "core/resource/ResourceManager.h"
#include "core/scene/ReadAhead.h"
#include "core/scene/SceneManager.h"
#include "core/sound/AudioData.h"
#include "core/sound/BGM_ID.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundBundles.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/save/EditionSaveData.h"
#include "ingame/SE_ID.h"
#include "ingame/dialog/UIPause.h"
#include "ingame/fever/MagicInstructManager.h"
#include "ingame/hud/progress/IngameStarAssetData.h"
#include "ingame/instruction/InstructionManager.h"
#include "ingame/instruction/InstructionNote.h"
#include "ingame/item/PuzzleResources.h"
#include "ingame/scene/SceneInGame.h"
#include "ingame/scenery/StageManager.h"
#include "ingame/skill/sequence/Sequence.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/chara/Chara.h"
#include "model/event/GameEvent.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleItem.h"
#include "model/puzzle/PuzzleStartDirection.h"
#include "model/puzzle/StageMissionInGame.h"
#include "model/stage/StageClearMission.h"
#include "tutorial/StageTutorials.h"
#include "ui/loading/screen/InGameLoadingDialog.h"
#include "ui/model/CharaManager.h"

namespace Orbwell {

static InGameLoadingDialog& LoadingDialog() { return *CommonUIManager::I()->InGameLoadingDialog(); }

// ---- What a stage needs

static Shared<const BubbleCharaData> LeaderOf(const InGameParam& param) {
    // The first character of type Main, or null when there is none, which callers have to test.
    const auto leader = std::ranges::find(param.charaDataList, CharaType::Main, &BubbleCharaData::Type);
    return leader == param.charaDataList.end() ? nullptr : *leader;
}

static std::vector<std::uint32_t> SoundsOf(const InGameParam& param) {
    std::vector<std::uint32_t> ids(SE_ID::INGAME_SE_IDS.begin(), SE_ID::INGAME_SE_IDS.end());
    if (param.inGameData->InGameType == Net::InGameType::TotalPointEvent)
        std::ranges::copy(SE_ID::INGAME_TOTAL_POINTEVENT_SE_IDS, std::back_inserter(ids));
    return ids;
}

static std::vector<int> MusicOf(const InGameParam& param) {
    std::vector<int> ids{param.inGameData->BgmId, BGM_ID::PUZZLE_CLEAR, BGM_ID::SCORE_ATTACK_CLEAR,
                         BGM_ID::PUZZLE_FAILED};
    if (param.inGameData->FerverState()) ids.push_back(BGM_ID::FERVER_BGM);
    // A resultBgm of zero or less adds nothing to the list.
    if (param.eventParam && param.eventParam->resultBgm > 0) ids.push_back(param.eventParam->resultBgm);
    return ids;
}

// Those that are only held open, for others to find things by name. What is missing is better asked about now than when
// the ticket is paid, or the stage won.
static std::vector<std::string> BundlesOf(const InGameParam& param) {
    std::vector<std::string> names;
    for (const auto& chara : param.charaDataList) {
        names.push_back(Net::Chara::GetSpriteAssetName(chara->CharaAssetSuffix, Net::CharaSpriteFaceType::Normal,
                                                       Net::Chara::SpriteQuality::Low));
        names.push_back(Net::Chara::GetModelAssetName(chara->CharaAssetSuffix, Net::Chara::ModelQuality::Low));
        names.push_back(CharaManager::InGameCharaAnimatorPathById(chara->CharaId));
    }
    for (const auto& item : InstructionManager::Definitions()) names.push_back(item.ItemIcon);
    if (const auto leader = LeaderOf(param))
        names.push_back(CharaManager::InGameSkillButtonCharaAnimatorPathById(leader->CharaId));

    // A set, because items and gimmicks can share a suffix, and each bundle should be listed once.
    std::set<std::string> objects;
    const auto add = [&](const auto& masters) {
        for (const auto& master : masters) {
            if (!master.ResourceAssetSuffix.empty())
                objects.insert(std::string(PuzzleObjectResource::AssetBundleNamePrefix) + master.ResourceAssetSuffix);
            if (!master.EffectAssetSuffix.empty())
                objects.insert(std::string(PuzzleEffectResource::AssetBundleNamePrefix) + master.EffectAssetSuffix);
        }
    };
    add(param.puzzle->Items);
    add(param.puzzle->Gimmicks);
    names.insert(names.end(), objects.begin(), objects.end());
    return names;
}

static std::string CurtainOf(const Net::InGameData& stage) {
    // The stage's own curtain comes first; without one, the type of the stage decides.
    return stage.CurtainAsset.empty() ? SceneInGame::GetCurtainTypePath(stage.InGameType) : stage.CurtainAsset;
}

// ---- Ahead of the load

static bool IsOnDevice(const std::string& bundle) {
    const AssetBundleLoader& loader = *AssetBundleLoader::I();
    // Dependencies count too: a cached bundle with one dependency missing would still cause a
    // download, so the answer is false.
    const auto all = loader.GetAssetBundleWithDependecies({AssetBundleLoader::GetFixedAssetBundleName(bundle)});
    return std::ranges::all_of(all, [&](const std::string& name) { return loader.IsCached(name); });
}

// Nobody has to hold them: bundles stay open until memory is short.
void InGameResourceManager::LoadAhead(const InGameParam& param) {
    ReadAhead(SceneType::InGamePuzzle);

    // Adds what Load requests outside of BundlesOf: music, the stage itself, its curtain, the
    // start directions and the leader's skill.
    std::vector<std::string> names = BundlesOf(param);
    for (const int id : MusicOf(param)) names.push_back(BGMBundleName(id));
    names.insert(names.end(), {param.inGameData->PuzzleAsset, CurtainOf(*param.inGameData)});
    for (const auto& direction : param.inGameData->PuzzleStartDirections) names.push_back(direction.AssetPath);
    if (const auto leader = LeaderOf(param))
        names.insert(names.end(),
                     {Net::Chara::GetSkillAssetName(leader->CharaAssetSuffix), leader->SkillEffectAssetPath});
    // Names that would need a download are skipped. The rest load quietly at low priority, and the
    // empty callback drops the result.
    for (const std::string& name : names)
        if (IsOnDevice(name))
            AssetBundleLoader::I()->Load<Referable>(name, [](Ref<Referable>) {}, {},
                                                    {.priority = PRIORITY::LOW, .isQuiet = true});

    // These ids are not noted in loadedSE here. RequestSounds asks for the same ones later and
    // puts them on the list that OnRelease unloads.
    for (const std::uint32_t id : SoundsOf(param))
        if (IsOnDevice(SEBundleName(id))) SoundManager::I()->LoadSE(id, {}, false);
}

// ---- The load

void InGameResourceManager::StartLoad(Shared<InGameParam> param) {
    // Cleared before the routine starts, so that a WaitUntilLoad right after this doesn't return
    // on the last stage's result.
    isLoadComplete = false;
    StartRoutine(Load(std::move(param)));
}

// Looks at the flag once a frame, and returns at once if the load is complete. Without a StartLoad
// before it, the wait doesn't end.
Routine InGameResourceManager::WaitUntilLoad() {
    while (!isLoadComplete) co_await NextFrame();
}

void InGameResourceManager::OnRelease() {
    // The sound manager may already be gone at this point, hence the test.
    if (const auto sound = SoundManager::I()) sound->UnloadSEs(loadedSE);
}

// ---- What comes only while the stage is played, but must be there before its ticket is paid

// A stage can also be played without.
static Routine LoadMusic(std::string bundle, Action<> tick) {
    // The name is taken by value, as the coroutine outlives the caller's temporary string. The
    // result is ignored and tick follows either way, or missing music would hold up Load.
    co_await LoadOptional<Referable>(bundle);
    tick();
}

static Routine LoadLessons(Shared<const InGameParam> param, Action<> tick) {
    co_await StageTutorials::LoadAhead(param);
    tick();
}

// Of the magic orders, the pause menu and what is in the bag. Not each stage has a logo for the menu, and all of them
// do without what the server has lost.
static Routine DownloadExtras(Shared<const InGameParam> param, Action<> tick) {
    const AssetBundleLoader& loader = *AssetBundleLoader::I();
    std::vector<std::string> names = MagicInstructManager::Bundles();
    std::ranges::move(UIPause::Bundles(*param->inGameData), std::back_inserter(names));
    for (const auto& item : InstructionManager::Definitions())
        std::ranges::move(InstructionNote::BundlesOf(item.Attribute), std::back_inserter(names));
    // Drops what is on the device and what has a size of 0. However many names remain, they count
    // as a single step.
    std::erase_if(names, [&](const std::string& name) {
        return IsOnDevice(name) || loader.GetAssetBundleSize(name, false) == 0;
    });
    co_await AssetBundleLoader::I()->LoadSync(names, {.isOptional = true});
    tick();
}

// ---- All of it

// All is asked for while the loader stands still, so that the size is known before anything is downloaded.
Routine InGameResourceManager::Load(Shared<InGameParam> param) {
    // The loader is shared, so earlier work has to finish first; otherwise the size measured below
    // would include requests that aren't the stage's.
    const Ref<AssetBundleLoader> loader = AssetBundleLoader::I();
    while (loader->HasLoading() || loader->HasRequestQueue()) co_await NextFrame();
    loader->SetEnableAssetBundleLoad(false);
    // Giving this back switches the loader on again, which BeginDownloads does. Until then the
    // requests below can only queue up.
    heldDownloads = Guard({loader.Get(), [loader] { loader->SetEnableAssetBundleLoad(true); }});
    LoadingDialog().HideProgress();
    LoadingDialog().InitLoadCount();
    // Has to come before the first Count, or steps of the last stage would mix with the new ones.
    loadCount = loadedCount = 0;
    // The local keeps the old holders until this routine ends, so a bundle that is wanted again is
    // requested while it is still open.
    const auto ofTheLastTry = std::exchange(bundles, {});  // most are wanted again

    const Net::InGameData& stage = *param->inGameData;
    RequestSounds(*param);
    Request(stage.PuzzleAsset, attractionPuzzleStage);
    for (const std::string& name : BundlesOf(*param)) Request(name);
    for (const int id : MusicOf(*param)) StartRoutine(LoadMusic(BGMBundleName(id), Count()));
    KeepOnlyFacesOf(*param);
    // Has to come before the size is measured, since RequestSkill sets movieDownloadSize.
    if (const auto leader = LeaderOf(*param)) RequestSkill(*leader);
    if (stage.ClearMission) RequestMissionIcon(stage.ClearMission->Mission);
    Request(CurtainOf(stage), curtainSpriteResource);
    RequestEvent(*param);
    RequestStars(*param);
    // Gets a maker of steps instead of one step, so it can take as many as its directions need.
    const RoutineHandle directions = StartRoutine(startDirections.Load(param, Object(), [this] { return Count(); }));
    StartRoutine(LoadLessons(param, Count()));
    StartRoutine(DownloadExtras(param, Count()));
    // The progress bar gets its total here, after the requests above have taken their steps.
    LoadingDialog().SetLoadCount(loadCount);

    const float size = float(loader->GetAssetBundleSizeForWaitingLoad()) + movieDownloadSize;
    // With everything on the device the size is 0 and no question is asked, even with a threshold
    // of 0. Otherwise a size equal to the threshold is enough to ask.
    if (size > 0 && size >= float(GlobalDataManager::I()->FileSizeThreshold)) ShowConfirmDownloadUI(size);
    else BeginDownloads();
    co_await Until([this] { return loadedCount >= loadCount; });
    // The counters don't tell whether this routine has itself ended, so its handle is awaited too.
    co_await directions;
    isLoadComplete = true;
}

void InGameResourceManager::ShowConfirmDownloadUI(float size) {
    const std::string text =
        MessageManager::I()->GetMessage(Message::INGAME_DOWNLOAD_SIZE_CONFIRM_TEXT, Utility::GetSizeFormat(size));
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OK, "", text, {this, [this](Dialog::Result result) {
                                                                            // Downloads stay held until the answer is OK, and
                                                                            // Load meanwhile waits at its counters.
                                                                            if (result != Dialog::Result::OK) return;
                                                                            PlaySE(SE_ID::TAP_CLOSE);
                                                                            BeginDownloads();
                                                                        }});
}

void InGameResourceManager::BeginDownloads() {
    heldDownloads.GiveBack();
    LoadingDialog().ShowProgress();
}

Action<> InGameResourceManager::Count() {
    // The step is taken at once, not when loading begins. The returned action has to be called
    // exactly once: left out, Load never ends; called twice, Load can end while another step is
    // open. Two sounds and one bundle make 3 steps, and the third call completes them.
    ++loadCount;
    return {this, [this] {
                ++loadedCount;
                LoadingDialog().AddLoadedCount(1);
            }};
}

// An empty name asks for nothing. All is unpacked in the background, or the frame that sets up the stage would.
void InGameResourceManager::Request(const std::string& bundle, Action<BundleHolder> onLoaded) {
    // Returning before Count matters: a step taken here would never be reported back.
    if (bundle.empty()) return;
    // The step is taken with the request, not when the bundle arrives. The holder is stored first,
    // so the bundle stays open while its content loads. done comes after onLoaded, so that what
    // the callback fills in is there when the last step is counted.
    const auto unpack = [this, bundle, onLoaded, done = Count()](BundleHolder holder) {
        bundles.push_back(holder);
        AssetBundleLoader::I()->Load<Referable>(
            bundle, Action<Ref<Referable>>(this, [=](Ref<Referable>) { onLoaded(holder), done(); }));
    };
    AssetBundleLoader::I()->Load(bundle, Action<BundleHolder>(this, unpack));
}

template<class T>
void InGameResourceManager::Request(const std::string& bundle, Ref<T>& mainAsset) {
    // Emptied first, so that nothing of an earlier stage remains when the name is empty or the
    // asset is missing. The lambda keeps a reference to the variable, which therefore has to
    // outlive the load, as a member does.
    mainAsset = nullptr;
    Request(bundle, [&mainAsset](BundleHolder holder) { mainAsset = holder->LoadAsset<T>(holder->MainAssetName()); });
}

// ---- What is asked for

void InGameResourceManager::RequestSounds(const InGameParam& param) {
    loadedSE = SoundsOf(param);
    // The step is done whatever the bool says, so a sound that fails doesn't hold up the stage.
    for (const std::uint32_t id : loadedSE) SoundManager::I()->LoadSE(id, [done = Count()](bool) { done(); });
}

void InGameResourceManager::AddSE(AudioData& sound) {
    // An id that the manager already knows is not listed again, which keeps it from entering
    // loadedSE twice.
    if (SoundManager::I()->GetAudioData(sound.id)) return;
    SoundManager::I()->AddSE(sound);
    loadedSE.push_back(sound.id);
}

void InGameResourceManager::KeepOnlyFacesOf(const InGameParam& param) {
    std::vector<int> ids;
    for (const auto& chara : param.charaDataList) ids.push_back(chara->CharaId);
    ResourceManager::I()->CharaSpriteHolder.UnloadExcludeIds(ids);
}

void InGameResourceManager::RequestSkill(const BubbleCharaData& leader) {
    // Both are reset before the early return below, or a leader without a movie would keep the
    // last one's file and size.
    skillFileBinder = nullptr;
    movieDownloadSize = 0;
    Request(Net::Chara::GetSkillAssetName(leader.CharaAssetSuffix), [this](BundleHolder holder) {
        const auto skill = holder->LoadAsset<Skill::Sequence>(holder->MainAssetName());
        if (!skill) return;
        // The sounds come inside the skill's asset, so they can be registered only once its bundle
        // is open. Empty slots are skipped.
        for (const Ref<AudioData>& sound : skill->skillEffectAudioData)
            if (sound) AddSE(*sound);
    });
    Request(leader.SkillEffectAssetPath);
    if (leader.SkillMoviePath.empty()) return;

    AssetBundleLoader& loader = *AssetBundleLoader::I();
    // A movie isn't an asset bundle, so its size is noted here for Load to add to that of the
    // bundles. A cached version adds nothing.
    if (!loader.IsCachedCPK(leader.SkillMoviePath, leader.SkillMovieVersion)) movieDownloadSize = leader.SkillMovieSize;
    const auto onBound = [this, done = Count()](Shared<CPKBindInfo> binder) {
        skillFileBinder = binder;
        done();
    };
    loader.LoadCPK(leader.SkillMoviePath, leader.SkillMovieVersion, {this, onBound}, &GiveUpMovie);
}

void InGameResourceManager::RequestMissionIcon(const Shared<Net::StageMissionInGame>& mission) {
    if (mission && !mission->InGameAssetSuffix.empty())
        Request(mission->GetMissionTargetIconSpriteName(), misstionTragetSpriteResource);
}

void InGameResourceManager::RequestEvent(const InGameParam& param) {
    const auto& event = param.eventParam;
    // Kept as a member, because the callback below and ReLoadEventUI need it later. Without an
    // event it is empty, and ReLoadEventUI ends at once.
    eventPath = event ? event->eventAssetSuffix : "";
    if (!event) return;
    // Bundle and asset differ in name: the suffix spring gives the bundle spring_asset, with the
    // asset spring in it.
    if (!eventPath.empty())
        Request(eventPath + "_asset",
                [this](BundleHolder holder) { eventResource = holder->LoadAsset<Asset>(eventPath); });
    if (const auto mission = event->PartyMission()) RequestMissionIcon(mission->StageMission);
    if (event->Is(Net::GameEventType::TeamMatch)) RequestMissionIcon(param.inGameData->Mission);
}

void InGameResourceManager::RequestStars(const InGameParam& param) {
    const auto& event = param.eventParam;
    const Net::InGameData& stage = *param.inGameData;
    // Guide events bring their own stars to any type of stage, other events only to normal ones.
    // In all other cases starAsset ends up null.
    const bool hasOwn = event && (event->Is(Net::GameEventType::Guide) || stage.InGameType == Net::InGameType::Normal);
    Request(hasOwn ? IngameStarAssetData::AssetPath(event->eventId, event->subClearStarId, event->isExtraStage) : "",
            starAsset);
}

Routine InGameResourceManager::ReLoadEventUI() {
    if (eventPath.empty()) co_return;
    // eventResource is replaced only if the bundle was found; a failure leaves the present one in
    // place.
    if (const auto bundle = co_await AssetBundleLoader::I()->LoadSync(eventPath + "_asset", {.isOptional = true}))
        eventResource = bundle.value->LoadAsset<Asset>(eventPath);
}

}
