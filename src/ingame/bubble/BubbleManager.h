#pragma once
#include "core/util/Listeners.h"
#include "engine/draw/Texture.h"
#include "ingame/bubble/IntLotteryTable.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

namespace Net {
struct PuzzleBubbleRecipe;
struct PuzzleBubbleTemplateItem;
}

class BubbleChara;
class BubbleItem;
class BubbleItemPool;
class BubbleObject;
class BubbleRenderer;
class PairJointSprite;
class ParticleEffect;
class TripleJointSprite;
struct FlyOutInfo;

// How bodies rub and bounce.
struct BodySurface {
    float friction = 0;
    float bounciness = 0;
    FIELDS(friction, bounciness)
};

// What bubbles turn into, and how that looks. Getters hand over an effect to be played; any may be missing.
struct BubbleChange {
    using Getter = std::function<Ref<ParticleEffect>()>;

    int targetBubbleType = 0;  // of BubbleObject
    int targetId = 0;          // of the character or item
    float charaSkillPointRate = 1;
    Vec3 changeEffectAppearPosition{0};  // from here a trail flies to the bubble
    std::uint32_t seId = 0;
    std::uint32_t trailSeId = 0;
    Getter appendEffect;  // for a bubble that takes nobody's place
    Getter selectEffect, changeEffect1, changeEffect2, trailEffect;
};

// Makes the bubbles of a stage, keeps those that are out of play, and tells what happens to them.
class BubbleManager : public Singleton<BubbleManager>, public IStagePart {
public:
    static constexpr int BubbleItemEmptyId = 1001;  // holds nothing, and can become something else

    Routine PrepareStage(Shared<InGameParam> param) override;

    // ---- Bubbles, to be placed by the caller; none where the recipe asks for none, or for what the stage hasn't got

    Ref<BubbleObject> CreateBubbleFromPoolOrCreate(const Net::PuzzleBubbleRecipe& recipe);
    Ref<BubbleChara> GetBubbleCharaFromPoolOrCreate(Shared<const BubbleCharaData> charaData, int count);
    Ref<BubbleItem> GetBubbleItemFromPoolOrCreate(int itemId);
    void ReleaseBubbleChara(Ref<BubbleChara> chara);
    void ReleaseBubbleItem(BubbleItem& item);

    Ref<PairJointSprite> GetPairJointSpriteFromPoolOrCreate();
    Ref<TripleJointSprite> GetTripleJointSpriteFromPoolOrCreate();
    void ReleaseJointSprite(Ref<PairJointSprite> sprite);
    void ReleaseJointSprite(Ref<TripleJointSprite> sprite);

    // ---- What happens to them

    Event<Ref<BubbleObject>> onBreakBubble, onReleaseBubble;
    Event<const FlyOutInfo&> onFlyOut;
    LISTENERS(BreakBubble)
    LISTENERS(ReleaseBubble)
    LISTENERS(FlyOut)

    // ---- Changes: BubbleManagerRandomChanges.cpp

    std::vector<Ref<BubbleObject>> GetRandomItemBubbles(int count, const std::vector<int>* targetItemIds,
                                                        const std::vector<int>& excludeItemIds);
    std::vector<Ref<BubbleObject>> GetRandomCharaBubbles(int count, const std::vector<int>* targetCharaIds,
                                                         const std::vector<int>& excludeCharaIds);

    // Where there are too few to change, new ones may be made.
    void ChangeRandomEmptyBubble(const BubbleChange& change, int count, bool isAppendWhenNoEmpty);
    void ChangeRandomCharaBubble(const BubbleChange& change, int count, bool isAppendWhenNoChara, bool isIncludeMyPomm);
    void ChangeBubbleTo(const BubbleChange& change, const std::vector<Ref<BubbleObject>>& targetBubbles);
    void CreateBubble(const BubbleChange& change);

    // ---- Looks

    void FadeDarken(float duration) { FadeTo(FadeDarkenColor, duration); }
    void FadeLighten(float duration) { FadeTo(WHITE, duration); }

    // Those that are seen stay upright.
    void RegisterVisibleBubbleRenderer(Ref<BubbleRenderer> renderer) { visibleRenderers.push_back(renderer); }
    void UnregisterVisibleBubbleRenderer(Ref<BubbleRenderer> renderer) { std::erase(visibleRenderers, renderer); }

    Ref<Material> bubbleCharaMaterial, bubbleCharaSelectedMaterial;
    Ref<Material> bubbleItemMaterial, bubbleItemSelectedMaterial;
    Ref<Material> bubbleConnectMaterial;
    Ref<Material> smallChainAppealEffectMat, bigChainAppealEffectMat;
    Ref<Sprite> smallChainAppealEffectSprite, bigChainAppealEffectSprite;
    BodySurface bubblePhysicsMaterial;
    BodySurface groundCharaPhysicsMaterial{0.4f, 0.3f};

protected:
    void Init() override;
    void OnRelease() override;
    void OnLateFrame() override;

private:
    static constexpr Color FadeDarkenColor{0.294f, 0.294f, 0.294f, 1};

    void FadeTo(Color color, float duration);
    std::vector<Ref<BubbleObject>> PickRandom(int count, const std::function<bool(BubbleObject&)>& isWanted);
    void ChangeOrCreate(const BubbleChange& change, int count, bool appends,
                        const std::vector<Ref<BubbleObject>>& picked);
    Routine ChangeBubble(BubbleChange change, Ref<BubbleObject> origin);
    Ref<BubbleObject> MakeTarget(const BubbleChange& change);
    void OnUpdateCombo(int currentCombo, int setCombo);
    Ref<BubbleObject> Create(int bubbleType, int id, int size);

    struct BubbleTemplate {
        IntLotteryTable table;
        std::vector<Net::PuzzleBubbleTemplateItem> items;
    };
    std::map<int, Shared<BubbleTemplate>> puzzleBubbleTemplates;

    Ref<BubbleItemPool> bubbleItemPool;
    std::vector<Ref<BubbleObject>> bubbleWaitForChangeList;
    int comboBonusInterval = 0;
    int comboBonusItemId = 0;
    Ref<GameObject> connectEffectSpace;
    int charaObjectNameIndex = 0;
    std::vector<Ref<BubbleChara>> bubbleCharaList;  // out of play
    std::vector<Ref<PairJointSprite>> pairJointSpriteList;
    std::vector<Ref<TripleJointSprite>> tripleJointSpriteList;
    std::vector<Ref<BubbleRenderer>> visibleRenderers;

    REFLECT(BubbleManager, Behaviour, bubbleItemPool, Optional(bubbleCharaMaterial),
            Optional(bubbleCharaSelectedMaterial), Optional(bubbleItemMaterial), Optional(bubbleItemSelectedMaterial),
            Optional(bubbleConnectMaterial), Optional(smallChainAppealEffectMat), Optional(bigChainAppealEffectMat),
            Optional(smallChainAppealEffectSprite), Optional(bigChainAppealEffectSprite), bubblePhysicsMaterial,
            groundCharaPhysicsMaterial)
};

}
