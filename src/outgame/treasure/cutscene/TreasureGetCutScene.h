#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Animator;
class Camera;
class RenderTexture;
}

namespace Orbwell {

class AudioObject;
class CutSceneTreasure;
class TreasureGetCutSceneData;

namespace Net {
enum class CharaRarity : int;
struct OpenTreasure;
}

// The treasures fly up before a camera of their own, and the main one bursts. Of several, each of the others then takes
// its place when it is asked to. Between that, the scene is a picture for whoever tells of what was inside.
class TreasureGetCutScene : public Behaviour {
public:
    void LoadSestting(Ref<TreasureGetCutSceneData> data);
    void SetupMainTreasure(const Net::OpenTreasure& treasure);
    void AddSubTreasure(const Net::OpenTreasure& treasure);

    Routine Play();
    bool HasOpenedAllTreasures() const { return subTreasures.empty(); }
    Routine OpenNextTreasure();

    int BGMId() const;
    RenderTexture& TargetTexture() const { return *targetTexture; }
    Ref<AudioObject> BubbleBreakJingle() const { return bubbleBreakJingle; }

protected:
    void OnWake() override;

private:
    struct Treasure {
        Ref<CutSceneTreasure> shown;
        Net::CharaRarity rarity{};  // of the pomm inside
    };

    Treasure Create(const Net::OpenTreasure& treasure, GameObject& parent, Vec3 position);
    Guard ShowOnScreen();
    Routine FlyUp();
    void FinishFlyUp();
    Routine OpenMainTreasure();
    Routine WaitOrSkip(std::function<bool()> isOver);

    Ref<Camera> camera3D;
    Ref<Animator> camera3DAnimator;
    Ref<GameObject> enliveningsRootTransform, backgroundRootTransform, treasureRootTransform, effectRoot;
    Ref<Transform> mainTreasureStartTransform;
    std::vector<Ref<Transform>> startPoints;  // of the others
    Vec3 outRangePos{0, 0, 1};                // where there are more of them
    Vec3 mainTreasureMoveDistance{0}, subTreasureMoveDistance{0};
    float SubTreasureFlyUpBaseDuration = 0.8f, SubTreasureFlyUpInterval = 0.1f;
    float OpenTreasureEffectShowDuration = 1;

    Ref<TreasureGetCutSceneData> cutSceneData;
    Treasure mainTreasure;
    std::vector<Treasure> subTreasures;
    Shared<RenderTexture> targetTexture;
    Ref<AudioObject> bubbleBreakJingle;
    bool skipFlag = false;

    REFLECT(TreasureGetCutScene, Behaviour, camera3D, camera3DAnimator, enliveningsRootTransform,
            backgroundRootTransform, treasureRootTransform, effectRoot, mainTreasureStartTransform, startPoints,
            outRangePos, mainTreasureMoveDistance, subTreasureMoveDistance, SubTreasureFlyUpBaseDuration,
            SubTreasureFlyUpInterval, OpenTreasureEffectShowDuration)
};

}
