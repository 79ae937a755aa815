/*
 * Ties the body for fingers, the shadow and the balloon to a pomm's model, and shows or hides them
 * together. Follow has to come first, as showing, hiding and swelling all use the model. Touches
 * on body or balloon arrive at the same three handlers, and a finished tap goes to the action
 * given by SetOnTap.
 */
#include "town/pomm/TownPommParts.h"
#include "engine/physics/Physics3D.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownCharaModelShadow.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/view/TownInputManager.h"

namespace Orbwell {

void TownPommParts::OnWake() {
    SetColliderEnable(true);
    for (const auto& touched : {body, emotion->TapEvent()}) {
        // A balloon may have no tap event.
        if (!touched) continue;
        touched->onTapDownAction = {this, &TownPommParts::OnTapDown};
        touched->onTapLeaveAction = {this, &TownPommParts::OnTapLeave};
        touched->onTapUpAction = {this, &TownPommParts::OnTapUp};
    }
}

void TownPommParts::Follow(TownCharaModel& newModel, Ref<Transform> raised, float shadowRate) {
    model = newModel;
    const auto joint = model->BaseJoint();
    body->Object().SetParent(*joint, Keep::LocalValues);
    shadow->SetUp(raised, joint->Transform(), shadowRate);
    shadow->Show();
    // Asked afresh each time, so the balloon sees later changes of both flags.
    emotion->SetUp(joint->Transform(), [this] { return isShow && isReachable; });
}

// ---- How he is seen

TownPommEmotion& TownPommParts::Emotion() const { return *emotion; }

void TownPommParts::Show() {
    isShow = true;
    SetColliderEnable(true);
    model->Show();
    shadow->OwnerShow();
    if (isReachable) emotion->Show();
}

void TownPommParts::Hide() {
    isShow = false;
    SetColliderEnable(false);
    model->Hide();
    shadow->OwnerHide();
    emotion->Hide();
    // Ends the shrinking that Hide has just begun, found by the id it was given there.
    CompleteTweens(emotion);  // nobody sees a balloon without its pomm
}

void TownPommParts::ShowShadow() { shadow->Show(); }
void TownPommParts::HideShadow() { shadow->Hide(); }

void TownPommParts::SetColliderEnable(bool enabled) {
    isTappable = enabled;
    // isTappable keeps the wish even while the collider is off for another reason, so SetReachable
    // and SetOnTap can apply it again later.
    body->Object().GetComponent<Collider3D>()->SetEnabled(isTappable && isReachable && onTap);
}

void TownPommParts::SetReachable(bool reachable) {
    isReachable = reachable;
    SetColliderEnable(isTappable);
    if (isReachable && isShow) emotion->Show();
    else emotion->Hide();
}

// ---- Fingers

void TownPommParts::SetOnTap(Action<> newOnTap) {
    onTap = std::move(newOnTap);
    SetColliderEnable(isTappable);
}

void TownPommParts::OnTapDown() {
    emotion->OnTapDown();
    // Starts from full size, even if the last swelling was cut short.
    model->Object().Transform().scale = Vec3(1);
    Swell(TownPommEmotion::SWELL, 0.06f);
}

void TownPommParts::OnTapLeave() {
    emotion->OnTapLeave();
    Swell(1, 0.1f);
}

void TownPommParts::Swell(float scale, float seconds) {
    swelling.Kill();
    swelling = ScaleTo(model->Object().Transform(), Vec3(scale), seconds).SetEase(Ease::OutCubic);
}

// Whoever hears of it may want no more.
void TownPommParts::OnTapUp() {
    // The finger may have gone down before he was made unreachable.
    if (!isReachable) return;
    isTapUp = true;
    // The copy lives on if the action itself calls SetOnTap and replaces onTap while it runs.
    const Action<> tapped = onTap;
    tapped();
}

}
