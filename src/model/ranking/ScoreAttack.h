/*
 * Describes the score attack for display: whether it can be played, where its icon and score sit,
 * the player's standing and the campaign of the castle. Titles, the profile and the small banner
 * are separate records.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Position;

struct ScoreAttack : Model<ScoreAttack> {
    bool CanPlay = false;
    int AttractionId = 0;
    int EventId = 0;
    std::string AssetSuffix;
    Shared<Position> IconPosition;
    Shared<Position> ScorePosition;
    int HighScore = 0;
    int Rank = 0;
    std::string CastleCampaignAssetSuffix;
    // Without a value the campaign counts as off, whatever the suffix says.
    std::optional<DateTime> CastleCampaignEndAt;

    std::string AssetRealTime() const;  // the castle's suffix by day or by night
    bool isEnableCastleCampaign() const;
};

struct ScoreAttackTitle : Model<ScoreAttackTitle> {
    int Id = 0;
    std::string Name;
    int RequiredScore = 0;
    std::string IconText;
    std::string IconTextTopColor;
    std::string IconTextBottomColor;
    std::string IconTextOutlineColor;
    std::string IconBackgroundAssetName;
};

struct ScoreAttackProfile : Model<ScoreAttackProfile> {
    int HighScore = 0;
    // The type is defined above, but the member's equal name would hide it without Net::.
    Shared<Net::ScoreAttackTitle> ScoreAttackTitle;
};

struct ScoreAttackMiniBanner : Model<ScoreAttackMiniBanner> {
    std::string AssetName;
    // Optional, so code that reads it must allow for a banner with no expiry time.
    std::optional<DateTime> ExpireAt;
};

}
