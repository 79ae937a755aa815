/*
 * Data of a camera frame, with its Id as the key.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

struct CameraFrame : Model<CameraFrame> {
    int Id = 0;
    std::string DisplayName;
    std::string IconName;
    std::string AssetName;

    int GetKey() const { return Id; }
};

}
