/*
 * Fills two banner slots and moves them between the places of the scenes. SetBannerData stores a
 * banner, picks what a click on it does and starts loading its picture and effect; the callbacks
 * compare the stored banner with the one they were started for, so a late load changes nothing for
 * a newer banner. SetUIMiniBannerState puts both slots under another parent and restarts the
 * routine that switches off banners with an expired target. The other methods read the same slots
 * to pass on clicks, clear badges and find the button of an event.
 */
#include "outgame/banner/UIMiniBanner.h"
#include "assets/AssetBundleLoader.h"
#include "assets/sprite/LoadingImage.h"
#include "core/util/Utility.h"
#include "engine/template/Templates.h"
#include "engine/ui/Label.h"
#include "model/banner/MiniBanner.h"
#include "model/event/GameEvent.h"
#include "outgame/banner/UIMiniBannerAdditional.h"
#include "outgame/banner/UIMiniBannerButton.h"
#include "ui/input/ButtonReaction.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

UIMiniBanner::UIMiniBanner() = default;
UIMiniBanner::~UIMiniBanner() = default;

void UIMiniBanner::OnWake() {
    for (const UIMiniBannerObject& slot : miniBannerObjects) slot.buttonRoot->SetActive(false);
}

// ---- The places

void UIMiniBanner::SetUIMiniBannerState(UIMiniBannerState state) {
    struct Place {
        Ref<Transform> root;
        bool hasInfo, hasBackEffect;
    };
    const Place places[] = {{buttonBottomRoot, true, true},
                            {buttonTopRoot, false, true},
                            {buttonDecoViewerRoot, false, false},
                            {buttonHideRoot, false, false}};
    // The state's value is the index, so the rows must keep the order of the enum:
    // StreetSceneState is 1 and gets buttonTopRoot, with the back effect but without the info.
    const Place& place = places[int(state)];
    currentState = state;
    for (const UIMiniBannerObject& slot : miniBannerObjects) {
        slot.buttonRoot->SetParent(place.root->Object(), Keep::LocalValues);
        // The info and the back effect stay as they were while hidden; the next state that shows
        // the slots sets both.
        if (state == UIMiniBannerState::HideState) continue;
        slot.infoRoot->SetActive(place.hasInfo);
        slot.buttonBackEffectRoot->SetActive(place.hasBackEffect);
    }
    RestartRoutine(update, HideExpired());
}

Routine UIMiniBanner::HideExpired() {
    // The first check comes before the first wait. This only switches slots off; it takes
    // SetBannerData to switch one on again.
    for (;; co_await Seconds(1))
        for (const UIMiniBannerObject& slot : miniBannerObjects)
            if (slot.button && slot.button->ShouldHide()) slot.buttonRoot->SetActive(false);
}

// ---- What a slot shows

void UIMiniBanner::SetBannerData(MiniBannerButtonPosition position, Shared<Net::MiniBanner> banner) {
    UIMiniBannerObject& slot = miniBannerObjects[int(position)];
    slot.banner = banner;
    slot.buttonRoot->SetActive(banner && !banner->AssetName.empty());
    if (!banner) slot.button = nullptr;
    if (!banner || banner->AssetName.empty()) return;

    // A banner that names no known target gets a null button: it is still shown, but a click does
    // nothing and HideExpired leaves it alone.
    slot.button = UIMiniBannerButtonBase::Create(*banner);
    slot.badgeRoot->SetActive(banner->BadgeCount > 0);
    slot.badgeText->text = std::to_string(banner->BadgeCount);
    ShowPicture(int(position));
    ShowFrontEffect(int(position));
    SetTouchEnable(true);
}

// One that comes late, for a banner from before, is dropped.
void UIMiniBanner::ShowPicture(int position) {
    const auto banner = miniBannerObjects[position].banner;
    const auto show = [=, this] {
        const UIMiniBannerObject& slot = miniBannerObjects[position];
        if (slot.banner != banner) return;
        slot.buttonReaction->UpdateBaseInitSize();
        slot.miniBannerInfo->Open(*banner);
    };
    const auto hide = [=, this] {
        LogError("no picture for the mini banner " + banner->AssetName);
        // A failed load for an earlier banner is logged too, but must not hide the one that has
        // replaced it.
        if (miniBannerObjects[position].banner == banner) miniBannerObjects[position].buttonRoot->SetActive(false);
    };
    miniBannerObjects[position].buttonImage->Load(banner->AssetName, {this, show}, {this, hide}, true, true);
}

void UIMiniBanner::ShowFrontEffect(int position) {
    const UIMiniBannerObject& slot = miniBannerObjects[position];
    Utility::DestroyChildren(*slot.buttonFrontEffectRoot);
    if (slot.banner->EffectAsset.empty()) return;
    const auto show = [=, this, banner = slot.banner](Ref<GameObject> effect) {
        const UIMiniBannerObject& shown = miniBannerObjects[position];
        // DestroyChildren has already run for the newer banner, so an effect for the earlier one
        // would stay beside the right one if it were copied now.
        if (!effect || shown.banner != banner) return;
        Copy(*effect, *shown.buttonFrontEffectRoot).SetActive(true);
        shown.buttonMarker->ResetGraphics();
    };
    AssetBundleLoader::I()->Load<GameObject>(slot.banner->EffectAsset, {this, show}, {}, {.isOptional = true});
}

// ---- Touches

void UIMiniBanner::SetTouchEnable(bool enable) {
    // Both slots switch together. SetBannerData passes true, so filling either slot makes both
    // touchable again.
    for (const UIMiniBannerObject& slot : miniBannerObjects) slot.buttonImage->isTouchTarget = enable;
}

void UIMiniBanner::OnClick(int position) {
    // The local copy keeps the button alive even if the click leads to a new banner in this slot.
    if (const auto button = miniBannerObjects[position].button) button->OnClick();
}

void UIMiniBanner::HideBadgeOfPortal(int portalId) {
    for (const UIMiniBannerObject& slot : miniBannerObjects) {
        if (!slot.banner || !slot.banner->Portal || slot.banner->Portal->Id != portalId) continue;
        // The count is cleared in the shared banner itself, so setting the same object again does
        // not bring the badge back.
        slot.banner->BadgeCount = 0;
        slot.badgeRoot->SetActive(false);
    }
}

// ---- Events

Shared<UIEventMiniBannerButton> UIMiniBanner::EventButtonOf(int position) const {
    return std::dynamic_pointer_cast<UIEventMiniBannerButton>(miniBannerObjects[position].button);
}

// Only the first one counts.
bool UIMiniBanner::NeedShowEventGateEffect() const {
    // Right is slot 0 and is asked first: if it leads to an event that answers no, the left one is
    // not asked.
    for (int i = 0; i < SLOTS; ++i)
        if (const auto button = EventButtonOf(i)) return button->NeedShowGateEffect();
    return false;
}

template<class Condition>
Ref<GameObject> UIMiniBanner::FindEventButton(Condition condition) const {
    for (int i = 0; i < SLOTS; ++i) {
        const auto button = EventButtonOf(i);
        const Ref<GameObject>& root = miniBannerObjects[i].buttonRoot;
        if (button && root->IsActiveInHierarchy() && condition(button->GameEvent())) return root;
    }
    return nullptr;
}

Ref<GameObject> UIMiniBanner::GetEventButton(Net::GameEventType type) const {
    return FindEventButton([type](const Net::GameEvent& event) { return event.EventType == type; });
}

Ref<GameObject> UIMiniBanner::GetEventButton(int eventId) const {
    return FindEventButton([eventId](const Net::GameEvent& event) { return event.Id == eventId; });
}

}
