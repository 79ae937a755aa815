/*
 * Lets the player pick a face for one pomm and switch its shadow, and reports both through the
 * callbacks handed to Set. Set must come before any tap, as the taps call those callbacks without
 * checking them. Choosing a face ends the dialog, while the shadow can be switched again and
 * again.
 */
#include "photo/posing/PhotoStudioMotionSelectDialog.h"
#include "photo/face/FaceCell.h"

namespace Orbwell {

void PhotoStudioMotionSelectDialog::OnInit() {
    // The index is captured by value, because i has moved on by the time a button is tapped.
    for (int i = 0; i < int(faces.size()); ++i) faces[std::size_t(i)]->OnClick({this, [this, i] { OnChangeFace(i); }});
}

void PhotoStudioMotionSelectDialog::Set(const Net::UserChara& chara, bool hasShadow, int faceIndex,
                                        Action<Net::CharaModelFaceType> face, Action<bool> shadow) {
    onFace = std::move(face);
    onShadow = std::move(shadow);
    ShowPommTitle(chara, *charaNameText, *charaTitleText, *lvText, *rarityimage);
    for (int i = 0; i < int(faces.size()); ++i) faces[std::size_t(i)]->Set(i, chara, i == faceIndex);
    ShowShadow(hasShadow);
}

void PhotoStudioMotionSelectDialog::OnChangeFace(int index) {
    if (!TakeTap()) return;
    onFace(FaceTypeOf(index));
    CloseSilently();
}

// The dialog stays.
void PhotoStudioMotionSelectDialog::SetShadow(bool isShown) {
    if (!TakeTap()) return;
    onShadow(isShown);
    ShowShadow(isShown);
}

void PhotoStudioMotionSelectDialog::ShowShadow(bool isShown) {
    shadowButtonOnImageObject->SetActive(isShown);
    shadowButtonOffImageObject->SetActive(!isShown);
}

}
