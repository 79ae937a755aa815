#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// HiddenChara: how many marks are left to be found. JigsawAsset: a picture, by its id and its bundle. JigsawStatus: the
// id of the player's picture, and the piece that he has to win next.
ENUM(AdventureEventBehaviourType, int, HiddenChara = 1001201, JigsawAsset = 1001301, JigsawStatus = 1001302)

// What only one edition has, in numbers and texts whose meaning its type tells.
struct AdventureEventBehaviour : Model<AdventureEventBehaviour> {
    AdventureEventBehaviourType BehaviourType{};
    List<int> IntParams;
    List<std::string> StringParams;
};

}
