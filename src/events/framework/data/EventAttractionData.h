#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"
#include "events/framework/SE_ID.h"
#include "outgame/map/stage/StageIconSprite.h"

namespace Engine {
class AnimatorController;
}

// How an event on the map dresses its attractions.
namespace Orbwell {

class TeamUIData;

// The icons of its stages.
class EventAttractionStageIconData : public Asset {
public:
    const StageIconSprite& ToStageIconSprite() const { return sprites; }

private:
    StageIconSprite sprites;

    REFLECT(EventAttractionStageIconData, Asset, sprites)
};

// How far the player's team is.
struct MainEventStageSelectProgressPanelData {
    int showStartAtMemberIndex = 0;
    Ref<Sprite> progressBg;
    bool isShowTitle = false;
    std::string titleStr;
    Color titleFontColor = WHITE, titleFontOutlineColor{0};
    std::string contentStr;
    Color contentFontGradientColor1 = WHITE, contentFontGradientColor2 = WHITE, contentFontOutlineColor{0};

    FIELDS(showStartAtMemberIndex, progressBg, isShowTitle, titleStr, titleFontColor, titleFontOutlineColor, contentStr,
           contentFontGradientColor1, contentFontGradientColor2, contentFontOutlineColor)
};

// The same for one attraction.
struct EventStageSelectProgressPanelData : MainEventStageSelectProgressPanelData {
    int attractionId = -1;

    void ListFields(Fields& fields) {
        MainEventStageSelectProgressPanelData::ListFields(fields);
        fields.Add("attractionId", {attractionId});
    }
};

// The look and sound of what lies over its stages.
class EventAttractionTopData : public Asset {
public:
    struct SubClearStar {
        int subClearStarId = 0;
        Ref<Sprite> sprite;
        FIELDS(subClearStarId, sprite)
    };
    struct HeaderOption {
        Image::Type bgImageType{};
        Vec2 bgSize{0}, bgOffset{0}, starSize{0}, starOffset{0}, starProgressOffset{0};
        FIELDS(bgImageType, bgSize, bgOffset, starSize, starOffset, starProgressOffset)
    };
    struct OptionalImage {
        Ref<Sprite> sprite;
        Image::Type imageType{};
        Vec2 size{0}, offset{0};
        FIELDS(sprite, imageType, size, offset)
    };

    // None where no star has that id.
    Ref<Sprite> GetSubClearStarSprite(int id) const {
        const auto found = std::ranges::find(subClearStars, id, &SubClearStar::subClearStarId);
        return found == subClearStars.end() ? nullptr : found->sprite;
    }

    int bgmId = -1;  // below 0 the music stays

    // ---- Its stars, and what happens when all are there
    Ref<Sprite> clearStarBg, clearStar, clearStarCompleteSprite, clearStarExpire;
    Template<Transform> clearStarCompleteEffect;
    Ref<AnimatorController> clearStarCompleteBgAnim;
    std::uint32_t clearStarCompleteSEId = SE_ID::EVENT_SUB_CLEARSTAR_COMPLETE;
    bool starCompleteEffectCreateAtAnimStart = false;
    std::vector<SubClearStar> subClearStars;

    // ---- The rest of the head
    bool isUseHeaderOption = false;
    HeaderOption headerOption;
    bool isUseOptionalImage = false;
    OptionalImage optionalImage;

    // ---- Rewards, and the way to other attractions
    bool useTabRewardList = false, useDifficultyReward = false;
    Ref<Sprite> rewardButtonBg, attractionSelectButton;

    // ---- Teams
    Ref<TeamUIData> teamUiData;
    bool isShowStageProgressPanel = false;
    MainEventStageSelectProgressPanelData mainProgressPanelData;
    std::vector<EventStageSelectProgressPanelData> subProgressPanelData;  // of attractions that differ

    REFLECT(EventAttractionTopData, Asset, clearStarBg, clearStar, clearStarCompleteSprite, clearStarExpire,
            clearStarCompleteEffect, clearStarCompleteBgAnim, bgmId, clearStarCompleteSEId,
            starCompleteEffectCreateAtAnimStart, subClearStars, isUseHeaderOption, headerOption, isUseOptionalImage,
            optionalImage, useTabRewardList, useDifficultyReward, rewardButtonBg, attractionSelectButton, teamUiData,
            isShowStageProgressPanel, mainProgressPanelData, subProgressPanelData)
};

}
