/*
 * Tests numbers that count up in a label: where they end, what cuts them short and whether their
 * end is heard. Each count is a routine that asks a predicate whether to hurry, and the tests flip
 * the flag behind that predicate between frames. AnimCountUp has no such predicate here and is
 * halted by StopCountUp instead.
 */
#include "core/ContentWorld.h"
#include "core/sound/SoundManager.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Label.h"
#include "ui/number/CountUp.h"

using namespace Orbwell;

namespace {

struct CountUpTest : TestWorld {
    Label& label = scene.AddChild("Number").AddComponent<Label>();
};

TEST_F(CountUpTest, ItEndsAtItsTargetUnlessItIsStopped) {
    bool isCutShort = false;
    // The predicate reads the flag by reference, so a change made in the middle of a count reaches
    // the running routine.
    const auto count = [&](int target) {
        const CountUp numbers{.to = target, .seconds = 1, .format = "{0}分"};
        return scene.AddComponent<Behaviour>().StartRoutine(CommonCountUp(label, numbers, [&] { return isCutShort; }));
    };
    RoutineHandle counting = count(2500);
    Frames(10);
    EXPECT_EQ(label.text, "0分");
    Frames(90);
    EXPECT_EQ(label.text, "2,500分");
    EXPECT_FALSE(counting.IsRunning());

    counting = count(4000);
    Frames(40);
    isCutShort = true;
    Frames(2);
    EXPECT_EQ(label.text, "4,000分");
    EXPECT_FALSE(counting.IsRunning());

    // The flag is still true from the count before, so this one jumps to its target within two
    // frames.
    counting = count(700);  // whoever is in a hurry doesn't wait for the next one either
    Frames(2);
    EXPECT_EQ(label.text, "700分");
    EXPECT_FALSE(counting.IsRunning());

    AnimCountUp(label, {.to = 900});
    Frames(30);
    StopCountUp();
    // Stopping differs from cutting short: the number stays where it was, and 90 more frames must
    // not move it.
    const std::string reached = label.text;
    Frames(90);
    EXPECT_EQ(label.text, reached);
    EXPECT_NE(reached, "900");
}

TEST_F(ContentWorld, WhoCutsANumberShortHearsItsEndOnlyWhereThatIsWanted) {
    scene.AddComponent<SoundManager>();
    Label& label = scene.AddChild("Number").AddComponent<Label>();
    for (const bool isSilent : {false, true}) {
        // The routine reads this flag by reference, so the count has to be over before the round
        // ends.
        bool isCutShort = false;
        const CountUp numbers{.to = 2500, .finishSEId = SE_ID::TAP_CLOSE, .tickingSEId = 0, .isCutSilently = isSilent};
        label.StartRoutine(CommonCountUp(label, numbers, [&] { return isCutShort; }));
        Frames(40);
        isCutShort = true;
        Frames(3);
        EXPECT_EQ(label.text, "2,500");
        const auto sources = scene.FindComponents<AudioSource>();
        EXPECT_EQ(std::ranges::any_of(sources, &AudioSource::IsPlaying), !isSilent);
        // The sound of the first round has to die away here, or the silent second round would
        // still find a source playing.
        Frames(120);
    }
}

}
