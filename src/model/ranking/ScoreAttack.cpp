/*
 * Gives the serializer the score attack as the map shows it, with its titles, profile and banner.
 * It also answers two questions that depend on the present moment: which background suffix applies
 * and whether the castle campaign still runs.
 */
#include "model/ranking/ScoreAttack.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"

namespace Orbwell::Net {

SERIALIZER(ScoreAttack, CanPlay, AttractionId, EventId, AssetSuffix, IconPosition, ScorePosition, HighScore, Rank,
           CastleCampaignAssetSuffix, CastleCampaignEndAt)
SERIALIZER(ScoreAttackTitle, Id, Name, RequiredScore, IconText, IconTextTopColor, IconTextBottomColor,
           IconTextOutlineColor, IconBackgroundAssetName)
SERIALIZER(ScoreAttackProfile, HighScore, ScoreAttackTitle)
SERIALIZER(ScoreAttackMiniBanner, AssetName, ExpireAt)

std::string ScoreAttack::AssetRealTime() const { return Data().CurrentAttractionBackgroung().scoreAttackAssetSuffix; }

bool ScoreAttack::isEnableCastleCampaign() const {
    // Both the suffix and the end time are required, and the test comes first because the end time
    // is read through the optional below.
    if (CastleCampaignAssetSuffix.empty() || !CastleCampaignEndAt) return false;
    // Cutting towards zero keeps the campaign on for the last part of a second: 0.5 seconds past
    // the end gives -0.5, cut to 0, which passes, while 1 second past gives -1 and fails.
    return std::trunc((*CastleCampaignEndAt - GlobalDataManager::I()->Now()).TotalSeconds()) >= 0;
}

}
