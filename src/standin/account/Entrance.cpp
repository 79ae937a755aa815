/*
 * Answers the two ways into the game, the request for the player's whole state and the
 * registration of a new one. Both copy from the same player record through Tell, and the first
 * adds what only its own response has. Registration first puts the record into its starting state,
 * then tells it, and last opens the account, whose new token goes out in a header.
 */
#include "engine/base/DateTime.h"
#include "model/account/UserRegister.h"
#include "model/account/UserSetting.h"
#include "model/account/UserTop.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/shop/UserSupportItem.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/account/Account.h"
#include "standin/tutorial/LessonStep.h"
#include "standin/world/Newcomer.h"
#include "standin/world/Player.h"

// What a player is told of himself when he comes in.
namespace Orbwell {

// What both ways into the game tell.
template<class Response>
static void Tell(const Player& player, Response& response) {
    // A template because the two responses are separate types that merely share these field names.
    // A field added here must exist in both.
    response.ServerTime = DateTime::UtcNow();
    response.User = player.User;
    response.UserSetting = player.UserSetting;
    response.UserCharas = player.UserCharas;
    response.UserBuildings = player.UserBuildings;
    response.UserDecos = player.UserDecos;
    response.UserSupportItems = player.UserSupportItems;
    response.UserParadePoint = player.UserParadePoint;
    response.TutorialStep = player.TutorialStep;
}

static void TellAll(const Net::UserTopRequest&, Net::UserTopResponse& response) {
    const Player& player = ThePlayer();
    Tell(player, response);
    // From here on come the fields that a registration doesn't fill in.
    response.UserTreasures = player.UserTreasures;
    response.UserCharaPlusTickets = player.UserCharaPlusTickets;
    response.UserInstructionItems = player.UserInstructionItems;
    // The record holds these two as plain numbers, which are converted to the enums of the
    // response.
    response.TutorialTreasure = Net::TutorialTreasureStatus(player.TutorialTreasure);
    response.TutorialMission = Net::TutorialMissionStatus(player.TutorialMission);
    response.MaxStageId = player.MaxStageId;
}

static void Register(const Net::UserRegisterRequest& request, Net::UserRegisterResponse& response) {
    Player& player = ThePlayer();
    // Whoever has saved lessons in his account keeps his step, coins and diamonds when he
    // registers again.
    if (!Account::I().Tutorials) {  // he has had no lesson yet
        player.TutorialStep = LessonStep::FIRST;
        player.TutorialTreasure = player.TutorialMission = 0;
        // Set and not added, so registering twice before the first lesson doesn't double them.
        player.User->Coin = Newcomer::Plan().Coins;
        player.User->Gold = Newcomer::Plan().Diamonds;
    }
    player.User->Name = request.Name.value_or("");
    // Unlike the coins, the tickets are filled up at every registration, with or without lessons
    // behind him.
    player.User->TicketRemaining = player.User->GetMaxRecoverableTicketCount();
    // After the changes above, because it copies from the record: told earlier, the answer would
    // carry the old tutorial step.
    Tell(player, response);
    // Open makes a new token each time, so the one from an earlier registration is no longer the
    // account's. The header takes its own copy.
    StandIn::I().headers.emplace_back("authorization", Account::I().Open(request.PlatformId.value_or("")));
}

static const StandIn::Scripts ENTRANCE_SCRIPTS([](StandIn& standIn) {
    standIn.On<Net::UserTopApi>(&TellAll);
    standIn.On<Net::UserRegisterApi>(&Register);
});

}
