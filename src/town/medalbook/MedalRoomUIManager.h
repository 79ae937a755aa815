#pragma once
#include "core/Game.h"
#include "engine/flow/Guard.h"

namespace Orbwell {

namespace Net {
struct UserMedal;
}

// The dialogs over the medal room: the book of all medals, from which the player is led to one, and what each is for.
// The pomms hide meanwhile.
class MedalRoomUIManager : public Behaviour {
public:
    void OnClickMedalList() { StartRoutine(OpenMedalListDialog()); }
    Routine OpenMedalListDialog();
    Routine OpenMedalDetailDialog(Shared<Net::UserMedal> medal);  // the view goes there at once

private:
    void OnFirstFrame() override;
    void OnDestroy() override;
    void ShowInBook(const Net::UserMedal& medal);
    void LookAt(const Net::UserMedal& medal, float seconds, Action<> onArrival) const;
    static Guard HidePomms();
    static void PlacePartner();

    REFLECT(MedalRoomUIManager, Behaviour)
    METHODS(OnClickMedalList)
};

}
