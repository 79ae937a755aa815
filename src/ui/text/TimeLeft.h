#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class CountDown;

// Counts down to a date by the server's clock, and says so when it has come. Its object is shown only where there is
// one.
class TimeLeft : public Behaviour {
public:
    struct Words {
        std::string before = {};
        std::string after = {};
        std::string over = {};
    };

    // `onOver` is called once, before this returns where the date has passed. Each call ends what was shown before.
    void Show(std::optional<DateTime> end, Words words, Action<> onOver = {});

private:
    void StopCounting();

    Ref<Label> text;
    Ref<CountDown> countDown;

    REFLECT(TimeLeft, Behaviour, text)
};

}
