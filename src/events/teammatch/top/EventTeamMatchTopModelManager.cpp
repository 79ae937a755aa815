/*
 * Narrows the base's direction to the type of this match, so that callers reach its own methods.
 */
#include "events/teammatch/top/EventTeamMatchTopModelManager.h"
#include "events/teammatch/directions/EventTeamMatchTopModelDirectionBase.h"

namespace Orbwell {

Ref<EventTeamMatchTopModelDirectionBase> EventTeamMatchTopModelManager::CurrentDirection() const {
    return Ref<EventTeamMatchTopModelDirectionBase>::From(EventTopModelManagerBase::CurrentDirection());
}

}
