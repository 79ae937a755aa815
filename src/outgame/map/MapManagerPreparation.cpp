/*
 * Prepares the map before it is shown, both when the scene opens and when the guide changes.
 * PrepareSync stores the parameters, takes up the news not yet told and sets the asset bundles
 * loading; PrepareSyncObjs then makes the attractions. The two guide routines refresh the same
 * list of attractions, from which the bundle names are built. PreGenerateStageBg loads the
 * location sounds by making the backgrounds for a moment. The order matters, since later steps
 * read the parameters, news and attractions stored by earlier ones.
 */
#include "assets/Fetch.h"
#include "assets/sprite/BuildingSprites.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/Untold.h"
#include "data/cache/StageData.h"
#include "data/cache/UserBuildingData.h"
#include "engine/base/Text.h"
#include "model/event/GuideReward.h"
#include "model/map/Attraction.h"
#include "model/map/AttractionDirection.h"
#include "model/map/Map.h"
#include "model/map/OpeningDirection.h"
#include "model/map/StandbyBonus.h"
#include "model/town/BuildingLevel.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/SE_ID.h"
#include "outgame/map/SceneMapParam.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/dialog/MapDialog.h"
#include "outgame/map/info/MapNews.h"
#include "outgame/map/stage/UIMapStage.h"
#include "outgame/map/stage/location/MapLocationControl.h"
#include "outgame/map/stage/location/StageObject.h"
#include "outgame/scoreattack/UIMapScoreAttack.h"
#include "outgame/stage/UIMapStageSelect.h"

