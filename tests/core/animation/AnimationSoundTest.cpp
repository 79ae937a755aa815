/*
 * Plays clips whose timed events call methods by name and checks what the components beside the
 * Animator make of them. Actor builds the clip in code; a test then adds the component that
 * answers its events and lets frames pass. The sounds come from the SoundManager that the fixture
 * puts into the scene before a test body begins.
 */
#include "core/ContentWorld.h"
#include "core/animation/AnimationEvents.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/animation/AnimationPlaySound.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/Animator.h"

using namespace Orbwell;

class AnimationSoundTest : public ContentWorld {
protected:
    // An object that plays one clip of a second with these events.
    GameObject& Actor(std::vector<ClipEvent> events) {
        // Clip and controller go into Assets because the Animator goes on using them after this
        // function's locals are gone.
        auto& clip = Assets::I().Keep(std::make_unique<AnimationClip>());
        clip.length = 1;
        clip.events = std::move(events);
        auto& controller = Assets::I().Keep(std::make_unique<AnimatorController>());
        controller.layers = {{.states = {{.name = "Play", .clip = clip}}}};
        GameObject& actor = scene.AddChild("Actor");
        actor.AddComponent<Animator>().SetController(controller);
        return actor;
    }

    SoundManager& sound = scene.AddComponent<SoundManager>();
};

TEST_F(AnimationSoundTest, AnimationsPlayTheirSounds) {
    GameObject& actor = Actor({{.time = 0.1f, .method = "PlaySE", .number = 13},
                               {.time = 0.2f, .method = "PlaySE", .number = 13},
                               {.time = 0.5f, .method = "PlaySE", .number = 2012},
                               {.time = 0.9f, .method = "Other", .number = 7}});
    auto& player = actor.AddComponent<AnimationPlaySE>();
    // 13 is named by two events and comes once; 7 belongs to another method and is left out. The
    // ids are known before a frame has run.
    EXPECT_EQ(player.GetSeIds(), (std::vector{13, 2012}));
    Frames(10);
    EXPECT_EQ(player.GetPlayingAudios().size(), 1);
}

TEST_F(AnimationSoundTest, AnAnimationWaitsForItsSoundsAndTellsItsEnd) {
    GameObject& actor =
        Actor({{.time = 0, .method = "PlaySE", .number = 0}, {.time = 0.5f, .method = "PlayJingle", .number = 5001}});
    auto& player = actor.AddComponent<AnimationPlaySound>();
    Frames(1);
    // Speed 0 is the wait: the clip stands still until its sounds are there.
    EXPECT_EQ(actor.GetComponent<Animator>()->speed, 0);
    Frames(5);
    EXPECT_TRUE(sound.GetAudioData(5001));
    const RoutineHandle end = player.StartRoutine(player.WaitEnd());
    Frames(50);
    EXPECT_TRUE(end.IsRunning());
    Frames(20);
    EXPECT_FALSE(end.IsRunning());
    actor.Destroy();
    Frames(1);
    EXPECT_FALSE(sound.GetAudioData(5001));
}

TEST_F(AnimationSoundTest, CuesReachTheirListeners) {
    GameObject& actor = Actor(
        {{.time = 0.1f, .method = "Trigger", .text = "open"}, {.time = 0.2f, .method = "Trigger", .text = "other"}});
    std::vector<std::string> heard;
    actor.AddComponent<AnimationEventReceiver>().SetTrigger([&](const std::string& cue) { heard.push_back(cue); });
    auto& sender = actor.AddComponent<AnimationEventSender>();
    sender.actionList.resize(2);
    for (auto& [key, event] : sender.actionList) {
        // Both entries answer to the same cue, yet "sent" is expected once: one entry fires for a
        // cue.
        key = "open";
        event.Add([&] { heard.push_back("sent"); });
    }
    Frames(20);
    // Who hears a cue first is left open, so the order is taken out before comparing.
    std::ranges::sort(heard);
    EXPECT_EQ(heard, (std::vector<std::string>{"open", "other", "sent"}));
}
