#include "TestWorld.h"
#include "engine/flow/Background.h"

using namespace Engine;

namespace {

using BackgroundTest = TestWorld;

TEST_F(BackgroundTest, WorksOnAnotherThreadAndGoesOnWithTheNextFrameInOrder) {
    const auto mainThread = std::this_thread::get_id();
    std::string story;
    const auto work = [&](const char* name) {
        Background::I().Run([&, name]() -> Action<> {
            const bool isElsewhere = std::this_thread::get_id() != mainThread;
            if (name == std::string("bad")) throw std::runtime_error("unreadable");
            return [&, name, isElsewhere] {
                if (isElsewhere && std::this_thread::get_id() == mainThread) story += name;
            };
        });
    };
    for (const char* name : {"a", "bad", "b"}) work(name);
    EXPECT_EQ(story, "");
    Frames(1);
    EXPECT_EQ(story, "ab");
    EXPECT_EQ(TakeError(), "work in the background: unreadable");
}

}
