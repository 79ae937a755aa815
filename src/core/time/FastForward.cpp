#include "core/time/FastForward.h"
#include "engine/device/Input.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/control/Selectable.h"

namespace Orbwell {

constexpr float SPEED = 3;           // each frame plays as on a phone that draws a third of them
constexpr double TIME_TO_SEE = 0.4;  // a tap that comes sooner was meant for what was before

namespace {

struct Show {
    double begin = 0;
    bool isHurried = false;
};

class Hurry : public Service {
public:
    Hurry() {
        World::I().onInput.Add([this] { Watch(); });
    }

    // One after the other they are one, so that it needs no further tap.
    Shared<Show> Join() {
        auto joined = show.lock();
        if (!joined) show = joined = std::make_shared<Show>(World::I().clock.RealTime());
        return joined;
    }

private:
    void Watch() {
        const auto now = show.lock();
        if (now && World::I().clock.RealTime() > now->begin + TIME_TO_SEE && IsTapped()) now->isHurried = true;
        const bool hurries = now && now->isHurried;
        Clock& clock = World::I().clock;
        if (hurries) clock.SetScale(std::min(SPEED, Clock::MAX_STEP / clock.UnscaledStep()));
        else if (isFast) clock.SetScale(1);
        isFast = hurries;
    }

    static bool IsTapped() {
        if (!Input::I().IsPointerDown()) return false;
        const auto hit = EventSystem::I().HitAt(Input::I().PointerPosition());
        return !hit || !hit->FindComponentAbove<Selectable>();
    }

    std::weak_ptr<Show> show;
    bool isFast = false;
};

}

Guard FastForward::Allow(bool atOnce) {
    const auto show = World::I().Get<Hurry>().Join();
    show->isHurried |= atOnce;
    return Action<>([show] {});
}

}
