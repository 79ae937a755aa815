/*
 * Plays a sign's rise, stay and fall as one tween, with an effect and a sound at its start, and
 * leaves the tidying up to a guard.
 */
#include "outgame/stage/BonusPopUp.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"
#include "ui/effect/EffectControl.h"

namespace Orbwell {

constexpr float RISE = 30;
constexpr float MOVE_TIME = 0.3f;
constexpr float STAY_TIME = 0.5f;

Routine PopUpBonus(Ref<Graphic> sign, Ref<EffectControl> effect) {
    RectTransform& rect = sign->Rectangle();
    // Read before the tween moves the sign, as both the fall and the guard return to it.
    const Vec2 rest = rect.AnchoredPosition();
    sign->color.a = 0;
    sign->SetEnabled(true);
    effect->Play();
    PlaySE(SE_ID::RESULT_CHARA_LEVEL_UP);

    // Joined steps run together, so it takes 0.3 + 0.5 + 0.3 = 1.1 seconds.
    Sequence pop;
    pop.Append(AnchoredMoveTo(rect, rest + Vec2(0, RISE), MOVE_TIME).SetEase(Ease::OutSine));
    pop.Join(FadeTo(sign->color, *sign, 1, MOVE_TIME));
    pop.AppendInterval(STAY_TIME);
    pop.Append(AnchoredMoveTo(rect, rest, MOVE_TIME).SetEase(Ease::InSine));
    pop.Join(FadeTo(sign->color, *sign, 0, MOVE_TIME));
    const auto hide = [=]() mutable {
        pop.Kill();
        sign->SetEnabled(false);
        sign->Rectangle().SetAnchoredPosition(rest);
    };
    const Guard hiding({sign.Get(), hide});
    co_await pop;
}

}
