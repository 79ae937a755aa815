/*
 * Tests the arithmetic of Bezier curves on bare points, then runs a row of bound objects frame by
 * frame and tells from their heights whose turn it is.
 */
#include "TestWorld.h"
#include "ui/motion/BezierCurve.h"
#include "ui/motion/BoundObject.h"

using namespace Orbwell;

namespace {

TEST(BezierCurveTest, GoesFromPointToPointAtAnEvenSpeed) {
    const BezierCurve arch({{0, 0, 0}, {1, 2, 0}, {2, 0, 0}});
    // At t = 0.5 the middle point of three weighs a half and the outer ones a quarter, so y = 2 /
    // 2 = 1.
    EXPECT_EQ(arch.Evaluate(0.5f), Vec3(1, 1, 0));
    const BezierCurve line({{0, 0, 0}, {0, 0, 0}, {0, 0, 0}, {10, 0, 0}});
    EXPECT_FLOAT_EQ(line.GetDistance(), 10);
    // With three of the four points at 0, x is 10t³: 1.25 at t = 0.5, though half the way is 5.
    EXPECT_LT(line.Evaluate(0.5f).x, 2);
    EXPECT_NEAR(line.EvaluateUniformSpeed(0.5f).x, 5, 0.1f);
    EXPECT_EQ(line.EvaluateUniformSpeed(0), Vec3(0));
    EXPECT_EQ(line.EvaluateUniformSpeed(1), Vec3(10, 0, 0));
    EXPECT_NEAR(CurveUtils::GetDistance(line, 0.1f), 10, 0.01f);
    EXPECT_EQ(BezierCurve().EvaluateUniformSpeed(0.5f), Vec3(0));
    EXPECT_EQ(BezierCurve({{1, 2, 3}}).EvaluateUniformSpeed(0.5f), Vec3(1, 2, 3));
}

using MotionTest = TestWorld;

TEST_F(MotionTest, ARowHopsOneAfterTheOther) {
    auto& row = scene.AddChild("row").AddComponent<BoundObject>();
    std::vector<Ref<Transform>> objects;
    for (const char* name : {"a", "b", "c"}) objects.push_back(scene.AddChild(name).Transform());
    FieldsOf(row).Get("objects").As<std::vector<Ref<Transform>>>() = objects;
    row.StartBound();
    std::string order;  // who is in the air
    for (int i = 0; i < 60; ++i) {
        Frames(1);
        // A letter is added only when it differs from the last one, so a hop of many frames counts
        // once.
        for (const Ref<Transform>& object : objects)
            if (object->position.y > 0.5f && (order.empty() || order.back() != object->Object().name[0]))
                order += object->Object().name;
    }
    EXPECT_EQ(order, "abca");
}

}
