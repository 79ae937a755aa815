/*
 * Compares a ticket's end with the game's clock and writes that end out as text.
 */
#include "model/player/ILimitDateItem.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

// The exact moment of the end already counts as expired, unlike in Mission::IsExpire.
bool ILimitDateItem::HasExpired() const { return ExpireAt <= GlobalDataManager::I()->Now(); }

std::string ILimitDateItem::GetExpireText() const {
    return TextOf(Message::TREASURE_TICKET_LIMITE_DATE, ExpireAt.Year(), ExpireAt.Month(), ExpireAt.Day(),
                  ExpireAt.Hour(), ExpireAt.Minute(), ExpireAt.Second());
}

}
