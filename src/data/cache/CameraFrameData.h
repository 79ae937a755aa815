/*
 * Caches camera frames by an int key, with ServerDataModel's behaviour alone.
 */
#pragma once
#include "data/ServerDataModel.h"
#include "model/photo/CameraFrame.h"

namespace Orbwell {

class CameraFrameData : public ServerDataModel<Net::CameraFrame, int> {};

}
