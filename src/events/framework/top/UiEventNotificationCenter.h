#pragma once
#include <map>
#include "core/Game.h"
#include "engine/flow/Answer.h"
#include "engine/reflect/Argument.h"

namespace Orbwell {

namespace Net {
struct EventTopResponse;
}

class EventTopDataBase;
class EventTopUiManagerBase;

// What somebody on the top is asked to do.
struct UiEventNotification {
    Ref<EventTopUiManagerBase> sender;
    std::string functionName;
    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<EventTopDataBase> eventTopResource;
    std::vector<Argument> args;
    std::vector<Action<>> actionArray;
    std::vector<Action<Argument>> actionWithParamArray;

    void Done() const {  // tells whoever waits
        for (const Action<>& tell : actionArray) tell();
    }
};

// Over this the layout, parts, directions and managers of a top talk, none of which knows the others. Each part hears
// what is said under its own name. All is forgotten with the layout.
class UiEventNotificationCenter : public Service {
public:
    using OnNotification = Action<const UiEventNotification&>;

    static UiEventNotificationCenter& I() { return World::I().Get<UiEventNotificationCenter>(); }

    // Only the first listener of a key counts, for as long as it is there.
    void AddEventListener(const std::string& key, OnNotification listener);
    void RemoveAllEventListener() { eventListenerDic.clear(); }

    // At once. False where nobody listens.
    bool Dispatch(const std::string& key, const UiEventNotification& notification) const;

    // Ends when the listener is done, and at once where nobody listens.
    Ask<> DispatchAndWait(const std::string& key, const UiEventNotification& notification) const;

    // ---- Only other editions call these

    void RemoveEventListener(const std::string& key) { eventListenerDic.erase(key); }

private:
    std::map<std::string, OnNotification> eventListenerDic;
};

}
