/*
 * Declares a dialog that reports a chosen face and a shadow switch to whoever opened it. It keeps
 * the two callbacks but neither the pomm nor the chosen face.
 */
#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
// With its underlying type given, the enum is complete enough to be passed by value without its
// list of faces.
enum class CharaModelFaceType : int;
struct UserChara;
}

class PhotoStudioFaceButton;

// Gives a pomm on the picture one of its faces, and a shadow.
class PhotoStudioMotionSelectDialog : public ClosableDialog {
public:
    void Set(const Net::UserChara& chara, bool hasShadow, int faceIndex, Action<Net::CharaModelFaceType> onFace,
             Action<bool> onShadow);

    void OnShadowOn() { SetShadow(true); }
    void OnShadowOff() { SetShadow(false); }

protected:
    void OnInit() override;

private:
    void OnChangeFace(int index);
    void SetShadow(bool isShown);
    void ShowShadow(bool isShown);

    Ref<Label> charaNameText, charaTitleText, lvText;
    Ref<Image> rarityimage;
    // The order counts: a button's place here is the index that becomes the face type and that is
    // compared with faceIndex.
    std::vector<Ref<PhotoStudioFaceButton>> faces;
    Ref<GameObject> shadowButtonOnImageObject, shadowButtonOffImageObject;

    Action<Net::CharaModelFaceType> onFace;
    Action<bool> onShadow;

    REFLECT(PhotoStudioMotionSelectDialog, ClosableDialog, charaNameText, charaTitleText, lvText, rarityimage, faces,
            shadowButtonOnImageObject, shadowButtonOffImageObject)
    METHODS(OnShadowOn, OnShadowOff)
};

}
