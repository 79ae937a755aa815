#include "core/ui/UrlUtil.h"
#include "engine/base/Text.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/menu/MenuDialog.h"

namespace Orbwell {

// All that the out-game leads to, a line each: its entrances appear, and open it. Links in content lead there by the
// place that follows, and by what is said after its name.
//
//     features.Add(Feature::Street, *this);
//     features.Add(Feature::Profile, *dialog, [this](const Visit& visit) { dialog->OpenProfileDialog(...); });
//     places["mission"] = {{this, [this](const std::string& tab) { dialog->OpenMissionTab(tab); }}};
void OutGameUI::AddFeatures() {
    auto& places = UrlUtil::I().places;

    features.Add(Feature::Missions, *dialog, [this](const Visit&) { dialog->OpenMissionDialog(true); });
    places["mission"] = {{this, [this](const std::string& tab) { dialog->OpenMissionTab(tab); }}};

    places["portal"] = {{this, [this](const std::string& id) { dialog->OpenPortalDialog(LeadingNumber(id, -1)); }}};
    features.Add(Feature::Profile, *dialog, [this](const Visit&) { dialog->OpenOwnProfile(); });
    features.Add(Feature::MainRanking, *dialog, [this](const Visit&) { dialog->OpenRankUiDialog(); });
    features.Add(Feature::BattlePass, *dialog, [this](const Visit&) { dialog->OpenPassportDialog(); });
    places["goldPurchasePack"] = {{this, [this](const std::string&) { dialog->OpenGiftBoxPurchaseDialog(); }}};

    if (!menu) return;
    features.Add(Feature::Menu, *menu, [this](const Visit& visit) { menu->OpenDialog(true, {}, visit.onClosed); });
    features.Add(Feature::News, *menu, [this](const Visit&) { menu->OnClickNews(); });
    features.Add(Feature::PresentBox, *menu, [this](const Visit&) { menu->OpenPresentFromTicketCheckDialog(); });
}

}
