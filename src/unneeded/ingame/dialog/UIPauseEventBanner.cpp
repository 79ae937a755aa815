/*
 * Fills a banner with the given texture and the expiry text that the event supplies.
 */
#include "unneeded/ingame/dialog/UIPauseEventBanner.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"

namespace Orbwell {

void UIPauseEventBanner::Setup(const Net::GameEvent& param, Ref<Texture> tex) {
    limitDateText->text = param.GetExpireText();
    bannerImage->texture = tex;
}

}
