/*
 * Chooses the directions and the screen for a visit to the ring by the first name in the cut
 * scene. The model manager's Prepare sees to it that there is a cut scene with two current names,
 * and PrepareDirectionOrder relies on that. The layout is chosen earlier, so it has to cope with a
 * missing cut scene itself. AdventureEvent and Event must be there already, as both are used
 * unchecked.
 */
#include "events/totalpoint/edition10012/EventTotalPointTopManagers10012.h"
#include "events/framework/top/EventTopDataBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"

namespace Orbwell {

static const Net::AdventureEventTop& AdventureOf(const Net::EventTopResponse& top) { return *top.AdventureEvent; }

// One name serves two enums, so each Enum used here needs a Normal to fall back on when the list
// is empty or the name is unknown to it.
template<class Enum>
static Enum FirstOf(const Zelkor::Net::List<std::string>& names) {
    return names.empty() ? Enum::Normal : ValueOf<Enum>(names[0]).value_or(Enum::Normal);
}

// ---- The scenery

// The directions read this as well: all of the ring is open once the event has ended.
void EventTotalPointTopModelManager10012::Prepare() {
    auto& scene = EventTopResponse()->AdventureEvent->CutScene;
    if (!scene) scene = std::make_shared<Net::AdventureEventCutScene>();
    if (EventTopResponse()->Event->IsEnded) {
        // Without names from before, PrepareDirectionOrder finds no change to lead through.
        scene->BeforeParams = nullptr;
        scene->CurrentParams = {"Normal", "BgProgress12"};
    } else if (scene->CurrentParams.size() < 2) scene->CurrentParams = {"Normal", "BgProgress0"};
}

bool EventTotalPointTopModelManager10012::IsOpeningDue() const {
    return EventTopModelManagerBase::IsOpeningDue() && !AdventureOf(*EventTopResponse()).HasPoint();
}

EventTopModelManagerBase::DirectionOrder EventTotalPointTopModelManager10012::PrepareDirectionOrder() const {
    const Net::AdventureEventTop& adventure = AdventureOf(*EventTopResponse());
    const auto& before = adventure.CutScene->BeforeParams;
    const auto now = FirstOf<DirectionEnum>(adventure.CutScene->CurrentParams), seen = FirstOf<DirectionEnum>(before);
    const bool ends = adventure.IsComplete() && !EventUtilityBase::IsPlayedEd(EventTopResponse()->Event->Id);
    // Normal followed by Special plays both; if the ending is due, it takes the place of the
    // second. Two Specials fall through to the single directions below.
    if (!before.empty() && (seen == DirectionEnum::Normal || now == DirectionEnum::Normal))
        return {int(seen), int(ends ? DirectionEnum::Ending : now)};
    // This index comes from the resource and not from DirectionEnum.
    if (IsOpeningDue()) return {EventTopResource()->OpenningIndex, int(now)};
    return ends ? DirectionOrder{int(DirectionEnum::Ending), int(now)} : DirectionOrder{int(now)};
}

// ---- The screen, which is made first

int EventTotalPointTopUiManager10012::PrepareLayoutData() {
    const Net::AdventureEventTop& adventure = AdventureOf(*EventTopResponse());
    if (EventTopResponse()->Event->IsEnded) return int(LayoutEnum::End);
    if (adventure.IsComplete()) return int(LayoutEnum::Complete);
    // The model manager may not have made the cut scene yet; Normal stands in for it.
    return int(adventure.CutScene ? FirstOf<LayoutEnum>(adventure.CutScene->CurrentParams) : LayoutEnum::Normal);
}

}
