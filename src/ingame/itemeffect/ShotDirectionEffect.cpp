/*
 * Catches a shot at the gimmick's own place, holds it there for a moment and sends it off again at
 * an angle read from the effect's parameters. A hit stores the pomm and starts the delayed
 * routine. The routine and the break action share one release method, which empties the stored
 * reference, so one catch is fired at most once.
 */
#include "ingame/chara/BubbleChara.h"
#include "ingame/field/FieldManager.h"
#include "ingame/itemeffect/ItemEffect.h"
#include "ingame/target/ParamFields.h"
#include "model/puzzle/PuzzleItem.h"

namespace Orbwell {

namespace {

// A gimmick that catches the shot that hits it, and fires it off in its own direction.
class ItemEffectChangeShotDirection : public ItemEffectAbstract {
    static constexpr float ShotDelayTime = 0.15f;

    void SetupParams(std::string_view param) override { ParamFields::Versioned(param, ',').Read(1, eulerAngleZ); }

    void InvokeShotHitAction(BubbleChara& chara) override {
        // Speed 0 brings the shot to rest, so that it stays at the gimmick until the release gives
        // it a direction and speed again.
        chara.ChangeShotDirection({0, 1}, 0);
        chara.CachedTransform().SetLocalPosition(owner->CachedTransform().LocalPosition());
        captureChara = chara;
        delayedShot = owner->StartRoutine(DelayShoot());
    }

    Routine DelayShoot() {
        co_await Seconds(ShotDelayTime);
        ShootChara();
    }

    void ShootChara() {
        // The reference is emptied before anything is played or fired. Whoever comes second, such
        // as the break after the routine, finds null and leaves without a second shot.
        const auto chara = std::exchange(captureChara, nullptr);
        if (!chara) return;
        PlayEffect(0, Position(), eulerAngleZ);
        PlaySE(0);
        chara->ChangeShotDirection(ItemEffectUtility::DirectionOf(eulerAngleZ), FieldManager::I()->PlayerSpeed());
    }

    // What the shot that broke it has begun is finished first.
    Routine InvokeBreakAction(Shared<const Damage>, ScoreAction) override {
        co_await Until([this] { return !delayedShot.IsRunning(); });
        ShootChara();
    }

    Ref<BubbleChara> captureChara;
    RoutineHandle delayedShot;
};

}

KNOWN_EFFECT(ChangeShotDirection, ItemEffectChangeShotDirection)

}
