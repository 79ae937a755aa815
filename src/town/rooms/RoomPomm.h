#pragma once
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPomm.h"
#include "town/pomm/TownPommEmotion.h"

namespace Orbwell {

// The balloon of somebody in a room, in which a decoration appears. It stays at its place above him.
class RoomPommEmotion : public TownPommEmotion {
public:
    void SetReward(int decoId);
    void SetNextReward();

private:
    void Follow() override {}

    Ref<GameObject> rewardBalloon, nextRewardBalloon;  // what is in it
    Ref<SpriteRenderer> rewardDecoSpriteRenderer;

    REFLECT(RoomPommEmotion, TownPommEmotion, rewardBalloon, nextRewardBalloon, rewardDecoSpriteRenderer)
};

// Somebody in a room. He looks at what there is to see, or wishes for a decoration: the first one in turn turns round
// to the player, and gets it with a tap.
class RoomPomm : public TownPomm {
public:
    void SetDefaultState() override { Controller().CreateSetState(OwnRoles().watching); }
    void SetReward(int decoId);
    void SetNextReward();  // others come first
    void DoQuest() override;

    virtual void FaceShow() { Controller().RotationY(0); }
    virtual std::string_view TapMotion() const { return TownMotion::MotionDecoWantBack; }

protected:
    // Lessons know the pomms of each room by these.
    struct Roles {
        TownPommState watching, wishing, waiting;
    };
    virtual Roles OwnRoles() const = 0;

    static constexpr float JOY_TIME = 0.4f;  // which the way to the decoration leaves him
    virtual void ShowReward(int) {}

private:
    RoomPommEmotion& Balloon() const;

    int rewardDecoId = 0;

    REFLECT(RoomPomm, TownPomm)
};

}
