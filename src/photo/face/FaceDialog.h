#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct UserChara;
}

class FaceBase;
class SlicedImageFillHorizon;
class UIListCharaOrganize;

// Shows which faces a pomm can have on photos. Then none of them is new any more.
class FaceDialog : public ClosableDialog {
public:
    static void Show(Shared<Net::UserChara> chara);

    void Set(Shared<Net::UserChara> chara);

protected:
    void OnInit() override;

private:
    Ref<UIListCharaOrganize> chara;
    Ref<Label> charaNameText, charaTitleText, lvText;
    Ref<Image> rarityImage;
    Ref<SlicedImageFillHorizon> lvGauge;
    std::vector<Ref<FaceBase>> faces;

    REFLECT(FaceDialog, ClosableDialog, chara, charaNameText, charaTitleText, lvText, rarityImage, lvGauge, faces)
};

}
