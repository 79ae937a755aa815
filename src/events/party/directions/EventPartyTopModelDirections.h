#pragma once
#include "events/framework/direction/EventPerformanceDirectionBase.h"

namespace Engine {
class SpriteRenderer;
}

namespace Orbwell {

namespace Net {
struct PartyEventTop;
}

// The place of the party. Where the event names another one than the player has seen last, that sweeps in before his
// eyes.
class EventPartyTopModelDirectionBase : public EventDirectionBase {
public:
    MEMBER_ENUM(BgStateEnum, int, LastBgState, CurrentBgState)

    virtual Ref<Transform> GetPlayerCharaRoot(int) const { return nullptr; }  // where the pomm in that role is now

protected:
    void Prepare() override;
    Routine OnLoadAssets() override;
    virtual bool isSwitchBackGround() const { return canSwitchBackGround; }
    Routine SwitchBackGround();

private:
    Routine PlayChangeDirectionStateEffect();
    bool IsHighlighted() const;

    std::string switchBgStateEffectAbString;
    float switchBgDelayTime = 0.6f;
    std::string switchBgAnimatorStateName, switchBgHighLightAnimatorStateName;

    Ref<EventAnimatorGameObject> switchBgStateEffectAnimatorObject;
    bool canSwitchBackGround = false;

    REFLECT(EventPartyTopModelDirectionBase, EventDirectionBase, switchBgStateEffectAbString, switchBgDelayTime,
            switchBgAnimatorStateName, switchBgHighLightAnimatorStateName)
};

// How the party opens: the player's pomm meets those of the event.
class EventPartyTopModelDirectionCommon_Op : public EventPerformanceDirectionBase {
    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override {}
    Routine OnSetUp() override;

    Ref<SpriteRenderer> logoSprite;

    REFLECT(EventPartyTopModelDirectionCommon_Op, EventPerformanceDirectionBase, Optional(logoSprite))
};

// The party is over, and only the event's own pomms are left.
class EventPartyTopModelDirectionCommon_Expired : public EventPartyTopModelDirectionBase {
public:
    Routine PlayDirection() override;

private:
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override {}

    REFLECT(EventPartyTopModelDirectionCommon_Expired, EventPartyTopModelDirectionBase)
};

}
