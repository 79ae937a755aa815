#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/menu/MenuDialog.h"
#include "outgame/ranking/RankUIDialog.h"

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
    features.Add(Feature::Profile, *dialog, [this](const Visit&) { dialog->OpenOwnProfile(); });
    features.Add(Feature::MainRanking, *dialog, [this](const Visit&) { dialog->Kept<RankUIDialog>().OnOpenRankUI(); });
}

}
