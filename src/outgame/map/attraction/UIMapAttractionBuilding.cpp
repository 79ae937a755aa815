/*
 * Loads the pieces of the map screen and hangs them under their parents: ground, castle icon, an
 * icon per attraction and, for open ones, a name and a star gauge. PrepareSync does this in one
 * go; for a change of guide, PrepareChangeGuide and ChangeGuideGenerateAreaBackgroundAndCastleIcon
 * share the work. Assets are awaited one by one, so the icons end up in list order. The fall and
 * the release scenes later work on attractionIcons, areaIcons and eventAttractionIcon, and rely on
 * newly opened places still looking locked.
 */
#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/StageData.h"
#include "model/map/Attraction.h"
#include "model/map/AttractionDirection.h"
#include "model/map/Position.h"
#include "model/ranking/ScoreAttack.h"
#include "outgame/map/MapChara.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/AreaIcon.h"
#include "outgame/map/attraction/AttractionIcon.h"
#include "outgame/map/attraction/UIMapAttraction.h"
#include "outgame/map/attraction/UIMapAttractionAdditional.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/loading/screen/LoadingDialog.h"

// The park is built from the server's map: its ground, the castle, the attractions and their gauges.
namespace Orbwell {

constexpr float CASTLE_RADIUS = 0.8f;
// The distance in layer order between one icon and the next in front of it.
constexpr int ORDERS_OF_AN_ICON = 20;

Routine UIMapAttraction::PrepareSync(Shared<Net::AttractionDirection> direction) {
    // Must be set before the castle is made, because GenerateEventAttractions reads it to keep a
    // castle that is about to open looking locked.
    isOpenScoreAttack = direction->IsOpenScoreAttack;
    co_await GenerateAreaBackground();

    // From here on there is something to see, unless the map is on its way to a location.
    if (mapManager->State() != MapState::STAGE_TOP) {
        const auto common = CommonUIManager::I();
        if (common->LoadingDialog()->IsOpened()) common->LoadingDialog()->CloseLoading();
        common->HideFade();
        common->SimpleLoading()->SubShowCount();
    }

    co_await GenerateEventAttractions();
    co_await GenerateAttractions(direction->OpenLocationIds);
    // Needs the castle and the attractions in place, as it sorts them together.
    SetAttractionOrderInLayer();
    co_await additionalUI->GenerateBanner();
    co_await additionalUI->SetupGateImage();
}

Routine UIMapAttraction::PrepareChangeGuide() {
    // FallAttraction walks over attractionIcons, so it has to end before they are destroyed.
    fall.Stop();
    Utility::DestroySceneObject(eventAttractionIcon);
    Utility::DestroySceneObjects(attractionIcons);
    Utility::DestroySceneObjects(areaIcons);
    // SetAttractionClearStar has moved the counts out of their gauges to this parent, so
    // destroying the gauges doesn't take them along.
    Utility::DestroyChildren(areaIconTextRoot->Object());
    attractionIcons.clear();
    areaIcons.clear();
    chara->Clear();
    // The layer orders are not set here: ChangeGuideGenerateAreaBackgroundAndCastleIcon does that
    // once it has made the castle.
    co_await GenerateAttractions();
}

Routine UIMapAttraction::ChangeGuideGenerateAreaBackgroundAndCastleIcon() {
    co_await GenerateAreaBackground();
    co_await GenerateEventAttractions();
    SetAttractionOrderInLayer();
    if (IsOpen()) ShowScoreAttack();  // the new castle lacks what stood on the old one
}

Routine UIMapAttraction::GenerateAreaBackground() {
    const std::string suffix = Data().MapBackGroundAssetSuffix();
    const auto loaded =
        co_await AssetBundleLoader::I()->LoadSync<GameObject>(MapManager::MapBackgroundTemplatePath(suffix));
    // A failed load keeps the old ground, which is destroyed only when its successor is at hand.
    if (!loaded.value) co_return;

    Utility::DestroySceneObject(areaBgObj);
    areaBgObj = Utility::InstantiateSceneObject(*loaded.value, attractionsTrans->Object());
    areaBgObj->SetLayerOfAll(Constant::LAYER_MASK_MAP);
    areaBgObj->Transform().scale = Vec3(1);
    areaBgObj->Transform().position.z = ATTRACTION_BG_POSITION_Z;
}

// The server lists the castle apart. Here it is one more attraction.
static Shared<Net::Attraction> CastleOf(const Net::ScoreAttack& scoreAttack) {
    const auto castle = std::make_shared<Net::Attraction>();
    castle->Id = scoreAttack.AttractionId;
    // A castle that can't be played becomes a locked attraction. Its Position gets an IconPosition
    // and nothing else.
    castle->Condition = scoreAttack.CanPlay ? Net::StageCondition::Open : Net::StageCondition::Lock;
    castle->AttractionAssetSuffix = scoreAttack.AssetRealTime();
    castle->Position = std::make_shared<Net::AttractionPosition>();
    castle->Position->IconPosition = scoreAttack.IconPosition;
    return castle;
}

Routine UIMapAttraction::GenerateEventAttractions() {
    const auto scoreAttack = Data().ScoreAttack();
    if (!scoreAttack) co_return;
    // The castle is kept out of attractionIcons, so it is neither hidden before the fall nor takes
    // part in it.
    eventAttractionIcon = CreateAttractionIcon(CastleOf(*scoreAttack), {this, &UIMapAttraction::OnClickCastle}, false);
    eventAttractionIcon->SetCircleRedius(CASTLE_RADIUS);
    // A castle that can be played but whose release has still to be shown gets the locked look,
    // until ShowCastleRelease swaps it.
    co_await SetAttractionIcon(eventAttractionIcon, scoreAttack->CanPlay && !isOpenScoreAttack);
}

Routine UIMapAttraction::GenerateAttractions(Net::List<int> openLocationIds) {
    const auto attractions = Data().Attraction.GetAll();
    for (std::size_t i = 0; i < attractions.size(); ++i) {
        const bool isOpening = std::ranges::count(openLocationIds, attractions[i].LocationId) > 0;
        co_await GenerateAttractionIcon(attractions.Share(i), isOpening);
    }
}

Routine UIMapAttraction::GenerateAttractionIcon(Shared<Net::Attraction> attraction, bool isOpening) {
    const Ref<AttractionIcon> icon =
        CreateAttractionIcon(attraction, {this, [this, attraction] { OnClickAttraction(attraction); }}, isOpening);
    attractionIcons.push_back(icon);
    // An open attraction among those just opening gets the locked look too; ShowOpenLocation puts
    // the open one on later.
    co_await SetAttractionIcon(icon, attraction->IsOpen() && !isOpening);
    // Out of sight until FallAttraction lets it drop.
    icon->HideSpriteObj();
    icon->HideBubble();
    // A locked attraction is finished here, with neither name nor gauge.
    if (!attraction->IsOpen()) co_return;

    const auto plate =
        co_await AssetBundleLoader::I()->LoadSync<Sprite>(MapManager::AttractionNamePath(icon->AssetSuffix()));
    icon->SetNameSprite(plate.value);
    SetAttractionClearStar(*attraction);
    if (isOpening) areaIcons.back()->Hide();  // no stars beside what still looks locked
}

AttractionIcon& UIMapAttraction::CreateAttractionIcon(Shared<Net::Attraction> attraction, Action<> onClick,
                                                      bool isOpening) {
    AttractionIcon& icon = mapAttractionIconResource.Instantiate(attractionsTrans->Object());
    icon.Object().SetLayerOfAll(Constant::LAYER_MASK_MAP);
    icon.Create(std::move(attraction), std::move(onClick), isOpening);
    return icon;
}

Routine UIMapAttraction::SetAttractionIcon(Ref<AttractionIcon> icon, bool looksOpen) {
    // An unpublished attraction has one picture whatever its state. For the others the last
    // argument picks it: 0 for the open look, 1 for the locked one.
    const std::string name = icon->Unpublished()
                                 ? MapManager::UnpublishedAttractionIconPath
                                 : MapManager::AttractionIconTemplatePath(icon->AssetSuffix(), looksOpen ? 0 : 1);
    const auto look = co_await AssetBundleLoader::I()->LoadSync<GameObject>(name);
    // Without its asset the icon stays in place, just with no look set.
    if (!look.value) co_return;
    if (looksOpen) icon->SetOpenTemplate(*look.value);
    else icon->SetLockTemplate(*look.value);
}

// The counts share a parent, so that they are drawn above all gauges, and together.
void UIMapAttraction::SetAttractionClearStar(const Net::Attraction& attraction) {
    AreaIcon& gauge = mapAreaIconResource.Instantiate(attractionButtonRoot->Object());
    if (attraction.Position)
        gauge.Object().Transform().SetLocalPosition(Net::PointOf(attraction.Position->ButtonPosition));
    gauge.Set(attraction);
    // The count moves after the gauge has got its place, because keeping the world placement fixes
    // it wherever it is at that moment.
    gauge.TextTran().Object().SetParent(areaIconTextRoot->Object(), Keep::WorldPlacement);
    areaIcons.push_back(gauge);
}

// What stands lower on the map is in front; in the same row, what stands farther left.
void UIMapAttraction::SetAttractionOrderInLayer() {
    // A copy is sorted, because the order of attractionIcons itself is the order in which they
    // fall.
    auto icons = attractionIcons;
    if (eventAttractionIcon) icons.push_back(eventAttractionIcon);
    std::ranges::sort(icons, std::greater(), [](const Ref<AttractionIcon>& icon) {
        // Rounding up makes rows one unit high. Icons at (3, 1.2), (1, 1.9) and (2, 0.4) get the
        // keys (2, 3), (2, 1) and (1, 2) and, sorted from the greatest, the orders 20, 40 and 60,
        // of which 60 is in front.
        const Vec3 place = glm::ceil(icon->CachedTransform().position);
        return std::pair(place.y, place.x);
    });

    int order = 0;
    for (const auto& icon : icons) {
        icon->ResetOrderInLayer();
        icon->AddIconOrderInLayer(order += ORDERS_OF_AN_ICON);
    }
}

}
