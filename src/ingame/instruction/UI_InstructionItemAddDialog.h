#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

struct YbInstructionItem_SaveData;

// Asks how many of an instruction item the player wants to buy.
class UI_InstructionItemAddDialog : public DialogBase {
public:
    void Open(const YbInstructionItem_SaveData& item, Ref<Sprite> sprite, Action<int> onBuy);

    void OnAddOrSubClick(bool add);
    void OnBuyBtnClick();
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

private:
    int MaxNum() const;  // that the player can pay for
    void UpdateBuyComMsg();

    Ref<Image> itemIconSp;
    Ref<Label> descTxt, diamondNumTxt, ItemNumTxt, needDiamondNumTxt;
    Ref<Button> addBtn, subBtn, buyBtn;

    int price = 0;
    int currentSelectNum = 1;
    Action<int> buyAct;

    REFLECT(UI_InstructionItemAddDialog, DialogBase, itemIconSp, descTxt, diamondNumTxt, ItemNumTxt, needDiamondNumTxt,
            addBtn, subBtn, buyBtn)
    METHODS(OnAddOrSubClick, OnBuyBtnClick, OnClickClose)
};

}
