/*
 * Runs a talk between two pomms, each with his own instance of this state and a view of the other
 * through interactiveTarget. The second reserves the cell beside the first, walks there and raises
 * his interactiveMoveEnd, which the first is polling for. From then on both keep their own clock,
 * one speaking while the other listens, and after two turns each returns to strolling. If either
 * leaves the state, the other notices in his next Update and strolls on too.
 */
#include "town/pomm/state/TownPommState.h"

namespace Orbwell {

constexpr double TALK_TIME = 2;

// A chat. The one who speaks first waits until the other has come; each speaks once and listens once. The player comes
// first: whoever he taps turns to him, and the other one strolls on.
class TownPommStateInteractive : public TownPommStateBase {
public:
    using TownPommStateBase::TownPommStateBase;

    // One who already stands at the meeting point begins at once. He must return there, or the
    // idle motion would replace the one Talk has just started.
    void Start() override {
        if (IsFirst()) Controller().FaceCamera();
        else if (MeetingPoint() == Owner().point()) return Arrive();
        Model().PlayMotion(TownMotion::MotionIdle);
    }

    Shared<IState> Update() override {
        // Comes before all else, because what follows reaches through the target.
        if (!Controller().interactiveTarget || !Other().IsState(TownPommState::INTERACTIVE)) return StrollOn();
        if (sequence == Sequence::Wait && IsFirst()) {
            if (Other().interactiveMoveEnd) Talk(true);
        } else if (sequence == Sequence::Wait) {
            const Point place = MeetingPoint();
            // If the cell is refused or no way is found he stays in Wait and asks again next
            // frame, with the meeting point worked out anew.
            if (Manager().Grid().Reserve(place) && Controller().MoveToPoint(place, false)) sequence = Sequence::Move;
        } else if (sequence == Sequence::Move) {
            if (Controller().MoveUpdate()) Arrive();
        } else if (Time::Now() >= endTime) {
            // The first speaks as turn 1, listens as turn 2 after 2 seconds, and is done after 4.
            if (turns == 2) return StrollOn();
            Talk(!isSpeaking);
        }
        return TownPommStateBase::Update();
    }

    void OnTap() override { Owner().OnStrollTap(); }

private:
    enum class Sequence { Wait, Move, Talk };

    Shared<IState> StrollOn() { return Create(TownPommState::QUEST_WALK, Owner()); }

    bool IsFirst() const { return Controller().interactiveFirstSend; }
    TownPommController& Other() const { return Controller().interactiveTarget->Controller(); }
    bool IsLeftOfOther() const { return Owner().point().x < Controller().interactiveTarget->point().x; }

    // The cell on the side he comes from: with the other at x 5, one at x 2 goes to 4 and one at x
    // 8 goes to 6. Equal columns count as right.
    Point MeetingPoint() const { return Controller().interactiveTarget->point() + Point{IsLeftOfOther() ? -1 : 1, 0}; }

    void Arrive() {
        Controller().FaceCamera();
        // This is what the first waits for. He starts to speak when his own Update sees it, as
        // this one starts to listen.
        Controller().interactiveMoveEnd = true;
        Talk(false);
    }

    void Talk(bool speaks) {
        using namespace TownMotion;
        sequence = Sequence::Talk;
        isSpeaking = speaks;
        ++turns;
        endTime = Time::Now() + TALK_TIME;
        if (speaks) Model().PlayMotion(IsLeftOfOther() ? MotionChatSend : MotionChatSendMirror);
        else Model().PlayMotion(IsLeftOfOther() ? MotionCharRecvMirror : MotionChatRecv);
    }

    Sequence sequence = Sequence::Wait;
    bool isSpeaking = false;
    int turns = 0;
    double endTime = 0;
};

static const TownPommStateBase::Entry<TownPommStateInteractive> INTERACTIVE_STATE(TownPommState::INTERACTIVE);

}
