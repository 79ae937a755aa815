/*
 * Runs an Animator on one test object, with clips and controllers read from JSON or built by hand,
 * and checks states, transitions, blending, the fields that clips move and the events they send. A
 * test first keeps its clips under a name, because the controller refers to them by name, then
 * gives the controller to the Animator and lets time pass with Frames or Advance. Results are read
 * from the Transform, from the state the Animator reports, or from the story that the Cues
 * components write together. Clip lengths are multiples of STEP, the time of one frame, so
 * expected positions follow from counting frames.
 */
#include "TestWorld.h"
#include "engine/animation/Animator.h"
#include "engine/content/Assets.h"
#include "engine/template/TemplateReader.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Graphic.h"

using namespace Engine;

namespace {

// Tells the clip events that reach it.
class Cues : public Behaviour {
public:
    inline static std::string story;  // outlives them
    // Runs in the middle of the event Cue, so that a test can change or destroy things while
    // events are still being handed out.
    std::function<void()> react;

    void Cue() {
        story += "cue ";
        // Calling an empty std::function throws, and tests that just listen leave react unset.
        if (react) react();
    }
    void PlaySound(int id) { story += std::to_string(id) + " "; }
    void Trigger(std::string text) { story += text + " "; }
    // Takes the event as a whole, so that number and text both show, as in "7:once".
    void PlayAll(ClipEvent event) { story += std::to_string(event.number) + ":" + event.text + " "; }

    // Clip events name their method as text, so the methods are listed here to be found by name.
    REFLECT(Cues, Behaviour)
    METHODS(Cue, PlaySound, Trigger, PlayAll)
};

class AnimatorTest : public TestWorld {
protected:
    // Makes an asset from JSON and hands it to Assets, which owns it from then on; the reference
    // stays usable for the test. The name has to be set, since controllers look up their clips by
    // it.
    template<class T>
    T& Read(const std::string& name, std::string_view json) {
        T& asset = Assets::I().Keep(std::make_unique<T>());
        asset.name = name;
        ReadAsset(json, asset);
        return asset;
    }

    // Moves x evenly from one value to the other within 10 frames.
    AnimationClip& ReadMove(const std::string& name, float from, float to, const std::string& more = {}) {
        // The curve has two keys that share one slope, (to - from) / length, which makes the line
        // between them straight: from 0 to 10 gives 1 more per frame. Whatever is passed as more
        // lands before "tracks" and so has to end with a comma. Doubled braces are fmt's way to
        // write a single one.
        return Read<AnimationClip>(name, fmt::format(R"({{"length": {0}, {4} "tracks": [{{
            "field": "Transform.position.x", "curve": [[0, {1}, 0, {3}], [{0}, {2}, {3}]]}}]}})",
                                                     10 * STEP, from, to, (to - from) / (10 * STEP), more));
    }

    // Clips named in the JSON must have been read before this. Calling it again swaps the
    // controller of the same Animator.
    Animator& Animate(std::string_view controllerJson) {
        animator.SetController(Read<AnimatorController>("controller", controllerJson));
        return animator;
    }

    // Takes the story and leaves it empty, so the next check sees just what came since. The story
    // is static and would otherwise run on into later checks and tests.
    std::string Story() { return std::exchange(Cues::story, {}); }

    // The order matters: members are initialised from top to bottom, and the three below are
    // references to parts of this object.
    GameObject& object = scene.AddChild("object");
    Transform& transform = object.Transform();
    Cues& cues = object.AddComponent<Cues>();
    Animator& animator = object.AddComponent<Animator>();
};

// ---- States

