#pragma once
#include "core/util/Listeners.h"
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class BubbleChara;
class BubbleObject;
class CharaModel;
class Gimmick;
class LineSpawner;
struct SpawnBubbleInfo;

// The field of a stage and all that is in it.
class FieldManager : public Singleton<FieldManager>, public IStagePart {
public:
    float PlayerSpeed() const { return playerSpeed; }  // of a shot, in units a second

    Routine PrepareStage(Shared<InGameParam> param) override;
    Routine CreateAllField();

    // New lines of bubbles, if there is room for them.
    void CheckSpawn();
    Event<std::vector<SpawnBubbleInfo>&>& OnOverrideSpawnBubble() const;

    // ---- Places: bubbles in play, those that wait out of sight, those that roll away on the ground, ...

    Engine::Transform& SpaceTrans() const { return space->Transform(); }
    Engine::Transform& CharaSpaceTrans() const { return charaSpace->Transform(); }
    Engine::Transform& CharaPoolTrans() const { return charaPool->Transform(); }
    Engine::Transform& FreeCharaTrans() const { return freeChara->Transform(); }
    Engine::Transform& ItemSpaceTrans() const { return itemSpace->Transform(); }
    Engine::Transform& GimmickSpaceTrans() const { return gimmickSpace->Transform(); }

    // ---- What is there

    void Register(Ref<BubbleObject> bubble) { bubbleObjectList.push_back(bubble); }
    void Unregister(Ref<BubbleObject> bubble);
    void Register(Ref<Gimmick> gimmick) { gimmickList.push_back(gimmick); }
    void Unregister(Ref<Gimmick> gimmick) { std::erase(gimmickList, gimmick); }
    const std::vector<Ref<BubbleObject>>& BubbleObjectList() const { return bubbleObjectList; }
    const std::vector<Ref<Gimmick>>& GimmickList() const { return gimmickList; }

    int GetObjectCount() const;
    bool IsRequiredWaiting() const;
    bool IsSteady() const;  // all has come to rest

    Ref<BubbleChara> ShootingBubbleChara() const { return shootingBubbleChara; }
    void RegisterShootingChara(Ref<BubbleChara> chara);
    void UnregisterShootingChara() { RegisterShootingChara(nullptr); }
    Event<Ref<BubbleChara>> onUpdateShootingChara;
    LISTENERS(UpdateShootingChara, shootingBubbleChara)

    // ---- The end

    MEMBER_ENUM(BreakOrder, int, BottomFirst, OuterFirst, CenterFirst, FarFirst)
    Routine BreakAllGimmick();
    Routine BreakAllBubble(float duration, BreakOrder order);

    // ---- Characters that have left their bubbles

    // An idle one, or a new one. None where the stage has no such character.
    Ref<CharaModel> GetCharaModelFromPoolOrCreate(int charaIndex);

    // The place in the space of the models that is seen where this one of the field is.
    Vec3 GetWorldPos(Vec3 position) const;

    // ---- Only other editions call these

    Engine::Transform& SkillSpaceTrans() const { return skillSpace->Transform(); }

protected:
    void Init() override;

private:
    void CreateAllFieldBubble();
    CharaModel& CreateCharaModel(const BubbleCharaData& chara, int index);

    Ref<GameObject> space, scaleSpace, charaSpace, charaPool, freeChara, itemSpace, gimmickSpace, skillSpace;
    float playerSpeed = 13;
    Ref<LineSpawner> lineSpawner;
    Shared<InGameParam> param;
    std::vector<Ref<BubbleObject>> bubbleObjectList;
    std::vector<Ref<Gimmick>> gimmickList;
    Ref<BubbleChara> shootingBubbleChara;
    std::vector<std::vector<Ref<CharaModel>>> charaModelPool;  // by the characters' places in the stage

    REFLECT(FieldManager, Behaviour, playerSpeed)
};

}
