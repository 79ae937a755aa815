#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct LimitedTermItem;
struct LotteryTreasureTransform;
}

// Shows the widget that a campaign names, until the campaign ends. Another one replaces it.
class EffectWidgetDisplayer : public Behaviour {
protected:
    // `onShown` gets the widget, unless the campaign is over or has none.
    void Load(const std::string& rewardAssetName, DateTime expiredAt, Action<GameObject&> onShown);
    void Blank();
    Tween FadeRoot(float alpha);

    Ref<CanvasGroup> rootCanvas;

private:
    void Place(GameObject& original, DateTime expiredAt, const Action<GameObject&>& onShown);

    Ref<GameObject> widget;
    Tween fade;
    int displays = 0;

    REFLECT(EffectWidgetDisplayer, Behaviour, Own(rootCanvas))
};

// Unseen until the item takes effect.
class LimitedTermItemEffectWidgetDisplayer : public EffectWidgetDisplayer {
public:
    void Display(Shared<Net::LimitedTermItem> item);
    void Display(const std::string& assetName, DateTime expiredAt, DateTime nextActiveAt);
    REFLECT(LimitedTermItemEffectWidgetDisplayer, EffectWidgetDisplayer)
};

class LotteryTreasureTransformEffectWidgetDisplayer : public EffectWidgetDisplayer {
public:
    void Display(Shared<Net::LotteryTreasureTransform> campaign);
    REFLECT(LotteryTreasureTransformEffectWidgetDisplayer, EffectWidgetDisplayer)
};

// On the widget of the second: until the campaign takes effect, a cover counts the time down.
class LotteryTreasureTransformEffectWidget : public Behaviour {
public:
    void Setup(const Net::LotteryTreasureTransform& campaign);

private:
    Routine CountDown(DateTime nextActiveAt);

    Ref<CanvasGroup> intervalViewRoot;
    Ref<Label> intervalText;

    REFLECT(LotteryTreasureTransformEffectWidget, Behaviour, intervalViewRoot, intervalText)
};

}
