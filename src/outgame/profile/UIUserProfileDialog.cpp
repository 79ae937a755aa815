/*
 * Sets up and runs the card that the hub keeps for players. SetUp fills it from the profile and
 * the visit, whose state decides which buttons appear, and then opens it. Most buttons lead to
 * OnClickButton, which closes the card and runs the opener's action; HasRefused tells that action
 * which answer was given. The messaging service's row is filled later by callbacks. Since one card
 * serves many visits, each SetUp must reset whatever the former one left behind.
 */
#include "outgame/profile/UIUserProfileDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Label.h"
#include "model/account/UserProfile.h"
#include "model/player/User.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/profile/ProfileSheet.h"
#include "outgame/profile/effect/UIUserItemEffectDialog.h"
#include "outgame/profile/name/ProfileTextDialogs.h"
#include "platform/kolo/KoloManager.h"

namespace Orbwell {

constexpr float WindowHeightNonKolo = 860;
constexpr float WindowHeightWithKolo = 1030;
constexpr int KoloNameLengthThreshold = 10;
constexpr const char* CollapseText = "…";

using State = FriendWindowState;

static UIOutGameDialog& Hub() { return *OutGameUI::I()->OutgameDialog(); }

// The profile must not be null, as it is dereferenced at once. A state of None means the player's
// own card: no friend points, and room beside the name for the pencil.
void UIUserProfileDialog::SetUp(int userId, Shared<Net::UserProfile> profile, ProfileVisit visit) {
    onButton = visit.onButton;
    pointRoot->SetActive(visit.state != State::None);
    SetFriendInfo(*profile);
    SetKoloInfo(visit.koloId);
    ShowButtons(visit);
    Open(userId, profile, visit.state == State::None);
}

void UIUserProfileDialog::SetFriendInfo(const Net::UserProfile& profile) {
    bestFriendPointImage->SetActive(profile.IsBestFriend);
    normalFriendPointText->text = std::to_string(profile.FriendPoint);
    questCompletedNum->text = std::to_string(profile.FinishFriendOrderCount);
    ticketSendNum->text = std::to_string(profile.AcceptTicketRequestCount);
}

// ---- His account at the messaging service, on a row of its own

void UIUserProfileDialog::SetKoloInfo(const std::string& koloId) {
    // Marks whose account the row is for. Both callbacks compare their own id with it: if the card
    // is set up for B while A's answer is still on its way, A's name and picture are dropped.
    shownKoloId = koloId;
    // The former player's name and picture must go before the wait, or they would stand in the new
    // row until the answer comes.
    koloNameText->text.clear();
    koloIcon->SetEnabled(false);
    ShowKoloRow(KoloManager::IsLinked() && !koloId.empty());
    if (!koloUIRoot->IsActive()) return;

    const auto showIcon = [this, koloId](Ref<Sprite> picture) {
        if (shownKoloId != koloId) return;
        koloIcon->sprite = picture;
        koloIcon->SetEnabled(true);
    };
    const auto showProfile = [this, koloId, showIcon](bool isKnown, const KoloProfile& profile) {
        if (shownKoloId != koloId) return;
        // The row was shown in advance. For an unknown account it goes again, and the window
        // shrinks from 1030 back to 860.
        if (!isKnown) return ShowKoloRow(false);
        // One place is left for the ellipsis: 9 characters and the mark make 10.
        koloNameText->text =
            Utf8::Shorten(profile.DisplayName, KoloNameLengthThreshold, KoloNameLengthThreshold - 1, CollapseText);
        KoloManager::I()->GetProfileIcon(koloId, profile.PictureUrl, {this, showIcon});
    };
    KoloManager::I()->GetProfile(koloId, {this, showProfile});
}

// Row and window height change together here, so that no caller can set one without the other.
void UIUserProfileDialog::ShowKoloRow(bool isShown) {
    koloUIRoot->SetActive(isShown);
    windowTrans->SetSize({windowTrans->Size().x, isShown ? WindowHeightWithKolo : WindowHeightNonKolo});
}

// ---- Buttons

void UIUserProfileDialog::ShowButtons(const ProfileVisit& visit) {
    // Goes through all nine buttons, turning off those not named, so nothing remains from the
    // former visit. The close button is derived from the result and therefore has to come after
    // the loop.
    const auto show = [this](std::initializer_list<Ref<GameObject>> shown) {
        for (const auto& button : {applyButton, cancelButton, deleteButton, okButton, collectionRoomButton,
                                   acceptButton, refuseButton, changeNameButton, changeIntroductionButton})
            button->SetActive(std::ranges::find(shown, button) != shown.end());
        closeButton->SetActive(!okButton->IsActive() && !refuseButton->IsActive());  // these close it, too
    };
    const auto offerToApply = [&](Message caption) {
        applyButtonText->text = TextOf(caption);
        show({applyButton});
    };
    // Both flags must be cleared before the switch, because two of its cases set isClosingAnAnswer
    // again.
    isClosingAnAnswer = hasRefused = false;
    switch (visit.state) {
        case State::None: return show({okButton, changeNameButton, changeIntroductionButton});
        case State::OpenMap: return show({okButton});
        case State::FriendListWindow: return show({deleteButton});
        case State::Apply: return show({cancelButton});
        case State::CollectionRoom: return show({cancelButton, collectionRoomButton});
        case State::SearchWindow:
        case State::QrWindow: return offerToApply(Message::BTN_APPLY);
        case State::SnsWindow: return offerToApply(Message::BTN_BECOME_FRIEND);
        // Someone who is a friend in the game already can't be applied to, so his card only offers
        // OK.
        case State::KoloFriendListWindow: return visit.gameFriend ? show({okButton}) : offerToApply(Message::BTN_APPLY);
        case State::Pending: return show({refuseButton, acceptButton});
        case State::FriendCollectionRoom:
        case State::Readonly: isClosingAnAnswer = true; return show({okButton});
        // States without a case, such as TicketRequestWindow, hide all nine buttons, which leaves
        // the close button as the way out.
        default: return show({});
    }
}

void UIUserProfileDialog::OnClickButton() {
    // The base's method is named outright. This class's OnClickClose leads back here when
    // isClosingAnAnswer is set, and without an action the two would call each other forever.
    if (!onButton) return ProfileCard::OnClickClose();
    // A second tap while the card closes must not run the opener's action again.
    if (IsState(UIState::Closing)) return;
    CloseDialog();
    onButton();
}

void UIUserProfileDialog::OnClickRefuse() {
    // Has to be set before the action runs, since the opener asks HasRefused from there.
    hasRefused = true;
    OnClickButton();
}

// Where the opener waits for an answer, closing by any way counts as one and runs its action;
// elsewhere the card just closes.
void UIUserProfileDialog::OnClickClose() {
    if (isClosingAnAnswer) OnClickButton();
    else ProfileCard::OnClickClose();
}

// ---- What lies over the card for a while

void UIUserProfileDialog::OnClickChangeNameButton() { Change(Hub().Kept<UpdateNameDialog>()); }
void UIUserProfileDialog::OnClickChangeIntroductionButton() { Change(Hub().Kept<UpdateIntroductionDialog>()); }

// The partner is hidden only if the dialog may open. The hold is tied to the dialog's closing,
// after which UpdateText reads the user's data anew; where nothing was saved, it writes the same
// texts again.
void UIUserProfileDialog::Change(DialogBase& dialog) {
    if (CanLeadOn())
        dialog.OpenDialog(true, {},
                          GivingBack(OutGameUI::I()->CharaStage()->Hide(), {this, &UIUserProfileDialog::UpdateText}));
}

void UIUserProfileDialog::UpdateText() {
    // ProfileTextDialog saves the server's answer to this user before it closes, so the new texts
    // are here by now.
    const Net::User& user = GlobalDataManager::I()->User();
    userProfile->Name = user.Name;  // for his medals, too
    sheet->SetName(user.Name);
    sheet->SetIntroduction(user.Introduction);
}

void UIUserProfileDialog::OnClickItemEffectShowButton() {
    if (!CanLeadOn()) return;
    PlayOpenSE();
    StartRoutine(OpenPassportEffectBrowseDialog());
}

// Its look may come anew from the content server.
Routine UIUserProfileDialog::OpenPassportEffectBrowseDialog() {
    // Lives in the routine's frame across both waits, so the partner stays away until the routine
    // ends, also when it ends early for want of a view.
    const Guard partner = OutGameUI::I()->CharaStage()->Hide();
    const auto view = co_await LoadOptional<GameObject>("ui/userstatus/passporteffect/passporteffectbrowsedialog");
    if (!view.value) co_return;
    const Ref<GameObject> dialog = Copy(*view.value, Hub().Object());
    // Destroys the copy when the routine ends. Locals go in reverse order, so the dialog is gone
    // before the partner's guard is released.
    const Guard end({dialog.Get(), [dialog] { dialog->Destroy(); }});
    co_await Ask<>(
        [&](auto closed) { dialog->GetComponent<UIUserItemEffectDialog>()->OpenUserItemEffectDialog(closed); });
}

}
