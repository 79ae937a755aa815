/*
 * Declares the gimmick and the state of its turning. It shares ItemShell with the item bubble but
 * is no bubble itself: it stands fixed, is not pooled, and destroys itself on release.
 * SetGimmickData must come before the other calls, as they read its data and effect.
 */
#pragma once
#include "ingame/bubble/BubbleObject.h"
#include "ingame/item/ItemShell.h"

namespace Orbwell {

namespace Net {
struct PuzzleGimmick;
}

// How a gimmick turns after each shot.
struct RotateInfo {
    // Added to the z angle per turn, or subtracted when turning clockwise.
    float singleRotateAngle = 0;
    int quarterPeriod = 0;        // turns to one side
    int currentDisplacement = 0;  // of them done, clockwise
    // Flips once currentDisplacement is quarterPeriod away from the start on either side.
    bool isRotateClockwize = true;
};

// A fixed thing in the field, which takes hits as an item does.
class Gimmick : public PhysicsObjectAbstract, public IPhysicsObjectCondition, public IPauser, public ICollision2D {
public:
    void SetGimmickData(Shared<const Net::PuzzleGimmick> gimmick);
    const Shared<const Net::PuzzleGimmick>& Data() const { return puzzleGimmick; }
    int GimmickId() const;
    Net::PuzzleEffectType EffectType() const;
    Net::ShotCollideReactionType ShotCollideReactionType() const;
    int Hp() const { return shell.hp; }
    // Only the effect can make it unsteady, as the gimmick's own body is frozen.
    bool IsSteady() const { return !shell.itemEffect || shell.itemEffect->IsSteady(); }
    bool IsMatch(const PhysicsObjectCondition& condition) const override;

    void EnterInField(Vec2 localPosition);
    void Hit(const Damage& damage);
    Event<Ref<Gimmick>> onBreak;  // before its effect acts
    void Release();

    void Select() { shell.renderer->Select(); }
    void Unselect() { shell.renderer->Unselect(); }

    void OnPause() override { isPause = true; }
    void OnResume() override { isPause = false; }
    void OnCollisionEnter(const Contact2D& contact) override;

protected:
    void AwakeAction() override;

private:
    void InitRotateInfo(std::string_view params);
    void OnUpdateShootingChara(Ref<BubbleChara> chara);
    Routine RotateProcess();
    Routine ChangeIconScale(float scale);
    Routine Rotate();
    void SetAngle(float angle);

    ItemEffectAbstract::ScoreAction TellRecorder() const;
    Routine BreakOpen(Shared<const Damage> damage);

    // The cast holds because AwakeAction looks for nothing but a GimmickRenderer.
    GimmickRenderer& Renderer() const { return static_cast<GimmickRenderer&>(*shell.renderer); }

    Shared<const Net::PuzzleGimmick> puzzleGimmick;
    ItemShell shell;
    // Stays empty when the data has no turning parameters; RotateProcess relies on it being set.
    std::optional<RotateInfo> rotateInfo;
    Ref<BubbleChara> currentShootingChara;
    RoutineHandle rotateRoutine;

    REFLECT(Gimmick, PhysicsObjectAbstract)
};

}
