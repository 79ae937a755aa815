/*
 * Builds the stage of a draw and moves it. LoadAsync fetches figures, effects and a background
 * side by side and sets them up; Play then drives the background's animator, whose events come
 * back through OnReceiveAnimationEvent to raise trails, play sounds and bring the pomm. The owner
 * calls PlayFireWorks, FinishTrails and OpenGate in that order, and calls Appear itself for a
 * background that gives no cue. results and figures share their indices, and Release empties both,
 * so it has to come between two loads.
 */
#include "outgame/gacha/show/GachaScenery.h"
#include "assets/AssetBundleLoader.h"
#include "core/Constant.h"
#include "core/sound/AudioObject.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Model.h"
#include "model/chara/Chara.h"
#include "model/gacha/GachaResult.h"
#include "outgame/scene/SE_ID.h"
#include "ui/fit/FlexibleScreen.h"

namespace Orbwell {

constexpr const char* BG_ASSET_SINGLE = "gacha_bg_single";
constexpr const char* BG_ASSET_TEN = "gacha_bg_ten";
constexpr const char* CHARA_ANIMATOR_NAME = "com_dizudad_appear_ctrl";
// Rows follow the order of Effect, columns are usual and rare; LoadEffects indexes by both.
constexpr const char* EFFECT_ASSETS[][2] = {{"gacha_ef_release", "gacha_ef_release_s"},
                                            {"gacha_ef_fallline", "gacha_ef_fallline_s"},
                                            {"gacha_ef_appearflash", "gacha_ef_appearflash_s"},
                                            {"gacha_ef_fireworks", "gacha_ef_fireworks_s"}};
constexpr const char* EFFECT_SINGLE_ASSETS[] = {"gacha_ef_risingstar", "gacha_ef_burst"};
constexpr const char* EFFECT_MULTI_ASSETS[] = {"gacha_ef_risingstar_ten", "gacha_ef_burst_ten"};

constexpr int SPECIAL_ONES_FOR_RARE_FIREWORKS = 2;
constexpr float CASTLE_FADE_SECONDS = 0.4f;
constexpr float HURRY_SPEED = 5;
constexpr float FLASH_INTENSITY = 4;
constexpr const char* LIGHT_TWEEN = "gacha_light_settings_tween";

template<class T>
static Ref<T> FindIn(const Ref<GameObject>& object, const char* path) {
    const auto found = object->Find(path);
    return found ? found->GetComponent<T>() : nullptr;
}

// ---- Loading

Routine GachaScenery::LoadAsync(Net::GachaLotResponse response) {
    results = response.GachaResults;
    const bool isSingle = results.size() == 1;
    std::vector<RoutineHandle> loads;
    for (const Net::GachaResult& result : results) {
        // Each result gets a figure of its own, even when a pomm is drawn twice, so that
        // figures[i] belongs to results[i].
        figures.push_back(std::make_shared<CharaFigure>());
        loads.push_back(StartRoutine(CharaFigure::Load(result.CharaId, CHARA_ANIMATOR_NAME, figures.back())));
    }
    loads.push_back(StartRoutine(LoadEffects(response.EffectPaths)));

    const std::string usual = isSingle ? BG_ASSET_SINGLE : BG_ASSET_TEN;
    const auto background = co_await AssetBundleLoader::I()->LoadSync<GameObject>(
        response.BackgroundPath.empty() ? usual : response.BackgroundPath);
    // Awaited before the background is checked, so that none of these loads still runs when
    // LoadAsync returns early; SetupBG also needs the effects that they bring.
    for (const RoutineHandle& load : loads) co_await load;
    if (!background.value) co_return;

    bgObject = Utility::InstantiateSceneObject(*background.value, Object());
    bgObject->Transform().SetLocalPosition(Vec3(0));
    bgObject->SetLayerOfAll(Constant::LAYER_GACHA);
    SetupBG();
    loadSeIds = std::make_shared<OutGameUtil::SoundIds>();
    co_await OutGameUtil::SetupAnimationEventReceivers(bgObject, loadSeIds,
                                                       {this, &GachaScenery::OnReceiveAnimationEvent});
}

// A cabinet brings both of its own effects or none.
Routine GachaScenery::LoadEffects(Net::List<std::string> paths) {
    for (int effect = 0; effect < EffectCount; ++effect)
        for (int rare = 0; rare < 2; ++rare)
            effects[effect][rare] = (co_await LoadOptional<GameObject>(EFFECT_ASSETS[effect][rare])).value;
    const auto& usual = results.size() == 1 ? EFFECT_SINGLE_ASSETS : EFFECT_MULTI_ASSETS;
    // A list of fewer than two paths counts as none: with one path, both effects are the usual
    // ones.
    for (int effect = 0; effect < TypeEffectCount; ++effect)
        typeEffects[effect] =
            (co_await LoadOptional<GameObject>(paths.size() > 1 ? paths[std::size_t(effect)] : usual[effect])).value;
}

Ref<GameObject> GachaScenery::Place(Ref<GameObject> effect, const std::string& path) {
    // Yields nothing where the background lacks the locator or the effect wasn't loaded, so a
    // plainer background works with the same code.
    const auto root = bgObject->Find(path);
    if (!root || !effect) return nullptr;
    GameObject& placed = Utility::InstantiateSceneObject(*effect, root);
    placed.SetLayerOfAll(Constant::LAYER_GACHA);
    return placed;
}

void GachaScenery::SetupBG() {
    bgAnimator = bgObject->FindComponent<Animator>();
    charaCamera = FindIn<Camera>(bgObject, "Root/Chara_Camera");
    if (charaCamera) charaCamera->orthographicSize = FlexibleHalfHeight(*charaCamera);
    normalCastle = {FindIn<SpriteRenderer>(bgObject, "Root/BG/Gacha_Castle_Normal"),
                    FindIn<SpriteRenderer>(bgObject, "Root/BG/Gacha_Gate_Normal")};
    pickupCastle = {FindIn<SpriteRenderer>(bgObject, "Root/BG/Gacha_Castle_Rare"),
                    FindIn<SpriteRenderer>(bgObject, "Root/BG/Gacha_Gate_Rare")};
    // Hidden at first, because ChangeCastleSpriteImage takes an enabled one as the sign that the
    // change is done.
    for (const auto& sprite : pickupCastle)
        if (sprite) sprite->SetEnabled(false);

    int specialOnes = 0;
    for (int i = 0; i < int(results.size()); ++i) specialOnes += IsSpecial(i);
    // The comparison picks the column: one special pomm among ten gives 0, the usual fireworks;
    // two give 1, the rare ones. A single draw can't get past one and so keeps the usual.
    Place(effects[FireWorks][specialOnes >= SPECIAL_ONES_FOR_RARE_FIREWORKS], "Root/Locator/FireWork");
    Place(typeEffects[Burst], "Root/Locator/Burst");
    Place(typeEffects[RisingStar], "Root/Locator/RisingLine");
    for (int rare = 0; rare < 2; ++rare) {
        gateEffects[rare] = Place(effects[AppearFlash][rare], "Root/Locator/AppearFlash");
        Utility::SetActiveSceneObject(gateEffects[rare], false);
    }
    if (!bgAnimator) return;
    bgAnimator->Rebind();
    bgAnimator->speed = 0;  // it waits for the curtain
}

// The scene around the draws goes on with those that it has loaded itself.
static void UnloadSounds(OutGameUtil::SoundIds ids) {
    std::erase_if(ids, [](std::uint32_t id) { return std::ranges::count(SE_ID::OUTGAME_SE_IDS, id) > 0; });
    if (const auto sounds = SoundManager::I()) sounds->UnloadSEs(ids);
}

void GachaScenery::Release() {
    // Routines end first, since a waiting ConditionTrail would otherwise still reach for the
    // animator of the background destroyed below.
    StopRoutines();
    StopAllLoopSE();
    DestroyChara();
    Utility::DestroySceneObject(std::exchange(bgObject, nullptr));
    if (loadSeIds) UnloadSounds(*std::exchange(loadSeIds, nullptr));
    figures.clear();
    effects = {};
    typeEffects = {};
    results = {};
}

// ---- Which of the pomms are special

bool GachaScenery::IsDirectionRare(int index) const {
    return results[std::size_t(index)].CharaRarity > int(Net::CharaRarity::A);
}
bool GachaScenery::IsDirectionPickup(int index) const { return results[std::size_t(index)].IsPickup; }

// ---- How the background moves

void GachaScenery::Play(std::string_view state) {
    if (!bgAnimator) return;
    // Undoes the 0 of SetupBG and Freeze and the haste of Hurry, so that a state starts at normal
    // speed.
    bgAnimator->speed = 1;
    bgAnimator->Play(state);
    played = state;
}

bool GachaScenery::HasPlayed() const {
    if (!bgAnimator) return true;
    const AnimatorState state = bgAnimator->CurrentState();
    // The name matters: until the animator has gone over to the new state, a finished old one
    // would pass for its end.
    return state.IsName(played) && state.normalizedTime >= 1;
}

void GachaScenery::Hurry() {
    if (bgAnimator) bgAnimator->speed = HURRY_SPEED;
}

void GachaScenery::Freeze() {
    // Or else a ConditionTrail in its pause would set the speed back to 1.
    StopRoutines();
    if (bgAnimator) bgAnimator->speed = 0;
}

// ---- Its cues, as in "ConditionTrail,3,0.5"

void GachaScenery::OnReceiveAnimationEvent(std::string event) {
    // The cue "ConditionTrail,3,0.5" gives index 3, the fourth pomm, and a delay of 0.5 seconds.
    // Missing or unreadable numbers count as 0.
    const std::vector<std::string> parts = Split(event);
    const auto number = [&](std::size_t part) {
        return part < parts.size() ? ReadNumber<float>(parts[part]).value_or(0) : 0;
    };
    const int index = int(number(1));
    if (parts[0] == "Appear") Appear();
    if (parts[0] == "PlaySE") PlaySound(std::uint32_t(number(1)), number(2) > 0);
    // The cues above don't name a pomm: the first number of PlaySE is a sound. Those below do, and
    // a cue for the fourth pomm passes without effect in a draw of one.
    if (!IsShown(index)) return;
    if (parts[0] == "ConditionTrail") StartRoutine(ConditionTrail(index, number(2)));
    if (parts[0] == "PlayConditionSE") PlaySE(std::uint32_t(number(IsDirectionRare(index) ? 3 : 2)));
}

void GachaScenery::PlaySound(std::uint32_t id, bool loops) {
    const auto sound = SoundManager::I()->PlaySE(id, 1, 1, loops);
    if (loops) playingLoopSes.push_back(sound);
}

void GachaScenery::StopAllLoopSE() {
    for (const auto& sound : std::exchange(playingLoopSes, {}))
        if (sound) sound->FadeOut();
}

// ---- The fireworks

void GachaScenery::PlayFireWorks() { Play("Gacha_bg_MainCamera_01"); }

// All stands still for a special one.
Routine GachaScenery::ConditionTrail(int index, float delay) {
    CreateTrail(index);
    if (IsDirectionPickup(index)) ChangeCastleSpriteImage(true);
    if (!IsSpecial(index)) co_return;
    // If FinishTrails ends the routine during this pause, the speed stays 0 until OpenGate plays
    // the next state.
    bgAnimator->speed = 0;
    co_await Seconds(delay);
    bgAnimator->speed = 1;
}

// Once for each pomm, as far as there is room.
void GachaScenery::CreateTrail(int index) {
    // Locators count from 01: index 0 looks for Trail01, index 9 for Trail10. A child below it
    // means that the trail is already there, which lets FinishTrails go over all pomms again.
    const std::string path = Format("Root/Locator/Trail{0:00}", index + 1);
    const auto root = bgObject->Find(path);
    if (!root || !root->Children().empty()) return;
    Place(effects[FallLine][IsSpecial(index)], path);
    Place(effects[Release_][IsSpecial(index)], "Root/Locator/Release");
}

void GachaScenery::FinishTrails() {
    StopRoutines();
    for (int i = 0; i < int(results.size()); ++i) {
        CreateTrail(i);
        if (IsDirectionPickup(i)) ChangeCastleSpriteImage(false);
    }
}

void GachaScenery::ChangeCastleSpriteImage(bool fades) {
    const bool isChanged =
        std::ranges::any_of(pickupCastle, [](const auto& sprite) { return sprite && sprite->IsEnabled(); });
    if (isChanged) return;
    // pickup runs from 0 to 1: at 0.25 the normal castle has alpha 0.75 and the other 0.25. At 1
    // the normal one is switched off.
    const auto show = [this](float pickup) {
        for (const auto& sprite : normalCastle)
            if (sprite) sprite->color.a = 1 - pickup, sprite->SetEnabled(pickup < 1);
        for (const auto& sprite : pickupCastle)
            if (sprite) sprite->color.a = pickup, sprite->SetEnabled(true);
    };
    if (fades) TweenFromTo(bgObject, 0.f, 1, CASTLE_FADE_SECONDS, show).SetEase(Ease::InOutCirc);
    else show(1);
}

// ---- The gate

void GachaScenery::OpenGate(int index) {
    const bool isFirst = index == 0, isRare = IsDirectionRare(index);
    // Index and flag are set before Play, whose cue may call Appear: that picks the figure by
    // currentIndex and does nothing while hasAppeared is true.
    currentIndex = index;
    hasAppeared = false;
    DestroyChara();
    for (int rare = 0; rare < 2; ++rare) {  // off and on again, so that it flashes anew
        Utility::SetActiveSceneObject(gateEffects[rare], false);
        Utility::SetActiveSceneObject(gateEffects[rare], rare == isRare);
    }
    StopAllLoopSE();
    if (isFirst) Play(isRare ? "Gacha_bg_MainCamera_02_S" : "Gacha_bg_MainCamera_02");
    else Play(isRare ? "Gacha_bg_Gate_S" : "Gacha_bg_Gate");
}

void GachaScenery::Appear() {
    // The cue of the background and AppearChara may both call this; only the first call after
    // OpenGate counts.
    if (std::exchange(hasAppeared, true)) return;
    const auto locator = bgObject->Find("Root/Locator/CharaPos");
    charaObject = locator ? figures[std::size_t(currentIndex)]->Instantiate(*locator) : nullptr;
    if (!charaObject) return;
    charaObject->SetLayerOfAll(Constant::LAYER_MASK_3D);
    charaAnimator = charaObject->FindComponent<Animator>();
    charaAnimator->Play("Appear");
    charaAnimator->Advance(0);  // else he would be seen for a frame where he is yet to fall

    const auto light = LightManager::I()->DirectionalLight();
    if (!light) return;
    const float usual = LightManager::I()->GetLightData(LightManager::I()->CurrentSceneLightType()).intensity;
    // The light starts white at 4 and sinks to its usual intensity while the Appear state lasts.
    // The tween leaves the colour alone; that is up to RevertLightSettings.
    light->color = WHITE;
    light->intensity = FLASH_INTENSITY;
    OutGameUtil::CommonTween<float>(FLASH_INTENSITY, usual, charaAnimator->CurrentState().length,
                                    {light.Get(), [light](float intensity) { light->intensity = intensity; }}, {},
                                    LIGHT_TWEEN);
}

void GachaScenery::RevertLightSettings() {
    // The tween goes first, or its next step would overwrite the intensity restored here.
    KillTweens(LIGHT_TWEEN);
    const auto lights = LightManager::I();
    lights->ApplyDirectionalLight(lights->GetLightData(lights->CurrentSceneLightType()));
}

// The reference is cleared with the object, so calling again is fine: OpenGate does so even before
// the first pomm.
void GachaScenery::DestroyChara() { Utility::DestroySceneObject(std::exchange(charaObject, nullptr)); }

}
