#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct Position;

struct StageLocation : Model<StageLocation> {
    std::shared_ptr<Net::Position> Position;
    List<Net::Position> ControlPoints;
    std::string IconColor1String;
    std::string IconColor2String;
    std::string IconColor3String;
    std::string IconColor4String;
};

}