TEST_F(AnimatorTest, AStartedStateIsCurrentAfterTheNextUpdateAndMovesFromThenOn) {
    ReadMove("rise", 0, 10);
    Animate(R"({"layers": [{"states": [{"name": "Rest"}, {"name": "Rise", "tag": "up", "clip": "rise"}]}]})");
    EXPECT_TRUE(animator.CurrentState().IsName("Rest"));
    Frames(3);
    animator.Play("Rise");
    // Play merely notes the wish; the state changes with the next update, which still shows the
    // new state at time 0.
    EXPECT_TRUE(animator.CurrentState().IsName("Rest"));
    Frames(1);
    EXPECT_EQ(animator.CurrentState().tag, "up");
    EXPECT_EQ(animator.CurrentState().normalizedTime, 0);
    Frames(1);
    EXPECT_NEAR(animator.CurrentState().normalizedTime, 0.1f, 1e-5);
    EXPECT_NEAR(transform.position.x, 1, 1e-4);

    // Half of the clip is x = 5, and one STEP adds 1, which gives 6. Here the state is found by
    // the hash of its name instead of the name.
    animator.Play(AnimatorHash("Rise"), 0, 0.5f);
    animator.Advance(STEP);
    EXPECT_NEAR(transform.position.x, 6, 1e-4);
    animator.speed = 0;
    Frames(5);
    EXPECT_NEAR(transform.position.x, 6, 1e-4);
    animator.speed = 1;
    // The clip does not loop, so x stays at its last value of 10, while normalizedTime goes on
    // counting beyond 1: 0.6 plus 20 frames of 0.1 is about 2.6.
    Frames(20);
    EXPECT_EQ(transform.position.x, 10);
    EXPECT_GT(animator.CurrentState().normalizedTime, 1.5f);
}

TEST_F(AnimatorTest, WhatIsMissingIsLoggedOnceAndChangesNothing) {
    animator.Play("Rise");  // without a controller
    animator.SetBool("isReady", true);
    EXPECT_EQ(animator.CurrentState().length, 0);

    // The clip gets two faults: an event whose method no component has, and a second track for a
    // child Arm that the object lacks.
    ReadMove("rise", 0, 10, R"("events": [{"time": 0, "method": "Dance"}],)")
        .tracks.push_back({"Arm", "Transform.position.x", {{{}}}});
    Animate(R"({"layers": [{"states": [{"name": "Rise", "clip": "rise"}]}]})");
    // The second round repeats the same mistakes, which are not to be logged again. HasState is a
    // plain question and logs nothing.
    for (int i = 0; i < 2; ++i) {
        animator.Play("Fall");
        animator.SetTrigger("jump");
        EXPECT_FALSE(animator.HasState("Fall"));
        animator.Play("Rise");
        Frames(2);
    }
    // Errors come out in the order they arose: the track when the controller was set, then Play,
    // then SetTrigger, and the event last, once a frame had run. The track without a target does
    // not keep the other one from moving x.
    EXPECT_EQ(TakeError(), "rise can't move Arm:Transform.position.x: there is no such object");
    EXPECT_EQ(TakeError(), "controller has no state Fall on layer 0");
    EXPECT_EQ(TakeError(), "controller has no parameter jump");
    EXPECT_EQ(TakeError(), "nothing on object takes the clip event Dance");
    EXPECT_GT(transform.position.x, 0);
}

TEST_F(AnimatorTest, StartsAnewWithItsObjectButGoesOnAfterItWasDisabled) {
    ReadMove("rise", 0, 10);
    Animate(R"({"layers": [{"states": [{"name": "Rest"}, {"name": "Rise", "clip": "rise"}]}]})");
    animator.Play("Rise");
    // The first frame starts the state at x = 0 and three more bring it to 3. The frames spent
    // disabled don't count, so the one after them gives 4.
    Frames(4);
    animator.SetEnabled(false);
    Frames(4);
    animator.SetEnabled(true);
    Frames(1);
    EXPECT_NEAR(transform.position.x, 4, 1e-4);
    // Deactivating the whole object, unlike disabling the component, puts the Animator back into
    // its first state, unless goesOnAfterInactivity is set.
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_TRUE(animator.CurrentState().IsName("Rest"));

    animator.goesOnAfterInactivity = true;
    animator.Play("Rise");
    Frames(1);
    object.SetActive(false);
    object.SetActive(true);
    EXPECT_TRUE(animator.CurrentState().IsName("Rise"));
}

TEST_F(AnimatorTest, ControllersCanBeSwappedWithEverythingBackInItsPlace) {
    transform.position.x = 3;
    ReadMove("rise", 5, 5);
    Animate(R"({"layers": [{"states": [{"name": "Rise", "clip": "rise"}]}]})");
    Frames(1);
    EXPECT_EQ(transform.position.x, 5);
    // The x of 3 from before the first clip is back as soon as the controller is swapped, without
    // a frame in between.
    Animate(R"({"layers": [{"states": [{"name": "Rest"}]}]})");
    EXPECT_EQ(transform.position.x, 3);
    EXPECT_TRUE(animator.CurrentState().IsName("Rest"));
    // A frame without a controller has to pass quietly too.
    animator.SetController(nullptr);
    Frames(1);
}

