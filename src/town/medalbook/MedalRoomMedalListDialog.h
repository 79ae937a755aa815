#pragma once
#include "engine/template/Templates.h"
#include "engine/ui/Pointer.h"
#include "outgame/profile/medal/UIUserMedalListDialog.h"

namespace Engine {
class Animator;
class CanvasGroup;
}

namespace Orbwell {

// A place in the book.
class MedalRoomMedalListItem : public UIUserMedalListItem {
public:
    void Show(Shared<Net::UserMedal> medal, Action<const Net::UserMedal&> onSelect);

private:
    Ref<GameObject> newLogo;  // the player hadn't seen it before

    REFLECT(MedalRoomMedalListItem, UIUserMedalListItem, newLogo)
};

// All medals of the player as a book. Its pages turn by arrows or with a finger.
class MedalRoomMedalListDialog : public ClosableDialog, public IPointerDrag {
public:
    using Medals = std::vector<Shared<Net::UserMedal>>;

    // `onClose` hears as soon as it begins to close.
    void OpenDialog(Medals medals, Action<const Net::UserMedal&> onSelect, Action<> onClose = {});

    int Page() const { return page; }
    int PageNum() const;
    void OnClickPrevious();
    void OnClickNext();

    void OnBeginDrag(Pointer&) override {}
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer&) override {}

protected:
    void OnInit() override;
    void OnOpen() override { PlayOpenSE(); }
    void OnClose() override;
    Vec2 HidePos() const override { return {0, -1200}; }
    float OpenWidthScale() const override { return 1; }
    float OpenHeightScale() const override { return 1; }

private:
    void TurnTo(int newPage);
    Routine TurnPage(int from, int to);
    void ShowPage();

    Ref<Animator> sheet;         // which turns
    Ref<CanvasGroup> sheetLook;  // seen only meanwhile
    Ref<CanvasGroup> itemRoot;
    Ref<GameObject> previousButton, nextButton;
    Template<MedalRoomMedalListItem> itemTemplate;
    int itemCountPerPage = 9;

    std::vector<Ref<MedalRoomMedalListItem>> items;
    Medals userMedals;
    Action<const Net::UserMedal&> onSelect;
    Action<> onCloseAction;
    int page = 0;
    RoutineHandle turning;

    REFLECT(MedalRoomMedalListDialog, ClosableDialog, sheet, sheetLook, itemRoot, previousButton, nextButton,
            itemTemplate, itemCountPerPage)
    METHODS(OnClickPrevious, OnClickNext)
};

}
