#include "model/treasure/UserTreasure.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(UserTreasure, Id, Type, Rarity, Attribute, CharaId, Status, ExpireDate, ModelName)
SERIALIZER(UserTreasureTicket, Id, ExpireAt)

bool UserTreasure::IsExpire() const { return ExpireDate > GlobalDataManager::I()->Now(); }

bool IsCharaBubble(TreasureType type) {
    return type == TreasureType::Chara || type == TreasureType::DefinedChara || type == TreasureType::TutorialChara;
}

std::string UserTreasureTicket::GetExpireText() const {
    return TextOf(Message::TREASURE_TICKET_LIMITE_DATE, ExpireAt.Year(), ExpireAt.Month(), ExpireAt.Day(),
                  ExpireAt.Hour(), ExpireAt.Minute(), ExpireAt.Second());
}

}