// ---- Transitions

TEST_F(AnimatorTest, TransitionsFollowConditionsTriggersAndTheEndsOfClips) {
    // A clip that moves nothing visible, needed for its length of 10 frames, after which
    // transitions without conditions are taken.
    ReadMove("pass", 0, 0);
    Animate(R"({
        "parameters": [{"name": "isReady"}, {"name": "jump", "kind": "Trigger"}, {"name": "height", "kind": "Integer"}],
        "layers": [{
            "states": [
                {"name": "Rest", "clip": "pass", "loops": true, "transitions": [
                    {"to": "Ready", "conditions": [{"parameter": "isReady"}, {"parameter": "height", "test": "Above", "value": 2}]},
                    {"to": "Late", "exitTime": 1, "conditions": [{"parameter": "height", "test": "Equals", "value": 1}]}]},
                {"name": "Ready", "clip": "pass", "transitions": [{"to": "Steady"}]},
                {"name": "Steady", "speed": 2, "clip": "pass", "transitions": [{"to": "Rest"}]},
                {"name": "Jump", "clip": "pass"}, {"name": "Late"}],
            "fromAnyState": [{"to": "Jump", "conditions": [{"parameter": "jump"}]}]}]
    })");
    // Lets the frames pass first and then compares the name of the current state, so the counts
    // below add up from one call to the next.
    const auto expectAfter = [&](int frames, const char* state) {
        Frames(frames);
        EXPECT_EQ(animator.CurrentState().name, state);
    };
    animator.SetBool("isReady", true);
    // All conditions of a transition must hold: isReady is set, but height is still 0 and not
    // above 2. Rest loops, so it can wait longer than its clip.
    expectAfter(25, "Rest");
    animator.SetInteger("height", 3);
    expectAfter(1, "Ready");
    animator.SetBool("isReady", false);
    // Ready has a transition without conditions, which waits for the end of its clip. After 8
    // frames it is still there, and within the next 2 it has left.
    expectAfter(8, "Ready");
    expectAfter(2, "Steady");
    // At speed 2 the 10 frames of the clip pass in 5.
    expectAfter(5, "Rest");
    animator.SetTrigger("jump");
    expectAfter(1, "Jump");
    // Taking the transition uses up the trigger, so it reads 0 again.
    EXPECT_EQ(animator.GetFloat("jump"), 0);
    animator.SetTrigger("jump");  // starts it again
    expectAfter(20, "Jump");
    // One frame is 0.1 of the clip, so the tolerance allows for the frame in which the state
    // starts.
    EXPECT_NEAR(animator.CurrentState().normalizedTime, 2, 0.11);

    animator.Play("Rest", 0, 0.5f);
    expectAfter(1, "Rest");
    // The condition for Late holds from now on, but exitTime 1 makes it wait for the end of the
    // clip: 4 frames lead from 0.5 to 0.9, and the next 2 pass 1.
    animator.SetInteger("height", 1);
    expectAfter(4, "Rest");
    expectAfter(2, "Late");
}

TEST_F(AnimatorTest, TwoClipsBlendWhileAStateFadesIntoAnother) {
    ReadMove("low", 0, 0);
    ReadMove("high", 10, 10);
    Animate(R"({"layers": [{"states": [{"name": "Low", "clip": "low"}, {"name": "High", "clip": "high"}]}]})");
    Frames(1);
    // The fade takes 4 frames, so after one of them High counts a quarter: 0.75 * 0 + 0.25 * 10 =
    // 2.5.
    animator.CrossFadeInFixedTime("High", 4 * STEP);
    Frames(1);
    EXPECT_NEAR(transform.position.x, 2.5f, 1e-4);
    EXPECT_TRUE(animator.CurrentState().IsName("Low") && animator.NextState().IsName("High"));
    EXPECT_EQ(animator.CurrentClips().size(), 2);
    Frames(1);
    // CrossFade measures its time in clip lengths: 0.4 of 10 frames is 4 frames. The blend stands
    // at 5 by now, so halfway to Low it is 2.5 again.
    animator.CrossFade("Low", 0.4f);  // goes on from what is seen now
    Frames(2);
    EXPECT_NEAR(transform.position.x, 2.5f, 1e-4);
    Frames(2);
    EXPECT_NEAR(transform.position.x, 0, 1e-4);
    EXPECT_FALSE(animator.IsInTransition());
}

