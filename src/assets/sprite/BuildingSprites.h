#pragma once
#include "core/Game.h"

namespace Engine {
class Sprite;
}

namespace Orbwell {

// The pictures of one building, one for each level to which it has evolved.
class BuildingSprites : public Referable {
public:
    // The name of the bundle for a level, which counts from 1.
    static std::string CreateSpritePath(int id, int evolveLevel) {
        return fmt::format("building_{:04}_{}", id, evolveLevel);
    }

    // The same for a decoration.
    static std::string CreateDecoSpritePath(int id, int evolveLevel) {
        return fmt::format("deco_tex_{:04}_{}", id, evolveLevel);
    }

    Ref<Sprite> operator[](int index) const { return _sprites.at(std::size_t(index)); }
    void Load(int idx, const std::string& path, Action<> onLoaded);

private:
    std::array<Ref<Sprite>, 8> _sprites;
};

}
