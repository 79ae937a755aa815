#pragma once
#include "core/Game.h"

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
    void ShowUsed();

    std::vector<Ref<UIMapStageSelectSupportItem>> slots;
    std::vector<Ref<UIMapStageSelectUseItemIcon>> useItemIcons;  // beside whoever carries them

    bool isSetUp = false;

    REFLECT(SupportItemRow, Behaviour, slots, Optional(useItemIcons))
};

}
