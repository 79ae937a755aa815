#pragma once
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "engine/flow/Guard.h"
#include "engine/tween/Tween.h"
#include "town/view/TownInputManager.h"

namespace Engine {
class BoxCollider3D;
}

namespace Orbwell {

class StreetSlotRow;

// What stands in a slot beside the road. A finger makes it swell.
class StreetSlotObject : public Behaviour, public ITapHandler {
public:
    void Initialize(StreetSlotRow& row, int slot);

    StreetSlotRow& Row() const;
    int position = 0;  // its slot
    virtual Vec3 LocalPlace() const;
    void CalcLocalPosition() { Object().Transform().position = LocalPlace(); }
    Vec3 TopPos() const;  // above which widgets belong

    virtual bool IsMoveObject() const { return false; }   // it may change places with others
    virtual std::uint64_t RecordId() const { return 0; }  // 0: the server knows nothing of it
    virtual void OnExecute() {}                           // once a frame
    virtual void SetHighlight(bool) {}                    // while it is being moved
    virtual void SetAsMoveTarget(bool) {}                 // while it has given its slot to the one that is
    virtual void SetColliderEnabled(bool enabled);
    bool IsColliderEnabled() const { return isTappable && !isBusy; }

    // What a tap does. While something is being moved, that comes here.
    void TapAction();
    bool isTapUp = false;  // since a lesson has last asked

    // At most one, for as long as it is worth a tap.
    void ShowGradeUpIcon();
    void HideGradeUpIcon() { gradeUpIcon.GiveBack(); }

    // A better one is there as soon as the server agrees. The price is the player's to know before.
    virtual bool CanGradeUp() const { return false; }
    Routine GradeUp();

    // It belongs to the row no longer, whatever is still seen of it.
    virtual void PutAway(Action<> onComplete);
    void BuildCut() { Appear(1); }  // it has been built
    void MoveCut();                 // it has come from another slot

    void OnTapDown() override;
    void OnTapLeave() override;
    void OnTapUp() override;

    // ---- Only other editions call these

    bool IsInCamera() const;
    bool IsAllInCamera() const;

protected:
    virtual void OnSelect() {}
    virtual void OnPutAway() {}
    void PutAwayAtOnce(Action<> onComplete);  // for what goes without a stir
    virtual Ask<> RequestGradeUp();           // keeps what the server answers
    virtual Routine ShowBetter() { return {}; }
    virtual void PlayBuildSound() {}
    virtual void PlayBuildEffect();
    virtual void PlayBuildAnimation(float startScale);

    Ref<StreetSlotRow> row;
    Ref<BoxCollider3D> boxCollider;

private:
    void Appear(float startScale);
    void Swell(float scale, Ease ease);
    void SetBusy(bool busy);
    Routine Grow(float startScale);
    Routine Shrink(Action<> onComplete);

    Tween swelling;
    bool isTappable = true;
    bool isBusy = false;  // coming or going
    Guard gradeUpIcon;

    REFLECT(StreetSlotObject, Behaviour, boxCollider)
};

}
