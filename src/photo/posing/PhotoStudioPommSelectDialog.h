#pragma once
#include "outgame/chara/list/PommChoiceDialog.h"

namespace Orbwell {

// Whom the player wants on the picture next.
class PhotoStudioPommSelectDialog : public PommChoiceDialog {
public:
    // `onSelect` hears of the choice when the dialog has closed.
    void OpenDialog(Action<int> onSelect, Action<> onReset);

    void SetListViewEnabled(bool isEnabled);  // else there are as many as fit
    void OnAllPommReset();

protected:
    void SelectChara(int charaId) override;
    bool IsSortingKept() const override { return false; }  // beyond a visit of the studio

private:
    Ref<GameObject> listView, fullText;

    Action<int> onSelect;
    Action<> onReset;

    REFLECT(PhotoStudioPommSelectDialog, PommChoiceDialog, listView, fullText)
    METHODS(OnAllPommReset)
};

}
