/*
 * Checks that a message reaches its subscribers in the order in which they subscribed, by letting
 * them append words to one text.
 */
#include "TestWorld.h"
#include "unneeded/events/totalpoint/MessageBus.h"

using namespace Orbwell;

namespace {

using MessageBusTest = TestWorld;

TEST_F(MessageBusTest, TellsAllWhoHaveSubscribedInTheirOrder) {
    MessageBus bus;
    std::string heard;
    // The handler copies its word, as the parameter is gone when a message comes.
    const auto hear = [&](const std::string& text) { return [&heard, text] { heard += text + " "; }; };
    bus.Subscribe("Opened", hear("sound"));
    // Publishes from inside a handler; "sound" comes before "page", so the inner message is
    // delivered at once and not queued.
    bus.Subscribe("Open", [&] { bus.Publish("Opened"); });
    const auto twice = bus.Subscribe("Open", hear("page"));
    bus.Subscribe("Open", hear("page"));
    bus.Subscribe("Event10009ChangedMyPommMessage", hear("topic"));
    bus.Subscribe<Event10009ChangedMyPommMessage>(
        [&](const auto& message) { heard += fmt::format("{}", message.pommID); });

    bus.Publish("Open");
    EXPECT_EQ(std::exchange(heard, ""), "sound page page ");
    // Takes away one of two equal handlers, so one "page" is left.
    bus.Unsubscribe("Open", twice);
    bus.Publish("Open");
    EXPECT_EQ(std::exchange(heard, ""), "sound page ");
    bus.Publish(Event10009ChangedMyPommMessage{7});
    bus.Publish("Nobody");
    // The handler subscribed under the type's name as text isn't called for the typed message.
    EXPECT_EQ(heard, "7");
}

}
