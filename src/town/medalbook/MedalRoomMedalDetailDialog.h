#pragma once
#include "engine/template/Templates.h"
#include "outgame/profile/medal/UIUserMedalDetailDialog.h"

namespace Orbwell {

class MiniCharaIcon;

// One medal of the player's, with the pomms of its event where that was a global ranking. From the book, a key leads to
// where it stands.
class MedalRoomMedalDetailDialog : public UIUserMedalDetailDialog {
public:
    // `onClose` hears as soon as it begins to close.
    void OpenDialog(const Net::UserMedal& medal, Action<> onView = {}, Action<> onClose = {});
    void OnClickView() { onView(); }

protected:
    void OnClose() override;

private:
    Ref<GameObject> eventCharaRoot, viewButtonRoot;
    Template<MiniCharaIcon> eventCharaTemplate;

    std::vector<Ref<MiniCharaIcon>> eventCharas;
    Action<> onView, onCloseAction;

    REFLECT(MedalRoomMedalDetailDialog, UIUserMedalDetailDialog, eventCharaRoot, viewButtonRoot, eventCharaTemplate)
    METHODS(OnClickView)
};

}
