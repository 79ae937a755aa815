/*
 * Holds the pictures, effects and sounds of a bingo event as plain data. One base asset has what
 * belongs to the card and its stamps, and two assets derive from it: one for the top and the
 * opening, one for the result. Each derived asset carries its own copy of the base's fields, so a
 * stamp changed in one doesn't change in the other. The only thing worked out here is the name of
 * the opening's bundle.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "engine/content/Assets.h"
#include "events/framework/data/EditionBundle.h"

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
    Template<Transform> currentAchievedMissionEffectPrefab;
    Template<Transform> stampObjectPrefab;
    Vec3 stampPosOffset{0};  // on its cell
    std::vector<std::uint32_t> audioIds;

    // A new member has to be listed here as well, or it keeps its default whatever the data says.
    REFLECT(BingoEventCommonData, Asset, bingoCardFrame, missionClear, missionAchievedSprite, reachEffectPrefab,
            bingoEffectPrefab, bingoCompleteEffectPrefab, bingoStampEffectPrefab, bingoStampPushedEffectPrefab,
            currentAchievedMissionEffectPrefab, stampObjectPrefab, stampPosOffset, audioIds)
};

class BingoEventOutGameData : public BingoEventCommonData {
public:
    struct BgmFadeOption {
        float Volume = 0, Duration = 0;
        FIELDS(Volume, Duration)
    };
    struct OpeningOption {
        bool isShowOP = false;
        // Told apart only by their place, start before end. Empty by default, so check the size
        // before indexing.
        std::vector<BgmFadeOption> fadeOptions;  // as it starts, and as it ends
        float maskFadeTime = 0;
        FIELDS(isShowOP, fadeOptions, maskFadeTime)
    };

    // For event 50003 that is "bingo_event_op_50003.ab" if there is such a bundle, else
    // "bingo_event_op_50000.ab".
    static std::string OpeningDirectionPath(int eventId) { return EditionBundle("bingo_event_op", eventId); }

    std::string eventTopAbString = "bingoeventtop";
    Template<Transform> EventCharaLocator;
    std::vector<int> eventCharaIds;
    int eventCharaAppearPossibility = 0;  // in a hundred
    Template<Transform> endingEffectPrefab;
    Ref<Sprite> congratulationsSprite, eventFinishSprite;  // in place of the next reward
    std::vector<std::string> bgStateName;                  // of the background's animator
    OpeningOption opOption;

    REFLECT(BingoEventOutGameData, BingoEventCommonData, eventTopAbString, EventCharaLocator, eventCharaIds,
            eventCharaAppearPossibility, endingEffectPrefab, congratulationsSprite, eventFinishSprite, bgStateName,
            opOption)
};

class BingoEventResultGameData : public BingoEventCommonData {
public:
    std::string bingoEventResultPanelAbString = "bingoeventresult50000";
    Ref<Sprite> scoreBackgroundSprite;
    Template<Transform> tapConfirmPrefab;
    Ref<AnimatorController> bingoCardAnimator;
    Template<Transform> friendMissionAchievedRibbonPrefab;
    Template<Transform> scoreTextPrefab, comboTextPrefab, coinTextPrefab;

    REFLECT(BingoEventResultGameData, BingoEventCommonData, bingoEventResultPanelAbString, scoreBackgroundSprite,
            tapConfirmPrefab, bingoCardAnimator, friendMissionAchievedRibbonPrefab, scoreTextPrefab, comboTextPrefab,
            coinTextPrefab)
};

}
