#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"

namespace Orbwell {

namespace Net {
struct EventTopResponse;
}

// Whatever runs the top screen of an event, as its scene sees it.
class IEventTop {
public:
    virtual ~IEventTop() = default;

    // Builds the top below that object, and shows nothing yet. The resource is what the event's content
    // says about its top; each kind has a class of its own for that.
    virtual Routine Setup(Ref<GameObject> uiRoot, Shared<Net::EventTopResponse> response, Ref<Asset> resource) = 0;
    virtual Routine Open() = 0;
    virtual void Close() = 0;  // may be called twice

    virtual void OnCloseTreasure() = 0;
    virtual void SetInputEnabled(bool enabled) = 0;
    virtual void SetEscapeEnabled(bool enabled) = 0;
    virtual void EventPlayAnimation(Action<> onComplete) = 0;  // before a stage, which begins when it calls
    virtual void UpdateMissionBadge(int count) = 0;
};

}
