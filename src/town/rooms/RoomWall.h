#pragma once
#include "core/scene/ReadAhead.h"

namespace Orbwell {

// An endless wall of three equal pieces: the one before the player and its neighbours.
class RoomWall : public Behaviour, public INeedsBundles {
public:
    std::vector<std::string> Needs(const Shared<SceneParam>&) const override { return {piece}; }
    Routine Build();

private:
    void OnLateFrame() override;

    std::string piece;  // the name of its template
    float pieceWidth = 1;
    bool beginsHere = false;  // there is nothing to the left of its first place

    REFLECT(RoomWall, Behaviour, piece, pieceWidth, beginsHere)
};

}
