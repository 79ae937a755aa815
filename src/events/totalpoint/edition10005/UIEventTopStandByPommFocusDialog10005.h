#pragma once
#include "net/List.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct StandbyChara;
struct StandbyBonusParam;
}

class MiniCharaIcon;

// One of them, and a row for each thing that he brings.
class UIEventTopStandByPommFocusDialogItem10005 : public Behaviour {
public:
    void SetUp(const Net::StandbyChara& chara);

private:
    std::string BonusText(const Net::StandbyBonusParam& bonus) const;

    Ref<GameObject> holdMark;  // the player has him
    Ref<MiniCharaIcon> charaIcon;
    std::vector<Ref<Label>> bonusDescription;
    std::string bonusDescriptionHightLightColor = "#ffe14d";
    int bonusDescriptionHightLightFontSize = 26;

    REFLECT(UIEventTopStandByPommFocusDialogItem10005, Behaviour, holdMark, charaIcon, bonusDescription,
            bonusDescriptionHightLightColor, bonusDescriptionHightLightFontSize)
};

// The pomms that the event expects, when they matter most. It only presents them: the key of the top lets the player
// choose.
class UIEventTopStandByPommFocusDialog10005 : public ClosableDialog {
public:
    Ask<> Show(const Zelkor::Net::List<Net::StandbyChara>& charas, bool isSpecialMission);

private:
    Template<UIEventTopStandByPommFocusDialogItem10005> itemResource;
    Ref<GameObject> itemRoot;
    Ref<Image> bgImage;
    Ref<Sprite> specialBgSprite, normalBgSprite;

    REFLECT(UIEventTopStandByPommFocusDialog10005, ClosableDialog, itemResource, itemRoot, bgImage, specialBgSprite,
            normalBgSprite)
};

}