TEST_F(AnimatorTest, LaterLayersAreLaidOverEarlierOnes) {
    ReadMove("low", 2, 2);
    ReadMove("high", 10, 10);
    Animate(R"({"layers": [{"states": [{"name": "Low", "clip": "low"}]},
        {"weight": 0.5, "states": [{"name": "Nothing"}, {"name": "High", "clip": "high"}]}]})");
    Frames(1);
    // The second layer is in a state without a clip and leaves the value of the first one alone,
    // in spite of its weight.
    EXPECT_EQ(transform.position.x, 2);
    // Layer -1 leaves it to the Animator to find the layer that has the state. With weight 0.5 the
    // result is 2 + (10 - 2) * 0.5 = 6.
    animator.Play("High", -1);
    Frames(1);
    EXPECT_EQ(transform.position.x, 6);
}

// ---- What clips move

TEST_F(AnimatorTest, ClipsMoveNumbersSwitchesAnglesAndJoints) {
    GameObject& arm = object.AddChild("Arm");
    auto& image = arm.AddComponent<Image>();
    auto& clip = Assets::I().Keep(std::make_unique<AnimationClip>());
    clip.name = "all";
    clip.length = 1;
    // Adds a track with the value 0 at the start and the given one at half a second. An empty path
    // means the animated object itself.
    const auto key = [&](const char* path, const char* field, float value) {
        clip.tracks.push_back({path, field, {{{0, 0}, {0.5f, value}}}});
    };
    key("Arm", "Image.color.w", 0.25f);
    key("Arm", "Image.type", float(Image::Type::Tiled));
    key("Arm", "Image.isEnabled", 1);
    key("", "Transform.angles.z", 30);
    key("", "Transform.angles.y", 20);
    key("Arm", "GameObject.active", 1);
    // A joint has its own times and values for position and turn; the empty last part leaves the
    // scale alone. Tail names a child that does not exist.
    clip.joints.push_back({"Arm", {{0, 1}, {Vec3(0), Vec3(2)}}, {{0, 1}, {Turned(0), Turned(90)}}, {}});
    clip.joints.push_back({"Tail", {{0}, {Vec3(0)}}, {}, {}});
    Animate(R"({"layers": [{"states": [{"name": "All", "clip": "all"}]}]})");

    animator.Advance(0.4f);
    EXPECT_FALSE(arm.IsActive());  // switches wait for their key
    EXPECT_EQ(image.type, Image::Type::Simple);
    // At 0.5 s the keys are reached exactly, and the joint is halfway between its own keys at 0
    // and 1 s: position 1 and 45 degrees. Color and angles get just the components that have
    // tracks; the others keep their values.
    animator.Advance(0.1f);
    EXPECT_TRUE(arm.IsActive() && image.IsEnabled());
    EXPECT_EQ(image.type, Image::Type::Tiled);
    EXPECT_EQ(image.color, Color(1, 1, 1, 0.25f));
    EXPECT_NEAR(glm::distance(transform.EulerAngles(), Vec3(0, 20, 30)), 0, 1e-3);
    EXPECT_NEAR(glm::distance(arm.Transform().position, Vec3(1)), 0, 1e-5);
    EXPECT_NEAR(arm.Transform().EulerAngles().z, 45, 1e-3);
    // The clip still has tracks for Arm, so the Animator must notice that its target is gone.
    arm.DestroyNow();
    Frames(2);
}

