/*
 * Loads one asset that is offered and one that is not, and checks that each task finishes with
 * exactly one of its two callbacks.
 */
#include "assets/AssetsWorld.h"
#include "unneeded/task/LoadTask.h"

using namespace Orbwell;
using namespace Orbwell::Experimental;

namespace {

using LoadTaskTest = AssetsWorld;

TEST_F(LoadTaskTest, EndsWithTheAssetOrWithTheError) {
    Offer("town/house.ab", "bricks");
    Start();
    std::string story;
    const auto load = [&](const std::string& name) {
        const auto task = std::make_shared<LoadTask<Text>>(
            name, [&](Ref<Text> text) { story += text->text + " "; },
            [&](const ErrorInfo& error) { story += NameOf(error.type) + " "; });
        task->AsyncStart();
        // Starting again must not load again: the story holds one entry for each name, not two.
        task->AsyncStart();
        Finish();
        EXPECT_TRUE(task->IsFinished()) << name;
    };
    load("town/house");
    load("town/castle");
    TakeError();
    EXPECT_EQ(story, "bricks FAILED_WWW_REQUEST ");
}

}
