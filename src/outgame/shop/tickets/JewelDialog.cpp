/*
 * Extends the common dialog with a price and the player's Gold. A price of zero during a tutorial
 * leaves only yes, moved to x 0; otherwise yes and no are both offered, with yes in its usual
 * place.
 */
#include "outgame/shop/tickets/JewelDialog.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

void JewelDialog::OnInit() {
    Dialog::OnInit();
    // Kept before Open first moves the button, because a later opening with both buttons has to
    // put it back.
    besideNo = yesPlace->AnchoredPosition();
}

bool JewelDialog::Open(const std::string& title, const std::string& body, int useNum, Action<Result> onClick,
                       Action<> onOpen, Action<> onClose) {
    // A lesson leads straight on through what it gives away. Whoever pays may say no.
    const bool isGift = useNum == 0 && TutorialManager::IsValid() && TutorialManager::I()->IsTutorialPlaying;
    if (!Dialog::Open(isGift ? ButtonType::Yes : ButtonType::YesNo, title, body, std::move(onClick), std::move(onOpen),
                      std::move(onClose)))
        return false;
    yesPlace->SetAnchoredPosition({isGift ? 0 : besideNo.x, besideNo.y});
    SetUserNum(useNum);
    userJewelText->text = Format("{0:#,0}", GlobalDataManager::I()->User().Gold);
    return true;
}

void JewelDialog::SetUserNum(int useNum) { useText->text = TextOf(Message::TREASURE_USE_GLOD, useNum); }

}
