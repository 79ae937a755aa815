#include "model/shop/UserSupportItem.h"

namespace Orbwell::Net {

SERIALIZER(UserSupportItem, Id, ItemId, Amount)
SERIALIZER(SupportItemCategory, Id, Name, Description, SupportItems)
SERIALIZER(SupportItem, Id, CategoryId, Value, ValueDescription, UseDescription, PurchaseType, Price, EndAt)

}
