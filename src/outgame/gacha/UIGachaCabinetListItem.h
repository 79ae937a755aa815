#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

class OutlineAndShadow;

namespace Net {
struct GachaCabinet;
}

// A cabinet in their list: its banner, until when it is there, and whether it is cheaper now.
class UIGachaCabinetListItem : public Behaviour {
public:
    void Setup(Shared<Net::GachaCabinet> cabinet, Action<Shared<Net::GachaCabinet>> onSelected);
    void UpdateDiscountTextUI();
    void OnSelect();

private:
    Ref<Image> backgroundImage;
    Ref<Label> expireText;
    Ref<OutlineAndShadow> expireTextOutlineShadow;
    Ref<GameObject> discountRootObject;
    Ref<Label> discountText;
    Ref<GameObject> badge;  // of a cabinet that advertises somebody

    Shared<Net::GachaCabinet> gachaCabinet;
    Action<Shared<Net::GachaCabinet>> onSelectedAction;

    REFLECT(UIGachaCabinetListItem, Behaviour, backgroundImage, expireText, Optional(expireTextOutlineShadow),
            discountRootObject, discountText, badge)
    METHODS(OnSelect)
};

}
