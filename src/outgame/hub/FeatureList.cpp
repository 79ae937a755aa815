/*
 * Registers the ways into the out-game's dialogs, panels and scenes. AddFeatures fills two tables:
 * features, whose openers receive a Visit with an argument and actions to call back, and places,
 * whose openers receive the text that follows the place's name in a link. The openers only run
 * later, when somebody goes there, so they must find their dialog, footer or menu through the hub
 * at that time. The two helpers above it turn a link's text into an event or campaign id.
 */
#include "core/scene/SceneManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "edition/egg/Egg.h"
#include "edition/handbook/Handbook.h"
#include "edition/treasures/WeekTreasures.h"
#include "engine/base/Text.h"
#include "events/framework/standby/UIEventStandByPommDialog.h"
#include "model/event/GameEvent.h"
#include "model/stage/Stage.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/map/MapManager.h"
#include "outgame/map/attraction/EventGate.h"
#include "outgame/menu/MenuDialog.h"
#include "outgame/shop/gold/GoldShop.h"
#include "outgame/shop/timepick/TimePicks.h"
#include "outgame/web/UrlUtil.h"
#include "photo/face/FaceDialog.h"
#include "photo/studio/PhotoModeSelect.h"

namespace Orbwell {

// Its way back leads to the list of events. Nothing happens where it is open already.
static void OpenEvent(const std::string& id) {
    // Empty text gives the value 0, which is still a value: the test below stops only text that
    // isn't a number, while a link without an id goes on to the list with 0.
    const auto eventId = id.empty() ? 0 : ReadNumber<int>(id);
    const auto& current = Data().CurrentGameEvent;
    const bool isOnTop = SceneManager::I()->GetSubSceneType(true) == SceneType::EventTop;
    // Both must hold for staying put: the event scene is on top, and the current event is the one
    // asked for. The same event under another scene is opened again.
    if (!eventId || (isOnTop && current && current->Id == eventId)) return;
    EventGate::OpenEventList(*eventId, SceneType::Event);
}

static void OpenCampaign(const std::string& id) {
    // Text without a readable number leads nowhere. A proper id is sent to the out-game scene by
    // the name of its handler, so that name has to match there.
    if (const auto campaignId = ReadNumber<int>(id))
        SceneManager::I()->Dispatch(SceneType::OutGame, "OpenCampaign", *campaignId);
}

// All that the out-game leads to, a line each: its entrances appear, and open it. Links in content lead there by the
// place that follows, and by what is said after its name.
//
//     features.Add(Feature::Missions, *dialog, [this](const Visit&) { dialog->OpenMissionDialog(true); });
//     features.Add(Feature::Profile, *dialog, [this](const Visit& visit) { dialog->OpenProfileDialog(...); });
//     places["mission"] = {{this, [this](const std::string& tab) { dialog->OpenMissionTab(tab); }}};
void OutGameUI::AddFeatures() {
    // A reference to the table that all links share, so entries made here outlast this call, and
    // registering a name again replaces its opener.
    auto& places = UrlUtil::I().places;

    features.Add(Feature::Missions, *dialog, [this](const Visit&) { dialog->OpenMissionDialog(true); });
    places["mission"] = {{this, [this](const std::string& tab) { dialog->OpenMissionTab(tab); }}};

    places["treasure"] = {{this, [this](const std::string&) { ToTreasure(Panel::Treasure); }}};
    // The -1 stands in when the text doesn't begin with a number, so a link without an id still
    // opens the panel.
    places["premium"] = {{this, [this](const std::string& id) { ToTreasure(Panel::Gacha, LeadingNumber(id, -1)); }},
                         true};
    places["portal"] = {{this, [this](const std::string& id) { dialog->OpenPortalDialog(LeadingNumber(id, -1)); }}};
    features.Add(Feature::Profile, *dialog, [this](const Visit&) { dialog->OpenOwnProfile(); });
    features.Add(Feature::MainRanking, *dialog, [this](const Visit&) { dialog->OpenRankUiDialog(); });
    features.Add(Feature::BattlePass, *dialog, [this](const Visit&) { dialog->OpenPassportDialog(); });
    places["goldPurchasePack"] = {{this, [this](const std::string&) { dialog->OpenGiftBoxPurchaseDialog(); }}};
    // Needs a stage as the visit's argument, and works only while a map is shown, since the map is
    // asked whether this is a team event.
    features.Add(Feature::EventStandBy, *dialog, [](const Visit& visit) {
        OpenStandbyPommDialog(visit.argument.As<Shared<Net::Stage>>()->StandbyCharaData, ShownMap()->IsTeamEvent());
    });

    // The visitor's onClosed is passed on, so that whoever opened the shop can go on after it.
    features.Add(Feature::GoldShop, *dialog, [](const Visit& visit) { OpenGoldShop(visit.onClosed); });
    places["hoarden"] = {{this, [this](const std::string&) { dialog->OpenGoldChargeDialog(); }}};
    features.Add(Feature::TimePacks, *dialog, [](const Visit& visit) { OpenTimePicks(visit.onClosed); });
    // The argument is read as exactly this type, so each entrance to the feature has to pass a
    // pomm of the player as a Shared pointer. The same holds for the other openers that call As.
    features.Add(Feature::PommFaces, *dialog,
                 [](const Visit& visit) { FaceDialog::Show(visit.argument.As<Shared<Net::UserChara>>()); });
    features.Add(Feature::PommPhoto, *dialog, [](const Visit& visit) {
        PhotoModeSelect::OpenPhotoModeSelect(visit.argument.As<Shared<Net::UserChara>>(), visit.onClosed);
    });
    const auto openFriends = [this](const Visit& visit) {
        dialog->OpenFriendWindow(visit.argument.As<FriendWindowState>(), visit.onClosed);
    };
    features.Add(Feature::Friends, *dialog, openFriends);
    // The result action is copied out of the visit, because the dialog answers later, when the
    // reference to the visit may no longer be valid.
    features.Add(Feature::TicketRequest, *dialog, [this](const Visit& visit) {
        dialog->OpenTicketRequestDialog(visit.argument.As<Shared<Net::AdMission>>(),
                                        [hear = visit.onResult](bool hasTicket) { hear(hasTicket); });
    });
    // Goes through the footer rather than straight to the dialog as openFriends does, and always
    // to the window for adding a friend.
    places["friendCreate"] = {
        {this, [this](const std::string&) { footer->OpenFriendMenu(FriendWindowState::FriendCreateWindow); }}, true};

    features.Add(Feature::WeekTreasures, *dialog,
                 [](const Visit& visit) { OpenWeekTreasures(visit.argument.As<int>()); });
    // Hands on onResult, not onClosed: the visitor hears what came of it.
    features.Add(Feature::Egg, *dialog, [](const Visit& visit) { OpenEgg(visit.onResult); });
    features.Add(Feature::PommHandbook, *dialog, [](const Visit& visit) { OpenHandbook(visit.onClosed); });
    features.Add(Feature::ThemeBonus, *dialog, [](const Visit& visit) { OpenThemeBonus(visit.argument.As<int>()); });

    // These two are registered with the hub itself and without an opener of their own.
    features.Add(Feature::Street, *this);
    features.Add(Feature::Events, *this);
    places["event"] = {.open = {this, [](const std::string& id) { OpenEvent(id); }}, .isBelowPanels = true};
    places["campaign"] = {.open = {this, [](const std::string& id) { OpenCampaign(id); }}, .isBelowPanels = true};

    // Without a menu the three features below are not registered. Whatever doesn't need the menu
    // has to stand above this line, or it would be lost along with them.
    if (!menu) return;
    features.Add(Feature::Menu, *menu, [this](const Visit& visit) { menu->OpenDialog(true, {}, visit.onClosed); });
    features.Add(Feature::News, *menu, [this](const Visit&) { menu->OnClickNews(); });
    features.Add(Feature::PresentBox, *menu, [this](const Visit&) { menu->OpenPresentFromTicketCheckDialog(); });
}

}
