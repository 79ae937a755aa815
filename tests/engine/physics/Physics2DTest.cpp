/*
 * Runs 2D physics in a small test world and compares what happened with expected text and numbers.
 * The fixture puts circles into the scene, frames are run, and witnesses on the objects write what
 * they are told into one shared string, which tests compare with phrases such as "a+bt b+at". The
 * order of the notices counts as much as their content. That string and the callback beside it are
 * static, so the fixture resets them before a test begins. Other tests check places, speeds and
 * step lengths against values worked out by hand.
 */
#include "TestWorld.h"
#include "engine/object/Transform.h"
#include "engine/physics/Physics2D.h"

using namespace Engine;

namespace {

using Kind = Body2D::Kind;

// Writes down what its object is told: "a+b" when a collision of a with b begins, "a-b" when it ends, and with a
// small t for triggers.
class ContactWitness : public Behaviour, public ICollision2D, public ITrigger2D {
public:
    // Shared by all witnesses, so that notices to different objects stand in the order in which
    // they came.
    inline static std::string story;
    // Runs inside the notice, once the story has been written, so a test can look at the contact
    // or change the world at that very moment.
    inline static std::function<void(const Contact2D&, bool isEnter)> onNotice;

    void OnCollisionEnter(const Contact2D& contact) override { Note(contact, '+', ""); }
    void OnCollisionExit(const Contact2D& contact) override { Note(contact, '-', ""); }
    void OnTriggerEnter(const Contact2D& contact) override { Note(contact, '+', "t"); }
    void OnTriggerExit(const Contact2D& contact) override { Note(contact, '-', "t"); }

private:
    void Note(const Contact2D& contact, char sign, const std::string& kind) {
        // The told object gives its name and the other one its tag, so an untagged object leaves a
        // gap: b touched by an untagged trigger writes "b+t". The tag is read through
        // contact.other even after the other object was destroyed.
        story += (story.empty() ? "" : " ") + Object().name + sign + contact.other->Object().tag + kind;
        if (onNotice) onNotice(contact, sign == '+');
    }
    REFLECT(ContactWitness, Behaviour)
};

class Physics2DTest : public TestWorld {
protected:
    // The statics outlive a test. A handler left over from the one before would refer to locals
    // that no longer exist.
    Physics2DTest() {
        ContactWitness::story.clear();
        ContactWitness::onNotice = nullptr;
    }

    // A circle that floats where it is put.
    CircleCollider2D& Add(const std::string& name, Vec2 place, std::optional<Kind> kind = Kind::Dynamic,
                          bool isTrigger = false, float radius = 0.35f) {
        GameObject& object = scene.AddChild(name);
        // Name and tag are alike so that both sides of a contact write the same word for this
        // object.
        object.tag = name;
        object.Transform().position = {place, 0};
        object.AddComponent<ContactWitness>();
        // An empty kind leaves the object with a bare collider and no Body2D.
        if (kind) {
            auto& body = object.AddComponent<Body2D>();
            body.SetKind(*kind);
            body.SetGravityScale(0);
        }
        auto& collider = object.AddComponent<CircleCollider2D>();
        collider.radius = radius;
        collider.isTrigger = isTrigger;
        return collider;
    }

    // What is told in that many frames.
    std::string Story(int frames = 1) {
        // Cleared before the frames run, so whatever was told earlier, during setup or by a
        // change, doesn't count.
        ContactWitness::story.clear();
        Frames(frames);
        return ContactWitness::story;
    }

