#pragma once
#include "engine/flow/Guard.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct UserProfile;
}

class ProfileSheet;

// The base of all cards of players. Their partner stands on the hub's character stage, before all dialogs, and steps
// back for one that lies over the card.
class ProfileCard : public ClosableDialog {
public:
    // Asks the server about a player.
    static void Request(int userId, Action<Shared<Net::UserProfile>> onLoaded);

    void OnClickClose() override;
    void OnClickMedalListButton();

protected:
    void Open(int userId, Shared<Net::UserProfile> profile, bool hasPencil = false);

    // One at a time lies over the card: other buttons do nothing meanwhile.
    bool CanLeadOn() const;

    void OnOpen() override;
    void OnClose() override;

    Ref<ProfileSheet> sheet;
    Shared<Net::UserProfile> userProfile;

private:
    void ShowPartner();

    int userId = 0;
    Guard stage;

    REFLECT(ProfileCard, ClosableDialog, sheet)
    METHODS(OnClickMedalListButton)
};

}
