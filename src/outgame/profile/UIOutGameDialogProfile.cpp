/*
 * Leads to a player's card from a user id or from an id at the messaging service. Both ways go
 * through Bring with the layouts' name, then ask the server, and meet in ShowProfile, which sets
 * up the hub's kept card. The visit is carried along by copy, because the answer arrives after the
 * opening call has returned.
 */
#include "data/GlobalDataManager.h"
#include "model/account/UserProfile.h"
#include "model/player/User.h"
#include "model/social/ExternalAccount.h"
#include "net/NetworkManager.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/profile/UIUserProfileDialog.h"
#include "platform/kolo/KoloManager.h"
#include "ui/loading/Waiting.h"

// How the hub opens the card of a player: it asks the server about him first.
namespace Orbwell {

constexpr const char* LAYOUTS = "profiles";

void UIOutGameDialog::OpenProfileDialog(int userId, ProfileVisit visit) {
    const auto show = [=, this](Shared<Net::UserProfile> profile) { ShowProfile(userId, profile, visit); };
    Bring(LAYOUTS, {this, [=, this] { ProfileCard::Request(userId, {this, show}); }});
}

void UIOutGameDialog::OpenOwnProfile() {
    // The visit's state stays None, which the card takes for the player's own. Without a link the
    // id is empty, and the card then leaves out the service's row.
    OpenProfileDialog(GlobalDataManager::I()->User().Id,
                      {.koloId = KoloManager::IsLinked() ? KoloManager::I()->IdentityId : ""});
}

void UIOutGameDialog::OpenProfileDialogFromKoloId(std::string koloId, ProfileVisit visit) {
    visit.koloId = std::move(koloId);
    Net::ExternalAccountProfileApi api;
    api.Param.ExternalServiceType = Net::ExternalServiceType::Kolo;
    api.Param.TargetExternalServiceUserId = visit.koloId;
    api.HoldWhileSent(&Waiting::Shielded);
    // The user id is known only from this answer, so it is taken from the response. The handler
    // has to be added before the request is copied into the lambda below.
    api.onSuccess.Add(this, [=, this](Net::ExternalAccountProfileResponse& response) {
        ShowProfile(response.UserId, response.Prorfile, visit);
    });
    // Inside the lambda the captured request is const, so Request is given a copy of it.
    Bring(LAYOUTS, {this, [api] { Net::NetworkManager::I()->Request(Net::ExternalAccountProfileApi(api)); }});
}

void UIOutGameDialog::ShowProfile(int userId, Shared<Net::UserProfile> profile, const ProfileVisit& visit) {
    const auto tell = [this] { onClosedUserProfileEvent(); };
    // The hold on the black fade goes into the closing action and not into a local, which would
    // end with this function while the card is still open.
    OpenProfileDialog(userId, profile, visit, GivingBack(HoldBlackFade(), {this, tell}));
}

void UIOutGameDialog::OpenProfileDialog(int userId, Shared<Net::UserProfile> profile, const ProfileVisit& visit,
                                        Action<> onClosed) {
    auto& card = Kept<UIUserProfileDialog>();
    card.SetUp(userId, profile, visit);
    card.SetOnClosedOpenAction(std::move(onClosed));
}

}
