/*
 * Answers the requests about the player himself: entering the game, his characters, his profile
 * and his settings. The handlers work on the one record behind ThePlayer(), change it in place and
 * then copy the parts that the game asks for into the response. Tell() fills what logging in and
 * registering have in common, and OnSetting() wraps the small changes to the settings so that each
 * of them answers in the same way. The table at the end ties the handlers to their requests.
 */
#include "standin/answers/Player.h"
#include "engine/base/DateTime.h"
#include "model/account/UserProfile.h"
#include "model/account/UserRegister.h"
#include "model/account/UserSetting.h"
#include "model/account/UserTop.h"
#include "model/chara/Chara.h"
#include "model/chara/CharaChange.h"
#include "model/chara/CharaSupport.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/shop/UserSupportItem.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/answers/Account.h"

namespace Orbwell {

SERIALIZER(Player, User, UserSetting, UserCharas, UserBuildings, UserDecos, UserTreasures, UserCharaPlusTickets,
           UserSupportItems, UserInstructionItems, UserParadePoint, SupportCharaIds, TutorialStep, TutorialTreasure,
           TutorialMission, MaxStageId, Secret(ParentPassword))

Player& ThePlayer() { return StandIn::I().Kept<Player>("player"); }

// The pointer leads to the entry in the player's own list, so a change made through it changes the
// record. Callers must test it for null.
Net::UserChara* Player::Owned(int charaId) {
    for (Net::UserChara& chara : UserCharas)
        if (chara.CharaId == charaId) return &chara;
    return nullptr;
}

// What both ways into the game tell.
template<class Response>
static void Tell(const Player& player, Response& response) {
    // The fields are set by name, so both response types need every one of them. A field that only
    // one of the two has belongs in its own handler, as in TellAll().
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
    response.UserTreasures = player.UserTreasures;
    response.UserCharaPlusTickets = player.UserCharaPlusTickets;
    response.UserInstructionItems = player.UserInstructionItems;
    // The record keeps the tutorial states as plain numbers, and the response wants them as enums.
    response.TutorialTreasure = Net::TutorialTreasureStatus(player.TutorialTreasure);
    response.TutorialMission = Net::TutorialMissionStatus(player.TutorialMission);
    response.MaxStageId = player.MaxStageId;
}

static void Register(const Net::UserRegisterRequest& request, Net::UserRegisterResponse& response) {
    Player& player = ThePlayer();
    // Registering doesn't make a new player: it renames the kept one and fills up his tickets, and
    // his characters and buildings stay as they are. Both changes come before Tell(), so that the
    // answer already holds them.
    player.User->Name = request.Name.value_or("");
    player.User->TicketRemaining = player.User->GetMaxRecoverableTicketCount();
    Tell(player, response);
    // The authorization goes out as a header, not in the body. A request without a platform id
    // opens the account with an empty one.
    StandIn::I().headers.emplace_back("authorization", Account::I().Open(request.PlatformId.value_or("")));
}

// ---- Characters

static void GiveCharas(const Net::CharaGetsRequest& request, Net::CharaGetsResponse& response) {
    Net::UserTopResponse all;
    StandIn::I().ReadFile("/api/user/top", all);
    // All appearances are sent, whichever characters were asked for.
    response.CharaAppearances = all.CharaAppearances;
    // Going through the file rather than the request gives the characters in file order, each
    // entry at most once even if its id is asked for twice. Unknown ids are left out without an
    // error.
    for (std::size_t i = 0; i < all.Charas.size(); ++i) {
        const auto& wanted = request.CharaIds;
        if (std::find(wanted.begin(), wanted.end(), all.Charas[i].Id) != wanted.end())
            response.Charas.Add(all.Charas.Share(i));
    }
}

static void ChangeChara(const Net::CharaChangeRequest& request, Net::CharaChangeResponse& response) {
    Player& player = ThePlayer();
    for (Net::UserChara& chara : player.UserCharas) {
        // The request names the player's own entry by its Id, while User holds the character's id,
        // so one is translated into the other here. If no entry matches, the partner stays as he
        // was.
        if (chara.Id == request.UserCharaId) player.User->CharaId = chara.CharaId;
        for (const Net::CharaFavoriteStateApplier& mark : request.CharaFavoriteStateAppliers)
            if (mark.UserCharaId == chara.Id) chara.IsFavorite = mark.IsFavorite;
    }
    response.User = player.User;
    response.UserCharas = player.UserCharas;
}

static void GiveSupports(const Net::CharaSupportListRequest&, Net::CharaSupportListResponse& response) {
    const Player& player = ThePlayer();
    response.YbUserCharaSupportLists = player.SupportCharaIds;
    // The tenth is taken for each character before adding: scores of 129 and 135 give 12 + 13 =
    // 25, not 26. A character that stands in two slots counts twice, and an id that the player
    // doesn't own adds nothing.
    for (const Net::UserChara& chara : player.UserCharas)
        for (const int id : player.SupportCharaIds)
            if (id == chara.CharaId) response.Score += std::uint64_t(chara.Score / 10);
}

// ---- The profile and its settings

static void GiveProfile(const Net::UserProfileRequest&, Net::UserProfileResponse& response) {
    // Not const, because Owned() can't be called on a const player.
    Player& player = ThePlayer();
    const Net::User& user = *player.User;
    response.Profile = std::make_shared<Net::UserProfile>();
    Net::UserProfile& profile = *response.Profile;
    profile.Name = user.Name;
    profile.Introduction = user.Introduction;
    profile.CharaId = user.CharaId;
    profile.ClearStarCount = user.ClearStarAmount;
    profile.HasCharaCount = int(player.UserCharas.size());
    profile.HasBuildingCount = int(player.UserBuildings.size());
    // If the player doesn't own his partner, the level keeps its default.
    if (const Net::UserChara* partner = player.Owned(user.CharaId)) profile.CharaLevel = partner->Level;
}

template<class Api, class Change>
static void OnSetting(StandIn& standIn, Change change) {
    // The change is captured by value, since the handler is called after OnSetting() has returned.
    // It runs before the settings are put into the response, so the answer shows the new state,
    // and a refusal thrown in it ends the handler there.
    standIn.On<Api>([change](const typename Api::Request& request, Net::UserSettingResponse& response) {
        Player& player = ThePlayer();
        change(player, request);
        response.UserSetting = player.UserSetting;
    });
}

static const StandIn::Scripts PLAYER_SCRIPTS([](StandIn& standIn) {
    using namespace Net;
    standIn.On<UserTopApi>(&TellAll);
    standIn.On<UserRegisterApi>(&Register);
    standIn.On<CharaGetsApi>(&GiveCharas);
    standIn.On<CharaChangeApi>(&ChangeChara);
    standIn.On<CharaSupportListApi>(&GiveSupports);
    standIn.On<UserProfileApi>(&GiveProfile);

    standIn.On<UserChangeNameApi>([](const UserChangeNameRequest& request, UserChangeNameResponse& response) {
        // The new name is written through the shared User in the response, which is also the
        // player's own; nothing else stores it.
        response.User = ThePlayer().User;
        response.User->Name = request.Name.value_or("");
    });
    standIn.On<UserChangeIntroductionApi>(
        [](const UserChangeIntroductionRequest& request, UserChangeIntroductionResponse& response) {
            response.User = ThePlayer().User;
            response.User->Introduction = request.Introduction.value_or("");
        });

    OnSetting<UserSettingSetStopperApi>(standIn, [](Player& player, auto&) { player.UserSetting->IsStopper = true; });
    OnSetting<UserSettingResetStopperApi>(standIn,
                                          [](Player& player, auto&) { player.UserSetting->IsStopper = false; });
    OnSetting<UserSettingRegisterBirthdayApi>(standIn,
                                              [](Player& player, auto&) { player.UserSetting->IsBirthday = true; });
    OnSetting<UserSettingUpdateNotificationApi>(standIn, [](Player& player, auto& request) {
        player.UserSetting->NotificationSetting = request.UserNotificationSetting;
    });
    OnSetting<UserSettingSetParentalPasswordApi>(standIn, [](Player& player, auto& request) {
        // Only the hash is kept. Resetting and checking therefore hash what was typed in and
        // compare the two hashes.
        player.ParentPassword = HashOfPassword(request.Password);
        player.UserSetting->IsParentPassword = true;
    });
    OnSetting<UserSettingResetParentalPasswordApi>(standIn, [](Player& player, auto& request) {
        // Refused before the flag is touched, so a wrong password leaves the parental password
        // switched on.
        if (HashOfPassword(request.Password) != player.ParentPassword) throw StandIn::Refusal{.message = "密码不正确"};
        player.UserSetting->IsParentPassword = false;
    });
    standIn.On<UserSettingCheckParentalPasswordApi>(
        [](const UserSettingCheckParentalPasswordRequest& request, UserSettingCheckParentalPasswordResponse& response) {
            // Unlike the reset, a wrong password is no refusal here: the request succeeds and
            // Check is false.
            response.Check = HashOfPassword(request.Password) == ThePlayer().ParentPassword;
        });
});

}
