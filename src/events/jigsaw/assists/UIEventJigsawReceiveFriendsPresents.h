#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/framework/top/EventTopUiPartsBase.h"
#include "events/jigsaw/people/UIEventJigsawSentAssistUserListDialog.h"

namespace Orbwell {

namespace Net {
struct JigsawEventReturnedAssistInfo;
}

class EventPommController;

// A pomm is back from those whom the player has helped, and hands their present over to his own.
class UIEventJigsawReceiveFriendsPresentsDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    Routine Show(Shared<Net::JigsawEventReturnedAssistInfo> info);  // until only the pomms are left
    Routine Leave();
    void OnClickClose() override;

private:
    Routine HandOver();
    Routine Part();

    Ref<Label> messageText;
    Ref<GameObject> okButton;
    Ref<EventPommController> myPomm, returnPomm;
    Ref<GameObject> presentBox;  // in the hands of the one who has come
    float presentBoxScaleOffSetPreUser = 0.05f, presentBoxMaxScale = 1.5f;

    REFLECT(UIEventJigsawReceiveFriendsPresentsDialog, UIAutoDisplayFooterHeaderDialogBase, messageText, okButton,
            myPomm, returnPomm, presentBox, presentBoxScaleOffSetPreUser, presentBoxMaxScale)
};

// Shows that when the top opens, and when it is asked to.
class UIEventJigsawReceiveFriendsPresentsParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    void Invoke(const UiEventNotification& notification) override { ShowReceiveFriendsPresents(notification); }

private:
    void ShowReceiveFriendsPresents(const UiEventNotification& notification) { StartRoutine(Play(notification)); }
    Routine Play(UiEventNotification notification);

    Template<UIEventJigsawReceiveFriendsPresentsDialog> presentDialogTemplate;
    Template<UIEventJigsawSentAssistUserListDialog> usersDialogTemplate;
    Shared<Net::JigsawEventReturnedAssistInfo> returnInfo;

    REFLECT(UIEventJigsawReceiveFriendsPresentsParts, EventTopUiPartsBase, presentDialogTemplate, usersDialogTemplate)
};

}
