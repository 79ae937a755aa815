/*
 * Shows a player's profile with the model of the partner on a stage that is borrowed from the hub.
 * Request fetches a profile for its caller, and Open takes one, fills the sheet and starts the
 * opening. OnOpen takes the stage, ShowPartner puts the model there, and OnClose clears both away.
 */
#include "outgame/profile/ProfileCard.h"
#include "core/view/LightManager.h"
#include "engine/draw/Camera.h"
#include "model/account/UserProfile.h"
#include "net/NetworkManager.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/profile/ProfileSheet.h"
#include "outgame/profile/medal/UIUserMedalListDialog.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr float CameraBaseWidth = 0.59f;
constexpr float CharaRootPositionY = 25;

void ProfileCard::Request(int userId, Action<Shared<Net::UserProfile>> onLoaded) {
    Net::UserProfileApi api;
    api.Param.UserId = userId;
    api.HoldWhileSent(&Waiting::Shielded);
    // The callback is copied into the handler, as the answer comes after Request has returned. It
    // is called only on success.
    api.onSuccess.Add([onLoaded](Net::UserProfileResponse& response) { onLoaded(response.Profile); });
    Net::NetworkManager::I()->Request(api);
}

// The profile must not be null, as it is read at once. It is kept with the id for ShowPartner and
// the medal list, which need them later.
void ProfileCard::Open(int id, Shared<Net::UserProfile> profile, bool hasPencil) {
    userId = id;
    userProfile = profile;
    sheet->Show(id, *profile, hasPencil);
    OpenDialog(true, {}, {}, {this, &ProfileCard::ShowPartner});
}

// ---- The partner

void ProfileCard::OnOpen() {
    // The loan is kept in stage until OnClose gives it back.
    stage = OutGameUI::I()->CharaStage()->Take({.screen = CachedCanvas(),
                                                .width = CameraBaseWidth,
                                                .height = CharaRootPositionY,
                                                .light = SceneLightType::MyPomm});
}

// Unless the card has been closed while it opened.
void ProfileCard::ShowPartner() {
    // A card closed in the meantime has given its stage back, so a model made now would be left
    // over.
    if (!IsState(UIState::Opening)) return;
    sheet->CharaModel()->Init();
    sheet->CharaModel()->CreateMyPommModel(userProfile->CharaId, userProfile->CharaCrown);
}

void ProfileCard::OnClose() {
    // The model goes before the stage is given back, so that the next user of the stage doesn't
    // find it there. This also runs when the card closes before a model was made.
    sheet->CharaModel()->DestroyPommModel();
    stage.GiveBack();
}

// ---- Leading on, and closing

bool ProfileCard::CanLeadOn() const { return IsOpened() && OutGameUI::I()->CharaCamera()->IsEnabled(); }

void ProfileCard::OnClickMedalListButton() {
    if (!CanLeadOn()) return;
    auto& medals = OutGameUI::I()->OutgameDialog()->Kept<UIUserMedalListDialog>();
    // Hides the stage while the medals are shown; the action that gives it back goes along with
    // the list.
    medals.OpenDialog(userId, userProfile, GivingBack(OutGameUI::I()->CharaStage()->Hide()));
}

void ProfileCard::OnClickClose() {
    // Unlike the medal button, closing works while the card still opens, which is why ShowPartner
    // checks the state.
    if (IsState(UIState::Closing)) return;
    PlayCloseSE();
    CloseDialog();
}

}
