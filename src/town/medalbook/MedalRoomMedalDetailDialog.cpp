/*
 * Adds the pomms of a ranking event and a key that leads to the medal, and leaves the rest to the
 * base dialog.
 */
#include "town/medalbook/MedalRoomMedalDetailDialog.h"
#include "core/util/Utility.h"
#include "model/player/UserMedal.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void MedalRoomMedalDetailDialog::OpenDialog(const Net::UserMedal& medal, Action<> view, Action<> onClose) {
    if (!IsClosed()) return;
    onView = std::move(view);
    onCloseAction = std::move(onClose);
    viewButtonRoot->SetActive(bool(onView));
    const bool isRanked = medal.EventType == Net::GameEventType::FixedTermRanking;
    eventCharaRoot->SetActive(isRanked);
    // The dialog can open again for another medal, so the icons of the last one go first, even
    // where no new ones follow.
    Utility::DestroySceneObjects(eventCharas);
    eventCharas.clear();
    if (isRanked)
        for (const int charaId : medal.EventCharaIds) {
            eventCharas.push_back(eventCharaTemplate.Instantiate(*eventCharaRoot));
            eventCharas.back()->Show(charaId);
        }
    UIUserMedalDetailDialog::OpenDialog(medal);
}

void MedalRoomMedalDetailDialog::OnClose() {
    UIUserMedalDetailDialog::OnClose();
    // The field is emptied before the call, so the action runs once for an opening, and a new one
    // set during the call isn't lost.
    std::exchange(onCloseAction, {})();
}

}
