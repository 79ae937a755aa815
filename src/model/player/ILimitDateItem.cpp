#include "model/player/ILimitDateItem.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

bool ILimitDateItem::HasExpired() const { return ExpireAt <= GlobalDataManager::I()->Now(); }

}
