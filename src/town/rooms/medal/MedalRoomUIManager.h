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
    void OnTapMedal(Shared<Net::UserMedal> medal) { StartRoutine(OpenMedalDetailDialog(std::move(medal))); }

private:
    void OnDestroy() override;
    Routine OpenMedalListDialog();
    Routine OpenMedalDetailDialog(Shared<Net::UserMedal> medal);  // the view goes there at once
    void ShowInBook(const Net::UserMedal& medal);

    REFLECT(MedalRoomUIManager, Behaviour)
    METHODS(OnClickMedalList)
};

}
