#pragma once
#include "engine/template/Templates.h"
#include "outgame/profile/medal/UIUserMedalDetailDialog.h"

namespace Orbwell {

class MiniCharaIcon;

// One medal of the player's, with the pomms of its event where that was a global ranking. From the book, a key leads to
// where it stands.
class MedalRoomMedalDetailDialog : public UIUserMedalDetailDialog {
public:
    void OpenDialog(const Net::UserMedal& medal, Action<> onView = {}, Action<> onClosed = {});
    void OnClickView() { onView(); }

private:
    Ref<GameObject> eventCharaRoot, viewButtonRoot;
    Template<MiniCharaIcon> eventCharaTemplate;

    std::vector<Ref<MiniCharaIcon>> eventCharas;
    Action<> onView;

    REFLECT(MedalRoomMedalDetailDialog, UIUserMedalDetailDialog, eventCharaRoot, viewButtonRoot, eventCharaTemplate)
    METHODS(OnClickView)
};

}
