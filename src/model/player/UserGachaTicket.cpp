/*
 * Names the fields that the serializer handles for gacha tickets and both kinds of coupon.
 */
#include "model/player/UserGachaTicket.h"

namespace Orbwell::Net {

SERIALIZER(UserGachaTicket, Id, Type, ExpireAt)
SERIALIZER(UserGachaCoupon, GachaCouponId, DiscountValue, Amount)
SERIALIZER(UserGachaDrawCountCoupon, GachaDrawCountCouponId, DrawCount, Amount)

}
