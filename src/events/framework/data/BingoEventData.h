#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/content/Assets.h"

namespace Engine {
class AnimatorController;
class Sprite;
}

// What one bingo event looks and sounds like.
namespace Orbwell {

class BingoEventCommonData : public Asset {
public:
    Ref<Sprite> bingoCardFrame;
    Ref<Sprite> missionClear;           // on the panel
    Ref<Sprite> missionAchievedSprite;  // on a cell
    Template<Transform> reachEffectPrefab, bingoEffectPrefab, bingoCompleteEffectPrefab;
    Template<Transform> bingoStampEffectPrefab, bingoStampPushedEffectPrefab;
    Template<Transform> currentAchievedMissionEffectPrefab, friendMissionAchievableEffectPrefab;
    Template<Transform> stampObjectPrefab;
    Vec3 stampPosOffset{0};  // on its cell
    Template<Transform> bingoMissionPerformanceController;
    std::vector<std::uint32_t> audioIds;

    REFLECT(BingoEventCommonData, Asset, bingoCardFrame, missionClear, missionAchievedSprite, reachEffectPrefab,
            bingoEffectPrefab, bingoCompleteEffectPrefab, bingoStampEffectPrefab, bingoStampPushedEffectPrefab,
            currentAchievedMissionEffectPrefab, friendMissionAchievableEffectPrefab, stampObjectPrefab, stampPosOffset,
            bingoMissionPerformanceController, audioIds)
};

class BingoEventOutGameData : public BingoEventCommonData {
public:
    struct BgmFadeOption {
        float Volume = 0, Duration = 0;
        FIELDS(Volume, Duration)
    };
    struct OpeningOption {
        bool isShowOP = false;
        std::vector<BgmFadeOption> fadeOptions;  // as it starts, and as it ends
        float maskFadeTime = 0;
        FIELDS(isShowOP, fadeOptions, maskFadeTime)
    };

    static std::string OpeningDirectionPath(int eventId) { return fmt::format("bingo_event_op_{}.ab", eventId); }

    std::string eventTopPrefabPath;
    std::string eventTopAbString = "bingoeventtop";
    Template<Transform> EventCharaLocator;
    std::vector<int> eventCharaIds;
    int eventCharaAppearPossibility = 0;  // in a hundred
    Template<Transform> friendMissionReceivedEffectPrefab, endingEffectPrefab;
    Ref<Sprite> congratulationsSprite, eventFinishSprite;  // in place of the next reward
    Ref<Sprite> rewardDialogFrame;
    std::vector<std::string> bgStateName;  // of the background's animator
    OpeningOption opOption;

    REFLECT(BingoEventOutGameData, BingoEventCommonData, eventTopPrefabPath, eventTopAbString, EventCharaLocator,
            eventCharaIds, eventCharaAppearPossibility, friendMissionReceivedEffectPrefab, endingEffectPrefab,
            congratulationsSprite, eventFinishSprite, rewardDialogFrame, bgStateName, opOption)
};

class BingoEventResultGameData : public BingoEventCommonData {
public:
    std::string bingoEventResultPanelAbString = "bingoeventresult50000";
    Ref<Sprite> scoreBackgroundSprite;
    bool preserveAspect = true, setNativeSizeEnabled = true;  // of that picture
    Template<Transform> tapConfirmPrefab;
    Ref<AnimatorController> bingoCardAnimator;
    Template<Transform> friendMissionAchievedRibbonPrefab;
    Template<Transform> scoreTextPrefab, comboTextPrefab, coinTextPrefab;

    REFLECT(BingoEventResultGameData, BingoEventCommonData, bingoEventResultPanelAbString, scoreBackgroundSprite,
            preserveAspect, setNativeSizeEnabled, tapConfirmPrefab, bingoCardAnimator,
            friendMissionAchievedRibbonPrefab, scoreTextPrefab, comboTextPrefab, coinTextPrefab)
};

}
