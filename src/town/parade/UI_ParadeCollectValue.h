/*
 * Declares the label that shows a gain in the world and the owner that lends such labels out. The
 * owner holds one look for experience and one for coins and passes the fitting one with each Show,
 * so the same labels serve both.
 */
#pragma once
#include "town/parade/ParadeBubble.h"
#include "town/ui/WorldWidget.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// How much was in a bubble, where it burst.
class UI_ParadeCollectValueControl : public WorldWidget {
public:
    struct CollectData {
        // Show puts the value into this with Format, so it needs a place for one number.
        std::string collectFormat;
        Color textInnerTopColor = WHITE, textInnerBottomColor = WHITE, textOutlineColor{0, 0, 0, 1};
        FIELDS(collectFormat, textInnerTopColor, textInnerBottomColor, textOutlineColor)
    };

    void Show(int value, Vec3 place, const CollectData& look);

private:
    Ref<TownCameraManager> TownCamera() const override;
    Routine Play();

    Ref<Label> collectValueText;
    Ref<Animator> animator;

    REFLECT(UI_ParadeCollectValueControl, WorldWidget, collectValueText, animator)
};

class UI_ParadeCollectValue : public Behaviour {
public:
    void Show(int value, Vec3 place, BubbleItemData::Counted counted);

protected:
    // The labels are made here, so Show has to come after waking.
    void OnWake() override { collectList.Make(labelTemplate, Object(), poolCount); }

private:
    int poolCount = 10;
    Template<UI_ParadeCollectValueControl> labelTemplate;
    UI_ParadeCollectValueControl::CollectData exp, coin;
    WorldWidgets<UI_ParadeCollectValueControl> collectList;

    REFLECT(UI_ParadeCollectValue, Behaviour, poolCount, labelTemplate, exp, coin)
};

}
