/*
 * Declares a dialog that is filled by Set before it opens, and that leaves the change of partner
 * to its callback.
 */
#pragma once
#include "outgame/stage/StandByPanel.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct Chara;
}

// One of the pomms that a stage expects, with the offer to take it along.
class StandByCharaDialog : public ClosableDialog {
public:
    // Without a sprite the picture is hidden; `onChange` replaces the callback of the call before.
    void Set(Ref<Sprite> sprite, int charaId, const Net::Stage& stage, Action<> onChange);

    void OnClickMyChara();

private:
    void ShowChara(const Net::Chara& chara);

    Ref<Image> charaImage, charaRarityImage;
    Ref<Label> charaNameText, charaAppearanceText, charaScoreText;
    // Bonuses of the stage beyond the second have no row here.
    std::array<StandByBonusRow, 2> bonuses;
    Ref<Button> changeCharaButton;
    Ref<Label> changeCharaButtonText;

    // Compared with the id of each answer that arrives, to drop those for an earlier pomm.
    int shownCharaId = 0;
    Action<> onClickCharaChange;

    REFLECT(StandByCharaDialog, ClosableDialog, charaImage, charaRarityImage, charaNameText, charaAppearanceText,
            charaScoreText, bonuses, changeCharaButton, changeCharaButtonText)
    METHODS(OnClickMyChara)
};

}
