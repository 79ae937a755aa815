/*
 * Shows the attraction's own unlock text, or a general locked message when there is no attraction
 * or its text is empty.
 */
#include "outgame/map/dialog/AttractionLockDialog.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "model/map/Attraction.h"

namespace Orbwell {

void AttractionLockDialog::Set(const Shared<Net::Attraction>& attraction) {
    lockObj->SetActive(true);
    // The null test comes first, since the text is read through the pointer.
    const bool tellsHow = attraction && !attraction->UnlockDescription.empty();
    lockedText->text = tellsHow ? attraction->UnlockDescription : TextOf(Message::TOWN_ATTRACTION_LOCKED);
}

}
