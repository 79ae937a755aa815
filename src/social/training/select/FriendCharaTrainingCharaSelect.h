#pragma once
#include "social/training/UserCharaIntervals.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendCharaTrainingTopResponse;
struct UserChara;
}

class CharaPageListMyPomm;
class PommSortBar;
class UIListCharaOrganize;

// How long the pomm will be away.
class FriendCharaTrainingCharaSelectConfiremDialog : public ClosableDialog {
public:
    void OpenConfirm(int charaId, DateTime endAt, Action<> onYes);

    void OnClickYes();

protected:
    void OnFrame() override;

private:
    Ref<Label> charaNameText, remainingTimeText;

    DateTime endAt;
    Action<> onYes;

    REFLECT(FriendCharaTrainingCharaSelectConfiremDialog, ClosableDialog, charaNameText, remainingTimeText)
    METHODS(OnClickYes)
};

// Where the player chooses the pomm that goes to his friends.
class FriendCharaTrainingCharaSelect : public ClosableDialog {
public:
    // Hears which one has gone, until when, and whether the castle's entry shall bear a mark.
    using OnSet = Action<int, DateTime, bool>;

    void OpenSelect(Shared<Net::FriendCharaTrainingTopResponse> state, UserCharaIntervals intervals, OnSet onSetChara);

    void OnCallButton();

protected:
    void OnInit() override;
    void OnClose() override;

private:
    void ShowRest(UIListCharaOrganize& cell, const Net::UserChara& chara);
    void SelectChara(int charaId);
    void ShowSelectedPage();
    Routine SetChara();

    Ref<CharaPageListMyPomm> charaPageList;
    Ref<PommSortBar> sortBar;
    Ref<Button> callButton;

    Shared<Net::FriendCharaTrainingTopResponse> top;
    UserCharaIntervals intervals;
    OnSet onSetChara;
    int currentSelectCharaId = 0;
    Guard view;
    RoutineHandle request;

    REFLECT(FriendCharaTrainingCharaSelect, ClosableDialog, charaPageList, sortBar, callButton)
    METHODS(OnCallButton)
};

}
