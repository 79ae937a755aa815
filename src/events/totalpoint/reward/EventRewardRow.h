#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct Item;
}

class ItemIcon;

// A row of an event's rewards: what it brings, and the mark of what the player has just received.
class EventRewardRow : public UiBehaviour {
public:
    // ---- Only other editions call these

    void SetupGetAnimation();  // the mark isn't seen yet
    void PlayGetAnimation();

protected:
    bool Takes(int id);  // false, and nothing is to change, where it shows that one already
    void ShowItem(const Shared<Net::Item>& item, bool showsAmount);
    void SetNameOutline(Color color);  // one that can't be seen changes nothing
    static void SetActive(const std::vector<Ref<GameObject>>& objects, bool active);

private:
    Ref<Label> rewardNameText;
    Ref<GameObject> itemIconRoot;
    float itemIconSize = 100;
    Ref<CanvasGroup> recivedMarkCanvasGroup;

    Ref<ItemIcon> itemIcon;
    int rewardId = 0;

    REFLECT(EventRewardRow, UiBehaviour, Optional(rewardNameText), itemIconRoot, itemIconSize,
            Optional(recivedMarkCanvasGroup))
};

}
