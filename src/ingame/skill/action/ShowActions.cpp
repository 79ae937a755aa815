/*
 * Passes what a note wants shown or played on to the stage, bubble, effect and sound managers.
 * Effects are found by their path, which the actions that use one also report through EffectPath.
 * Some stand at a place of their own and may move from there, others are attached to the bubbles
 * of groups. Where an effect or the sound manager is missing, the action does nothing, so the rest
 * of the skill goes on without it.
 */
#include "core/resource/ParticleEffect.h"
#include "core/sound/SoundManager.h"
#include "engine/tween/Tween.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/scenery/StageManager.h"
#include "ingame/skill/effect/SkillEffects.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

// What is seen and heard of a skill.
namespace Orbwell::Skill {

namespace {

// All but the selected bubbles step back, and come forward again.
class StageFadeAction : public Action {
    enum class FadeType { Darken, Lighten };

public:
    explicit StageFadeAction(const Arguments& arguments)
        : type(FadeType(arguments.Int(0))), duration(arguments.Number(1)) {}

    void Play(Player&) override {
        // Scenery and bubbles have separate managers, so both get the same duration to fade
        // together. A type other than these two changes nothing.
        if (type == FadeType::Darken) {
            StageManager::I()->SkillFadeDarken(duration);
            BubbleManager::I()->FadeDarken(duration);
        } else if (type == FadeType::Lighten) {
            StageManager::I()->SkillFadeLighten(duration);
            BubbleManager::I()->FadeLighten(duration);
        }
    }

private:
    FadeType type;
    float duration;
};

class ParticleEffectAction : public Action {
public:
    // The movement lasts as long as argument 8 says or, without it, as long as the effect lives.
    explicit ParticleEffectAction(const Arguments& arguments)
        : effectPath(arguments.EffectPath(0)),
          position(arguments.Vector(1)),
          eulerAngles(arguments.Vector(2)),
          scale(arguments.Vector(3, "0,1,1,1")),
          lifeTime(arguments.Float(4)),
          moveDuration(arguments.Float(arguments.Has(8) ? 8 : 4)),
          groupNameForBubbleExistanceCheck(arguments.Text(10)) {
        // A target that isn't given stays empty instead of becoming zero, because a move to (0, 0,
        // 0) is a valid wish.
        const auto readTarget = [&](std::size_t index, std::optional<VersatileVector3>& target) {
            if (!arguments.Text(index).empty()) target = arguments.Vector(index);
        };
        readTarget(5, moveToPosition);
        readTarget(6, moveToEulerAngles);
        readTarget(7, moveToScale);
        const std::string levels = arguments.Text(9);
        // Settled once here, as the level comes with the arguments. A note that names no levels
        // plays at all of them.
        canPlayParticleEffect =
            levels.empty() || levels.find(std::to_string(arguments.skillLevel)) != std::string::npos;
    }

    std::string EffectPath() const override { return effectPath; }

