#pragma once
#include "outgame/chara/UIListCharaOrganize.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct RequestCharaQuest;
}

class CharaPageListMyPomm;
class PommSortBar;

// On the cell of a pomm that may be called: whether it rests. One who is with a friend can't be chosen, one who
// has come back can.
class UI_StreetPommCallListOrganize : public Behaviour {
public:
    void OnSetUp(const Net::UserChara& chara);

private:
    void OnDisable() override { shownLogo = {}; }
    Routine Rest(int seconds);

    Ref<Button> button;
    Ref<Image> charaImage;
    Ref<RawImage> manzokuLogo;
    Guard shownLogo;
    RoutineHandle waitRoutine;

    REFLECT(UI_StreetPommCallListOrganize, Behaviour, Own(button), charaImage, manzokuLogo)
};

// The player calls one of his pomms to the street, or is led to where it is.
class UI_StreetPommCall : public ClosableDialog {
public:
    void OnCallButton();

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    Routine CallHome(Shared<Net::RequestCharaQuest> quest);

    Ref<CharaPageListMyPomm> charaPageList;
    Ref<PommSortBar> sortBar;
    Ref<Button> callButton;

    Guard taken;  // of the street
    RoutineHandle asking;

    REFLECT(UI_StreetPommCall, ClosableDialog, charaPageList, sortBar, callButton)
    METHODS(OnCallButton)
};

}
