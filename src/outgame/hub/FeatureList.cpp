#include "outgame/hub/OutGameUI.h"
#include "outgame/menu/MenuDialog.h"

namespace Orbwell {

// All that the out-game leads to, a line each. What is made only when it is opened belongs to the hub:
//
//     features.Add(Feature::Missions, *this, [this](const Visit& visit) {
//         dialog->OpenOver(dialog->Kept<MissionDialog>(), {}, visit.onClosed);
//     });
//     features.Add(Feature::Street, *this);
void OutGameUI::AddFeatures() {
    if (menu) {
        features.Add(Feature::Menu, *menu, [this](const Visit& visit) { menu->OpenDialog(true, {}, visit.onClosed); });
        features.Add(Feature::News, *menu, [this](const Visit&) { menu->OnClickNews(); });
    }
}

}
