#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct UserChara;
}

class CharaPageListMyPomm;
class PommSortBar;
class UIListCharaOrganize;

// Where one of the player's pomms is chosen, on pages that he sorts as he likes.
class PommChoiceDialog : public ClosableDialog {
public:
    int SelectedCharaId() const { return selectedCharaId; }

protected:
    void OnInit() override;
    void OnClose() override;

    void ResetSorting();
    void ShowPomms(int charaId = 0, Action<> onShown = {});  // at the page of that one, or of the first
    virtual void SelectChara(int charaId);
    Ref<CharaPageListMyPomm> Pages() const { return charaPageList; }

    // The device keeps how they are sorted, for all such dialogs.
    virtual bool IsSortingKept() const { return true; }

    // For what a dialog has to say of each.
    virtual void OnShowCell(UIListCharaOrganize&, const Net::UserChara&) {}

private:
    void ShowSelectedPage();

    Ref<CharaPageListMyPomm> charaPageList;
    Ref<PommSortBar> sortBar;

    int selectedCharaId = 0;

    REFLECT(PommChoiceDialog, ClosableDialog, charaPageList, sortBar)
};

}
