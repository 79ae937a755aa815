#pragma once
#include "core/Game.h"
#include "engine/draw/Texture.h"

namespace Orbwell {

class BubbleObject;
class BubbleRenderer;

// Makes the bubbles of a stage and keeps those that are not in play.
class BubbleManager : public Singleton<BubbleManager> {
public:
    Ref<Material> BubbleCharaMaterial() const { return bubbleCharaMaterial; }

    // How bubbles rub and bounce, whatever their template says.
    float BubbleFriction() const { return bubbleFriction; }
    float BubbleBounciness() const { return bubbleBounciness; }

    // Of every bubble that breaks, however it does.
    Event<Ref<BubbleObject>> onBreakBubble;

    // Those that are seen stay upright.
    void AddVisibleRenderer(Ref<BubbleRenderer> renderer) { visibleRenderers.push_back(renderer); }
    void RemoveVisibleRenderer(Ref<BubbleRenderer> renderer) { std::erase(visibleRenderers, renderer); }

protected:
    void OnLateFrame() override;

private:
    Ref<Material> bubbleCharaMaterial;
    float bubbleFriction = 0;
    float bubbleBounciness = 0;
    std::vector<Ref<BubbleRenderer>> visibleRenderers;

    REFLECT(BubbleManager, Behaviour, Optional(bubbleCharaMaterial), bubbleFriction, bubbleBounciness)
};

}
