#pragma once
#include "model/inbox/MessageSummary.h"
#include "outgame/inbox/UIMessageListItem.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

class UIMessageListScrollView : public ScrollViewBase<UIMessageListItem> {
    REFLECT(UIMessageListScrollView, ScrollViewBase)
};

// What the operators have written to the player: first a list, then the message that he taps.
class UIMessageBoxWindow : public ListDialogBase<UIMessageListItem> {
public:
    // Asks for the list first. Then the other dialog steps aside, and comes back when this one is closed.
    void OpenMailBoxWindow(Ref<DialogBase> inPlaceOf = {});

    void OnClickLink();
    void OnClickBack();
    void OnClickClose();
    void EscapeClose() override;

protected:
    void OnOpen() override { ShowDetail(false); }

private:
    Routine RequestAndOpen(Ref<DialogBase> inPlaceOf);
    void OnClickMailDetail(Shared<Net::MessageSummary> message);
    Routine RequestMessage(Shared<Net::MessageSummary> message);
    void ShowDetail(bool isDetail);

    std::vector<PoolItem> GetPoolItemList() const override { return mailListScrollView->PoolItems(); }

    Ref<UIMessageListScrollView> mailListScrollView;
    Ref<GameObject> closeButtonObject, backButtonObject;
    Ref<GameObject> noneText;

    Ref<Engine::ScrollView> mailDetailScrollView;
    Ref<Label> titleText, bodyText, dateTimeText;
    Ref<Button> linkButton;

    Net::List<Net::MessageSummary> mailArray;
    std::string currentSelectedMessageUrl;
    RoutineHandle request;

    REFLECT(UIMessageBoxWindow, ListDialogBase, mailListScrollView, closeButtonObject, backButtonObject, noneText,
            mailDetailScrollView, titleText, bodyText, dateTimeText, linkButton)
    METHODS(OnClickLink, OnClickBack, OnClickClose)
};

}
