#pragma once
#include "events/framework/kit/EventAnimatorGameObject.h"

namespace Orbwell {

class CharaModelShadowControl;
class EventPommEquipmentController;

// A pomm in the scenery of an event. The object above it is its place, by which it is shown and hidden.
class EventPommBase : public EventAnimatorGameObject {
public:
    MEMBER_ENUM(PommCreateType, int, Free, Static)  // whom it is told to be, or always the same one

    int CharaID() const { return currentCharaID; }  // -1: nobody yet
    void SetCharaId(int id) { currentCharaID = id; }
    int CharaTargetId() const { return targetCharaID; }
    void SetCharaTargetId(int id) { targetCharaID = id; }
    bool IsStatic() const { return pommCreatetype == PommCreateType::Static; }
    int WantedCharaID() const { return IsStatic() ? staticCharaID : targetCharaID; }
    bool IsNeedLoadModel() const { return WantedCharaID() != currentCharaID; }

    Ref<GameObject> CharaRoot() const { return Object().Parent(); }
    void ShowChara();
    void HideChara();

    // Goes on as the other one, or begins with the first of its motions.
    virtual void KeepStateFromOldChara(EventPommBase& old, bool resetsAnimator);

protected:
    PommCreateType pommCreatetype = PommCreateType::Free;
    int staticCharaID = -1;
    int targetCharaID = -1, currentCharaID = -1;

    REFLECT(EventPommBase, EventAnimatorGameObject, pommCreatetype, staticCharaID)
};

// A flat one, drawn by its animator.
class EventPommController2D : public EventPommBase {
    REFLECT(EventPommController2D, EventPommBase)
};

// One whose object is its model. Another pomm has another model, and that a controller of its own: whoever changes one
// goes on with the controller that he is given.
class EventPommController : public EventPommBase {
public:
    MEMBER_ENUM(ModelQuality, int, low, mid)
    using OnUpdated = Action<EventPommController&>;

    void UpdateChara(OnUpdated onUpdated = {});  // to whom it is to be now. Without a model its place is hidden
    void ChangeChara(int charaId, OnUpdated onUpdated = {});
    void KeepStateFromOldChara(EventPommBase& old, bool resetsAnimator) override;

    // Goes on with other motions where it is, or begins them anew, at any point if it is to.
    bool ChangeAnimatorController(Ref<AnimatorController> controller, bool resets, bool startsAnywhere = false);

    GameObject& InstantiateObjectInJoint(GameObject& original, std::string_view joint);
    Ref<GameObject> CharaMovePoint() const;  // follows all its motions

    Ref<EventPommEquipmentController> EventPommEquipment() const;
    Ref<CharaModelShadowControl> CharaModelShadow() const;
    bool IsShadowEnable() const;
    void ShowShadow();
    void HideShadow();

protected:
    void OnInit() override;
    void BeforeScanAnimationEvent() override;
    void OnScanAnimationEvent(const ClipEvent& event) override;

private:
    static Routine Update(Ref<EventPommController> self);
    EventPommController& Replace(GameObject& model, int charaId);
    void Clear();

    ModelQuality useModelQuality = ModelQuality::mid;
    bool isUsedFaceController = false;
    bool isUpdating = false;
    std::vector<OnUpdated> waiting;

    REFLECT(EventPommController, EventPommBase, useModelQuality)
};

}
