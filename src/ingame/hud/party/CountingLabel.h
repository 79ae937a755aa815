/*
 * Writes a number with its unit, at once through Show or running through CountTo.
 */
#pragma once
#include "core/Game.h"
#include "core/util/Utility.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"

namespace Orbwell {

// A number of the party that runs to each new value.
class CountingLabel : public Behaviour {
public:
    static constexpr float increaseDuration = 0.3f;

    std::string unitText;

    void Show(int value) {
        // A count still running would overwrite the new value.
        counting.Kill();
        Write(value);
    }

    void CountTo(int value) {
        counting.Kill();
        // Starts from the number now shown: a run to 100 stopped at 40 goes on from 40.
        counting =
            TweenValue<int>(this, [this] { return shown; }, [this](int now) { Write(now); }, value, increaseDuration);
    }

private:
    void Write(int value) {
        shown = value;
        label->text = Utility::FormatNumber(value) + unitText;
    }

    Ref<Label> label;
    int shown = 0;
    Tween counting;

    REFLECT(CountingLabel, Behaviour, Own(label))
};

}
