#pragma once
#include "events/framework/direction/EventPerformanceDirectionBase.h"

namespace Orbwell {

// How an event opens that has such a top, once for each player. The player's partner is in it, with others of his; all
// that moves has a state for this. The bundle of its template is named in the event's data.
class EventOpeningDirection : public EventPerformanceDirectionBase {
    std::vector<int> RandomPommExclude() const override { return randomPommExclude; }
    void OnPlayDirection() override;

    // No other manager keeps them here.
    Ask<> LoadSe(std::vector<std::uint32_t> ids) override;
    void UnloadSe(const std::vector<std::uint32_t>& ids) override;

    std::vector<int> randomPommExclude;

    REFLECT(EventOpeningDirection, EventPerformanceDirectionBase, randomPommExclude)
};

}
