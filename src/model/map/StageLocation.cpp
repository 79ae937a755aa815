/*
 * Turns a stage's stored pixel positions and color strings into vectors and colors for the engine.
 * The results are worked out anew at each call.
 */
#include "model/map/StageLocation.h"
#include "core/util/Utility.h"
#include "model/map/Position.h"

namespace Orbwell::Net {

SERIALIZER(StageLocation, Position, ControlPoints, IconColor1String, IconColor2String, IconColor3String,
           IconColor4String)

static Vec3 InWorld(const Position& pixels) {
    constexpr float PIXELS_PER_UNIT = 100;
    // A pixel position of 250, 40 becomes 2.5, 0.4 in the world, with z at 0.
    return {pixels.X / PIXELS_PER_UNIT, pixels.Y / PIXELS_PER_UNIT, 0};
}

// Without a position the stage falls to the origin.
Vec3 StageLocation::GetPosition() const { return Position ? InWorld(*Position) : Vec3(0); }

std::vector<Vec3> StageLocation::GetControlPoints() const {
    std::vector<Vec3> points;
    // Net:: is needed here, since inside the class the member Position hides the type of that
    // name.
    for (const Net::Position& point : ControlPoints) points.push_back(InWorld(point));
    return points;
}

Color StageLocation::IconColor1() const { return Utility::StringToColor(IconColor1String); }
Color StageLocation::IconColor2() const { return Utility::StringToColor(IconColor2String); }
Color StageLocation::IconColor3() const { return Utility::StringToColor(IconColor3String); }
Color StageLocation::IconColor4() const { return Utility::StringToColor(IconColor4String); }

}
