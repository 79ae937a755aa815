/*
 * Shows a player's medals in a grid of cells. OpenDialog writes the owner's head at once, but the
 * dialog opens only when the server's list has come and the cells are set. A tapped cell hands its
 * medal to the handler given by SetMedals, which opens the hub's kept detail dialog.
 */
#include "outgame/profile/medal/UIUserMedalListDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "engine/ui/Label.h"
#include "model/account/UserProfile.h"
#include "model/player/MedalList.h"
#include "model/player/UserMedal.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/profile/medal/UIUserMedalDetailDialog.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

// ---- Cells

bool UIUserMedalListItem::Setup(Shared<Net::UserMedal> medal, Action<const Net::UserMedal&> select) {
    // Stored before the check below, so the cell has the current handler even when its medal stays
    // the same.
    onSelect = std::move(select);
    // Compares the shared objects, not the medals' ids. An empty place is always set up in full: a
    // new cell holds null too, and would otherwise never get its placeholder.
    if (medal && medal == userMedal) return false;
    userMedal = medal;
    placeholderImage->SetActive(!medal);
    medalImage->Load(medal ? Net::UserMedal::GetIconSpriteAssetName(medal->MedalId) : "", {}, {}, false, true);
    return true;
}

void UIUserMedalListItem::OnClick() {
    // Empty places hold no medal and ignore taps.
    if (userMedal) onSelect(*userMedal);
}

// ---- The list

void UIUserMedalListDialog::OpenDialog(int userId, Shared<Net::UserProfile> userProfile, Action<> onClosed) {
    SetOwner(*userProfile);
    Net::MedalListApi api;
    api.Param.UserId = userId;
    api.HoldWhileSent(&Waiting::Shade);
    api.onSuccess.Add(this, [this, onClosed](Net::MedalListResponse& response) {
        SetMedals(response.UserMedals);
        ClosableDialog::OpenDialog(true, {}, onClosed);
    });
    Net::NetworkManager::I()->Request(api);
}

void UIUserMedalListDialog::SetOwner(const Net::UserProfile& owner) {
    // Exactly one head is active: IsBestFriend counts only together with IsFriend.
    normalFriend->SetActive(owner.IsFriend && !owner.IsBestFriend);
    bestFriend->SetActive(owner.IsFriend && owner.IsBestFriend);
    nonFriend->SetActive(!owner.IsFriend);
    normalFriendNameText->text = bestFriendNameText->text = nonFriendNameText->text = owner.Name;
    medalCountText->text = std::to_string(owner.HasMedalCount);
}

void UIUserMedalListDialog::SetMedals(Net::List<Net::UserMedal> medals) {
    std::vector<Shared<Net::UserMedal>> sorted = SharesOf(medals);
    // Highest MedalOrder first: 3, 9, 5 becomes 9, 5, 3. Medals of equal order may come in any
    // sequence, as this sort is not stable.
    std::ranges::sort(sorted, std::greater(), [](const auto& medal) { return medal->MedalOrder; });

    const Action<const Net::UserMedal&> select(this, [](const Net::UserMedal& medal) {
        OutGameUI::I()->OutgameDialog()->Kept<UIUserMedalDetailDialog>().OpenDialog(medal);
    });
    // Short lists are filled up with empty places: 7 medals give 20 cells, of which 7 to 19 are
    // empty, while 25 medals give 25.
    scrollView->Init(std::max(int(sorted.size()), minItemNum), [sorted, select](int index, UIUserMedalListItem& cell) {
        return cell.Setup(std::size_t(index) < sorted.size() ? sorted[index] : nullptr, select);
    });
    scrollView->ResetContentPosition();
}

}
