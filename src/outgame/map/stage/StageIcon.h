#pragma once
#include "outgame/map/input/MapTouchHandler.h"
#include "outgame/map/stage/StageIconSprite.h"

namespace Engine {
class Animator;
class Label;
class SpriteRenderer;
}

namespace Orbwell::Net {
struct Stage;
}

namespace Orbwell {

// A stage in its location: a plate with its number, locked or open, and the stars that the player has won there.
class StageIcon : public MapTouchHandler {
public:
    static constexpr int STARS = 3;

    void Set(Shared<Net::Stage> newStage);
    void SetLock(Shared<Net::Stage> newStage);  // locked, whatever the stage says
    void SetStarImages(int starCount);

    int StageId() const;
    const Shared<Net::Stage>& Stage() const { return stage; }
    int ClearStarAmount() const { return clearStarAmount; }

    // ---- Another look. It outlasts Set, but for the places of the stars.

    void OverrideStarImages(const Net::Stage& shown, const StageIconSprite& look);
    void OverrideStarGetEffectResource(Ref<Transform> effect);
    void ShowExtraPlate() { PlayExtraPlate("Show"); }
    void HideExtraPlate() { PlayExtraPlate("Hide"); }

    // ---- New stars

    void HideStarUntilCount(int starCount);
    void ShowClearStarGetEffects(int prevStarCount, int starCount);
    void InterruptClearStarGetEffects();
    void ShowCompleteStar() { ShowStarEffects(true); }

    // ---- A stage that has just been opened

    void HideOpenStageObject() { openObj->SetActive(false); }
    void ShowOpenStageObject() { openObj->SetActive(!lockObj->IsActive()); }  // without the animation
    Routine PlayShowAnimation();

private:
    void ShowOpen();
    void ShowStarEffects(bool isShown);
    void OverrideStars(const StageIconSprite& look);
    void OverrideStarMask(Texture& mask);
    void PlayExtraPlate(const char* state);
    void PlayStarSound();

    Ref<GameObject> openObj;
    Ref<SpriteRenderer> openSprite;
    Ref<Label> openNumberText;
    Ref<Animator> stageOpenAnimator;

    Ref<GameObject> clearStarObj;
    Ref<SpriteRenderer> starBaseSprite;
    std::array<Ref<SpriteRenderer>, STARS> stageStarSprites;
    std::array<Ref<SpriteRenderer>, STARS> starEffects;  // shine on the stars, once all are won
    Template<Transform> starGetEffectResource, starGetChallengeEffectResource;

    Ref<GameObject> lockObj;
    Ref<Label> lockNumberText, lockNumberText2;
    Ref<SpriteRenderer> closeSprite1, closeSprite2, closeSprite3, closeSprite4;

    Ref<GameObject> extraObjLocator;

    Shared<Net::Stage> stage;
    int clearStarAmount = 0;
    std::optional<std::array<Vec3, STARS>> originalOffsets;
    Ref<GameObject> extraObj;
    Shared<Sprite> starMask;
    Ref<AudioData> overrideOpenAudio;
    std::vector<Ref<GameObject>> starGetEffectObjs;

    REFLECT(StageIcon, MapTouchHandler, openObj, openSprite, openNumberText, stageOpenAnimator, clearStarObj,
            starBaseSprite, stageStarSprites, starEffects, starGetEffectResource, starGetChallengeEffectResource,
            lockObj, lockNumberText, lockNumberText2, closeSprite1, closeSprite2, closeSprite3, closeSprite4,
            extraObjLocator)
};

}
