/*
 * Joins a part to its surroundings: used sounds are gathered from the sound users below it, and a
 * tap goes up to the nearest layout under the name that layout has for it.
 */
#include "events/framework/top/EventTopUiPartsBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"

namespace Orbwell {

std::vector<std::uint32_t> EventTopUiPartsBase::GetUsedSE() const {
    std::vector<std::uint32_t> ids = UseSeArray();
    // The search can find this part, too, and asking it again would recurse without end.
    for (const Ref<ISoundUser>& user : Object().FindComponents<ISoundUser>(Inactive::Include))
        if (user.Get() != this)
            for (const std::uint32_t id : user->GetUsedSE()) ids.push_back(id);
    return ids;
}

void EventTopUiPartsBase::Tap() {
    if (const auto layout = Object().FindComponentAbove<EventTopUiLayoutBase>()) layout->OnClick(layout->NameOf(*this));
}

}
