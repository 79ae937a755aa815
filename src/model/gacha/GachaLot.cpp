/*
 * Gives the serializer the fields of a gacha draw's request and of the response to it.
 */
#include "model/gacha/GachaLot.h"
#include "model/gacha/GachaResult.h"
#include "model/player/Badge.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"
#include "model/player/UserGachaTicket.h"
#include "model/player/UserUpdateResource.h"

namespace Orbwell::Net {

// Token alone is wrapped in Secret; in the response, NilIsNull marks just the fields that are
// Shared pointers.
SERIALIZER(GachaLotRequest, NowGold, UseGold, GachaId, UseTicket, UseDiscount, Secret(Token), DrawCount, AttributeId)
SERIALIZER(GachaLotResponse, NilIsNull(User), UserCharas, EffectRate, GachaResults, UserGachaTickets, UserGachaCoupons,
           NilIsNull(Reward), NilIsNull(UserUpdateResource), OkButtonPath, Retryable, NilIsNull(Badge), BackgroundPath,
           EffectPaths)

}
