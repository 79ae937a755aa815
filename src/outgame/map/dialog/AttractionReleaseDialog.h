#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

class AttractionIcon;

// An attraction opens: a ring draws in around its bubble, it bursts out in its own look, and a panel says so.
class AttractionReleaseDialog : public DialogBase {
public:
    // `onShow` runs when it bursts out, `onClose` when the panel begins to close.
    void ShowOpenAttraction(Ref<AttractionIcon> icon, Action<> onShow, Action<> onClose);

    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

private:
    Routine Play(Action<> onShow);
    GameObject& AddEffect(const Template<Transform>& resource, float height = 0);
    void OnClose() override;

    Ref<RectTransform> dialogRect;
    Template<Transform> effectRingResource, effectLightResource, effectBubbleResource, effectShineResource;

    Ref<AttractionIcon> attractionIcon;
    std::vector<Ref<GameObject>> effects;
    Action<> onClose;
    bool canEscape = true;

    REFLECT(AttractionReleaseDialog, DialogBase, dialogRect, effectRingResource, effectLightResource,
            effectBubbleResource, effectShineResource)
    METHODS(OnClickClose)
};

}
