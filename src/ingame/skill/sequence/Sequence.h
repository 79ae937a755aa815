#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {
class AudioData;
}

namespace Orbwell::Skill {

class Action;

// What happens at one moment of a skill. Its arguments are read by position, as the class of its action says.
struct Note {
    MEMBER_ENUM(EventType, int, Undefined = -1, Comment, StageFade, ParticleEffect, SoundEffect, ShooterBuff,
                SelectRect, SelectCircle, SelectDoughnut, SelectRandom, BreakSelected, ChangeSelected, SizeUpSelected,
                GenerateGimmick, AttachEffectSelected, ShotEffect, LaunchPadEffect, MoveToSelected, AddCharaOnSelected,
                SelectChara, ChangeLaunchPadChara, ChangeNextWaitChara, AddFirstFeedChara, ChangeDecreaseComboExpire,
                ShortChain, AddCombo, ExtendComboExpireTime, CheckSpawn, AddChara, SelectItem, SelectCircleFromSelected,
                SelectRandomCharaInCircle, RandomlyChangeSelected, AddCharaRandomly, BgmVolumeFade,
                AddCharaRandomlyOnSelected, StayOnSelected, AddItem, AddItemOnSelected, DuplicateSelectedChara,
                TapSelect, ShowSkillDescriptionUI, Label, Jump, JumpRandom, JumpSelect, JumpCombo,
                SelectBySelectedBubbleType, MoveToTargetGroup, SpawnChangeBuff)

    float time = 0;  // in seconds from the start of the skill
    EventType type = EventType::Undefined;
    std::vector<std::string> args;
    Shared<Action> action;  // made of the others by Decode

    FIELDS(time, type, args)
};

struct SkillAttachEffectSettings {
    std::string effectPath;
    int initialPoolCount = 0;  // made before the stage begins

    FIELDS(effectPath, initialPoolCount)
};

// The skill of a character, as its author has written it.
class Sequence : public Engine::Asset {
public:
    static constexpr std::string_view AssetBundleNamePrefix = "skill_";

    float totalTime = 0;
    std::string moviePath, effectAssetPath;  // only for its author: the server names both with the leader
    float movieStartTime = 0;                // a note that comes earlier leaves the movie out
    std::vector<SkillAttachEffectSettings> attachEffectSettings;
    std::string shotEffectNo, launchPadEffectNo;
    std::vector<Ref<AudioData>> skillEffectAudioData;
    std::vector<Note> notes;  // in the order of their time

    // Once a stage, for the level that the skill has there. Its particles are templates whose names begin with that
    // path.
    void Decode(int skillLevel, const std::string& effectBasePath);

    // ---- The names of these templates

    std::vector<std::string> GetFixedPositionEffectPaths() const;  // one for each note
    std::vector<std::string> GetAttachedEffectPaths() const;       // each once
    int InitialPoolCount(const std::string& effectFullPath) const;
    std::string ShotEffectPath() const { return PathOf(shotEffectNo); }  // empty: none
    std::string LaunchPadEffectPath() const { return PathOf(launchPadEffectNo); }

private:
    std::string PathOf(const std::string& effectNo) const;

    std::string attachEffectBasePath;

    REFLECT(Sequence, Asset, totalTime, moviePath, effectAssetPath, movieStartTime, attachEffectSettings, shotEffectNo,
            launchPadEffectNo, skillEffectAudioData, notes)
};

}
