/*
 * Runs a number up in a label by a tween, and ties a ticking sound to that tween's callbacks.
 * CommonCountUp shows the first value, waits, starts AnimCountUp and watches for a cut. All counts
 * share lastTicking, through which a new one silences the one before.
 */
#include "ui/number/CountUp.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

constexpr float BEFORE_COUNTING = 0.3f;

// Weak, so that it doesn't keep the guard alive once the callbacks that share it are gone.
static std::weak_ptr<Guard> lastTicking;

static void Write(Label& text, const CountUp& count, int value) {
    text.text = Format(count.format, Utility::FormatNumber(value));
}

Tween AnimCountUp(Ref<Label> text, const CountUp& count) {
    const auto ticking = std::make_shared<Guard>();
    if (count.tickingSEId != 0) {
        if (const auto last = lastTicking.lock()) last->GiveBack();
        *ticking = PlayCountUpSound(count.tickingSEId);
        lastTicking = ticking;
    }
    // Copies what it needs, since the tween outlives this call and the reference to count.
    const auto finish = [=] {
        ticking->GiveBack();
        if (count.finishSEId != 0) PlaySE(count.finishSEId);
        Write(*text, count, count.to);
    };
    return TweenFromTo(text, count.from, count.to, count.seconds, [=](const int& now) { Write(*text, count, now); })
        .SetEase(Ease::InOutCirc)
        .SetId(CountUpTweenId)
        .OnComplete({text.Get(), finish})
        .OnKill([ticking] { ticking->GiveBack(); });
}

Routine CommonCountUp(Ref<Label> text, CountUp count, std::function<bool()> isCutShort) {
    Write(*text, count, count.from);
    const double start = Time::Now() + BEFORE_COUNTING;
    co_await Until([&] { return Time::Now() >= start || isCutShort(); });
    if (isCutShort()) co_return Write(*text, count, count.to);
    if (count.to <= 0) co_return;
    Tween running = AnimCountUp(text, count);
    co_await Until([&] { return !running.IsActive() || isCutShort(); });
    if (!running.IsActive()) co_return;
    // Complete ends through finish and its sound; Kill passes finish by, so the last value is
    // written here.
    if (!count.isCutSilently) co_return running.Complete();
    running.Kill();
    Write(*text, count, count.to);
}

}
