#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "model/chara/Chara.h"

namespace Engine {
class Sprite;
class Texture;
}

namespace Orbwell {

// Where a flat picture stands before the camera, which sees 4.7 units from top to bottom.
struct TexturizeSpriteConfig {
    Vec3 position{0};
    Vec3 scale{1};
    FIELDS(position, scale)
};

// And a model.
struct TexturizeModelConfig {
    Vec3 position{0};
    Vec3 angle{0};  // in degrees
    Vec3 scale{1};
    Net::CharaModelFaceType faceType = Net::CharaModelFaceType::Normal;
    FIELDS(position, angle, scale, faceType)
};

// Pictures and models that become one texture. What is null is left out.
struct TexturizeScene {
    struct Picture {
        Ref<Sprite> sprite;
        TexturizeSpriteConfig config;
    };
    struct Model {
        Ref<GameObject> resource;
        TexturizeModelConfig config;
    };
    std::vector<Picture> pictures;
    std::vector<Model> models;
};

// Draws one such scene a frame, whoever asks. To give up, stop the routine.
Routine Texturize(TexturizeScene scene, int width, int height, Action<Shared<Texture>> onDrawn);

}
