/*
 * Names the serialized fields of the login bonus call, from the answer down to the rewards of a
 * day.
 */
#include "model/account/UserLoginBonus.h"

namespace Orbwell::Net {

SERIALIZER(UserLoginBonusRequest, PurchaseType, Ud, KoloId)
SERIALIZER(UserLoginBonusResponse, LoginBonus, AddPresentCount, LoginBonusDate, User)
SERIALIZER(LoginBonus, Id, Title, AssetName, PageText, TermDayCount, DayCount, RewardList, NextRewards,
           ResultRewardCharas, IsKoloBonus)
SERIALIZER(LoginBonusReward, DayCount, Rewards, IsPickup)

}
