/*
 * Builds the street's scenery for day and night at once and fades between the two.
 * CreateStreetBackground loads both sets of data, then the passer-by, lays the pieces and picks
 * the hiding places; UpdateRoadLength adds more road when the field grows. Each piece is copied
 * for both times of day at the same place, and its parts are collected in a group per time, so
 * ChangeTo only has to work on the two groups. The passer-by is put on the street by
 * InitializeBackgroundChara, which needs the loading done before.
 */
#include "town/street/background/StreetBackgroundManager.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/BgmData.h"
#include "engine/draw/Renderer.h"
#include "engine/particles/ParticleSystem.h"
#include "engine/physics/Physics3D.h"
#include "engine/template/Templates.h"
#include "model/town/StreetGame.h"
#include "model/town/StreetTop.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "town/field/StreetField.h"
#include "town/street/StreetManager.h"
#include "town/street/background/HideTobbin.h"
#include "town/street/background/StreetBackgroundCharacter.h"
#include "town/street/background/StreetBackgroundData.h"
#include "town/view/TownCameraManager.h"

namespace Orbwell {

constexpr const char* DaySuffix = "_d";
constexpr const char* NightSuffix = "_n";
// Shared by the pictures and the music, so that both change over in step.
constexpr float ChangeBGTypeDuration = 0.8f;
constexpr float LIGHT_WIDTH = 6;  // from one to the next
constexpr float StreetLightOffsetX = 8.7f;
constexpr float StreetLightOffsetZ = 9.9f;

// ---- All that one time of day shows

template<class T>
static void AddParts(std::vector<Ref<T>>& list, const GameObject& piece) {
    // Inactive parts are taken as well, since a group has to be able to switch them on later.
    const auto parts = piece.FindComponents<T>(Inactive::Include);
    list.insert(list.end(), parts.begin(), parts.end());
}

void StreetBackgroundManager::BackgroundGroup::Add(const GameObject& piece) {
    AddParts(SpriteRenderers, piece);
    AddParts(Particles, piece);
    AddParts(Colliders, piece);
}

// All pictures get the same value, so after a change each one in the new group stands at 1,
// whatever alpha its prefab had.
void StreetBackgroundManager::BackgroundGroup::SetAlpha(float alpha) const {
    for (const auto& renderer : SpriteRenderers)
        if (renderer) renderer->color.a = alpha;
}

void StreetBackgroundManager::BackgroundGroup::SetActiveRenderers(bool active) const {
    for (const auto& renderer : SpriteRenderers) SetEnableCheck(renderer, active);
}

void StreetBackgroundManager::BackgroundGroup::SetActiveParticles(bool active) const {
    for (const auto& effect : Particles)
        if (effect) SetActiveCheck(effect->Object(), active);
}

void StreetBackgroundManager::BackgroundGroup::SetActiveColliders(bool active) const {
    for (const auto& collider : Colliders) SetEnableCheck(collider, active);
}

// ---- Building it

static bool IsParadeReady() {
    const auto points = Data().UserParadePoint;
    return points && points->IsParadeReady();
}

void StreetBackgroundManager::OnWake() { townCamera->onBlur.Add(this, &StreetBackgroundManager::OnBlur); }

// Asked before the server's response is at hand, so it can only name the path set so far.
// CreateStreetBackground may replace that path and then loads from the new one.
std::vector<std::string> StreetBackgroundManager::Needs(const Shared<SceneParam>&) const {
    return {BGDataPath + DaySuffix, BGDataPath + NightSuffix};
}

Routine StreetBackgroundManager::CreateStreetBackground(Shared<StreetField> newField,
                                                        Shared<Net::StreetTopResponse> top) {
    field = std::move(newField);
    if (!top->BackgroundAsset.empty()) BGDataPath = top->BackgroundAsset;
    // A parade that is ready makes it night at whatever hour. It also keeps the passer-by and the
    // hidden ones away further down.
    nowBGType = IsParadeReady() || ServerDataManager::IsNight() ? BGType::Night : BGType::Day;
    const auto loader = AssetBundleLoader::I();
    // Index 0 is day and 1 is night, here as in groups; Add relies on the two arrays matching.
    data[0] = (co_await loader->LoadSync<StreetBackgroundData>(BGDataPath + DaySuffix)).value;
    data[1] = (co_await loader->LoadSync<StreetBackgroundData>(BGDataPath + NightSuffix)).value;
    co_await LoadBackgroundCharacter(top->BackgroundCharaGame);
    Create();
    // Has to follow Create, which fills the day group with the colliders that serve as places. It
    // is called with 0 as well, because it also switches the unused places off.
    InitializeHideTobbin(top->HiddenChara && !IsParadeReady() ? top->HiddenChara->Count : 0);
}

// The road begins with a piece around the place from which all others are measured.
void StreetBackgroundManager::Create() {
    // Measured on the day's pieces only, and used for the night's, too. So both sets need pieces
    // of equal width, or the night road gets gaps or overlaps.
    roadPartsAttractionWidth = WidthOf(&StreetBackgroundData::roadPredabAttraction);
    roadPartsWidth = 2 * WidthOf(&StreetBackgroundData::roadPredab);
    for (const auto& root : {roadRoot, backgroundRoot})
        root->Transform().position = Vec3(-roadPartsAttractionWidth / 2, 0, 0);

    Add(&StreetBackgroundData::roadPredabAttraction, *roadRoot, Vec3(0));
    Add(&StreetBackgroundData::backgroundPrefab, *backgroundRoot, Vec3(0));
    UpdateRoadLength();
}

// Only ever adds: roadNum and lightNum count what is laid, so a repeated call with the same length
// lays nothing. With length 50, pieces 20 wide and a first piece of 10, int(2.5) + 1 = 3 pieces
// lie at 10, 30 and 50. The lights come to int(58.7 / 6) + 1 = 10, from 8.7 to 62.7.
void StreetBackgroundManager::UpdateRoadLength() {
    // WidthOf gives 0 when the day's data or its picture is missing; the division below needs more
    // than that.
    if (roadPartsWidth <= 0) return;
    const float length = field->RoadLength();
    for (const int needed = int(length / roadPartsWidth) + 1; roadNum < needed; ++roadNum)
        Add(&StreetBackgroundData::roadPredab, *roadRoot,
            {roadPartsWidth * float(roadNum) + roadPartsAttractionWidth, 0, 0});
    for (const int needed = int((length + StreetLightOffsetX) / LIGHT_WIDTH) + 1; lightNum < needed; ++lightNum)
        Add(&StreetBackgroundData::streetLightPrefab, *roadRoot,
            {LIGHT_WIDTH * float(lightNum) + StreetLightOffsetX, 0, StreetLightOffsetZ});
    // New pieces come for both times of day, so those of the other one have to be hidden again
    // after each extension.
    HideOther();
}

float StreetBackgroundManager::WidthOf(Piece piece) const {
    const auto day = GetBGData(BGType::Day);
    if (!day || !((*day).*piece)) return 0;
    const auto picture = ((*day).*piece)->FindComponent<SpriteRenderer>(Inactive::Include);
    // Pixels to units: a picture 1024 wide at 100 pixels per unit measures 10.24.
    return picture && picture->sprite ? picture->sprite->size.x / picture->sprite->pixelsPerUnit : 0;
}

void StreetBackgroundManager::Add(Piece piece, GameObject& root, Vec3 place) {
    for (std::size_t type = 0; type < data.size(); ++type) {
        // Data that didn't load or lacks this piece is passed over, and the other time of day
        // still gets its copy.
        if (!data[type] || !((*data[type]).*piece)) continue;
        GameObject& copy = Copy(*((*data[type]).*piece), root);
        copy.Transform().position = place;
        groups[type].Add(copy);
    }
}

void StreetBackgroundManager::HideOther() {
    const BackgroundGroup& other = nowBGType == BGType::Day ? NightGroup() : DayGroup();
    other.SetAlpha(0);
    other.SetActiveRenderers(false);
    other.SetActiveParticles(false);
}

// ---- Night falls

void StreetBackgroundManager::ChangeTo(BGType type) {
    if (type == nowBGType) return;
    // A change that is still running sets the alpha of the same two groups, so it is ended before
    // they swap roles.
    changing.Kill(true);
    const BackgroundGroup& before = CurrentBGGroup();
    nowBGType = type;
    const BackgroundGroup& now = CurrentBGGroup();

    const bool isNight = type == BGType::Night;
    const int music = Data().BGM.GetBgmId(isNight ? Net::BgmType::TownNight : Net::BgmType::TownDay);
    SoundManager::I()->PlayBGM(music, ChangeBGTypeDuration, ChangeBGTypeDuration);

    before.SetActiveParticles(false);
    // The old scenery can't be tapped from here on, and the new one only when the fade is over, so
    // that a tap doesn't hit something half visible.
    before.SetActiveColliders(false);
    now.SetActiveRenderers(true);
    // Under a blur the new group's particles stay off, though its pictures are already switched
    // on.
    now.SetActiveParticles(!townCamera->IsBlur());
    changing = TweenFromTo(this, 0.f, 1, ChangeBGTypeDuration, [&before, &now](float progress) {
                   before.SetAlpha(1 - progress);
                   now.SetAlpha(progress);
               }).OnComplete({this, [this, &before, &now, isNight] {
                                  before.SetActiveRenderers(false);
                                  now.SetActiveColliders(true);
                                  if (!isNight) return;
                                  // Those who hide belong to the day's scenery and go for good,
                                  // while the passer-by is only told to leave and walks on until
                                  // he is out of sight.
                                  DisableHideTobbin();
                                  DisableBackgroundChara();
                              }});
}

// ---- Those who hide

// What can be tapped in the day's scenery is a hiding place.
void StreetBackgroundManager::InitializeHideTobbin(int count) {
    // A copy, so that shuffling and cutting leave the group's own list whole. With 5 places and a
    // count of 3, three random ones are switched on; with 2 places, both are. A negative count
    // gives none.
    auto places = DayGroup().Colliders;
    for (const auto& place : places) place->Object().SetActive(false);
    Utility::ShuffleSelf(places);
    places.resize(std::min(places.size(), std::size_t(std::max(count, 0))));
    for (const auto& place : places) {
        place->Object().SetActive(true);
        hideTobbins.push_back(place->Object().AddComponent<HideTobbin>());
    }
}

void StreetBackgroundManager::SetHideTobbinTapEnable(bool enable) {
    for (const auto& hidden : hideTobbins) hidden->SetTapEnable(enable);
}

void StreetBackgroundManager::DisableHideTobbin() {
    // The list is emptied along with it, so later calls of SetHideTobbinTapEnable find nobody.
    for (const auto& hidden : std::exchange(hideTobbins, {})) hidden->Object().SetActive(false);
}

// ---- The passer-by

Routine StreetBackgroundManager::LoadBackgroundCharacter(Shared<Net::BackgroundCharaGame> newGame) {
    game = std::move(newGame);
    // Leaving here keeps characterTemplate empty, and InitializeBackgroundChara then does nothing.
    if (!game || !game->IsOpen(GlobalDataManager::I()->Time.CurrentTime()) || IsParadeReady()) co_return;
    characterTemplate = (co_await LoadOptional<StreetBackgroundCharacter>(game->AssetName)).value;
    // His sounds are loaded through the template, before he is copied onto the street.
    if (characterTemplate) co_await characterTemplate->Load();
}

void StreetBackgroundManager::InitializeBackgroundChara() {
    if (!characterTemplate) return;
    backgroundCharacter = Copy(characterTemplate->Object(), *backgroundRoot).GetComponent<StreetBackgroundCharacter>();
    backgroundCharacter->SetUp(game);
}

void StreetBackgroundManager::DisableBackgroundChara() {
    // The check is needed even after he was created, since he destroys himself at the end of his
    // way.
    if (backgroundCharacter) backgroundCharacter->Disable();
}

void StreetBackgroundManager::SetBackgroundCharaTapEnable(bool enable) {
    if (backgroundCharacter) backgroundCharacter->SetActiveCollider(enable);
}

}
