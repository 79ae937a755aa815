#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class UIMapStageSelectSupportItem;
class UIMapStageSelectUseItemIcon;

// The categories of support items before a stage. A tap takes the player's item of one along, or leaves it again.
class SupportItemRow : public Behaviour {
public:
    void SetSupportItem();  // hidden until the server has released them

private:
    void Fill();
    void Toggle(const UIMapStageSelectSupportItem& slot);
    void TellWhatOneDoes(const UIMapStageSelectSupportItem& slot);
    void Describe();

    std::vector<Ref<UIMapStageSelectSupportItem>> slots;
    Ref<Label> descriptionText;  // what the chosen ones do, in place of the hint that it begins with
    std::optional<std::string> hint;
    std::vector<Ref<UIMapStageSelectUseItemIcon>> useItemIcons;  // beside whoever carries them

    REFLECT(SupportItemRow, Behaviour, slots, descriptionText, Optional(useItemIcons))
};

}
