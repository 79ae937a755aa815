#pragma once
#include "core/Game.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class Button;
class Label;
}

namespace Orbwell {

namespace Net {
enum class CharaModelFaceType : int;
struct UserChara;
}

// The faces that a pomm can have on photos: 0 its usual one, 1 asleep, 2 glad.
Net::CharaModelFaceType FaceTypeOf(int index);

// What dialogs about faces say of a pomm.
void ShowPommTitle(const Net::UserChara& chara, Label& name, Label& series, Label& level, Image& rarity);

// One of the faces. A pomm may lack it, or learn it at a higher level.
class FaceCell : public UiBehaviour {
protected:
    void Show(int index, const Net::UserChara& chara);
    bool HasFace() const { return hasFace; }
    bool IsUnlock() const { return isUnlock; }

private:
    Ref<Image> motionImage;
    Ref<Label> lockText;
    Ref<GameObject> lockRootObject;
    Ref<Label> motionNameText;
    Ref<Image> motionNameFrame;
    Color motionTextNormalColor = WHITE, motionTextDisableColor = WHITE;
    Ref<GameObject> expressionlessObject;

    bool hasFace = false, isUnlock = false;

    REFLECT(FaceCell, UiBehaviour, motionImage, lockText, lockRootObject, motionNameText, motionNameFrame,
            motionTextNormalColor, motionTextDisableColor, expressionlessObject)
};

// With a mark while the player hasn't looked at it.
class FaceBase : public FaceCell {
public:
    void Set(int index, const Net::UserChara& chara);
    static bool IsNew(int charaId, int index);

private:
    Ref<GameObject> newObject;

    REFLECT(FaceBase, FaceCell, newObject)
};

// To choose it.
class PhotoStudioFaceButton : public FaceCell {
public:
    void Set(int index, const Net::UserChara& chara, bool isSelected);
    void OnClick(Action<> onClick);

private:
    Ref<Button> button;
    Ref<GameObject> selectedFrame;

    REFLECT(PhotoStudioFaceButton, FaceCell, Own(button), selectedFrame)
};

}
