/*
 * Declares the list of the members' contributions and a single row of it. The list chooses and
 * orders the members, while a row only draws what it is handed, and neither keeps the result after
 * Prepare.
 */
#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct InGameMissionProgress;
struct PartyEventResult;
struct PartyEventUser;
}

// What a member gave to the mission, in the colors of his seat.
class EachUserResultWidgetItem : public Behaviour {
public:
    struct Resource {  // by seat
        // A list may be too short for a seat; that part of the row then keeps its look.
        std::vector<Color> PlayerColors, TextOutlineColors;
        std::vector<Ref<Sprite>> SelfIndicateArrowSprites;
        FIELDS(PlayerColors, TextOutlineColors, SelfIndicateArrowSprites)
    };

    // The seat is the member's place in the lobby and not the number of the row, since it picks
    // the colors.
    void Prepare(const Resource& resource, const Net::PartyEventUser& member, int seat,
                 const Net::InGameMissionProgress& progress, const std::string& unit, bool isMvp);

private:
    Ref<Image> backgroundImage, userCharaImage, selfIndicateArrowImage;
    Ref<GameObject> mvpTextImage;
    Ref<Label> missionValueText, lostConnectionText;

    REFLECT(EachUserResultWidgetItem, Behaviour, backgroundImage, userCharaImage, selfIndicateArrowImage, mvpTextImage,
            missionValueText, lostConnectionText)
};

// All of them, the best first.
class EachUserResultWidget : public Behaviour {
public:
    struct Resource {
        Ref<Sprite> FrameSprite;
        EachUserResultWidgetItem::Resource WidgetItemResource;
        FIELDS(FrameSprite, WidgetItemResource)
    };

    void Prepare(const Resource& resource, const Net::PartyEventResult& result);

private:
    Ref<Image> frameImage;
    // Filled from the front, one for each ranked member; the rest are hidden.
    std::vector<Ref<EachUserResultWidgetItem>> widgetItems;

    REFLECT(EachUserResultWidget, Behaviour, frameImage, widgetItems)
};

}
