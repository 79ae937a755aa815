#pragma once
#include "engine/base/Math.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Position;

// Where a stage stands in its location, in pixels, and how the path goes on from it.
struct StageLocation : Model<StageLocation> {
    Shared<Net::Position> Position;
    List<Net::Position> ControlPoints;
    std::string IconColor1String;
    std::string IconColor2String;
    std::string IconColor3String;
    std::string IconColor4String;

    // In units of the world.
    Engine::Vec3 GetPosition() const;
    std::vector<Engine::Vec3> GetControlPoints() const;

    // Of the four parts of a locked stage's plate.
    Engine::Color IconColor1() const;
    Engine::Color IconColor2() const;
    Engine::Color IconColor3() const;
    Engine::Color IconColor4() const;
};

}
