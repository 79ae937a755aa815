#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct UserChara;
}

class CharaPageListMyPomm;
class PommSortBar;
class UIListCharaOrganize;
enum class CharaSortType : int;

// Where one of the player's pomms is chosen, on pages that he sorts as he likes.
class PommChoiceDialog : public ClosableDialog {
public:
    int SelectedCharaId() const { return selectedCharaId; }

protected:
    void OnInit() override;
    void OnClose() override;

    // At the page of that one, or of the first. Until the player has sorted them, they are in the given order.
    void ShowPomms(int charaId = 0);
    void ShowPomms(int charaId, CharaSortType unsaved);
    virtual void SelectChara(int charaId);

    // For what a dialog has to say of each.
    virtual void OnShowCell(UIListCharaOrganize&, const Net::UserChara&) {}

private:
    std::vector<Shared<Net::UserChara>> SortedPomms() const;
    void ShowSelectedPage();

    Ref<CharaPageListMyPomm> charaPageList;
    Ref<PommSortBar> sortBar;

    int selectedCharaId = 0;

    REFLECT(PommChoiceDialog, ClosableDialog, charaPageList, sortBar)
};

}
