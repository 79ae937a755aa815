#include "ui/number/CountUp.h"
#include "core/sound/CountUpSound.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr float FIRST_NUMBER_SECONDS = 0.3f;

Tween AnimCountUp(Ref<Label> label, int start, int target, float seconds, const CountUpLook& look) {
    const auto ticking = std::make_shared<Guard>(look.runSE ? PlayCountUpSound(look.runSE) : Guard());
    const auto write = [=, format = look.format](const int& value) {
        label->text = Format(format, Utility::FormatNumber(value));
    };
    const auto finish = [=, finishSE = look.finishSE] {
        ticking->GiveBack();
        PlaySE(finishSE);
        write(target);
    };
    return TweenFromTo(label, start, target, seconds, write)
        .SetEase(Ease::InOutCirc)
        .SetId(COUNT_UP_TWEEN)
        .OnComplete(finish)
        .OnKill([ticking] { ticking->GiveBack(); });
}

void StopCountUp() { KillTweens(COUNT_UP_TWEEN); }

Routine CommonCountUp(Ref<Label> label, int start, int target, float seconds, CountUpLook look, Action<> onStart) {
    label->text = Format(look.format, Utility::FormatNumber(start));
    co_await Seconds(FIRST_NUMBER_SECONDS);
    if (target <= 0 || !label) co_return;
    onStart();
    co_await AnimCountUp(label, start, target, seconds, look);
}

}
