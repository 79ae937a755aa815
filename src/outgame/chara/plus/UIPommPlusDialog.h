#pragma once
#include "outgame/chara/plus/PommPlus.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

class MiniCharaIcon;
class SlicedImageFillHorizon;
class UIPommPlusDialogHeader;
class UIPommPlusExecutor;

// Puts copies on a pomm, for gold or for tickets, as often as the player likes.
class UIPommPlusDialog : public DialogBase {
public:
    // Brings it first. `onUpdateData` hears of each change to the pomm; without `onGoto` there is no key for that.
    static void Show(int charaId, bool isDiscount, Action<> onUpdateData = {}, Action<> onGoto = {});
    static void CloseShown();  // if there is one

    void OnClickClose();
    void OnGoBtnClicked();
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnInit() override;
    void OnClose() override;

private:
    void Open(int charaId, bool isDiscount);
    void Refresh();
    void ShowSkill();
    Routine ExecuteCharaPlus(ExecutePommPlusParam param);
    Routine ShowStacked(Shared<Net::ResultRewardChara> chara);

    Ref<UIPommPlusDialogHeader> header;
    Ref<MiniCharaIcon> pommImage;
    Ref<Label> nameText, appearanceText, currentSkillLevelText, maxSkillLevelText, nextSkillExpText;
    Ref<SlicedImageFillHorizon> skillLevelGuage;
    Ref<UIPommPlusExecutor> pommPlusWithGold, pommPlusWithTicket;
    Ref<Button> goToBtn;

    int charaId = 0;
    Action<> onUpdateData, onGotoBtnAct;
    Guard stage;
    RoutineHandle execution;

    REFLECT(UIPommPlusDialog, DialogBase, header, pommImage, nameText, appearanceText, currentSkillLevelText,
            maxSkillLevelText, nextSkillExpText, skillLevelGuage, pommPlusWithGold, pommPlusWithTicket, goToBtn)
    METHODS(OnClickClose, OnGoBtnClicked)
};

}
