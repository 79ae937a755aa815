#pragma once
#include "core/Game.h"
#include "model/chara/Chara.h"

namespace Engine {
class Image;
class Sprite;
class SpriteRenderer;
}

namespace Orbwell {

using Net::CharaSpriteFaceType;

// The flat pictures of one character, one for each expression.
class CharaSpriteFaceCollection : public Referable {
public:
    // A face that there is only in low quality comes in that.
    Routine Load(int charaId, Net::Chara::SpriteQuality quality, bool isLoadUnique);
    Ref<Sprite> GetSprite(CharaSpriteFaceType face) const;

private:
    std::map<CharaSpriteFaceType, Ref<Sprite>> sprites;
};

// Shows one of them at a time, the usual one at first.
class CharaFaceControl : public Behaviour {
public:
    Routine Load(int charaId, Net::Chara::SpriteQuality quality, bool isLoadUnique);
    void ChangeFace(CharaSpriteFaceType face) { Show(collection.GetSprite(face)); }

private:
    virtual void Show(Ref<Sprite> sprite) = 0;

    CharaSpriteFaceCollection collection;

    REFLECT(CharaFaceControl, Behaviour)
};

class CharaSpriteFaceControl : public CharaFaceControl {
    void Show(Ref<Sprite> sprite) override;

    Ref<SpriteRenderer> spriteRenderer;

    REFLECT(CharaSpriteFaceControl, CharaFaceControl, Own(spriteRenderer))
};

class CharaImageFaceControl : public CharaFaceControl {
    void Show(Ref<Sprite> sprite) override;

    Ref<Image> image;

    REFLECT(CharaImageFaceControl, CharaFaceControl, Own(image))
};

}
