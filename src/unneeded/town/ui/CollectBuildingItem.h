#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

class EffectControl;
class LoadingImage;

// Goods of a shop that burst out somewhere, and fly to where they are collected.
class CollectBuildingItem : public UiBehaviour {
public:
    void SetItemSprite(int itemId);
    void Play(Vec2 from, Vec2 to, Action<> onShoot);  // not while one flies
    bool IsPlaying() const { return play; }
    bool EnableIcon() const;

protected:
    void OnWake() override;

private:
    Routine Fly(Vec2 to, Action<> onShoot);

    Ref<LoadingImage> itemIcon;
    Ref<EffectControl> breakEffect;
    bool play = false;

    REFLECT(CollectBuildingItem, UiBehaviour, itemIcon, breakEffect)
};

}
