#pragma once
#include "ui/screen/DialogBase.h"

namespace Orbwell {

namespace Net {
struct RequestCharaQuest;
}

class MiniCharaIcon;

// Whoever was called back isn't with the friend any more, in any list. What is returned takes him there again.
Action<> EndOuting(Shared<Net::RequestCharaQuest> quest);

// Asks whether to call back a pomm that is with a friend. Whoever asks does so himself, and closes this after a yes.
class CharaQuestCancelDialog : public DialogBase {
public:
    void Set(const Net::RequestCharaQuest& charaQuest, const std::string& body, Action<> onYes, Action<> onClose = {});

    void OnClickYes();
    void OnClickNo();
    void EscapeClose() override { OnClickNo(); }

protected:
    void OnInit() override;

private:
    Ref<MiniCharaIcon> charaImage;
    Ref<Label> restTimeText, bodyText;

    Action<> onClickYes, onClosed;
    RoutineHandle face;

    REFLECT(CharaQuestCancelDialog, DialogBase, charaImage, restTimeText, bodyText)
    METHODS(OnClickYes, OnClickNo)
};

}
