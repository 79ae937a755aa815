#pragma once
#include "core/Game.h"
#include "data/save/EditionSaveData.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

// One instruction item in the list: how many the player has, or why it can't be used yet.
class UI_InstructionItem : public Behaviour {
public:
    using OnItemClick = Action<const YbInstructionItem_SaveData&>;

    void Show(const YbInstructionItem_SaveData& item, Ref<Sprite> sprite, bool locked, OnItemClick onClick);
    void UpdateItem();
    int GetItemID() const { return data ? data->Id : -1; }

    void OnClick();
    void OnPress() {}  // holding it down means nothing

private:
    Ref<Image> icon;
    Ref<Button> btn;
    Ref<GameObject> numObj, addObj, lockObj;
    Ref<Label> numTxt, lockDescTxt;

    std::optional<YbInstructionItem_SaveData> data;
    bool isLocked = false;
    OnItemClick clickAct;

    REFLECT(UI_InstructionItem, Behaviour, icon, Own(btn), numObj, addObj, lockObj, numTxt, lockDescTxt)
    METHODS(OnClick, OnPress)
};

}
