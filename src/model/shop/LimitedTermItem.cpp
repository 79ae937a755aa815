#include "model/shop/LimitedTermItem.h"

namespace Orbwell::Net {

SERIALIZER(LimitedTermItem, Id, Type, AttractionTopAssetName, RewardAssetName, DialogMessage, ExpiredAt, NextActiveAt)

}
