#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct UserTreasure;
}

class TreasureBubble2D;

// A slot of the treasure shelf: a bubble, or its number while it is empty.
class TreasureBubbleItem : public UiBehaviour {
public:
    // True when it now shows another bubble.
    bool Set(const Shared<Net::UserTreasure>& userTreasure, int number);
    std::uint64_t UserTreasureId() const { return userTreasureId; }
    bool IsEmpty() const { return userTreasureId == 0; }

    void ShowBubble(bool isShown) { activeObj->SetActive(isShown); }
    void SetEnableNew(bool enable) { newImage->SetActive(enable); }

private:
    Ref<GameObject> activeObj, inactiveObj, newImage;
    Ref<Engine::Transform> treasureIconRoot;
    Ref<TreasureBubble2D> treasureBubble;
    Ref<Label> numberText;

    std::uint64_t userTreasureId = 0;

    REFLECT(TreasureBubbleItem, UiBehaviour, activeObj, inactiveObj, newImage, treasureIconRoot, treasureBubble,
            numberText)
};

}
