#pragma once
#include "engine/ui/RectTransform.h"
#include "events/framework/top/EventSoundManager.h"
#include "events/framework/top/UiEventNotificationCenter.h"

namespace Orbwell {

// A piece of a layout with one job: a button, a counter, a panel. The layout makes it below the root of its name, and
// passes on to it what is said under that name:
//
//     class UIEventHelpParts : public EventTopUiPartsBase {
//         void OnClick(const UiEventNotification&) override { ... }
//     };
//
// The buttons in its own template call Tap.
class EventTopUiPartsBase : public UiBehaviour, public ISoundUser {
public:
    static constexpr const char* OnClickFuncName = "OnClick";

    // The layout waits for its end. Where the layout has no root for it, the part isn't seen.
    virtual Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) { return {}; }

    virtual void Invoke(const UiEventNotification& notification) {
        if (notification.functionName == OnClickFuncName) OnClick(notification);
    }

    // What it plays itself, and what is told by all below it.
    virtual std::vector<std::uint32_t> UseSeArray() const { return {}; }
    std::vector<std::uint32_t> GetUsedSE() const override;

    void Tap();

protected:
    virtual void OnClick(const UiEventNotification&) {}

private:
    REFLECT(EventTopUiPartsBase, UiBehaviour)
    METHODS(Tap)
};

}
