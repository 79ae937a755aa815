#include "model/ranking/ScoreAttack.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttack, CanPlay, AttractionId, EventId, AssetSuffix, IconPosition, ScorePosition, HighScore, Rank,
           CastleCampaignAssetSuffix, CastleCampaignEndAt)
SERIALIZER(ScoreAttackTitle, Id, Name, RequiredScore, IconText, IconTextTopColor, IconTextBottomColor,
           IconTextOutlineColor, IconBackgroundAssetName)
SERIALIZER(ScoreAttackProfile, HighScore, ScoreAttackTitle)
SERIALIZER(ScoreAttackMiniBanner, AssetName, ExpireAt)

}
