#pragma once
#include "model/friendmessage/FriendMessage.h"
#include "social/friendmessage/FriendMessageDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class MessagePicture;
class UIPageSlider;

// One message that a friend has sent. The server hears that it has been read.
class FriendMessageReadView : public FriendMessageDialog {
public:
    void Setup(int newUserFriendMessageId, bool isInTutorial);
    Routine Load() override;

protected:
    virtual void ShowMessage(const Net::FriendMessageReadResponse& response);

private:
    Ref<MessagePicture> content;

    int userFriendMessageId = 0;
    bool isTutorial = false;

    REFLECT(FriendMessageReadView, FriendMessageDialog, content)
};

// Opened from the list.
class UIFriendMessageDetailDialogView : public FriendMessageReadView {
    void ShowMessage(const Net::FriendMessageReadResponse& response) override;

    REFLECT(UIFriendMessageDetailDialogView, FriendMessageReadView)
};

// Brought by a pomm.
class UIFriendMessageReceiveDialogView : public FriendMessageReadView {
public:
    Routine Load() override;

private:
    void ShowMessage(const Net::FriendMessageReadResponse& response) override;

    Ref<GameObject> effect;

    REFLECT(UIFriendMessageReceiveDialogView, FriendMessageReadView, effect)
};

// A place of the list's page.
class UIFriendMessageListItemView : public Behaviour {
public:
    void Show(Shared<Net::UserFriendMessage> newMessage);  // null leaves the place empty
    void OnClick();

private:
    Routine Load();

    Ref<MessagePicture> contentImage;
    Ref<Label> userNameLabel;
    Ref<GameObject> bestFriendState, normalFriendState, unreadState;

    Shared<Net::UserFriendMessage> message;
    RoutineHandle loading, opening;

    REFLECT(UIFriendMessageListItemView, Behaviour, contentImage, userNameLabel, bestFriendState, normalFriendState,
            unreadState)
    METHODS(OnClick)
};

// All that friends have sent in a campaign, four to a page.
class UIFriendMessageListDialogView : public FriendMessageDialog {
public:
    void Setup(int newFriendMessageId) { friendMessageId = newFriendMessageId; }
    Routine Load() override;

protected:
    void OnInit() override;

private:
    void ShowList(const Net::FriendMessageListResponse& response);
    void ShowPage(int page);

    std::vector<Ref<UIFriendMessageListItemView>> items;
    Ref<Label> inventoryCountsLabel, accessEndAtLabel;
    Ref<UIPageSlider> pageSlider;
    Ref<GameObject> emptyStateObject;
    std::string accessEndAtFormat;  // takes month, day, hour and minute

    int friendMessageId = 0;
    Net::List<Net::UserFriendMessage> messages;

    REFLECT(UIFriendMessageListDialogView, FriendMessageDialog, items, inventoryCountsLabel, accessEndAtLabel,
            pageSlider, emptyStateObject, accessEndAtFormat)
};

}
