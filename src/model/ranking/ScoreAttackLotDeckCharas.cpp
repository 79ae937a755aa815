/*
 * Gives the serializer the requests and responses of a score attack play. Token is wrapped in
 * Secret both in the start response and in the finish request, so a change to one should be made
 * to the other. The retire request names only its play log.
 */
#include "model/ranking/ScoreAttackLotDeckCharas.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttackLotDeckCharasRequest, MyCharaId)
SERIALIZER(ScoreAttackPrepareRequest, CharaIds, LimitedTermItemId, LotteryTreasureTransformId, CampaignId, FriendUserId,
           FriendCharaId)
SERIALIZER(ScoreAttackStartRequest, CharaIds, IsRetry, FriendUserId)
SERIALIZER(ScoreAttackFinishRequest, Score, Secret(Token), MaxCombo, PlayLog)
SERIALIZER(ScoreAttackRetireRequest, PlayLog)
SERIALIZER(ScoreAttackLotDeckCharasResponse, DeckCharaIds)
SERIALIZER(ScoreAttackPrepareResponse, InGameData, Puzzle, TutorialAsset)
SERIALIZER(ScoreAttackStartResponse, Secret(Token), InGameData, Puzzle)
SERIALIZER(ScoreAttackFinishResponse, User, UserCharas, UserCharaExp, AttractionResult, TutorialTreasure)
SERIALIZER(ScoreAttackRetireResponse, User)

}
