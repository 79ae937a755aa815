/*
 * Fills an event's banner with its picture and closing date.
 */
#include "ingame/dialog/UIPauseEventBanner.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"

namespace Orbwell {

void UIPauseEventBanner::Setup(const Net::GameEvent& param, Ref<Texture> tex) {
    const auto& end = param.EndAt;
    // An event without an end gets an empty text. Minutes take two digits, so 5 reads 05.
    limitDateText->text =
        end ? TextOf(Message::EVENT_LIOMIT_DATE, end->Month(), end->Day(), end->Hour(), ToText(end->Minute(), "D2"))
            : "";
    bannerImage->texture = tex;
}

}
