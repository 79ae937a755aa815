#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

// What a mission brings along for the party's result. Its bundle may also have what tells the mission in the lobby:
// both stand at the top of the template, and each shows only its own half.
namespace Orbwell {

namespace Net {
struct PartyEventResult;
}

class EventAnimatorGameObject;
class EventEffectController;

class MissionEffect : public Behaviour {
public:
    virtual Routine Prepare(Shared<Net::PartyEventResult> result) = 0;
    virtual Routine Perform() = 0;

private:
    REFLECT(MissionEffect, Behaviour)
};

// Whoever has made trouble gets what he deserves: he goes his way, stays there dizzy or is driven out, by the grade.
class MissionEffectEnemyFight : public MissionEffect {
public:
    struct CharaAppearData {
        int CharaId = 0;
        Color AppearColor = WHITE;  // of the effect around him
        FIELDS(CharaId, AppearColor)
    };

    Routine Prepare(Shared<Net::PartyEventResult> result) override;
    Routine Perform() override;

private:
    // The first leaves its state "Damage" by the number "MissionStep"; the second is shown in its place, for the best
    // grade.
    Ref<EventAnimatorGameObject> charaRootAnimator, defeatRootAnimator;
    Ref<GameObject> charaRoot;
    Ref<EventEffectController> charaEffect;
    std::vector<CharaAppearData> charaAppearDatas;

    Shared<Net::PartyEventResult> resultData;
    Ref<GameObject> chara;

    REFLECT(MissionEffectEnemyFight, MissionEffect, charaRootAnimator, defeatRootAnimator, charaRoot, charaEffect,
            charaAppearDatas)
};

// Where it plays. Most missions have none.
class MissionEffectWidget : public Behaviour {
public:
    Routine Prepare(Shared<Net::PartyEventResult> result);
    Routine Perform();

private:
    Ref<MissionEffect> missionEffect;

    REFLECT(MissionEffectWidget, Behaviour)
};

}
