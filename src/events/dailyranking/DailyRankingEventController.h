#pragma once
#include "core/sound/HoldSE.h"
#include "events/framework/top/IEventTop.h"

namespace Orbwell {

namespace Net {
struct DailyRankingEvent;
struct GameEvent;
}

class EventRankingStage;
class UIEventEntryWindow;
class UIEventRankingTop;

// A daily ranking: each day the player first enters his group, before the scenery of the event, and then stands there
// with the pomms that have been drawn for him.
class DailyRankingEventController : public Behaviour, public IEventTop {
public:
    Routine Setup(Ref<GameObject> uiRoot, Shared<Net::EventTopResponse> response, Ref<Asset> resource) override;
    Routine Open() override;
    void Close() override {}
    void OnCloseTreasure() override;
    void SetInputEnabled(bool enabled) override;
    void SetEscapeEnabled(bool enabled) override;
    void EventPlayAnimation(Action<> onComplete) override;
    void UpdateMissionBadge(int count) override;

private:
    bool IsOver() const;
    Routine MakeTop();
    Routine PlayStart(Action<> onComplete);

    Ref<GameObject> root;
    Shared<Net::GameEvent> event;
    Shared<Net::DailyRankingEvent> today;
    Ref<EventRankingStage> stage;
    Ref<UIEventEntryWindow> entryWindow;
    Ref<UIEventRankingTop> top;
    std::vector<HeldSE> sounds;

    REFLECT(DailyRankingEventController, Behaviour)
};

}
