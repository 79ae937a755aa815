#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

// Offers the player in the town to ask several strangers at once to be his friends.
class UIFriendRequestAutoSendDialog : public DialogBase {
public:
    // Ends when it can open: with its picture or, where that can't be had, without.
    Routine SetUp();

    void OnExecute();
    void OnCloseButton();
    void EscapeClose() override { OnCloseButton(); }

protected:
    void OnOpen() override { PlayOpenSE(); }
    void OnClose() override { PlayCloseSE(); }

private:
    Routine Execute();

    Ref<Image> dialogImage;
    Ref<Label> description;
    RoutineHandle execution;

    REFLECT(UIFriendRequestAutoSendDialog, DialogBase, dialogImage, description)
    METHODS(OnExecute, OnCloseButton)
};

}
