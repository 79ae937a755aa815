/*
 * Checks how a camera converts between world, screen and rays, and how the main camera is found.
 * The conversions use one camera that is moved, switched to perspective, given a part of the
 * screen and turned, so each step builds on the settings before it.
 */
#include "TestWorld.h"
#include "engine/draw/Camera.h"
#include "engine/object/Transform.h"

using namespace Engine;

class CameraTest : public TestWorld {
protected:
    static void ExpectNear(Vec3 point, Vec3 expected) {
        EXPECT_LT(glm::distance(point, expected), 0.01f) << fmt::format("({}, {}, {})", point.x, point.y, point.z);
    }

    Camera& camera = scene.AddChild("Eye").AddComponent<Camera>();
};

// A 640 x 1136 screen: 100 pixels are one unit.
TEST_F(CameraTest, ConvertsBetweenScreenAndWorld) {
    // The depth counts from the camera: 2 - (-5) = 7.
    camera.Object().Transform().position = {10, 0, -5};
    ExpectNear(camera.WorldToScreen({10, 0, 2}), {320, 568, 7});
    ExpectNear(camera.WorldToScreen({11, 1, 2}), {420, 668, 7});
    ExpectNear(camera.ScreenToWorld({420, 668, 7}), {11, 1, 2});

    camera.isOrthographic = false;
    camera.fieldOfView = 90;
    // With 90 degrees, half the height seen equals the distance. At 0.68 + 5 = 5.68 a point 5.68
    // up lies on the upper edge, 1136.
    ExpectNear(camera.WorldToScreen({10, 5.68f, 0.68f}), {320, 1136, 5.68f});
    ExpectNear(camera.ScreenToWorld({320, 1136, 5.68f}), {10, 5.68f, 0.68f});
    ExpectNear(camera.ScreenRay({320, 568}).direction, {0, 0, 1});

    // The lower right quarter, x from 320 to 640 and y from 0 to 568, with its centre at 480, 284.
    camera.viewport = {{0.5f, 0}, {1, 0.5f}};
    ExpectNear(camera.WorldToScreen({10, 0, 0}), {480, 284, 5});
    ExpectNear(camera.ScreenToWorld({480, 284, 5}), {10, 0, 0});

    camera.Object().Transform().SetEulerAngles({0, 90, 0});
    ExpectNear(camera.ScreenRay({480, 284}).direction, {1, 0, 0});
}

TEST_F(CameraTest, MainIsTheEnabledOneWithTheTag) {
    EXPECT_FALSE(Camera::Main());
    camera.Object().tag = "MainCamera";
    EXPECT_EQ(Camera::Main(), &camera);
    camera.SetEnabled(false);
    EXPECT_FALSE(Camera::Main());
}
