#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
struct Item;
}

ENUM(JigsawScaleType, int, Default, UI, ItemGet, JigsawUI)

// The board of a jigsaw, as far as a piece of it can be won. Whoever has jigsaws says how one is made.
class JigsawController : public Behaviour {
public:
    inline static std::function<JigsawController&(GameObject& parent)> Create;

    // The attribute of the item tells the jigsaw and the piece: "3,12".
    virtual Routine LoadPiece(Shared<Net::Item> item, JigsawScaleType scale, float ratio) = 0;
    virtual void show() = 0;

    REFLECT(JigsawController, Behaviour)
};

}