namespace Orbwell {

constexpr float STAGE_SELECT_PLANE_DISTANCE = 110;

// ---- Once for each scene

std::vector<Ref<UIMapAbstract>> MapManager::Screens() const {
    return {mapAttraction, mapStage, mapStageSelect, mapScoreAttack, dialog};
}

void MapManager::SetCamera() {
    for (const auto& screen : Screens()) screen->CachedCanvas()->camera = OutGameUI::I()->UiCamera();
    // Stage select alone gets a distance of its own here; MapStageSelectPlaneDistance reads it
    // back from the canvas, so that there is one source for the value.
    mapStageSelect->CachedCanvas()->planeDistance = STAGE_SELECT_PLANE_DISTANCE;
}

float MapManager::MapStageSelectPlaneDistance() const { return MapStageSelect()->CachedCanvas()->planeDistance; }

// Decides whether the direction still untold replaces the one in the parameters. It does when the
// player returns from the very stage it belongs to, or when it holds something to show and no
// event data came along.
void TakeUpDirection(SceneMapParam& param, MapNews& news) {
    if (const auto& untold = Data<UntoldNews>().Direction) {
        // A previous stage of 0 or less means none, so it cannot match. Coming back from stage 12
        // to a direction of stage 12 counts, even with event data.
        const bool isBack = param.PrevStageId > 0 && param.PrevStageId == untold->StageId;
        const bool hasNews =
            untold->IsGetGuideRewards() || untold->IsShowMapAttraction() || Data<UntoldNews>().StageReward;
        if (isBack || (hasNews && !param.gameEventData)) param.Direction = untold;
    }
    // PrepareSyncObjs prefers this copy to the direction in the parameters when it makes the
    // attractions.
    if (param.Direction->IsShowMapAttraction()) news.direction = param.Direction->CopyForAttractions();
}

// The direction has to be settled before the bundles are listed, because its reward pictures are
// part of the list. The screens get their manager before the stage screen prepares itself.
Routine MapManager::PrepareSync(Shared<SceneMapParam> sceneParam) {
    while (!AssetBundleLoader::I()) co_await NextFrame();
    param = std::move(sceneParam);
    TakeUpDirection(*param, *news);
    for (const auto& screen : Screens()) screen->SetMapManager(this);
    co_await PrepareLoadAssetBundles();
    co_await mapStage->Prepare();
}

Routine MapManager::PrepareSyncObjs() {
    if (BeginsInPark()) PlaceForPullBack();  // the ground is seen while its attractions are still being made
    // The attractions' copy exists only if TakeUpDirection made one; otherwise the direction of
    // the parameters serves.
    co_await mapAttraction->PrepareSync(news->direction ? news->direction : param->Direction);
    ResourceManager::UnloadUnusedAssets();
}

void MapManager::OnUnload() {
    mapStageSelect->OnUnload();
    CleanEventObjects();
}

// ---- For each guide

Routine MapManager::PrepareChangeGuide() {
    news->isReadInfo = false;  // the answer has brought more
    // The new bundles are requested after the attraction screen is ready for the change, and
    // before its background and castle icon are generated.
    co_await mapAttraction->PrepareChangeGuide();
    co_await PrepareLoadAssetBundles();
    co_await mapAttraction->ChangeGuideGenerateAreaBackgroundAndCastleIcon();
    PlayBGM(Net::BgmType::WorldMap);
    ResourceManager::UnloadUnusedAssets();
}

// Unlike PrepareChangeGuide it makes no new area background and starts no music, but it loads the
// location sounds. PreGenerateStageBg has to come after PrepareLoadAssetBundles, which refreshes
// the attractions it goes through.
Routine MapManager::PrepareOpenSameGuide() {
    co_await mapAttraction->PrepareChangeGuide();
    co_await PrepareLoadAssetBundles();
    co_await PreGenerateStageBg();
    ResourceManager::UnloadUnusedAssets();
}

// The bundles are only set on their way, side by side: the screens ask for one after the other, and know what they can
// do without.
Routine MapManager::PrepareLoadAssetBundles() {
    // Refreshed first, because the names below are built from this list.
    attractions = Data().Attraction.GetAll();
    // The voice is waited for, unlike the bundles: when this routine ends, they may still be
    // loading.
    co_await SoundManager::I()->LoadSESync(SE_ID::VOICE_13);
    const auto loader = AssetBundleLoader::I();
    const std::vector<std::string> names = PrepareLoadAssetBundlePaths();
    loader->Load(names, {}, {}, {.isQuiet = true});
    loader->StartRoutine(Fetch(names, std::make_shared<std::vector<BundleHolder>>()));
}

// In turn one of the guide's rewards and one of its parts'.
static void AddPicturesOf(const Net::AttractionDirection& direction, std::vector<std::string>& names) {
    const auto add = [&](const auto& rewards, std::size_t i) {
        if (i < rewards.size() && rewards[i].Item) MapManager::PrepareRewardSprite(*rewards[i].Item, names);
    };
    const auto& main = direction.GuideClearStarRewards;
    const auto& sub = direction.GuideSubClearStarRewards;
    // Runs to the end of the longer list, and add skips an index past the shorter one. With three
    // main rewards and one sub reward the order is main, sub, main, main. A reward without an item
    // adds nothing.
    for (std::size_t i = 0; i < std::max(main.size(), sub.size()); ++i) {
        add(main, i);
        add(sub, i);
    }
    if (direction.IsOpenGuide())
        for (const std::string& suffix : direction.OpenGuideSuffixes)
            names.push_back(MapManager::GuideAssetPath(suffix));
}

// Lists the bundles the map will want, beginning with the background. Repeated names are not
// filtered out here.
std::vector<std::string> MapManager::PrepareLoadAssetBundlePaths() const {
    const ServerDataManager& data = Data();
    std::vector names{MapBackgroundTemplatePath(data.MapBackGroundAssetSuffix())};
    for (const Net::Attraction& attraction : attractions) {
        // A closed attraction needs no name picture. An open "12" adds "map_attraction_name_12"
        // and "map_attraction_12_0", a closed one only "map_attraction_12_1".
        if (attraction.IsOpen()) names.push_back(AttractionNamePath(attraction.AttractionAssetSuffix));
        names.push_back(AttractionIconTemplatePath(attraction.AttractionAssetSuffix, attraction.IsOpen() ? 0 : 1));
    }
    names.push_back(UnpublishedAttractionIconPath);
    for (const Net::MapBanner& banner : data.MapBanners()) names.push_back(banner.AssetName);
    for (const Net::StandbyBonus& bonus : data.StandbyBonus)
        if (!bonus.AssetSuffix.empty()) names.push_back(StandbyBonusPath(bonus.AssetSuffix));
    // The parameters can be missing or come without a direction; then there are no reward pictures
    // to add.
    if (param && param->Direction) AddPicturesOf(*param->Direction, names);
    return names;
}

// A building that the reward lets grow is first shown as it is.
void MapManager::PrepareRewardSprite(const Net::Item& item, std::vector<std::string>& names) {
    std::string_view attribute = item.Attribute;
    // Text that is no number reads as 0, and an ID of 0 or less is not looked up.
    const int id = ReadNumber<int>(CutItem(attribute)).value_or(0);
    const auto building = id > 0 ? Data().UserBuilding.Get(id) : nullptr;
    // A building at level 2 with a reward of grade 3 adds its sprite of level 2. At level 3
    // already, or with no current level known, it adds nothing.
    if (building && building->Now && building->Now->Level < item.GetBuildingGrade())
        names.push_back(BuildingSprites::CreateSpritePath(id, building->Now->Level));
}

// ---- The sounds of all locations, which only their backgrounds know

Routine MapManager::PreGenerateStageBg() {
    // All loads are started before the first is waited for, so they run side by side. The routine
    // ends when the last of them is done.
    std::vector<RoutineHandle> loads;
    for (const Net::Attraction& attraction : attractions)
        if (attraction.IsOpen()) loads.push_back(StartRoutine(LoadStageBg(attraction.LocationAssetSuffix)));
    for (const RoutineHandle& load : loads) co_await load;
}

// The suffix is taken by value, so the routine keeps its own copy across its waits even if the
// list of attractions is replaced meanwhile.
Routine MapManager::LoadStageBg(std::string suffix) {
    const auto loaded = co_await AssetBundleLoader::I()->LoadSync<GameObject>(AttractionLocationPath(suffix));
    // A location whose background cannot be loaded is passed over, and the others go on.
    if (!loaded.value) co_return;

    const Ref<GameObject> background = Utility::InstantiateSceneObject(*loaded.value, Object(), false);
    if (const auto control = background->GetComponent<MapLocationControl>()) {
        // A background with a location control loads its own sounds. Without one, the sound IDs
        // are gathered from its stage objects, inactive ones included.
        co_await control->LoadSE();
    } else {
        for (const auto& decoration : background->FindComponents<StageObject>(Inactive::Include))
            for (const int id : decoration->GetSEIds()) co_await SoundManager::I()->LoadSESync(std::uint32_t(id));
    }
    // The background was made only to learn its sounds. It goes before the unused assets are
    // unloaded, as they would still be in use otherwise.
    background->Destroy();
    co_await ResourceManager::UnloadUnusedAssetsAsync();
}

}
