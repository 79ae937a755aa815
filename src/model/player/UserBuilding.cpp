#include "model/player/UserBuilding.h"

namespace Orbwell::Net {

SERIALIZER(UserBuilding, Id, BuildingId, Name, ItemName, Location, StockCnt, IsNew, Now, Next, Category1, Category2,
           Category3, CurrentStar, MaxStar, GuideId, Cost)
SERIALIZER(UserDeco, Id, DecoId, DecoOrder, Name, Location, StockCnt, IsNew, Now, Next, MaxLevel, AssetSuffix,
           MiniGameId, MiniGameIntervalAt, Desc)
SERIALIZER(UserBubbleBoxTicket, Id, ExpireAt)

}
