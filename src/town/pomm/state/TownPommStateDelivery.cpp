/*
 * Plays the two sides of a delivery, with the partner's interactiveMoveEnd as the signal between
 * them. The partner is set down beside the guest and plays his first motion; when it has ended he
 * raises the flag and goes on to the second. The guest looks at that flag through his
 * interactiveTarget and then plays his receiving motion. None of these states creates a following
 * one, so the change to the next must come from outside.
 */
#include "town/pomm/state/TownPommState.h"
#include "town/ui/UI_TownPommName.h"

// The player's partner brings something to a friend's pomm. Their window says when.
namespace Orbwell {

constexpr Vec3 BESIDE_GUEST{0.9f, 0, 0};

// The guest waits for it, and holds it when the other is done.
class TownFriendPommStateQuest : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void Start() override {
        Emotion().HideEmotion();
        Controller().FaceCamera();
        Model().PlayMotion(TownMotion::MotionIdle);
    }
    Shared<IState> Update() override {
        const auto& partner = Controller().interactiveTarget;
        // The flag stays up, so without isGlad the motion would start afresh each frame.
        if (!isGlad && partner && partner->Controller().interactiveMoveEnd) {
            isGlad = true;
            Model().PlayMotion(TownMotion::MotionItemReceiveB);
        }
        return TownPommStateBase::Update();
    }

private:
    bool isGlad = false;
};

class TownMyPommStateFriendQuest : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    void OnEnter(IState*) override {
        // The target is used unchecked, so it must be set before this state is entered.
        const Vec3 guest = Controller().interactiveTarget->Object().Transform().WorldPosition();
        Owner().Object().Transform().SetWorldPosition(guest + BESIDE_GUEST);
        Controller().FaceCamera();
        // A flag still raised from an earlier meeting would make Update skip the second motion and
        // let the guest receive too early.
        Controller().interactiveMoveEnd = false;
        Emotion().HideEmotion();
        if (Owner().PommName()) Owner().PommName()->Hide();
        Model().PlayMotion(TownMotion::MotionItemDeliverA);
    }
    Shared<IState> Update() override {
        // The flag is also the guard here: once raised, the end of the second motion starts
        // nothing more.
        if (!Controller().interactiveMoveEnd && !Model().IsPlayMotion()) {
            Controller().interactiveMoveEnd = true;
            Model().PlayMotion(TownMotion::MotionItemDeliverB);
        }
        return TownPommStateBase::Update();
    }
};

class TownMyPommStateFriendQuestLeave : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;
    void Start() override { Model().PlayMotion(TownMotion::MotionItemDeliverD); }
};

static const TownPommStateBase::Entry<TownFriendPommStateQuest> FRIEND_POMM_QUEST_STATE(
    TownPommState::FRIEND_POMM_QUEST);
static const TownPommStateBase::Entry<TownMyPommStateFriendQuest> MY_POMM_FRIEND_QUEST_STATE(
    TownPommState::MY_POMM_FRIEND_QUEST);
static const TownPommStateBase::Entry<TownMyPommStateFriendQuestLeave> MY_POMM_FRIEND_QUEST_LEAVE_STATE(
    TownPommState::MY_POMM_FRIEND_QUEST_LEAVE);

}
