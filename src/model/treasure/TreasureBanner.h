#pragma once
#include "model/treasure/UserTreasure.h"
#include "net/Model.h"

// What stands around the treasure shelf.
namespace Orbwell::Net {

struct AdMission;
struct GameAction;

ENUM(TreasureBannerType, int, Common = 0, Chance = 1, Premium = 2)
ENUM(TreasureButtonType, int, Chance = 1, Premium = 2)

struct TreasureBanner : Model<TreasureBanner> {
    std::optional<std::string> Image;
    std::optional<std::string> RedirectUrl;  // the page behind it
    TreasureBannerType BannerType{};
    int NextExtraRewardShotCount = 0;
    std::optional<std::string> ExtraRewardText;
};

struct TreasureButtonBanner : Model<TreasureButtonBanner> {
    std::optional<std::string> Image;
    TreasureButtonType Type{};
};

struct PickupCharaBubble : Model<PickupCharaBubble> {
    int PickupCount = 0;
    Net::TreasureType TreasureType{};
    Net::TreasureRarity TreasureRarity{};
    std::optional<std::string> ModelName;
};

// The ways to empty the shelf at any time, each with its terms.
struct TreasureDeleteAnytime : Model<TreasureDeleteAnytime> {
    Shared<Net::GameAction> GameAction;  // for gold
    Shared<Net::AdMission> AdMission;    // for watching a video
};

}
