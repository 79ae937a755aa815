/*
 * Checks the touch messages of the 2D physics against a separate geometric query. Circles crowd
 * into a small square, random changes strike them between frames and from inside their own
 * callbacks, and each keeper holds the names it has been told of. Before a frame the test asks for
 * the overlaps of a slightly smaller and a slightly larger circle. After the frame the told names
 * must contain the first set and stay within the second. Names are running numbers, so a name
 * stands for one object.
 */
#include "TestWorld.h"
#include "engine/base/Random.h"
#include "engine/object/Transform.h"
#include "engine/physics/Physics2D.h"

using namespace Engine;

namespace {

// Keeps what it has been told, and at times answers with a change.
class TouchKeeper : public Behaviour, public ICollision2D, public ITrigger2D {
public:
    std::set<std::string> touched;
    Action<TouchKeeper&> answer;

    void OnCollisionEnter(const Contact2D& contact) override { Enter(contact); }
    void OnTriggerEnter(const Contact2D& contact) override { Enter(contact); }
    void OnCollisionExit(const Contact2D& contact) override { Exit(contact); }
    void OnTriggerExit(const Contact2D& contact) override { Exit(contact); }

private:
    void Enter(const Contact2D& contact) {
        // A second enter without an exit between them fails here, just as an exit without an enter
        // fails in Exit.
        EXPECT_TRUE(touched.insert(contact.other->Object().name).second);
        answer(*this);
    }
    void Exit(const Contact2D& contact) {
        EXPECT_EQ(touched.erase(contact.other->Object().name), 1u);
        answer(*this);
    }
    REFLECT(TouchKeeper, Behaviour)
};

class TouchOracleTest : public TestWorld {
protected:
    Vec3 SomePlace() { return {-1000 + random.Range(0.f, 4.f), random.Range(0.f, 4.f), 0}; }

    void AddOne() {
        GameObject& object = scene.AddChild(std::to_string(++count));
        auto& keeper = object.AddComponent<TouchKeeper>();
        // One message in twenty is answered with a change, so the world is altered from within its
        // own callback.
        keeper.answer = [this](TouchKeeper& told) {
            if (random.Range(0, 20) == 0) ChangeOne(told);
        };
        object.Transform().position = SomePlace();
        auto& body = object.AddComponent<Body2D>();
        body.SetGravityScale(0);
        object.AddComponent<CircleCollider2D>().radius = 0.35f;
        keepers.push_back(keeper);
    }

    void ChangeOne(TouchKeeper& keeper) {
        GameObject& object = keeper.Object();
        changed.insert(object.name);
        const Ref<CircleCollider2D> collider = object.GetComponent<CircleCollider2D>();
        const Ref<Body2D> body = object.GetComponent<Body2D>();
        const bool yes = random.Range(0, 4) > 0;
        // The keeper forgets its touches only after the change, so an exit told during the change
        // still finds its name. An exit that came later would fail, while a new enter for the same
        // neighbour is accepted.
        const auto renew = [&](auto change) {
            change();
            keeper.touched.clear();
        };
        switch (random.Range(0, 9)) {
            case 0: return renew([&] { collider->SetEnabled(!collider->IsEnabled()); });
            case 1: return renew([&] { body->SetSimulated(!body->IsSimulated()); });
            // Off and on again within one frame, and in one case of four it stays off.
            case 2: return renew([&] { collider->SetEnabled(false), collider->SetEnabled(yes); });
            case 3: object.Transform().position = SomePlace(); break;
            case 4: collider->radius = random.Range(0.2f, 0.5f); break;
            case 5: object.Transform().scale = Vec3(random.Range(0.5f, 1.5f)); break;
            case 6: body->SetKind(yes ? Body2D::Kind::Dynamic : Body2D::Kind::Kinematic); break;
            case 7: collider->isTrigger = yes; break;
            case 8: object.layer = random.Range(8, 11); break;
        }
    }

    // The names of all that the one overlaps, and that it should have been told of.
    std::set<std::string> Overlapped(TouchKeeper& keeper, float tolerance) {
        const auto own = keeper.Object().GetComponent<CircleCollider2D>();
        std::set<std::string> names;
        if (!own->IsEnabled() || !own->Body()->IsSimulated()) return names;
        // ChangeOne scales all axes alike, so scale.x is enough for the radius.
        const Placement place = keeper.Object().Transform().WorldPlacement();
        for (const auto& other :
             Physics2D::I().OverlapCircle(place.position, own->radius * place.scale.x + tolerance)) {
            // ChangeOne deals out layers 8 to 10, and of these only 9 with 10 adds up to 19: 8 +
            // 10 and 9 + 9 give 18.
            const bool isSeparate = own->Object().layer + other->Object().layer == 9 + 10;
            // Two solid colliders without a dynamic body between them count only for the larger
            // circle, so such a touch may be told but need not be.
            const bool canMeet = own->isTrigger || other->isTrigger ||
                                 own->Body()->BodyKind() == Body2D::Kind::Dynamic ||
                                 other->Body()->BodyKind() == Body2D::Kind::Dynamic || tolerance > 0;
            if (other != own && !isSeparate && canMeet) names.insert(other->Object().name);
        }
        return names;
    }

    // Whether all of the first are among the second, but for those that have just changed.
    bool AreAmong(const std::set<std::string>& names, const std::set<std::string>& others) const {
        return std::ranges::all_of(
            names, [&](const std::string& name) { return others.contains(name) || changed.contains(name); });
    }

    Random random;
    int count = 0;
    std::set<std::string> changed;
    std::vector<Ref<TouchKeeper>> keepers;
};

TEST_F(TouchOracleTest, WhatIsToldIsWhatOverlaps) {
    Physics2D::I().SetLayersMeet(9, 10, false);
    for (int i = 0; i < 50; ++i) AddOne();
    std::size_t touches = 0;
    for (int frame = 0; frame < 1000; ++frame) {
        for (int i = 0; i < 4; ++i) ChangeOne(*keepers[random.Range(0, int(keepers.size()))]);
        // A pair that barely grazes lies in most but not in least, so either answer passes.
        std::vector<std::set<std::string>> least, most;
        for (const auto& keeper : keepers) {
            least.push_back(Overlapped(*keeper, -1e-3f));
            most.push_back(Overlapped(*keeper, 1e-3f));
        }
        // The sets above already include the changes made so far. From here on only changes made
        // by callbacks during the frame are collected, as these alone make the sets outdated.
        changed.clear();
        Frames(1);
        for (std::size_t i = 0; i < keepers.size(); ++i) {
            const std::set<std::string>& touched = keepers[i]->touched;
            touches += touched.size();
            if (changed.contains(keepers[i]->Object().name)) continue;
            ASSERT_TRUE(AreAmong(least[i], touched)) << "frame " << frame;
            ASSERT_TRUE(AreAmong(touched, most[i])) << "frame " << frame;
        }
    }
    // Guards against a test that passes because nothing touches: 50 keepers over 1000 frames give
    // 50,000 looks, so this asks for more than 0.2 touches a look.
    EXPECT_GT(touches, 10'000u);
}

}
