#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

class EventStageSelectTeamUIData;

// Floats over the pomm whose turn it is, and says which of the team that is.
class UITeamMark : public UiBehaviour {
public:
    void SetLook(const EventStageSelectTeamUIData& look);
    void ResetTeamOrder(std::uint32_t eventId);  // unseen where there is no number for its place
    void Relocation(Vec2 screen);

private:
    Ref<Image> teamMarkBg, teamMarkNextImg, teamMarkNumberImg;
    std::vector<Ref<Sprite>> numberSprites;

    REFLECT(UITeamMark, UiBehaviour, teamMarkBg, teamMarkNextImg, teamMarkNumberImg, numberSprites)
};

}
