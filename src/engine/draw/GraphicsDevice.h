#pragma once
#include "engine/draw/Picture.h"

namespace Engine {

class Mesh;
class Texture;

// What the graphics library holds for the program.
class GraphicsDevice {
public:
    static Picture Read(const Texture& texture);
    static void Forget(const Texture& texture);
    static void Forget(const Mesh& mesh);
};

}
