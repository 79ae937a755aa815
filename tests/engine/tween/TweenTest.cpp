/*
 * Checks what tweens do to values and when their callbacks run: easing, delays, loops, killing and
 * completing, clocks, sequences, and moves of a transform. Most tests start tweens, let a number
 * of frames pass and compare the value or the story, a text to which callbacks append their names.
 * A frame lasts STEP at normal speed, so a tween of 2 * STEP is halfway after one frame. Tweens
 * and sequences are handles: they run on in the world when the variable that named them is gone.
 */
#include "TestWorld.h"
#include "engine/tween/Tween.h"

using namespace Engine;

namespace {

class TweenTest : public TestWorld {
protected:
    // The callback writes into this fixture, so it may run only while the test lives.
    Action<> Tell(const std::string& text) {
        return [this, text] { story += text + " "; };
    }

    // A tween that tells each thing that happens to it.
    Tween Telling(const std::string& name, float seconds) {
        // All tweens made here move the same value towards 1. A later OnComplete replaces the one
        // set here.
        return TweenField(scene, value, 1.f, seconds)
            .OnStart(Tell(name + "-starts"))
            .OnComplete(Tell(name + "-ends"))
            .OnKill(Tell(name + "-killed"));
    }

    // Empties the story, so that the next check sees just what was told since.
    std::string TakeStory() { return std::exchange(story, {}); }

