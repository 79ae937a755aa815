/*
 * Makes the effects of a skill ahead of time and moves them between the shared effect space and
 * the charas that carry them. LoadSkillEffect fills the stores, and PrepareStage subscribes to the
 * two player events that drive the rest. The setters for the next shots only set counts and dress
 * the chara now on the launch pad. A change of chara moves the waiting effects onto the new one,
 * and a shot takes one off each count that is above zero.
 */
#include "ingame/skill/effect/SkillEffects.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "ingame/SE_ID.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/player/PlayerManager.h"
#include "ingame/skill/sequence/Sequence.h"

namespace Orbwell {

constexpr int SHOT_EFFECTS = 3;  // one in flight, and two that die down

static GameObject& EffectSpace() { return EffectManager::I()->EffectSpace(); }

// Only the position is set to zero. Local rotation and scale stay as they were under the old
// parent.
static void MoveUnder(ParticleEffect& effect, GameObject& parent) {
    effect.Object().SetParent(parent, Keep::LocalValues);
    effect.Object().Transform().SetLocalPosition(Vec3(0));
}

static void PlayOn(ParticleEffect& effect, BubbleChara& chara) {
    MoveUnder(effect, chara.Object());
    effect.Play();
}

// What it has left in the air dies down there.
static void TakeBack(Ref<ParticleEffect> effect) {
    effect->Stop();
    // This comes before the move, since local effects would go along to the new parent.
    effect->CleanLocalEffects();
    MoveUnder(*effect, EffectSpace());
}

// ---- Preparation

void SkillEffects::PrepareStage() {
    PlayerManager& players = *PlayerManager::I();
    players.onChangeCurrentBubbleChara.Add(this, &SkillEffects::OnChangeLaunchPadChara);
    players.onShotBubbleChara.Add(this, &SkillEffects::OnShotChara);
}

// An empty path means that the skill wants no such effect and gives null silently. A path without
// a template also gives null, but is logged.
static Ref<GameObject> FindPattern(const std::string& path) {
    const auto pattern = path.empty() ? nullptr : Assets::I().FindTemplate(path);
    if (!pattern && !path.empty()) LogError("the skill has no effect " + path);
    return pattern;
}

Ref<ParticleEffect> SkillEffects::Create(const std::string& path) const {
    const auto pattern = FindPattern(path);
    if (!pattern) return nullptr;
    ParticleEffect& effect = Copy(*pattern, EffectSpace()).AddComponent<ParticleEffect>();
    effect.Clean();
    return effect;
}

// Effects whose pattern isn't found are left out, so the stores hold no null from here. The launch
// pad effect alone may stay null, which SetLaunchPadSkillEffect checks.
void SkillEffects::LoadSkillEffect(const Skill::Sequence& sequence) {
    for (const std::string& path : sequence.GetFixedPositionEffectPaths())
        if (const auto effect = Create(path)) cachedSkillEffects.emplace(path, effect);
    for (const std::string& path : sequence.GetAttachedEffectPaths())
        if (const auto pattern = FindPattern(path)) AddPool(*pattern, path).Store(sequence.InitialPoolCount(path));
    for (int i = 0; i < SHOT_EFFECTS; ++i)
        if (const auto effect = Create(sequence.ShotEffectPath())) shotSkillEffects.push_back(effect);
    laucnPadSkillEffect = Create(sequence.LaunchPadEffectPath());
}

// ---- In the field

Ref<ParticleEffect> SkillEffects::CreateFixedPositionSkillEffect(const std::string& effectPath) {
    const auto [first, end] = cachedSkillEffects.equal_range(effectPath);
    if (first == end) return nullptr;
    const auto idle = std::find_if(first, end, [](const auto& cached) { return !cached.second->IsPlaying(); });
    // Several copies can share a path, and another is made only when all of them are playing. A
    // copy counts as idle until it is played, so asking twice before playing gives the same one.
    return (idle != end ? idle : cachedSkillEffects.emplace(effectPath, Create(effectPath)))->second;
}

// The pools are held by pointer, so that a reference to one stays valid when the vector grows.
SkillEffectPool& SkillEffects::AddPool(GameObject& pattern, const std::string& path) {
    return *skillAttachEffectPools.emplace_back(std::make_unique<SkillEffectPool>(pattern, path, EffectSpace()));
}

Ref<SkillEffectPool> SkillEffects::FindSkillEffectPool(const std::string& path) const {
    const auto found = std::ranges::find(skillAttachEffectPools, path, &SkillEffectPool::SkillEffectPath);
    return found == skillAttachEffectPools.end() ? nullptr : found->get();
}

// The strings are taken by value because the routine still needs them after the load, when those
// of the caller may be gone.
Routine SkillEffects::InitEffectPool(std::string bundle, std::string objectName) {
    if (FindSkillEffectPool(objectName)) co_return;
    const LoadOptions options{.isShowLoading = false, .assetName = objectName, .isOptional = true};
    const auto pattern = co_await AssetBundleLoader::I()->LoadSync<GameObject>(bundle, options);
    if (!pattern.value) LogError(fmt::format("there is no effect {} in {}", objectName, bundle));
    else if (!FindSkillEffectPool(objectName)) AddPool(*pattern.value, objectName).Store(1);
}

// ---- For the next shots

void SkillEffects::SetShotSkillEffectCount(EndActionType endType, int count) {
    shotSkillEffectEndType = endType;
    shotSkillEffectCount = count;
}

void SkillEffects::SetLaunchPadSkillEffect(int count) {
    // Without an effect the count stays 0, and so the two event handlers can use the effect
    // unchecked whenever the count is above 0.
    if (!laucnPadSkillEffect) return;
    laucnPadSkillEffectCount = count;
    const auto chara = PlayerManager::I()->CurrentBubbleChara();
    if (count < 1) TakeBack(laucnPadSkillEffect);  // no shot would take it off
    else if (chara) PlayOn(*laucnPadSkillEffect, *chara);
}

void SkillEffects::EnqueueShotBuff(BubbleChara::ShotBuff buff, int count) {
    PlayerManager& players = *PlayerManager::I();
    for (int i = 0; i < count; ++i) {
        players.EnqueueShotBuff(buff);
        // Only the step from 0 to 1 shows the effect. Three buffs added to none show it once, and
        // the later ones appear when the next chara comes onto the pad. With no chara there yet,
        // OnChangeLaunchPadChara shows the first one too.
        if (++shotBuffCount == 1 && players.CurrentBubbleChara()) ShowWaitingBuff(*players.CurrentBubbleChara());
    }
}

void SkillEffects::OnChangeLaunchPadChara(Ref<BubbleChara> chara) {
    if (!chara) return;
    if (laucnPadSkillEffectCount > 0) PlayOn(*laucnPadSkillEffect, *chara);
    if (shotBuffCount > 0) ShowWaitingBuff(*chara);
}

void SkillEffects::ShowWaitingBuff(BubbleChara& chara) {
    if (!launchPadShotBuffEffect) launchPadShotBuffEffect = EffectManager::I()->GetSharpShotLaunchPadEffect();
    PlayOn(*launchPadShotBuffEffect, chara);
    PlaySE(SE_ID::SHOT_BUFF);
}

void SkillEffects::OnShotChara(Ref<BubbleChara> shotChara) {
    if (shotSkillEffectCount > 0) {
        // The count goes down even if none of the shot effects is idle. That shot then flies
        // without one.
        --shotSkillEffectCount;
        const auto idle = std::ranges::find_if(shotSkillEffects, [](const auto& one) { return !one->IsPlaying(); });
        const auto onEnd = [this](Ref<ParticleEffect> effect) { StartRoutine(OnShotCharaEnd(effect)); };
        if (idle != shotSkillEffects.end()) shotChara->SetSkillShotEffect(*idle, {this, onEnd}, 0);
    }
    if (laucnPadSkillEffectCount > 0) {
        --laucnPadSkillEffectCount;
        laucnPadSkillEffect->Clean();
        TakeBack(laucnPadSkillEffect);
    }
    if (shotBuffCount > 0) {
        --shotBuffCount;
        ShowShotBuff(*shotChara);
        // The reference is emptied, so that the next waiting buff gets an effect of its own from
        // the manager while this one dies down.
        if (const auto shown = std::exchange(launchPadShotBuffEffect, nullptr)) TakeBack(shown);
    }
}

void SkillEffects::ShowShotBuff(BubbleChara& shotChara) {
    shotChara.SetShotBuffEffect(EffectManager::I()->GetSharpShotEffect(), {this, &TakeBack});
}

// A stopped effect stays under its carrier until its particles are gone. If it has got another
// parent by then, a new shot is using it, and moving it would tear it off that shot. The end type
// is read when a shot ends, not when it starts.
Routine SkillEffects::OnShotCharaEnd(Ref<ParticleEffect> effect) {
    if (shotSkillEffectEndType == EndActionType::Clean) effect->Clean();
    else effect->Stop();
    const Ref<GameObject> carrier = effect->Object().Parent();
    const auto isTakenAgain = [&] { return effect->Object().Parent() != carrier; };
    co_await Until([&] { return !effect->IsPlaying() || isTakenAgain(); });
    if (!isTakenAgain()) MoveUnder(*effect, EffectSpace());
}

}
