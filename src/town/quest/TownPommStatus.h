#pragma once
#include "town/ui/WorldWidget.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct UserChara;
}

class SlicedImageFillHorizon;

// Over a pomm, while a window is about him: who he is, how far he has come, and what he says.
class TownPommStatus : public PommWidget {
public:
    void Show(TownPomm& newPomm);
    void ShowInPlace(TownPomm& newPomm);  // where the layout has it, wherever he is
    void Set(const Net::UserChara& chara);
    void SetName(const std::string& name, bool isRare);  // also where it is another player's
    void SetLevel(int level, bool isLevelMax);
    void SetExpGauge(float progress);
    Vec3 ExpGaugePlace() const;  // where experience flies to
    void SetGrowth(float size);  // it pops up and shrinks away

    // Up to three kinds of goods are coloured in the text: {1} to {3} begin theirs, {0} ends each.
    void SetDescription(const std::string& text, const std::vector<int>& categories = {});
    void SetHint(const std::string& text);

private:
    Ref<RectTransform> panel;
    Ref<Label> pommName, levelText, description, hint;
    Ref<GameObject> rarity, gaugeMax;
    Ref<SlicedImageFillHorizon> expGauge;
    Vec3 offset{0};

    REFLECT(TownPommStatus, PommWidget, panel, pommName, levelText, description, hint, rarity, gaugeMax, expGauge,
            offset)
};

}
