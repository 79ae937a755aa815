/*
 * Opens and closes places that use the event framework without an event, and carries messages to
 * their parts. A message goes out under each known part name, and a part runs the handler it
 * registered for that event, if there is one.
 */
#include "photo/segment/SceneTopManagerBase.h"
#include "events/framework/top/EventTopDataBase.h"
#include "model/event/EventTop.h"

namespace Orbwell {

Routine SceneTopManagerBase::SetupScene(Ref<GameObject> root, Shared<SceneDataBase> newData,
                                        Ref<EventTopDataBase> resource) {
    // Stored before Setup, so that whatever is set up can already read it through DataAs.
    data = std::move(newData);
    // The framework expects an answer, so it gets an empty one.
    return Setup(root, std::make_shared<Net::EventTopResponse>(), resource);
}

Routine SceneTopManagerBase::ExitScene() {
    // Escape goes first, so it can't start a second exit during the animation. Close waits until
    // all UI is hidden.
    SetEscapeEnabled(false);
    co_await EventTopUiManager()->PlayExitDirection();
    SetInputEnabled(false);
    co_await Ask<>([this](auto hidden) { EventTopUiManager()->HideAllUI(true, hidden); });
    Close();
}

void SceneUiManagerBase::OpenAction(Action<> onComplete) {
    if (const auto layout = Ref<SceneUiLayoutBase>::From(CurrentUiLayout())) layout->OnAppear();
    EventTopUiManagerBase::OpenAction(std::move(onComplete));
}

// In the order of their places.
void SceneUiLayoutBase::TellAll(const std::string& event, const Argument& argument) const {
    UiEventNotification notification = Notify(event);
    notification.args = {argument};
    for (const auto& [part, value] : EventTopUiPartsEnumType().members)
        UiEventNotificationCenter::I().Dispatch(std::string(part), notification);
}

void SceneUiPartsBase::Invoke(const UiEventNotification& notification) {
    EventTopUiPartsBase::Invoke(notification);
    const auto known = partsEventDic.find(notification.functionName);
    // Handlers take one argument: the first one sent, or an empty one.
    if (known != partsEventDic.end()) known->second(notification.args.empty() ? Argument() : notification.args[0]);
}

}
