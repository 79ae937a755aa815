#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct EventTopResponse;
}

class EventTopDataBase;

// The scenery behind a top's UI, as the top's manager sees it. This one has none.
class EventTopModelManagerBase : public Behaviour {
public:
    virtual Routine SetUp(Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) { return {}; }
    virtual void Release() {}

    virtual Routine PlayCurrentDirection() { return {}; }
    virtual void PlayGameStartAnimation(Action<> onComplete) { onComplete(); }
    virtual void OnUpdateCharacter() {}
    virtual int CurrentDirectionEnumIndex() const { return -1; }

    REFLECT(EventTopModelManagerBase, Behaviour)
};

}
