#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class StreetSlotObject;
class StreetSlotRow;
class WorldWidget;

// Floats over what is being moved: takes it a place on, saves that, or leaves all as it was.
class UI_TownMove : public UI_Base {
public:
    void SetUp(StreetSlotRow& row);

    void OnClickLeftArrowButton() { Step(-1); }
    void OnClickRightArrowButton() { Step(1); }
    void OnSubmitButton();
    void OnCloseButton();
    void EscapeClose() override { OnCloseButton(); }

private:
    void OnFrame() override;
    Ref<StreetSlotObject> Neighbour(int way) const;
    void Step(int way);

    Ref<WorldWidget> floatHeightRoot, fixHeightRoot;  // above its top, and at the same height for all
    Ref<Button> submitButton, leftArrowButton, rightArrowButton;
    Ref<StreetSlotRow> row;

    REFLECT(UI_TownMove, UI_Base, floatHeightRoot, fixHeightRoot, submitButton, leftArrowButton, rightArrowButton)
    METHODS(OnClickLeftArrowButton, OnClickRightArrowButton, OnSubmitButton, OnCloseButton)
};

}
