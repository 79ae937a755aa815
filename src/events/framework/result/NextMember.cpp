/*
 * Prepares the result screen's retry option for the next character, if there is an event and a
 * valid character.
 */
#include "events/framework/result/NextMember.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserTeamData.h"
#include "model/event/GameEvent.h"
#include "model/event/team/UserEventTeam.h"
#include "outgame/treasure/DizuDadDialog.h"
#include "result/UIResultControl.h"

namespace Orbwell {

void OfferNextMember(UIResultControl& screen, int charaId) {
    const auto& event = screen.SceneParam->eventData;
    if (!event || charaId <= 0) return;
    // Keeps just the two numbers, so it needs neither the screen nor the event when the dialog
    // calls it later.
    screen.createRetryOptionAction = [charaId, eventId = std::uint32_t(event->Id)](DizuDadDialog& dialog) {
        dialog.CreateNextCharaInfoOnRetryButton(charaId);
        if (const auto team = Data<UserTeamData>().Get(eventId)) team->UpdateMemberChara(0, charaId);
    };
}

}