TEST_F(AnimatorTest, OverwritesTweensWhileAClipPlays) {
    ReadMove("rest", 1, 1);
    Animate(R"({"layers": [{"states": [{"name": "Rest", "clip": "rest"}, {"name": "Nothing"}]}]})");
    // The tween repeats beyond its two frames, so it is still running when the state without a
    // clip lets it show.
    LocalMoveTo(transform, {9, 0, 0}, 2 * STEP).SetLoops(-1);
    Frames(2);
    EXPECT_EQ(transform.position.x, 1);
    animator.Play("Nothing");
    Frames(1);
    EXPECT_GT(transform.position.x, 1);
}

// ---- Clip events

TEST_F(AnimatorTest, EventsReachEveryComponentWithWhatItsMethodTakes) {
    object.AddComponent<Cues>();
    ReadMove("talk", 0, 0, R"("events": [
        {"time": 0.01, "method": "PlaySound", "number": 12, "text": "loop"}, {"time": 0.01, "method": "Cue"},
        {"time": 0.01, "method": "Trigger", "text": "open"}, {"time": 0, "method": "PlayAll", "number": 7, "text": "once"}],)");
    Animate(R"({"layers": [{"states": [{"name": "Talk", "clip": "talk"}]}]})");
    animator.Advance(STEP);
    // There are two Cues on the object, so everything comes twice, one event after the other.
    // Events go by time, hence PlayAll comes first though it is listed last; those of the same
    // time keep their listed order.
    EXPECT_EQ(Story(), "7:once 7:once 12 12 cue cue open open ");
}

TEST_F(AnimatorTest, EventsComeOnceEachAlsoAtBothEndsOfAClip) {
    const std::string events = fmt::format(R"("events": [{{"time": 0, "method": "Trigger", "text": "start"}},
        {{"time": {}, "method": "Trigger", "text": "middle"}}, {{"time": {}, "method": "Trigger", "text": "end"}}],)",
                                           5 * STEP, 10 * STEP);
    ReadMove("talk", 0, 0, events);
    const auto controller = [](bool loops) {
        return fmt::format(R"({{"layers": [{{"states": [{{"name": "Talk", "clip": "talk", "loops": {}}}]}}]}})", loops);
    };
    Animate(controller(false));
    Frames(30);
    EXPECT_EQ(Story(), "start middle end ");
    Animate(controller(true));
    // More than two and a half rounds of 10 frames, so the third round gets as far as its middle
    // event at frame 5.
    Frames(26);
    EXPECT_EQ(Story(), "start middle end start middle end start middle ");
    Animate(controller(true));
    animator.Advance(25 * STEP);  // the same at once
    EXPECT_EQ(Story(), "start middle end start middle end start middle ");

    // An event exactly at the starting point still counts: from 0.5 the middle one comes, from 0.6
    // it is already past, and from 1 the end is still told.
    const std::pair<float, const char*> jumps[] = {
        {0, "start middle end "}, {0.5f, "middle end "}, {0.6f, "end "}, {1, "end "}};
    Animate(controller(false));
    for (const auto& [start, story] : jumps) {
        animator.Play("Talk", 0, start);
        Frames(15);
        EXPECT_EQ(Story(), story) << "from " << start;
    }
}

TEST_F(AnimatorTest, EventsMayStartStatesSwapControllersOrEndTheObject) {
    ReadMove("talk", 0, 0,
             R"("events": [{"time": 0, "method": "Cue"}, {"time": 0, "method": "Trigger", "text": "after"}],)");
    const char* controller = R"({"layers": [{"states": [{"name": "Talk", "clip": "talk"}, {"name": "Rest"}]}]})";
    Animate(controller);
    cues.react = [&] { animator.Play("Rest"); };
    Frames(2);
    // The rest of the events due in this update still come after one of them has asked for another
    // state.
    EXPECT_EQ(Story(), "cue after ");
    Frames(1);
    EXPECT_TRUE(animator.CurrentState().IsName("Rest"));

    // Even without its controller the Animator finishes the events it was handing out, so the clip
    // must outlast the swap.
    cues.react = [&] { animator.SetController(nullptr); };
    animator.Play("Talk");
    Frames(3);
    EXPECT_EQ(Story(), "cue after ");

    Animate(controller);
    cues.react = [&] { object.Destroy(); };
    Frames(3);
    // Once the object is to be destroyed, the remaining events no longer reach it. The story is
    // static and can be read although the component has gone.
    EXPECT_EQ(Story(), "cue ");
}

}
