/*
 * Declares the window for choosing a partner and the scrolling list inside it. The window keeps a
 * sorted copy of the player's characters, and cells are filled by index into that copy. Two ids
 * steer the cells: whoever is being looked at gets the cursor, and the partner gets the mark, so
 * both are set before the list is.
 */
#pragma once
#include "outgame/chara/UIListCharaOrganize.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class PommStand;
class SlicedImageFillHorizon;

class OwnCharaList : public ScrollViewBase<UIListCharaOrganize> {
    REFLECT(OwnCharaList, ScrollViewBase)
};

// The player's pomms, the strongest first. He looks at one, and may make it his partner.
class UISetMyPomm : public UI_Base {
public:
    bool OpenUIDeckOrganizeWindow(Action<> onCloseAction);  // false unless it is closed

    void SelectChara(int charaId);
    void OnClickSetMyPomm();
    void OnClickBack();
    void EscapeClose() override { OnClickBack(); }

protected:
    void OnOpen() override;
    void OpenAction(Action<> onComplete) override { FadeIn(std::move(onComplete)); }
    void OnClose() override;
    void CloseAction(Action<> onComplete) override { FadeOut(std::move(onComplete)); }
    float CanvasGroupFadeInDuration() const override { return CANVAS_FADE_DURATION; }
    float CanvasGroupFadeOutDuration() const override { return CANVAS_FADE_DURATION; }

private:
    static constexpr float CANVAS_FADE_DURATION = 0.15f;

    bool ShowCell(int index, UIListCharaOrganize& cell);
    void ShowSelected();
    Routine Present(int charaId);

    Ref<OwnCharaList> charaPageList;
    Ref<RectTransform> selectCursorRect;
    Ref<PommStand> stand;
    Ref<Label> nameText, levelText, scoreText, skillLevelText, skillText, countText;
    Ref<SlicedImageFillHorizon> expGauge;
    Ref<Button> myPommButton;
    Ref<Label> myPommButtonText;

    // Filled at each opening. Cells are asked for by their place in it, so a change of order or
    // size needs a new Init of the list.
    std::vector<Shared<Net::UserChara>> userCharas;
    int currentSelectCharaId = 0;
    int partnerId = 0;  // as the player has chosen, whether or not the server has answered
    // Kept so that the next selection can replace a presentation that still runs, and closing can
    // stop it.
    RoutineHandle presenting;

    REFLECT(UISetMyPomm, UI_Base, charaPageList, selectCursorRect, stand, nameText, levelText, scoreText,
            skillLevelText, skillText, countText, expGauge, myPommButton, myPommButtonText)
    METHODS(OnClickSetMyPomm, OnClickBack)
};

}
