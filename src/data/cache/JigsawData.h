/*
 * Caches jigsaws by an int key, with ServerDataModel's behaviour alone.
 */
#pragma once
#include "data/ServerDataModel.h"
#include "model/event/jigsaw/Jigsaw.h"

namespace Orbwell {

class JigsawData : public ServerDataModel<Net::Jigsaw, int> {};

}
