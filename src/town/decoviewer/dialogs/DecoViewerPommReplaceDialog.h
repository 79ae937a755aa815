#pragma once
#include "outgame/chara/list/PommChoiceDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// What a pomm in the list is to the decoration.
class DecoViewerPommTitle : public Behaviour {
public:
    void ShowPlace(int number);  // 0: none
    void ShowWish();

private:
    Ref<Label> text;
    Ref<GameObject> wish;
    std::string placeFormat;

    REFLECT(DecoViewerPommTitle, Behaviour, text, wish, placeFormat)
};

// Who is to act in one place of a decoration.
class DecoViewerPommReplaceDialog : public PommChoiceDialog {
public:
    // The title of who wishes for something counts more than that of his place.
    void OpenDialog(std::vector<int> actors, int selectedCharaId, int rewardCharaId, Action<int> onSelect,
                    Action<> onStartClose);
    void OnClickSelect();

protected:
    void OnOpen() override { PlayOpenSE(); }

private:
    void OnShowCell(UIListCharaOrganize& cell, const Net::UserChara& chara) override;

    std::vector<int> charaIds;
    int rewardCharaId = 0;
    Action<int> onSelect;

    REFLECT(DecoViewerPommReplaceDialog, PommChoiceDialog)
    METHODS(OnClickSelect)
};

}
