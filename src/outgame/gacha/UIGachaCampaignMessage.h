/*
 * Declares a notice with one object per display mode, which fades as a group when the mode
 * changes.
 */
#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

// Tells until when copies of the pomm that is advertised are cheaper.
class UIGachaCampaignMessage : public Behaviour {
public:
    void UpdateDisplay(int charaID);

protected:
    void OnWake() override;

private:
    // The values are indexes into campaignMessage, so a new mode needs its object at the same
    // place in that list, and None has to stay outside it.
    MEMBER_ENUM(DisplayCampaignMode, int, None = -1, CharaStackPlusDiscount)

    void ChangeDisplayMode(DisplayCampaignMode targetMode);

    Ref<CanvasGroup> canvasGroup;
    Ref<Label> campaignDeadLineDateText;
    std::vector<Ref<GameObject>> campaignMessage;  // by mode
    DisplayCampaignMode currentDisplayMode = DisplayCampaignMode::None;
    Tween fade;

    REFLECT(UIGachaCampaignMessage, Behaviour, canvasGroup, campaignDeadLineDateText, campaignMessage)
};

}
