#pragma once
#include "engine/tween/Tween.h"
#include "town/ui/WorldWidget.h"

namespace Engine {
class Image;
}

namespace Orbwell {

class StreetSellSign;

// What the next piece of road takes, and whether the player has it.
struct RoadPrice {
    static bool HasStars();
    static bool HasCoins();
    static void Mark(Image& icon, bool isEnough);  // what is lacking looks pale
};

// Over the plot for sale: tells both, and leads to it.
class UI_TownExtendIcon : public WorldWidget {
public:
    void Show(StreetSellSign& newSign);
    void Hide();
    void OnClickIcon();

protected:
    void OnFrame() override;

private:
    void ShowMarks();

    Ref<Image> star, coin;
    Ref<GameObject> starCheck, coinCheck;
    Vec3 aboveSign{0, 1.95f, 0};

    Ref<StreetSellSign> sellSign;
    bool coinComplete = false;
    Tween tweener;

    REFLECT(UI_TownExtendIcon, WorldWidget, star, coin, starCheck, coinCheck, aboveSign)
    METHODS(OnClickIcon)
};

}
