#pragma once
#include "core/ui/Escapable.h"
#include "ingame/stage/GameManager.h"

namespace Engine {
class Canvas;
class Sprite;
}

namespace Orbwell {

class UI_InstructionItem;
class UI_InstructionItemAddDialog;
struct YbInstructionItem_SaveData;

// The instruction items of the player, in a list that folds out of the HUD. Nothing is shot while it is open.
class UI_InstructionPanel : public Behaviour, public IEscapable {
public:
    Routine Init();
    Ref<Sprite> GetItemSprite(int itemId) const;

    void OnInstructionBtnClick();
    void OnItemPress() {}  // holding an item down means nothing
    void OpenOrCloseScroll(bool open);
    void ClosePanel() { OpenOrCloseScroll(false); }
    bool OpenMask() const { return scrollIsOpen; }

    bool HasEscapeClose() const override { return true; }
    bool IsState(UIState state) const override { return state == (scrollIsOpen ? UIState::Opened : UIState::Closed); }
    bool IsOpened() const override { return scrollIsOpen; }
    void EscapeClose() override { OnInstructionBtnClick(); }

private:
    using Definition = YbInstructionItem_SaveData;

    void OnChangeMode(GameManager::Mode mode);
    void CreateItems();
    void OnItemClick(const Definition& item);
    Routine Use(int itemId);
    void ShowAddDialog(const Definition& item);
    Routine Buy(int itemId, int count);
    void UpdateItems();

    Ref<Canvas> canvas;
    Ref<GameObject> scrollBg, scrollContent, maskObj;
    Template<UI_InstructionItem> itemTemplate;
    Template<UI_InstructionItemAddDialog> dialogTemplate;

    std::map<int, Ref<Sprite>> itemSpriteDic;
    std::vector<Ref<UI_InstructionItem>> items;
    Ref<UI_InstructionItemAddDialog> addDialog;
    bool scrollIsOpen = false;
    Guard shotLock;
    RoutineHandle request;  // one at a time, or a second tap would spend twice

    REFLECT(UI_InstructionPanel, Behaviour, Own(canvas), scrollBg, scrollContent, maskObj, itemTemplate, dialogTemplate)
    METHODS(OnInstructionBtnClick, OnItemPress, ClosePanel)
};

}
