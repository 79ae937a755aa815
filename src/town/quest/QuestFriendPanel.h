#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct Friend;
}

class FriendPlate;

// The friend of a quest, and how it ends for both players: there are points towards a parade, and for their friendship.
class QuestFriendPanel : public Behaviour {
public:
    void Show(Shared<const Net::Friend> who);  // nobody, where he isn't known
    void Hide() { Show(nullptr); }
    bool IsCloser(const Shared<Net::Friend>& now) const;  // than when he was shown

    Routine CollectPoints(int paradePoint, Shared<Net::Friend> now);

private:
    Ref<FriendPlate> plate;
    Ref<Label> friendPointText, gainText;
    Ref<CanvasGroup> friendPointEffectCanvasGroup;
    float gaugeOffset = 0;  // lower, where something else is at the top
    Vec2 paradePointShowOffset{96, -70};

    Shared<const Net::Friend> shown;

    REFLECT(QuestFriendPanel, Behaviour, plate, friendPointText, gainText, friendPointEffectCanvasGroup, gaugeOffset,
            paradePointShowOffset)
};

}
