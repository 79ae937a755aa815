#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct StageMissionInGame;
}

struct StarScale;

// Names what the next star asks for: a caption, the mission's icon, a number and its unit. After the last star a mark
// stands in their place.
struct TargetComment {
    Ref<Label> captionText, valueText, unitText;
    Ref<Image> iconImage;
    Ref<GameObject> complete;

    void SetMission(const Net::StageMissionInGame& mission);
    void SetIcon(Ref<Sprite> icon);
    void Update(const StarScale& scale, int clearedCount);

    FIELDS(captionText, valueText, unitText, iconImage, complete)
};

}
