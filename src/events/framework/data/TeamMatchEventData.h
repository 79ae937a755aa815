#pragma once
#include "events/framework/data/EventResultDataBase.h"
#include "events/framework/top/EventTopDataBase.h"
#include "ui/appearance/Appearance.h"

// What matches between two teams look like. Each list of two has one for each team.
namespace Orbwell {

class EventTeamMatchInGameData : public EventResultDataBase {
public:
    std::string challengeBoardDataABString;
    std::string myChallengeValueFormat = "{0}{1}", challengeStandbyBonusFormat = "(+{0}{1})";  // a number and its unit
    Ref<Sprite> scoreFrameWholeSprite;
    float scoreFrameOffsetY = 0;
    float wholeOffsetY = 400;
    RichTextConfig scoreTextConfig;
    TextConfig comboTextConfig, coinTextConfig;

    REFLECT(EventTeamMatchInGameData, EventResultDataBase, challengeBoardDataABString, myChallengeValueFormat,
            challengeStandbyBonusFormat, scoreFrameWholeSprite, scoreFrameOffsetY, wholeOffsetY, scoreTextConfig,
            comboTextConfig, coinTextConfig)
};

class EventTeamMatchChallengeBadgeData : public Asset {
public:
    // Steps count from 1. Those beyond the last picture have the last one.
    Ref<Sprite> GetBadgeImage(int step) const { return At(badgeImages, step - 1); }
    Ref<Sprite> GetBadgeLargeImage(int step) const { return At(badgeLargeImages, step - 1); }
    Ref<Sprite> GetBadgeBaseImage(int team) const { return At(badgeBaseImages, team); }

private:
    static Ref<Sprite> At(const std::vector<Ref<Sprite>>& images, int place) {
        return images.empty() ? nullptr : images[std::size_t(std::clamp(place, 0, int(images.size()) - 1))];
    }

    std::vector<Ref<Sprite>> badgeBaseImages, badgeImages, badgeLargeImages;

    REFLECT(EventTeamMatchChallengeBadgeData, Asset, badgeBaseImages, badgeImages, badgeLargeImages)
};

class EventTeamMatchChallengeBoardData : public Asset {
public:
    Ref<Sprite> backgroundSprite;
    std::vector<Ref<Sprite>> titleLogoSprites;
    std::string missionRemainTextFormat = "还差<color=#fe3c93>{0}</color>{1}";  // what is missing, and its unit
    Color missionTextColor = WHITE;

    REFLECT(EventTeamMatchChallengeBoardData, Asset, backgroundSprite, titleLogoSprites, missionRemainTextFormat,
            missionTextColor)
};

// The rows of members and rankings.
class EventTeamMatchListItemData : public Asset {
public:
    std::array<Color, 2> teamColors{}, teamDarkColors{}, nameTextColors{}, myNameTextColors{};
    Color userListItemBaseColor = WHITE;
    Ref<Sprite> userListItemBaseImage, userListItemFrameImage, userListItemEmphasisFrameImage;

    REFLECT(EventTeamMatchListItemData, Asset, teamColors, teamDarkColors, nameTextColors, myNameTextColors,
            userListItemBaseColor, userListItemBaseImage, userListItemFrameImage, userListItemEmphasisFrameImage)
};

class EventTeamMatchOutGameData : public EventTopDataBase {
public:
    // Once the bundle of its rows is there; nothing, where it can't be had.
    void LoadListItemData(Action<Ref<EventTeamMatchListItemData>> onLoaded) const;

    // ---- Bundles
    std::string listItemDataABString, challengeBoardDataABString, balloonModelDataAssetAbString;
    std::string challengeBadgeGetEffectPrefabAbString;
    std::string entryBackgroundAssetAbString, normalBackgroundAssetAbString;

    // ---- Pictures
    Ref<Sprite> logoSprite, challengeButtonImage, rankingHeaderSprite;
    std::array<Ref<Sprite>, 2> teamPointBoard, teamPointBoardTeamTextSprites, textPerformRibbons;
    std::array<Color, 2> highScoreUserNameColors{WHITE, WHITE};

    int closeScoreThreshold = 1000000;  // who is nearer to a rival is about to overtake him
    std::array<int, 2> eventCharaIds{};

    // ---- How high the teams have risen
    std::vector<float> backgroundHeights;  // through the day
    float backgroundGoalHeight = 0;
    float showShadowHeight = 0;  // below it balloons have shadows

    Ref<EventTeamMatchChallengeBadgeData> ChallengeBadgeData;  // once the top has loaded it

    REFLECT(EventTeamMatchOutGameData, EventTopDataBase, listItemDataABString, challengeBoardDataABString, logoSprite,
            challengeButtonImage, rankingHeaderSprite, balloonModelDataAssetAbString, teamPointBoard,
            teamPointBoardTeamTextSprites, challengeBadgeGetEffectPrefabAbString, textPerformRibbons,
            highScoreUserNameColors, closeScoreThreshold, eventCharaIds, entryBackgroundAssetAbString,
            normalBackgroundAssetAbString, backgroundHeights, backgroundGoalHeight, showShadowHeight)
};

// The balloons by which the teams rise.
class EventTeamMatchBalloonData : public Asset {
public:
    Ref<Mesh> balloonMesh, goalBalloonMesh;
    std::vector<Ref<Material>> balloonMaterials;
    Ref<Material> goalBalloonMaterial;
    Vec3 charaRootPositionOffset{0};

    REFLECT(EventTeamMatchBalloonData, Asset, balloonMesh, balloonMaterials, charaRootPositionOffset, goalBalloonMesh,
            goalBalloonMaterial)
};

}
