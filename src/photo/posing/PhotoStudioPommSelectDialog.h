#pragma once
#include "outgame/chara/list/PommChoiceDialog.h"

namespace Orbwell {

// Whom the player wants on the picture next.
class PhotoStudioPommSelectDialog : public PommChoiceDialog {
public:
    void BeginVisit();  // of the studio, during which the list stays as the player leaves it

    // `onSelect` hears of the choice when the dialog has closed.
    void OpenDialog(Action<int> onSelect, Action<> onReset);

    void SetListViewEnabled(bool isEnabled);  // else there are as many as fit
    void OnAllPommReset();

protected:
    void OnClose() override;
    void SelectChara(int charaId) override;
    bool IsSortingKept() const override { return false; }  // beyond a visit

private:
    Ref<GameObject> listView, fullText;

    int currentShowPage = 0;
    Action<int> onSelect;
    Action<> onReset;

    REFLECT(PhotoStudioPommSelectDialog, PommChoiceDialog, listView, fullText)
    METHODS(OnAllPommReset)
};

}
