/*
 * Asks the player to confirm a request for help and answers through the reply given to OpenDialog.
 * That reply reads isYes, so Confirm resets it before opening, and OnClickYes sets it before
 * closing. Any other way of closing therefore answers no.
 */
#include "events/bingo/friends/MissionRequestConfirmDialog.h"
#include "core/text/MessageManager.h"
#include "data/save/SaveData.h"
#include "engine/text/Markup.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Toggle.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/social/Friend.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell {

constexpr const char* KoloNotificationEnabledKey = "EVENT_BINGO_KOLONOTIFICATION_ENABLED";

Ask<bool> MissionRequestConfirmDialog::Confirm(const Net::BingoEventMission& mission, Shared<Net::Friend> who) {
    body->text = who ? TextOf(Message::BINGO_MISSION_REQUEST_TO_FRIEND, mission.Name, EscapeTags(who->DisplayName()))
                     : TextOf(Message::BINGO_MISSION_REQUEST_TO_ALL_FRIEND, mission.Name);
    // The toggle appears only for a single best friend who is known on the messaging service, and
    // while the player's own account is linked.
    koloNotificationToggleRoot->SetActive(who && who->IsBestFriend && who->IsKoloFriend() && KoloManager::IsLinked());
    koloNotificationToggle->SetIsOn(SaveData::GetInt(SaveData::Key::Config, KoloNotificationEnabledKey, 1) == 1);
    isYes = false;
    PlayOpenSE();
    return Ask<bool>([this](Reply<bool> reply) { OpenDialog(true, {}, {this, [this, reply] { reply(isYes); }}); });
}

void MissionRequestConfirmDialog::OnClickYes() {
    if (!IsOpened()) return;
    isYes = true;
    CloseDialog();
}

void MissionRequestConfirmDialog::OnClickNo() {
    if (IsOpened()) CloseDialog();
}

void MissionRequestConfirmDialog::OnClose() {
    PlayCloseSE();
    // The choice is stored on a No as well; until something is stored, Confirm reads it as on.
    SaveData::SetInt(SaveData::Key::Config, KoloNotificationEnabledKey, koloNotificationToggle->IsOn());
}

}
