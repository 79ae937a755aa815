#include "TestWorld.h"
#include "core/animation/AnimationEvents.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/animation/AnimationPlaySound.h"
#include "core/sound/SoundManager.h"
#include "engine/animation/Animator.h"
#include "engine/content/Bundle.h"

using namespace Orbwell;

class AnimationSoundTest : public TestWorld {
protected:
    // An object that plays one clip of a second with these events.
    GameObject& Actor(std::vector<ClipEvent> events) {
        auto& clip = Assets::I().Keep(std::make_unique<AnimationClip>());
        clip.length = 1;
        clip.events = std::move(events);
        auto& controller = Assets::I().Keep(std::make_unique<AnimatorController>());
        controller.layers = {{.states = {{.name = "Play", .clip = clip}}}};
        GameObject& actor = scene.AddChild("Actor");
        actor.AddComponent<Animator>().SetController(controller);
        return actor;
    }

    Resources& resources = Resources::I();
    SoundManager& sound = scene.AddComponent<SoundManager>();
};

TEST_F(AnimationSoundTest, AnimationsPlayTheirSounds) {
    GameObject& actor = Actor({{0.1f, "PlaySE", 13}, {0.2f, "PlaySE", 13}, {0.5f, "PlaySE", 2012}, {0.9f, "Other", 7}});
    auto& player = actor.AddComponent<AnimationPlaySE>();
    EXPECT_EQ(player.GetSeIds(), (std::vector{13, 2012}));
    Frames(10);
    EXPECT_EQ(player.GetPlayingAudios().size(), 1);
}

TEST_F(AnimationSoundTest, AnAnimationWaitsForItsSoundsAndTellsItsEnd) {
    GameObject& actor = Actor({{0, "PlaySE", 0}, {0.5f, "PlayJingle", 5001}});
    auto& player = actor.AddComponent<AnimationPlaySound>();
    Frames(1);
    EXPECT_EQ(actor.GetComponent<Animator>()->speed, 0);
    Frames(5);
    EXPECT_TRUE(sound.GetAudioData(5001));
    const RoutineHandle end = player.StartRoutine(player.WaitEnd());
    Frames(50);
    EXPECT_TRUE(end.IsRunning());
    Frames(20);
    EXPECT_FALSE(end.IsRunning());
    player.UnLoadSound();
    EXPECT_FALSE(sound.GetAudioData(5001));
}

TEST_F(AnimationSoundTest, CuesReachTheirListeners) {
    GameObject& actor = Actor({{0.1f, "Trigger", 0, "open"}, {0.2f, "Trigger", 0, "other"}});
    std::vector<std::string> heard;
    actor.AddComponent<AnimationEventReceiver>().SetTrigger([&](const std::string& cue) { heard.push_back(cue); });
    auto& sender = actor.AddComponent<AnimationEventSender>();
    sender.actionList.resize(2);
    for (auto& [key, event] : sender.actionList) {
        key = "open";
        event.Add([&] { heard.push_back("sent"); });
    }
    Frames(20);
    std::ranges::sort(heard);
    EXPECT_EQ(heard, (std::vector<std::string>{"open", "other", "sent"}));
}
