#include "TestWorld.h"
#include "engine/flow/Event.h"

using namespace Engine;

namespace {

class Listener : public Behaviour {
public:
    int sum = 0;
    void Add(int number) { sum += number; }
    void AddProduct(int a, int b) { sum += a * b; }
    REFLECT(Listener, Behaviour)
    METHODS(Add, AddProduct)
};

class EventTest : public TestWorld {
protected:
    Event<int> event;
    std::string calls;
    Listener& listener = scene.AddChild("listener").AddComponent<Listener>();
};

TEST_F(EventTest, CallsThoseWhoListenedWhenItWasRaised) {
    Event<int>::Token second = 0;
    event.Add([&](int) {
        calls += "1";
        event.Remove(second);
        event.Add([&](int) { calls += "3"; });
    });
    second = event.Add([&](int) { calls += "2"; });
    event(0);
    EXPECT_EQ(calls, "12");
    event(0);
    EXPECT_EQ(calls, "1213");
}

TEST_F(EventTest, TakesOffOneListenerByItsMethod) {
    event.Add(&listener, &Listener::Add);
    event.Add(&listener, &Listener::Add);
    event.Remove(&listener, &Listener::Add);
    event(5);
    EXPECT_EQ(listener.sum, 5);
}

TEST_F(EventTest, SkipsTheDeadAndSurvivesTheFaulty) {
    event.Add([](int) { throw std::runtime_error("fault"); });
    event.Add(&listener, &Listener::Add);
    event.Add({&listener, [&](int) { calls += "late "; }});
    event(1);
    listener.Object().Destroy();
    event(1);
    EXPECT_EQ(listener.sum, 1);
    EXPECT_EQ(calls, "late ");
    EXPECT_EQ(TakeError() + TakeError(), "a listener: faulta listener: fault");
}

TEST_F(EventTest, LetsGoOfWhatTheDeadHaveLeft) {
    const auto captured = std::make_shared<int>();
    event.Add({&listener, [captured](int) {}});
    listener.Object().Destroy();
    event.Add([](int) {});
    EXPECT_EQ(captured.use_count(), 1);
}

TEST_F(EventTest, KeepsWhatTemplatesHaveBound) {
    event.bindings = {
        {listener.Object(), "Add", {}}, {listener.Object(), "Add", 10}, {listener.Object(), "Multiply", {}}};
    event.Add(&listener, &Listener::Add);
    event.RemoveAll();
    event(3);
    EXPECT_EQ(listener.sum, 13);
    EXPECT_EQ(TakeError(), "listener has no method Multiply");
}

TEST_F(EventTest, TellsTemplatesAllThatItSays) {
    Event<int, int> pair;
    pair.bindings = {{listener.Object(), "AddProduct", {}}, {listener.Object(), "Add", {}}};
    pair(3, 4);
    EXPECT_EQ(listener.sum, 15);
}

}