    std::string story;
    float value = 0;
    // Members are set up in the order of their declaration, so object has to stand before
    // transform.
    GameObject& object = scene.AddChild("object");
    Transform& transform = object.Transform();
};

TEST_F(TweenTest, EasesPassTheirMarks) {
    const struct {
        Ease ease;
        float quarter, half, end;
    } cases[] = {
        {Ease::Linear, 0.25f, 0.5f, 1},           {Ease::OutQuad, 0.4375f, 0.75f, 1},
        {Ease::InCubic, 0.015625f, 0.125f, 1},    {Ease::InOutSine, 0.14645f, 0.5f, 1},
        {Ease::OutBack, 0.81741f, 1.0877f, 1},    {Ease::InCirc, 0.03175f, 0.13397f, 1},
        {Ease::OutBounce, 0.47266f, 0.76563f, 1}, {Ease::OutElastic, 0.91161f, 1.015625f, 1},
    };
    for (const auto& [ease, quarter, half, end] : cases) {
        EXPECT_NEAR(Eased(ease, 0), 0, 1e-5) << NameOf(ease);
        EXPECT_NEAR(Eased(ease, 0.25f), quarter, 1e-4) << NameOf(ease);
        EXPECT_NEAR(Eased(ease, 0.5f), half, 1e-4) << NameOf(ease);
        // The end is compared exactly, since a tween has to arrive at its target and not merely
        // near it.
        EXPECT_EQ(Eased(ease, 1), end) << NameOf(ease);
    }
    for (const Ease flash : {Ease::Flash, Ease::InOutFlash}) {  // there and back
        // The third argument counts the legs. With two the way ends where it began, with three it
        // ends at the target.
        EXPECT_EQ(Eased(flash, 0.5f, 2), 1);
        EXPECT_EQ(Eased(flash, 1, 2), 0);
        EXPECT_EQ(Eased(flash, 1, 3), 1);
    }
}

TEST_F(TweenTest, BeginsAfterItsDelayFromTheValueThatItFindsThen) {
    // The delay is over in the second frame, and only then is the start read: 4, not the 0 from
    // when the tween was made. The remaining 6 are covered in three frames of 2 each.
    const Tween tween = TweenField(scene, value, 10.f, 3 * STEP).SetEase(Ease::Linear).SetDelay(2 * STEP);
    Frames(1);
    value = 4;
    for (const float expected : {4.f, 6.f, 8.f}) {
        Frames(1);
        EXPECT_FLOAT_EQ(value, expected);
        EXPECT_TRUE(tween.IsActive());
    }
    Frames(1);
    EXPECT_EQ(value, 10);
    EXPECT_FALSE(tween.IsActive());
}

TEST_F(TweenTest, EndsInTheNextFrameAtTheEarliest) {
    // The call comes in the next frame, and the tween made in it has no length. It still waits for
    // the frame after, so code that creates a tween can finish setting it up before a callback
    // runs.
    CallLater(&scene, 0, [&] {
        Tell("called")();
        Telling("next", 0);
        EXPECT_EQ(value, 0);
    });
    EXPECT_EQ(TakeStory(), "");
    Frames(1);
    EXPECT_EQ(TakeStory(), "called ");
    Frames(1);
    EXPECT_EQ(TakeStory(), "next-starts next-ends ");
}

TEST_F(TweenTest, LoopsStartAnewGoBackOrGoOn) {
    // A round lasts two frames. Where a round ends and another follows, Restart already shows the
    // new start, 0, and reaches 10 only in the last round. Yoyo runs every second round backwards,
    // and Incremental adds 10 with each round.
    const std::tuple<Loop, std::vector<float>> cases[] = {{Loop::Restart, {5, 0, 5, 0, 5, 10}},
                                                          {Loop::Yoyo, {5, 10, 5, 0, 5, 10}},
                                                          {Loop::Incremental, {5, 10, 15, 20, 25, 30}}};
    for (const auto& [loop, values] : cases) {
        value = 0;
        TweenField(scene, value, 10.f, 2 * STEP).SetEase(Ease::Linear).SetLoops(3, loop);
        for (const float expected : values) {
            Frames(1);
            EXPECT_NEAR(value, expected, 1e-4) << NameOf(loop);
        }
    }
}

// ---- Ends

TEST_F(TweenTest, KillingDropsTheCompletionAndCompletingRunsAllCallbacksAtOnce) {
    Telling("killed", 1).SetId("a");
    Telling("completed", 1).SetId("a").SetLoops(2);
    Telling("other", 1).SetId("b");
    Frames(1);
    TakeStory();
    // An id that nobody has and an empty id leave the tweens alone.
    KillTweens("none");
    KillTweens({});
    EXPECT_TRUE(IsTweening("a"));
    // Completing jumps over the second round, too, so the tween with two loops tells its end just
    // once.
    CompleteTweens("a");
    EXPECT_EQ(TakeStory(), "killed-ends completed-ends ");
    EXPECT_EQ(value, 1);
    // A killed tween tells that it was killed, and its completion is dropped.
    KillTweens("b");
    EXPECT_EQ(TakeStory(), "other-killed ");
    Frames(90);
    EXPECT_EQ(TakeStory(), "");
}

TEST_F(TweenTest, ACompletionMayStartTheNextTweenOfItsId) {
    // The new OnComplete takes the place of the one from Telling, so "first-ends" never appears.
    Telling("first", 1).SetId(&object).OnComplete([&] { Telling("second", 1).SetId(&object); });
    // Completes the first tween before any frame has passed, so its start is told now. The second
    // one, made meanwhile under the same id, must survive this call.
    KillTweens(&object, true);
    EXPECT_TRUE(IsTweening(&object));
    Frames(1);
    EXPECT_EQ(TakeStory(), "first-starts second-starts ");
}

TEST_F(TweenTest, CallbacksMayKillCompleteOrRestartTheirTween) {
    // The callbacks hold these handles by reference, so the variables have to outlive the frames
    // below.
    Tween killed = Telling("killed", 1);
    killed.OnUpdate([&] { killed.Kill(); });
    Tween completed = Telling("completed", 1);
    completed.OnUpdate([&] { completed.Complete(); });
    int starts = 0;
    Tween restarted = Telling("restarted", STEP);
    restarted.OnComplete([&] {
        // Counts completions in spite of its name. The first two restart the tween, the third lets
        // it end.
        if (++starts < 3) restarted.Restart();
    });
    Frames(5);
    EXPECT_EQ(TakeStory(),
              "killed-starts killed-killed completed-starts completed-ends restarted-starts "
              "restarted-starts restarted-starts ");
    EXPECT_EQ(starts, 3);
}

TEST_F(TweenTest, IsDroppedWhenItsTargetIsGone) {
    const Tween move = LocalMoveTo(transform, {1, 0, 0}, 1).OnComplete(Tell("ended")).OnKill(Tell("killed"));
    // Without an end of its own, this sequence would run forever, so it's dropped with its target
    // and ticks no more. The finite one below plays on to its end, for callbacks in it may matter
    // to others.
    Sequence endless;
    endless.Append(ScaleTo(transform, Vec3(2), STEP)).AppendCallback(Tell("tick")).SetLoops(-1);
    Sequence finite;
    finite.Append(ScaleTo(transform, Vec3(2), 3 * STEP)).AppendCallback(Tell("finite"));
    Frames(1);
    object.DestroyNow();
    // Drops what was told so far. The kill of the move is told only in the frames after this.
    TakeStory();
    Frames(10);
    EXPECT_FALSE(move.IsActive() || endless.IsActive() || finite.IsActive());
    EXPECT_EQ(TakeStory(), "killed finite ");
}

TEST_F(TweenTest, WhatThrowsIsLoggedOnce) {
    // A tween whose setter throws is dropped, so three frames give one message. An exception from
    // OnUpdate is logged, too, but its tween still arrives and completes.
    TweenValue<float>(&scene, [] { return 0.f; }, [](const float&) { throw std::runtime_error("can't be set"); }, 1, 1);
    Telling("other", STEP).OnUpdate([] { throw std::runtime_error("update"); });
    Frames(3);
    EXPECT_EQ(TakeError(), "a tween: can't be set");
    EXPECT_EQ(TakeError(), "a tween: update");
    EXPECT_EQ(TakeStory(), "other-starts other-ends ");
}

// ---- Time

TEST_F(TweenTest, FollowsTheClockItIsToldTo) {
    float scaled = 0, unscaled = 0, paused = 0;
    // At half speed a frame moves a value by 0.5, and by 1 where the scale is ignored. Over four
    // frames that makes 2 and 4, and 1 for the tween that was paused after two.
    world.clock.SetScale(0.5f);
    TweenField(scene, scaled, 10.f, 10 * STEP).SetEase(Ease::Linear);
    TweenField(scene, unscaled, 10.f, 10 * STEP).SetEase(Ease::Linear).SetUnscaled();
    Tween tween = TweenField(scene, paused, 10.f, 10 * STEP).SetEase(Ease::Linear);
    Frames(2);
    tween.Pause();
    Frames(2);
    EXPECT_FLOAT_EQ(scaled, 2);
    EXPECT_FLOAT_EQ(unscaled, 4);
    EXPECT_FLOAT_EQ(paused, 1);
    tween.Play();
    Frames(1);
    // It goes on from where it stopped; the time of the pause isn't made up for.
    EXPECT_FLOAT_EQ(paused, 1.5f);
}

// Its routine sets a flag when the tween it waits for is over.
class Waiter : public Behaviour {
public:
    bool isDone = false;
    Routine WaitFor(Tween tween) {
        co_await tween;
        isDone = true;
    }
    REFLECT(Waiter, Behaviour)
};

TEST_F(TweenTest, RoutinesWaitForTheEndHoweverItComes) {
    auto& waiter = object.AddComponent<Waiter>();
    Tween tween = Telling("awaited", 1);
    waiter.StartRoutine(waiter.WaitFor(tween));
    Frames(2);
    EXPECT_FALSE(waiter.isDone);
    // No completion will come after this, so the wait has to end with the kill as well, or the
    // routine would hang.
    tween.Kill();
    Frames(1);
    EXPECT_TRUE(waiter.isDone);
}

// ---- Sequences

TEST_F(TweenTest, ASequenceCallsEverythingInTheOrderOfItsTime) {
    const auto build = [&] {
        Sequence inner;
        inner.AppendCallback(Tell("inner-0")).AppendInterval(0.4f).AppendCallback(Tell("inner-0.4"));
        Sequence sequence;
        // The first tween runs from 0.2 to 1.2 because of its delay, and the joined one begins
        // with it at 0 and ends at 0.5. The inner sequence follows from 1.2 to 1.6, with "late"
        // inserted at 1.3 between its two callbacks.
        sequence.Append(Telling("a", 1).SetDelay(0.2f))
            .Join(Telling("b", 0.5f))
            .AppendCallback(Tell("after-a"))
            .Append(inner)
            .Insert(1.3f, Telling("late", 0))
            .InsertCallback(0.7f, Tell("0.7"))
            .OnStart(Tell("starts"))
            .OnComplete(Tell("ends"));
        return sequence;
    };
    const std::string expected =
        "starts b-starts a-starts b-ends 0.7 a-ends after-a inner-0 late-starts late-ends "
        "inner-0.4 ends ";
    build();
    Frames(180);
    EXPECT_EQ(TakeStory(), expected);
    build();
    // One frame is now longer than the whole sequence. Everything must still be called, in the
    // same order as frame by frame.
    world.clock.SetScale(1000);
    Frames(1);
    world.clock.SetScale(1);
    EXPECT_EQ(TakeStory(), expected);
    // Completing before the first frame runs through it all at once, starts included.
    build().Complete();
    EXPECT_EQ(TakeStory(), expected);
}

TEST_F(TweenTest, ASequenceCanBePlayedAgainFromWhereItFirstBegan) {
    Sequence sequence;
    // SetReusable keeps the sequence for a Restart after its end. OnStart runs after the delay and
    // before the first move reads its start, so that move begins at 5.
    sequence.OnStart([&] { transform.position.x = 5; }).SetDelay(STEP).SetReusable().SetLoops(2);
    sequence.Append(LocalMoveTo(transform, {10, 0, 0}, STEP))
        .Append(LocalMoveTo(transform, {20, 0, 0}, 2 * STEP).SetEase(Ease::Linear));
    for (int round = 0; round < 2; ++round) {
        // The first frame is the delay, then a round takes three. Its end at 20 isn't seen in the
        // fourth frame, as the second round already begins there at 5.
        for (const float place : {5, 10, 15, 5, 10, 15, 20, 20}) {
            Frames(1);
            EXPECT_NEAR(transform.position.x, place, 1e-4) << "in round " << round;
        }
        EXPECT_FALSE(sequence.IsActive());
        transform.position.x = 99;
        sequence.Restart();
        // Restart puts the place back at once, without regard to the 99 set meanwhile.
        EXPECT_EQ(transform.position.x, 5);
    }
    sequence.Kill();
    // A kill is final even for a reusable sequence.
    sequence.Restart();
    EXPECT_FALSE(sequence.IsActive());
}

TEST_F(TweenTest, CallbacksInsideASequenceMayEndIt) {
    for (const bool complete : {false, true}) {
        Sequence sequence;
        // Ends the sequence while it is calling its own callbacks. Without completing, nothing
        // after this is called. With it, the rest runs at once, without the interval of a second.
        sequence.AppendCallback(Tell("one")).AppendCallback([&] { sequence.Kill(complete); }).AppendInterval(1);
        sequence.AppendCallback(Tell("two")).OnComplete(Tell("ends")).OnKill(Tell("killed"));
        Frames(2);
        EXPECT_EQ(TakeStory(), complete ? "one two ends " : "one killed ");
    }
}

TEST_F(TweenTest, ASequenceEndsEvenWithNothingInItAndCanBeFilledAnew) {
    Sequence sequence;
    sequence.OnComplete(Tell("ends"));
    Frames(1);
    EXPECT_EQ(TakeStory(), "ends ");
    for (int i = 0; i < 2; ++i) {
        // Filling the same variable after its end begins a new run. The old OnComplete doesn't
        // come along, so "ends" isn't told again.
        sequence.AppendInterval(STEP).AppendCallback(Tell("called"));
        Frames(2);
        EXPECT_EQ(TakeStory(), "called ");
    }
}

// ---- What can be moved

TEST_F(TweenTest, ValuesCanCountFromTheStartOrRunBackToIt) {
    transform.position = {3, 0, 0};
    // Relative means 3 + 2 = 5 as the target.
    LocalMoveTo(transform, {2, 0, 0}, STEP).SetRelative();
    Frames(1);
    EXPECT_EQ(transform.position.x, 5);
    // From swaps the ends: the place jumps to 5 + 2 = 7 at once, before any frame, and runs back
    // to 5.
    LocalMoveTo(transform, {2, 0, 0}, 2 * STEP).SetRelative().From().SetEase(Ease::Linear);
    EXPECT_EQ(transform.position.x, 7);
    Frames(1);
    EXPECT_EQ(transform.position.x, 6);
    Frames(1);
    EXPECT_EQ(transform.position.x, 5);
}

TEST_F(TweenTest, WholeNumbersArriveExactly) {
    std::int64_t score = 0;
    // 2^53 + 1, which a double can't hold. It arrives only if the end is taken as a whole number
    // and not calculated in floating point.
    constexpr std::int64_t LARGE = 9'007'199'254'740'993;
    TweenField(scene, score, LARGE, 2 * STEP);
    TweenField(scene, object.layer, 5, 2 * STEP).SetEase(Ease::Linear);
    Frames(1);
    EXPECT_EQ(object.layer, 2);  // half to even
    Frames(1);
    EXPECT_EQ(score, LARGE);
    EXPECT_EQ(object.layer, 5);
}

TEST_F(TweenTest, RotatesTheShortestWayOrThroughFullTurns) {
    transform.SetEulerAngles({0, 0, 350});
    // The short way from 350 to 10 is 20 degrees through 0, so no turn is left at half time.
    RotateTo(transform, {0, 0, 10}, 2 * STEP).SetEase(Ease::Linear);
    Frames(1);
    // A quaternion and its negative are the same rotation, hence the absolute value.
    EXPECT_NEAR(std::abs(glm::dot(transform.rotation, Turned(0))), 1, 1e-5);
    Frames(1);
    // 720 degrees in eight frames are 90 per frame, so 10 becomes 100 first, and after two full
    // turns it is 10 again.
    RotateThrough(transform, {0, 0, 720}, 8 * STEP).SetEase(Ease::Linear);
    Frames(1);
    EXPECT_NEAR(transform.EulerAngles().z, 100, 1e-3);
    Frames(7);
    EXPECT_NEAR(transform.EulerAngles().z, 10, 1e-3);
}

TEST_F(TweenTest, PathsAreWalkedEvenly) {
    // The pieces are 1 and 3 long, and each frame covers one unit. Equal time for each piece would
    // give other places.
    PathTo(transform, {{1, 0, 0}, {1, 3, 0}}, 4 * STEP, false).SetEase(Ease::Linear);
    for (const Vec3 place : {Vec3(1, 0, 0), Vec3(1, 1, 0), Vec3(1, 2, 0), Vec3(1, 3, 0)}) {
        Frames(1);
        EXPECT_NEAR(glm::distance(transform.position, place), 0, 1e-5);
    }
    // The two halves mirror each other, so half the way lies at the middle point.
    PathTo(transform, {{2, 4, 0}, {3, 3, 0}}, 2 * STEP).SetEase(Ease::Linear);
    Frames(1);
    EXPECT_NEAR(glm::distance(transform.position, {2, 4, 0}), 0, 1e-4);
}

TEST_F(TweenTest, WhoWalksAPathCanLookAhead) {
    // After one frame the walker stands at the corner, and a quarter of the path ahead lies along
    // x. At the end nothing is ahead any more, and the last direction has to stay.
    PathTo(transform, {{0, 0, 1}, {3, 0, 1}}, 4 * STEP, false, 0.25f).SetEase(Ease::Linear);
    for (int frame = 0; frame < 4; ++frame) {
        Frames(1);
        EXPECT_NEAR(glm::distance(transform.rotation * Vec3(0, 0, 1), {1, 0, 0}), 0, 1e-3) << frame;
    }
}

TEST_F(TweenTest, PunchesShakesAndJumpsMoveAndComeToRest) {
    const Vec3 start{1, 2, 3};
    const std::vector<std::function<Tween()>> moves{
        [&] { return PunchPosition(transform, {0, 1, 0}, 0.3f, 1); },
        [&] { return ShakePosition(transform, {1, 1, 0}, 0.5f); },
        [&] { return JumpTo(transform, start, 2, 2, 0.5f); },
    };
    for (const auto& move : moves) {
        transform.position = start;
        const Tween tween = move();
        float widest = 0;
        // Runs until the tween ends by itself; one that never ended would keep the test here.
        while (tween.IsActive()) {
            Frames(1);
            widest = std::max(widest, glm::distance(transform.position, start));
        }
        EXPECT_GT(widest, 0.4f);
        EXPECT_LE(widest, 2.f);
        // Compared exactly, so that repeated shakes don't let an object drift from its place.
        EXPECT_EQ(transform.position, start);
    }
}

}
