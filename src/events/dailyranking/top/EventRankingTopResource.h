#pragma once
#include "core/sound/AudioData.h"
#include "engine/animation/AnimatorController.h"
#include "engine/template/Templates.h"
#include "model/chara/Chara.h"
#include "ui/appearance/Appearance.h"

// What each daily ranking brings for its top: the template, the look of its panels and rows, and who stands there.
namespace Orbwell {

// ---- Panels and rows

struct CupPointOverviewConfig {
    ImageConfig frame;
    RichTextConfig point, remainPoint;
    TextConfig remainCaption;
    FIELDS(frame, point, remainPoint, remainCaption)
};

struct CupPointScrollViewElementConfig {
    TextConfig summary, value;  // of the name, and of what the list is about
    Ref<Sprite> mainFrame, valueFrame;
    FIELDS(summary, value, Optional(mainFrame), Optional(valueFrame))
};

struct CupPointScrollViewConfig {
    ImageConfig header;
    Ref<Sprite> frame, arrow;
    float topMargin = 0;
    CupPointScrollViewElementConfig selfElement, otherElement, npcElement;
    RectLayoutConfig rootTransform, viewport;
    FIELDS(header, Optional(frame), Optional(arrow), topMargin, selfElement, otherElement, npcElement, rootTransform,
           viewport)
};

// ---- The pomms

struct CupPointPileUpCharasConfig {
    Ref<AnimatorController> animatorController;
    bool hasShadow = false;     // below the first one
    std::string standAbString;  // what they stand on; empty: the ground
    Vec3 standOffsetPosition{0}, standOffsetRotation{0}, charaRootOffset{0};
    FIELDS(Optional(animatorController), hasShadow, standAbString, standOffsetPosition, standOffsetRotation,
           charaRootOffset)
};

struct CharaPossession {
    // Joints, by their names.
    MEMBER_ENUM(LocationType, int, RHand, RHandLoc, LHand, LHandLoc, RLeg, LLeg, Root, skinModel, Spine1Bottom,
                Spine1Top, ShopItemRoot)
    Template<Transform> item;
    LocationType Location{};
    FIELDS(item, Location)
};

// The event's own pomm, when it comes last.
struct CupPointSpecialCharaConfig {
    Net::CharaModelFaceType faceType{};
    Template<Transform> effect;
    std::vector<CharaPossession> charaPossessions;
    FIELDS(faceType, Optional(effect), charaPossessions)
};

struct EventRankingCharaLightData {
    Vec3 localRotation{0};
    Color directionalLightColor{0, 0, 0, 0};  // one that can be seen through: the usual light
    float intensity = 1;
    FIELDS(localRotation, directionalLightColor, intensity)
};

// ---- What the forms add

struct EventBattleRankingTopResource {
    CupPointScrollViewConfig defeatCountViewConfig;
    RichTextConfig completeMessageConfig;
    Ref<Sprite> enemyWindowFrameSprite;
    Ref<AnimatorController> enemyAppearanceAnimatorController;
    Template<Transform> enemyAppearanceEffect;
    FIELDS(defeatCountViewConfig, completeMessageConfig, Optional(enemyWindowFrameSprite),
           Optional(enemyAppearanceAnimatorController), Optional(enemyAppearanceEffect))
};

struct EventCraftRankingTopResource {
    std::vector<std::string> craftAbStrings;  // one of them, by chance
    FIELDS(craftAbStrings)
};

class EventRankingTopResource : public Asset {
public:
    std::string EventTopAbString = "uieventranking";
    CupPointOverviewConfig Overview;
    CupPointScrollViewConfig RankingView;
    CupPointScrollViewConfig CupPointView;  // its rows are those of all lists
    CupPointPileUpCharasConfig PileUpCharas;
    CupPointSpecialCharaConfig SpecialChara;
    std::vector<Ref<Orbwell::AudioData>> AudioData;
    EventBattleRankingTopResource Battle;
    EventCraftRankingTopResource Craft;
    EventRankingCharaLightData LightData;

    REFLECT(EventRankingTopResource, Asset, EventTopAbString, Overview, RankingView, CupPointView, PileUpCharas,
            SpecialChara, AudioData, Battle, Craft, LightData)
};

}