    // Dereferences what the collider gives as its body, so use it only where there is one.
    static Body2D& BodyOf(const Collider2D& collider) { return *collider.Body(); }
    static Vec2 PlaceOf(const Component& component) { return component.Object().Transform().WorldPosition(); }
    static void Put(const Component& component, Vec2 place) {
        component.Object().Transform().SetWorldPosition({place, 0});
    }
};

// Goes through each pair of kinds with no, one and two triggers. The circles are 0.3 apart and
// their radii add up to 0.7, so they overlap and only the kinds decide whether anything is told.
TEST_F(Physics2DTest, KindsOfBodiesAndCollidersSayWhatTouchesWhat) {
    const std::optional<Kind> none;
    const struct {
        std::optional<Kind> a, b;
        bool collide, trigger;
    } cases[] = {
        {none, none, false, false},
        {none, Kind::Static, false, false},
        {none, Kind::Kinematic, false, true},
        {none, Kind::Dynamic, true, true},
        {Kind::Static, Kind::Static, false, false},
        {Kind::Static, Kind::Kinematic, false, true},
        {Kind::Static, Kind::Dynamic, true, true},
        {Kind::Kinematic, Kind::Kinematic, false, true},
        {Kind::Kinematic, Kind::Dynamic, true, true},
        {Kind::Dynamic, Kind::Dynamic, true, true},
    };
    for (const auto& [a, b, collide, trigger] : cases)
        for (const int triggers : {0, 1, 2}) {
            SCOPED_TRACE(testing::Message() << (a ? NameOf(*a) : "no body") << ", " << (b ? NameOf(*b) : "no body")
                                            << ", " << triggers << " triggers");
            // With one trigger only a is one, with two both are. One is enough to make the contact
            // a trigger contact for both sides.
            Collider2D& one = Add("a", {0, 0}, a, triggers > 0);
            Collider2D& other = Add("b", {0.3f, 0}, b, triggers > 1);
            // The trigger column counts as soon as there is a trigger, the collide column only
            // without one. Two kinematic bodies give "a+bt b+at" with one trigger but nothing when
            // both are solid.
            EXPECT_EQ(Story(), triggers && trigger ? "a+bt b+at" : !triggers && collide ? "a+b b+a" : "");
            // Both go at once, so no witness is left to tell of an end in the next case.
            one.Object().DestroyNow();
            other.Object().DestroyNow();
        }
}

// Makes one change after another to the same pair, each starting from the state the last one left,
// so the order of the list matters. A change that leaves the circles overlapping is silent: with b
// at radius 0.1 the radii still add up to 0.45, more than the distance of 0.3. Switching b off and
// on again within a frame does interrupt the touch. Then a is told of the end and both of the new
// beginning, while b isn't told of the end, since it was the one switched off.
TEST_F(Physics2DTest, TouchIsToldOnceUntilItIsInterrupted) {
    Collider2D& a = Add("a", {0, 0}, Kind::Dynamic, true);
    CircleCollider2D& b = Add("b", {0.3f, 0}, Kind::Dynamic, true);
    Transform& place = b.Object().Transform();
    const auto simulate = [&](bool on) { BodyOf(b).SetSimulated(on); };
    const struct {
        const char* name;
        std::function<void()> change;
        const char* told;
    } changes[] = {
        {"the first step", [] {}, "a+bt b+at"},
        {"nothing", [] {}, ""},
        {"away", [&] { place.position.x = 5; }, "a-bt b-at"},
        {"back", [&] { place.position.x = 0.3f; }, "a+bt b+at"},
        {"away and back", [&] { place.position.x = 5, Physics2D::I().OverlapPoint({5, 0}), place.position.x = 0.3f; },
         ""},
        {"off and on", [&] { b.SetEnabled(false), b.SetEnabled(true); }, "a-bt a+bt b+at"},
        {"off", [&] { b.SetEnabled(false); }, "a-bt"},
        {"on", [&] { b.SetEnabled(true); }, "a+bt b+at"},
        {"larger", [&] { b.radius = 0.5f; }, ""},
        {"smaller", [&] { b.radius = 0.1f; }, ""},
        {"scaled", [&] { place.scale = Vec3(2); }, ""},
        {"kinematic", [&] { BodyOf(b).SetKind(Kind::Kinematic); }, ""},
        {"dynamic", [&] { BodyOf(b).SetKind(Kind::Dynamic); }, ""},
        {"no longer simulated", [&] { simulate(false); }, "a-bt"},
        {"simulated", [&] { simulate(true); }, "a+bt b+at"},
        {"simulated anew", [&] { simulate(false), simulate(true); }, "a-bt a+bt b+at"},
        {"inactive", [&] { b.Object().SetActive(false); }, "a-bt"},
        {"active", [&] { b.Object().SetActive(true); }, "a+bt b+at"},
        {"another parent", [&] { b.Object().SetParent(scene.AddChild("other"), Keep::WorldPlacement); }, ""},
        {"layers that don't meet", [&] { Physics2D::I().SetLayersMeet(0, 3, false), b.Object().layer = 3; },
         "a-bt b-at"},
        {"layers that meet", [&] { Physics2D::I().SetLayersMeet(0, 3, true); }, "a+bt b+at"},
        {"solid", [&] { a.isTrigger = b.isTrigger = false; }, "a-bt b-at a+b b+a"},
        {"trigger again", [&] { a.isTrigger = true; }, "a-b b-a a+bt b+at"},
        {"without a body", [&] { BodyOf(b).RemoveFromObject(); }, "a-bt a+bt b+at"},
        {"destroyed", [&] { b.Object().Destroy(); }, "a-bt"},
        {"nothing any more", [] {}, ""},
    };
    for (const auto& [name, change, told] : changes) {
        SCOPED_TRACE(name);
        // Cleared before the change and not after it, as Story() would do, so that notices given
        // during the change itself count too.
        ContactWitness::story.clear();
        change();
        Frames(1);
        EXPECT_EQ(ContactWitness::story, told);
    }
}

// A bubble's wider range is a collider of its own, on an object below it.
TEST_F(Physics2DTest, ColliderAndBodyAreToldOnceEach) {
    // The range reaches from x = 0 to 1 and b begins at 1.2 - 0.35 = 0.85, so they overlap, while
    // a's own circle ends at 0.35 and touches nothing.
    Collider2D& a = Add("a", {0, 0});
    GameObject& range = a.Object().AddChild("range");
    range.AddComponent<ContactWitness>();
    // The range has no body of its own and counts as part of a's body. That is why a is told as
    // well, though its own collider isn't involved.
    range.AddComponent<CircleCollider2D>().isTrigger = true;
    range.GetComponent<CircleCollider2D>()->offset = {0.5f, 0};
    Add("b", {1.2f, 0});
    EXPECT_EQ(Story(), "range+bt a+bt b+t");
    // Half a turn swings the range to x = -0.5, which is 1.7 from b and out of reach. The range's
    // own transform isn't touched.
    a.Object().Transform().rotation = Turned(180);
    EXPECT_EQ(Story(), "range-bt a-bt b-t");
}

// The end of a touch must still be told when the other object is gone, and Note must still be able
// to read its tag.
TEST_F(Physics2DTest, WhoeverWasTouchedIsKnownWhenItIsDestroyed) {
    Add("a", {0, 0});
    Add("b", {0.3f, 0});
    Frames(1);
    // To a handler the reference already tests as empty, so handlers have to check contact.other
    // before they rely on it.
    ContactWitness::onNotice = [&](const Contact2D& contact, bool) { EXPECT_FALSE(contact.other); };
    const auto token = world.onTweens.Add([&] { scene.Find("b")->Destroy(); });  // it will be gone before the next step
    EXPECT_EQ(Story(), "a-b");
    // The callback would run again in the next frame, when there is no b left to destroy.
    world.onTweens.Remove(token);
    EXPECT_EQ(Story(), "");
}

// The first notice destroys the other object, alters the remaining ones, adds a new one and
// destroys its own receiver, all while contacts are being told. The five others overlap a from the
// start, the farthest at a distance of about 0.41, yet only one beginning and one end may come
// through.
TEST_F(Physics2DTest, HandlersMayChangeAnything) {
    // Held as Ref, since the handler destroys these objects and has to notice that they are gone.
    const Ref<Collider2D> a = Add("a", {0, 0}, Kind::Dynamic, true);
    std::vector<Ref<Collider2D>> others;
    for (int i = 0; i < 5; ++i) others.push_back(Add("b", {0.1f * float(i), 0.1f}, Kind::Dynamic, true));
    ContactWitness::onNotice = [&](const Contact2D& contact, bool isEnter) {
        // Without this check, a notice that comes after a was destroyed, or the end of a touch,
        // would start the changes again.
        if (!a || !isEnter) return;
        contact.other->Object().DestroyNow();
        for (const Ref<Collider2D>& other : others) {
            // The one destroyed just above is still in the list, but its Ref is empty now.
            if (!other) continue;
            BodyOf(*other).SetKind(Kind::Kinematic);
            BodyOf(*other).SetSimulated(false);
        }
        Add("new", {0, 0.2f}, Kind::Kinematic, true);
        a->Object().DestroyNow();
    };
    EXPECT_EQ(Story(), "a+bt a-bt");
    EXPECT_EQ(Story(3), "");
}

// Pausing makes every body kinematic and takes its speed.
TEST_F(Physics2DTest, PausedFieldGoesOnAsIfNothingHadHappened) {
    // Plays the same field with or without a pause and returns its story together with the final
    // place of the last bubble. The two runs have to agree word for word.
    const auto play = [&](bool withPause) {
        GameObject& field = scene.AddChild("field");
        std::vector<Ref<Body2D>> bodies;
        for (int i = 0; i < 12; ++i) {
            // Four columns and three rows, 0.72 apart. As a bubble is 0.7 wide, neighbours start
            // with a gap of 0.02.
            Collider2D& bubble = Add("b", {float(i % 4) * 0.72f, float(i / 4) * 0.72f});
            bubble.Object().SetParent(field, Keep::LocalValues);
            bubble.Object().AddChild("range").AddComponent<CircleCollider2D>().isTrigger = true;
            bodies.push_back(bubble.Body());
            bodies[i]->SetGravityScale(-0.2f);
            // Leaves springs on bubbles 1, 2 and 3 only, each tied to the one before it, so the
            // first row forms a chain.
            if (i % 4 == 0 || i > 4) continue;
            auto& spring = bubble.Object().AddComponent<SpringJoint2D>();
            spring.connectedBody = bodies[i - 1];
            // Shorter than the 0.7 at which two bubbles touch, so the springs press them together
            // and contacts last.
            spring.distance = 0.5f;
        }
        GameObject& ceiling = field.AddChild("ceiling");
        ceiling.Transform().position = {0, 3, 0};
        ceiling.AddComponent<BoxCollider2D>().size = {10, 1};
        Frames(40);
        if (withPause) {
            std::vector<std::pair<Vec2, float>> speeds;
            for (const Ref<Body2D>& body : bodies) {
                // The speeds have to be noted before the body is changed, as the lines below set
                // them to zero.
                speeds.emplace_back(body->Velocity(), body->AngularVelocity());
                body->SetKind(Kind::Kinematic);
                body->SetVelocity({0, 0});
                body->SetAngularVelocity(0);
            }
            const Vec2 place = PlaceOf(*bodies[11]);
            // Becoming kinematic must neither end a touch nor begin one, and nothing may drift,
            // hence the exact comparison of places.
            EXPECT_EQ(Story(60), "");
            EXPECT_EQ(PlaceOf(*bodies[11]), place);
            for (int i = 0; i < 12; ++i) {
                bodies[i]->SetKind(Kind::Dynamic);
                bodies[i]->SetVelocity(speeds[i].first);
                bodies[i]->SetAngularVelocity(speeds[i].second);
            }
        }
        std::string story = Story(120);
        story += fmt::format(" {:.3f} {:.3f}", PlaceOf(*bodies[11]).x, PlaceOf(*bodies[11]).y);
        // Clears the scene so that the second run starts just like the first.
        field.DestroyNow();
        return story;
    };
    const std::string story = play(false);
    // The place alone fills far fewer characters, so a longer text proves that contacts were told
    // and that the comparison below means something.
    EXPECT_GT(story.size(), 30u);
    EXPECT_EQ(play(true), story);
}

// The shot is moved by hand, frame by frame.
TEST_F(Physics2DTest, KinematicBodyPushesItsWayThrough) {
    // Moving 0.65 a frame, the shot passes y = -0.05, where it overlaps the bubble, then 1.9 and
    // 2.55 over the gimmick, and 3.2 and 3.85 over wall and twin.
    Collider2D& shot = Add("shot", {0, -2}, Kind::Kinematic, false, 0.25f);
    Collider2D& bubble = Add("bubble", {0.2f, 0.1f});
    Collider2D& gimmick = Add("gimmick", {0, 2});
    BodyOf(gimmick).SetFreeze(Body2D::Freeze::All);
    // Wall and twin share one place and have no body. A kinematic body is told only of the
    // trigger, so the wall is missing from the story.
    Add("wall", {0, 3.4f}, std::nullopt);
    Add("twin", {0, 3.4f}, std::nullopt, true);
    ContactWitness::story.clear();
    for (int i = 0; i < 12; ++i) {
        Put(shot, PlaceOf(shot) + Vec2(0, 0.65f));
        Frames(1);
    }
    EXPECT_EQ(ContactWitness::story,
              "shot+bubble bubble+shot shot-bubble bubble-shot shot+gimmick gimmick+shot shot-gimmick gimmick-shot "
              "shot+twint twin+shott shot-twint twin-shott");
    EXPECT_GT(glm::distance(PlaceOf(bubble), Vec2(0.2f, 0.1f)), 0.1f);
    // Frozen on all axes, the gimmick is told of the hit but doesn't move at all.
    EXPECT_EQ(PlaceOf(gimmick), Vec2(0, 2));
    // Being put elsewhere by hand gives a body no velocity.
    EXPECT_EQ(BodyOf(shot).Velocity(), Vec2(0));
}

// The velocity is that of the other one minus one's own, from before the impact: the ball hears 0
// - 3 = -3 and the wall 3 - 0 = 3. The ball has 1.3 to go at speed 3, so it arrives after about 26
// of the 60 frames.
TEST_F(Physics2DTest, ContactsKnowHowFastTheOtherOneCame) {
    Collider2D& ball = Add("ball", {0, 0});
    BodyOf(ball).SetVelocity({3, 0});
    Add("wall", {2, 0}, std::nullopt);
    std::vector<Vec2> velocities;
    ContactWitness::onNotice = [&](const Contact2D& contact, bool isEnter) {
        if (isEnter) velocities.push_back(contact.relativeVelocity);
    };
    Frames(60);
    EXPECT_EQ(velocities, (std::vector<Vec2>{{-3, 0}, {3, 0}}));
}

TEST_F(Physics2DTest, BodiesFollowForcesImpulsesAndGravity) {
    const auto fall = [&](float gravityScale) {
        Collider2D& ball = Add("ball", {0, 0});
        BodyOf(ball).SetMass(2);
        BodyOf(ball).SetGravityScale(gravityScale);
        return Ref(ball);
    };
    const Ref<Collider2D> rising = fall(-0.2f);
    Frames(60);
    // After one second half of 0.2 * 9.81 is 0.981. Steps raise the speed before they move the
    // body, which adds about 0.016 and is covered by the tolerance.
    EXPECT_NEAR(PlaceOf(*rising).y, 0.2f * 9.81f / 2, 0.02f);
    rising->Object().DestroyNow();

    const Ref<Collider2D> pushed = fall(0);
    BodyOf(*pushed).AddImpulse({4, 0});
    // An impulse acts at once, before any step: 4 / 2 = 2.
    EXPECT_EQ(BodyOf(*pushed).Velocity(), Vec2(2, 0));
    BodyOf(*pushed).SetTorque(1);
    Frames(1);
    const float spin = BodyOf(*pushed).AngularVelocity();
    // A disc of mass 2 and radius 0.35 has an inertia of 0.1225, so a torque of 1 adds about 468
    // degrees per second each second, or 7.8 in one step.
    EXPECT_NEAR(spin, glm::degrees(1 / (0.5f * 2 * 0.35f * 0.35f)) / 60, 0.1f);
    Frames(1);
    // The torque was set once and goes on acting in the second step.
    EXPECT_NEAR(BodyOf(*pushed).AngularVelocity(), 2 * spin, 0.1f);
    // The first step turns by spin / 60 and the second by twice that, three parts in all.
    EXPECT_NEAR(pushed->Object().Transform().EulerAngles().z, 3 * spin / 60, 0.01f);
}

TEST_F(Physics2DTest, FrozenAxesStayAsTheyAre) {
    // Covers each value of the enum, which is read as bits: 1 holds x, 2 holds y and 4 holds the
    // rotation.
    for (const auto& [name, value] : InfoOf(Body2D::Freeze()).members) {
        SCOPED_TRACE(name);
        Collider2D& ball = Add("ball", {0, 0});
        BodyOf(ball).SetFreeze(Body2D::Freeze(value));
        BodyOf(ball).SetTorque(0.05f);
        // Comes from below left, so the push has a part along both axes. The torque sees to the
        // turning.
        Collider2D& hit = Add("hit", {-0.6f, -0.5f});
        BodyOf(hit).SetVelocity({3, 3});
        Frames(30);
        const Vec2 place = PlaceOf(ball);
        // Compares both ways: a frozen axis stays at exactly 0, and a free one must have moved.
        EXPECT_EQ(place.x == 0, bool(value & 1));
        EXPECT_EQ(place.y == 0, bool(value & 2));
        EXPECT_EQ(ball.Object().Transform().EulerAngles().z == 0, bool(value & 4));
        ball.Object().DestroyNow();
        hit.Object().DestroyNow();
    }
}

TEST_F(Physics2DTest, ObjectsAndBodiesMoveEachOther) {
    GameObject& field = scene.AddChild("field");
    field.Transform().position = {-1000, 3, 0};
    field.Transform().rotation = Turned(90);
    field.Transform().scale = Vec3(2);
    Collider2D& ball = Add("ball", {1, 0});
    // Its (1, 0) becomes a local place here. Scaled by 2 and turned by 90 degrees, that is 2 above
    // the field, at world y = 5.
    ball.Object().SetParent(field, Keep::LocalValues);
    BodyOf(ball).SetVelocity({0, 1});
    Frames(60);
    // Velocity is in world units: one second takes the ball from y = 5 to 6, and (6 - 3) / 2 = 1.5
    // in the field's own units.
    EXPECT_NEAR(ball.Object().Transform().position.x, 1.5f, 1e-3f);
    EXPECT_NEAR(PlaceOf(ball).y, 6, 1e-3f);
    EXPECT_EQ(ball.Object().Transform().scale, Vec3(1));

    // Moving the parent carries the body along: it starts again at 0 + 2 * 1.5 = 3 and rises to 4.
    field.Transform().position.y = 0;
    Frames(60);
    EXPECT_NEAR(PlaceOf(ball).y, 4, 1e-3f);

    // Once it hangs below the scene, the field's jump to 100 no longer concerns it, and it goes on
    // from 4 to 5.
    ball.Object().SetParent(scene, Keep::WorldPlacement);
    field.Transform().position.y = 100;
    Frames(60);
    EXPECT_NEAR(PlaceOf(ball).y, 5, 1e-3f);
}

// The parent's movement isn't added to a child that has a body: below ends at (3, 0), where being
// carried along would give (3, 1).
TEST_F(Physics2DTest, BodyBelowAnotherOneMovesByItself) {
    Collider2D& above = Add("above", {0, 0});
    Collider2D& below = Add("below", {2, 0});
    below.Object().SetParent(above.Object(), Keep::WorldPlacement);
    BodyOf(above).SetVelocity({0, 1});
    BodyOf(below).SetVelocity({1, 0});
    Frames(60);
    EXPECT_NEAR(glm::distance(PlaceOf(above), Vec2(0, 1)), 0, 1e-3f);
    EXPECT_NEAR(glm::distance(PlaceOf(below), Vec2(3, 0)), 0, 1e-3f);
}

TEST_F(Physics2DTest, SpringsPullBodiesToTheirDistance) {
    const auto tie = [](Collider2D& from, Collider2D& to) {
        auto& spring = from.Object().AddComponent<SpringJoint2D>();
        spring.connectedBody = to.Body();
        spring.distance = 0.5f;
        spring.frequency = 0.7f;
        spring.dampingRatio = 1;
        return Ref(spring);
    };
    // The radii are small so that the circles, touching at 0.2, don't keep the springs from
    // reaching 0.5.
    Collider2D& a = Add("a", {0, 0}, Kind::Dynamic, false, 0.1f);
    Collider2D& b = Add("b", {1.5f, 0}, Kind::Dynamic, false, 0.1f);
    const Ref<SpringJoint2D> spring = tie(a, b);
    tie(b, a);

    // A spring tied to a body that isn't simulated must not pull, so a stays exactly in place.
    BodyOf(b).SetSimulated(false);
    Frames(60);
    EXPECT_EQ(PlaceOf(a), Vec2(0, 0));
    BodyOf(b).SetSimulated(true);
    Frames(300);
    EXPECT_NEAR(glm::distance(PlaceOf(a), PlaceOf(b)), 0.5f, 0.01f);

    // Neither gives way: the spring must not tear the world apart.
    BodyOf(a).SetKind(Kind::Kinematic);
    BodyOf(b).SetKind(Kind::Kinematic);
    Frames(10);
    EXPECT_NEAR(glm::distance(PlaceOf(a), PlaceOf(b)), 0.5f, 0.01f);

    BodyOf(a).SetKind(Kind::Dynamic);
    b.Object().Destroy();
    Frames(1);
    // The spring survives the body it was tied to and its reference turns empty.
    EXPECT_FALSE(spring->connectedBody);
    // This collider has no body, so the spring has nothing to pull at. The frames that follow,
    // before and after its removal, only have to run through.
    spring->connectedBody = Add("c", {5, 0}, std::nullopt).Body();
    Frames(10);
    spring->RemoveFromObject();
    Frames(10);
}

TEST_F(Physics2DTest, WhatMovesEvenlyIsSeenToDoSo) {
    Physics2D::I().gravity = Vec2(0);
    Collider2D& shot = Add("shot", {0, 0}, Kind::Dynamic);
    BodyOf(shot).SetVelocity({9, 0});
    Frames(2);
    // Frames that don't match the steps of 1/60 s. What is seen must still advance by 9 times the
    // frame's length: 0.2 in 1/45 s, 0.0625 in 1/144 s and nothing in a frame of no time.
    for (const float frame : {1 / 45.f, 1 / 45.f, 1 / 144.f, 1 / 144.f, 1 / 144.f, 0.017f, 0.016f, 0.1f, 0.f, 0.03f}) {
        const float before = PlaceOf(shot).x;
        world.Frame(frame);
        EXPECT_NEAR(PlaceOf(shot).x - before, 9 * frame, 0.002f) << frame;
    }
    world.Frame(1 / 144.f);
    shot.Object().Transform().position = {5, 5, 0};  // whoever moves it has the last word
    // A frame without time must not put the shot back on its course.
    world.Frame(0);
    EXPECT_EQ(PlaceOf(shot), Vec2(5, 5));
}

TEST_F(Physics2DTest, StepsAreOfOneLengthHoweverLongTheFramesAre) {
    std::vector<float> steps;
    Physics2D::I().onStep.Add([&](float seconds) { steps.push_back(seconds); });
    constexpr float STEP = 1 / 60.f;
    // The cases share one clock, so their order matters. Steps are taken until they reach or pass
    // it: after the 0 and the STEP, frames of 2/3 of a step bring it to 2/3, 4/3 and 2 steps,
    // which need 1, 2 and 2 steps in total. The third frame thus needs no new one and reports a
    // step of 0 seconds. The next 1/45 leads to 10/3, so 4 are needed and two are taken at once.
    const struct {
        float frame;
        std::vector<float> steps;
    } cases[] = {
        {0, {0}},           {STEP, {STEP}},     {1 / 90.f, {STEP}},  // a third of a step too early
        {1 / 90.f, {STEP}}, {1 / 90.f, {0}},    {1 / 45.f, {STEP, STEP}},
        {1 / 45.f, {STEP}}, {1 / 45.f, {STEP}}, {5, std::vector(6, STEP)},  // the clock counts 0.1 s at most
    };
    for (const auto& [frame, expected] : cases) {
        steps.clear();
        world.Frame(frame);
        EXPECT_EQ(steps, expected);
    }
}

}
