/*
 * Lists the fields of the street's opening request and answer for the serializer. The request is
 * empty, while the answer brings much at once: road limits and costs, quests in both directions,
 * the small games, banners, music and parade tickets. A new member of the answer has to be added
 * to this list too.
 */
#include "model/town/StreetTop.h"

namespace Orbwell::Net {

SERIALIZER(StreetTopRequest)
SERIALIZER(StreetTopResponse, NowClearStarAmount, NextClearStarAmount, AddToBuildCountCoin, BuildMaxCount,
           LocationCount, CharaQuestExpRate, RequestCharaQuests, ResponseCharaQuests, OrderedFriends, IntervalFriends,
           TutorialCharaQuest, TapGame, HiddenChara, BackgroundCharaGame, StoreBoard, EventUnlocked,
           EventStartEffectUnlocked, OpenedGameEvent, EventMiniBanner, MiniBanner, BackgroundAsset,
           FriendRequestAutoSend, DecoMaxCount, PickupFooter, PickupFooters, CharaQuestItemCount,
           FriendCharaQuestItemCount, RealFriendCharaQuestItemCount, BenefitExpireAt, BillingPackOutlines,
           IsCollectionRoomReleased, DecoRewards, TutorialCollectionRoom, AcceptableUserFriendMessages,
           FriendMessageMiniBanner, UserSpecialParadeTickets, ShowSpecialParadeUI, OverrideBgms, YbUserCharaReward)

}
