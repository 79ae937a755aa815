#pragma once
#include "outgame/chara/list/PommChoiceDialog.h"
#include "social/training/UserCharaIntervals.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendCharaTrainingTopResponse;
struct UserChara;
}

// How long the pomm will be away.
class FriendCharaTrainingCharaSelectConfiremDialog : public ClosableDialog {
public:
    void OpenConfirm(int charaId, DateTime endAt, Action<> onYes);

    void OnClickYes();

protected:
    void OnFrame() override;

private:
    void ShowRemainingTime();

    Ref<Label> charaNameText, remainingTimeText;

    DateTime endAt;
    bool isCounting = false;
    Action<> onYes;

    REFLECT(FriendCharaTrainingCharaSelectConfiremDialog, ClosableDialog, charaNameText, remainingTimeText)
    METHODS(OnClickYes)
};

// Where the player chooses the pomm that goes to his friends.
class FriendCharaTrainingCharaSelect : public PommChoiceDialog {
public:
    // Hears which one has gone, until when, and whether the castle's entry shall bear a mark.
    using OnSet = Action<int, DateTime, bool>;

    void OpenSelect(Shared<Net::FriendCharaTrainingTopResponse> state, UserCharaIntervals intervals, OnSet onSetChara);

    void OnCallButton();

protected:
    void OnClose() override;

private:
    void OnShowCell(UIListCharaOrganize& cell, const Net::UserChara& chara) override;
    void SelectChara(int charaId) override;
    Routine SetChara();

    Ref<Button> callButton;

    Shared<Net::FriendCharaTrainingTopResponse> top;
    UserCharaIntervals intervals;
    OnSet onSetChara;
    Guard view;
    RoutineHandle request;

    REFLECT(FriendCharaTrainingCharaSelect, PommChoiceDialog, callButton)
    METHODS(OnCallButton)
};

}