    void Play(Player& player) override {
        if (!canPlayParticleEffect) return;
        // Asked at Play, so the effect stays away if the group has lost its last bubble by then.
        // Without a group name there is no such condition.
        if (!groupNameForBubbleExistanceCheck.empty() && !player.HasAnyMember(groupNameForBubbleExistanceCheck)) return;
        const auto effect = SkillEffects::I()->CreateFixedPositionSkillEffect(effectPath);
        if (!effect) return;
        Engine::Transform& transform = effect->Object().Transform();
        // Must come before the new start values, which a tween still running would overwrite.
        KillTweens(Ref(transform));  // of its last use
        // Place, angles and scale are set before the tweens begin, so that these set out from the
        // new values and not from those of the last use.
        transform.SetLocalPosition(player.Calc(position));
        transform.SetEulerAngles(player.Calc(eulerAngles));
        transform.scale = player.Calc(scale);
        // One duration for all three movements, so they end together.
        const float seconds = player.Calc(moveDuration);
        if (moveToPosition) LocalMoveTo(transform, player.Calc(*moveToPosition), seconds);
        if (moveToEulerAngles) RotateTo(transform, player.Calc(*moveToEulerAngles), seconds);
        if (moveToScale) ScaleTo(transform, player.Calc(*moveToScale), seconds);
        // Started last, when the effect is already where it should appear.
        effect->Play(player.Calc(lifeTime));
    }

private:
    std::string effectPath;
    VersatileVector3 position, eulerAngles, scale;
    VersatileFloat lifeTime;  // 0: until its particles are gone
    std::optional<VersatileVector3> moveToPosition, moveToEulerAngles, moveToScale;
    VersatileFloat moveDuration;
    bool canPlayParticleEffect = true;
    std::string groupNameForBubbleExistanceCheck;
};

class AttachEffectSelectedAction : public Action {
    enum class ShowType { Clean, Start, Stop };

public:
    explicit AttachEffectSelectedAction(const Arguments& arguments)
        : groupNames(arguments.Names(4)),
          effectPath(arguments.EffectPath(1)),
          type(ShowType(arguments.Int(2))),
          lifeTime(arguments.Float(3)) {
        // Argument 0 goes in front of the groups of argument 4, so that Play has a single list to
        // walk through.
        groupNames.insert(groupNames.begin(), arguments.Text(0));
    }

    std::string EffectPath() const override { return effectPath; }

    void Play(Player& player) override {
        const auto pool = SkillEffects::I()->FindSkillEffectPool(effectPath);
        // Without a pool for this path nothing happens, not even for Clean and Stop.
        if (!pool) return;
        for (const std::string& name : groupNames) {
            const float seconds = player.Calc(lifeTime);
            for (const auto& bubble : player.Selected(name)) {
                if (type == ShowType::Clean) bubble->HideSkillAttachedEffect(effectPath);
                // A bubble that already carries the effect is passed over, so a repeated note
                // doesn't put a second one on it.
                if (type == ShowType::Start && !bubble->HasSkillEffect(effectPath)) pool->PlayOn(*bubble, seconds);
                if (type == ShowType::Stop) bubble->StopSkillAttachedEffect(effectPath);
            }
        }
    }

private:
    std::vector<std::string> groupNames;
    std::string effectPath;
    ShowType type;
    VersatileFloat lifeTime;
};

// Once, or for each of the groups it names that has any bubbles.
class SoundEffectAction : public Action {
public:
    explicit SoundEffectAction(const Arguments& arguments)
        : seId(std::uint32_t(arguments.Int(0))), groupNames(arguments.Names(3)) {
        // An empty name must not get into the list: it would count as a group, and a note without
        // groups would lose its single sound.
        if (const std::string name = arguments.Text(2); !name.empty()) groupNames.insert(groupNames.begin(), name);
    }

    void Play(Player& player) override {
        const auto sound = SoundManager::I();
        // An id of 0 stands for no sound.
        if (seId == 0 || !sound) return;
        // Only for notes that name no group. If they name some and all of these are empty, it
        // stays silent; if two of three have bubbles, the sound is played twice.
        if (groupNames.empty()) sound->PlaySE(seId);
        for (const std::string& name : groupNames)
            if (player.HasAnyMember(name)) sound->PlaySE(seId);
    }

private:
    std::uint32_t seId;
    std::vector<std::string> groupNames;
};

class BgmVolumeFadeAction : public Action {
public:
    explicit BgmVolumeFadeAction(const Arguments& arguments)
        : volume(arguments.Number(0)), duration(arguments.Number(1)) {}

    void Play(Player&) override {
        if (const auto sound = SoundManager::I()) sound->FadeBgmVolume(volume, duration);
    }

private:
    float volume, duration;
};

}

KNOWN_ACTION(StageFade)
KNOWN_ACTION(ParticleEffect)
KNOWN_ACTION(AttachEffectSelected)
KNOWN_ACTION(SoundEffect)
KNOWN_ACTION(BgmVolumeFade)

}
