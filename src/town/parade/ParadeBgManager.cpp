/*
 * Builds the backdrop of the parade from sprites and prefabs: background, road, street lights and
 * the player's houses. Needs names the bundles for reading ahead, and the two routines later load
 * by the same names, so a change to how a name is made must reach both. CreateBGAsync measures the
 * road pieces by their pictures before it lays them out; the houses depend on none of this.
 */
#include "town/parade/ParadeBgManager.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/BuildingSprites.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/draw/Renderer.h"
#include "model/town/BuildingLevel.h"
#include "town/field/StreetField.h"
#include "town/scene/SceneStreet.h"
#include "town/street/background/StreetBackgroundData.h"

namespace Orbwell {

constexpr const char* ParadeSuffix = "_p";
constexpr float LIGHT_STEP = 6;
constexpr int LAMPS = 2;  // in one place, where their light adds up
constexpr Vec3 FIRST_LIGHT{8.7f, 0, 9.9f};
constexpr int BEHIND_THE_FLOATS = -40;
constexpr int LAST_STAGE = 8;  // to which a house evolves

static std::string PictureOf(const Net::UserBuilding& house) {
    // A house without Now counts as stage 1. The clamp keeps the path within the known pictures: 0
    // becomes 1, and 9 becomes 8.
    const int stage = std::clamp(house.Now ? int(house.Now->EvolveId) : 1, 1, LAST_STAGE);
    return BuildingSprites::CreateSpritePath(house.BuildingId, stage);
}

std::vector<std::string> ParadeBgManager::Needs(const Shared<SceneParam>& param) const {
    std::vector<std::string> names;
    // With the parameter of another scene the cast gives null, and only the houses are named.
    if (const auto parade = std::dynamic_pointer_cast<SceneParade::Param>(param))
        names.push_back(parade->bgDataPath + ParadeSuffix);
    for (const Net::UserBuilding& house : Data<UserBuildingData>().GetBuildBuildings())
        names.push_back(PictureOf(house));
    return names;
}

Routine ParadeBgManager::CreateBGAsync(std::string dataPath, float roadLength) {
    const auto loaded = co_await AssetBundleLoader::I()->LoadSync<StreetBackgroundData>(dataPath + ParadeSuffix);
    backgroundData = loaded.value;
    // WidthOf and Add both read backgroundData without a test, so nothing may be laid out without
    // it.
    if (!backgroundData) co_return;
    const float start = WidthOf(&StreetBackgroundData::roadPredabAttraction);
    // Road pieces stand two widths apart. With widths of 20 for the first piece and 5 for the
    // others, and a road of 30, step is 10 and the pieces get x of 20, 30, 40 and 50.
    const float step = 2 * WidthOf(&StreetBackgroundData::roadPredab);
    roadRoot->Transform().position = {-start / 2, 0, 0};
    Add(&StreetBackgroundData::backgroundPrefab, Vec3(0));
    Add(&StreetBackgroundData::roadPredabAttraction, Vec3(0));
    // Step is 0 where the road piece has no picture. It is tested first, so the division is never
    // reached then.
    for (int i = 0; step > 0 && i <= int(roadLength / step); ++i)
        Add(&StreetBackgroundData::roadPredab, {step * float(i) + start, 0, 0});
    // For a road of 30 this is 38.7 / 6, cut to 6, so lights stand in seven places, the last at
    // 44.7.
    for (int i = 0; i <= int((roadLength + FIRST_LIGHT.x) / LIGHT_STEP); ++i)
        for (int lamp = 0; lamp < LAMPS; ++lamp)
            Add(&StreetBackgroundData::streetLightPrefab, FIRST_LIGHT + Vec3(LIGHT_STEP * float(i), 0, 0));
}

// In world units, from the first sprite found, even an inactive one: 1000 pixels at 100 per unit
// make 10. A missing part or picture gives 0.
float ParadeBgManager::WidthOf(Piece piece) const {
    const auto& part = (*backgroundData).*piece;
    const auto picture = part ? part->template FindComponent<SpriteRenderer>(Inactive::Include) : nullptr;
    return picture && picture->sprite ? picture->sprite->size.x / picture->sprite->pixelsPerUnit : 0;
}

void ParadeBgManager::Add(Piece piece, Vec3 place) {
    if (const auto& part = (*backgroundData).*piece) Copy(*part, *roadRoot).Transform().position = place;
}

Routine ParadeBgManager::CreateBuildingsAsync() {
    const auto houses = Data<UserBuildingData>().GetBuildBuildings();
    for (std::size_t i = 0; i < houses.size(); ++i) {
        const auto picture = co_await LoadOptional<Sprite>(PictureOf(houses[i]));
        // A house whose picture can't be had is left out, and the others still come.
        if (!picture.value) continue;
        GameObject& house = buildingRoot->AddChild("House");
        house.Transform().position = {float(houses[i].Location * StreetField::BUILDING_GRID), 0, 0};
        SpriteRenderer& renderer = house.AddComponent<SpriteRenderer>();
        renderer.sprite = picture.value;
        renderer.color = buildingColor;
        renderer.sortingOrder = BEHIND_THE_FLOATS;
    }
}

bool ParadeBgManager::ShowFinishEffect() {
    // The active state of the effect is itself the memory of whether it was shown, so hiding it
    // elsewhere would let it start again.
    if (finishEffect->IsActive()) return false;
    finishEffect->SetActive(true);
    return true;
}

}
