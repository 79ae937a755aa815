#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct YbTimePack;
}

class Entrance;

// The way to the packs that are on sale for a short time, with what is left of it for the one that ends first.
class UITimePickBanner : public Behaviour {
public:
    void ShowButton(bool active);
    void OnBannerClick();

    // ---- Only other editions call these

    bool GetBannerButtonState() const;

private:
    Routine UpdateTime();
    static Shared<Net::YbTimePack> GetLastTime();

    Ref<Entrance> bannerButton;
    Ref<Label> timeTxt;
    RoutineHandle update;

    REFLECT(UITimePickBanner, Behaviour, bannerButton, timeTxt)
    METHODS(OnBannerClick)
};

}
