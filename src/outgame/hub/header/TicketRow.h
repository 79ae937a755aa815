#pragma once
#include "core/Game.h"

namespace Engine {
class Image;
class Label;
class RectTransform;
}

namespace Orbwell {

class EffectControl;

// The player's tickets in the header: a slot for each that comes back by itself, the time until the next one, and how
// many there are beyond the slots. It follows the player's data and the clock from frame to frame.
class TicketRow : public Behaviour {
public:
    void Refresh();

    // The ticket that was spent last leaves its slot, and flies there if there is a target. It hardly turns on its way,
    // unless `turn` tells by how many degrees.
    Routine PlayUse(std::optional<Vec3> target, std::optional<float> turn = {});

private:
    void OnFrame() override { Refresh(); }
    void ShowSlots(int count, int cap);
    void ShowTimer(int count, int cap);
    void ShowOverflow(int count, int cap);
    Routine Fly(Ref<GameObject> ticket, Vec3 target, float turn);

    Ref<RectTransform> slotRoot;
    Ref<GameObject> slotTemplate;  // with the picture of a ticket below it
    Ref<Label> ticketTimeText, ticketOverflowText, ticketRecoverableTimeText;
    Ref<Image> ticketPlusImage;
    Ref<GameObject> ticketRecoverable;
    Ref<GameObject> flyingTicketTemplate;
    Ref<EffectControl> ticketFirstEffect, ticketSecondEffect;
    Color TicketOverflowTopColor{1, 0.47058824f, 0.6784314f, 1};
    Color TicketOverflowBottomColor{0.93333334f, 0.16078432f, 0.46666667f, 1};
    Color TicketOverflowNormalColor{0.09411765f, 0.26666668f, 0.62352943f, 1};

    std::vector<Ref<Image>> ticketImageArray;
    int currentTicketEnableIndex = -1;
    int currentViewTicketCountMax = -1;

    REFLECT(TicketRow, Behaviour, slotRoot, slotTemplate, ticketTimeText, ticketOverflowText, ticketRecoverableTimeText,
            ticketPlusImage, ticketRecoverable, flyingTicketTemplate, ticketFirstEffect, ticketSecondEffect,
            TicketOverflowTopColor, TicketOverflowBottomColor, TicketOverflowNormalColor)
};

}
