/*
 * Ties the help dialog, its rows, the history and the buttons that open them together. A row keeps
 * its dialog as owner, asks it how much help is left and passes clicks on to it, while the dialog
 * has the rows update as time goes by. The two parts fetch the data for their dialog before it
 * opens. The history can be reached through its own part or from the help dialog.
 */
#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/jigsaw/people/UIEventJigsawSentAssistUserListDialog.h"
#include "model/event/jigsaw/JigsawAssistApi.h"

namespace Orbwell {

// Rows and dialog refer to each other, so the dialog is named here before it is defined.
class UIJigsawEventSupportFriendDialog;
class WindowTab;

// A friend whom the player can help, or whose present waits.
class UIJigsawEventSupportFriendListItem : public UiBehaviour {
public:
    // Must come before a click, which uses the friend and the owner without checking them.
    void Setup(Shared<Net::JigsawEventUser> user, UIJigsawEventSupportFriendDialog& owner);
    void OnUpdateRequestCount();  // also each second: time changes what can be done
    void OnClickSupportRequestButton();

private:
    Ref<IngameResultFriendListItemSelector> userInfomation;
    Ref<Button> supportButton;
    Ref<Image> supportButtonImage;
    Ref<Label> supportText, recieveText, remainingTimeText;
    Ref<Sprite> redSprite, yellowSprite;  // to send, and to receive

    // Empty until Setup; updates do nothing until then.
    Shared<Net::JigsawEventUser> user;
    Ref<UIJigsawEventSupportFriendDialog> owner;

    REFLECT(UIJigsawEventSupportFriendListItem, UiBehaviour, userInfomation, supportButton, supportButtonImage,
            supportText, recieveText, remainingTimeText, redSprite, yellowSprite)
    METHODS(OnClickSupportRequestButton)
};

class UIJigsawEventSupportFriendListScrollView : public ScrollViewBase<UIJigsawEventSupportFriendListItem> {
    REFLECT(UIJigsawEventSupportFriendListScrollView, ScrollViewBase)
};

// Where the player helps his friends, and others.
class UIJigsawEventSupportFriendDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    Routine Refresh(int eventId);  // before it opens; without an answer it goes
    // Depends on the clock: it can rise between two calls without any request.
    int RemainingRequestCount() const;
    // Called at every update of the display, so about once a second while the dialog ticks, even
    // when the value is the same as before.
    Action<bool> onUpdateRemainingRequestCount;  // with whether any help can be sent

    // Returns at once; the row changes only when the server has answered.
    void Support(Shared<Net::JigsawEventUser> user) { StartRoutine(SendToFriend(user)); }
    void Receive() { StartRoutine(ReceiveAll()); }
    void OnClickRandomSupportRequestButton();
    void OnClickHistoryButton() { StartRoutine(ShowHistory()); }

protected:
    void OnOpen() override;

private:
    void Take(const Net::EventJigsawAssistInfoResponse& info);
    // Takes count helps off what is left and notes that all of them return at returnAt.
    void Book(DateTime returnAt, int count, int clearedMissions);
    void UpdateDisplay();
    // Has no end of its own; a restart through the handle replaces it.
    Routine Tick();
    Routine SendToFriend(Shared<Net::JigsawEventUser> user);
    Routine SendRandomly();
    Routine ReceiveAll();
    Routine ShowHistory();
    Routine OpenAfresh();

    Ref<UIJigsawEventSupportFriendListScrollView> scrollView;
    Ref<Label> remainingAssistCountText, remainingAssistTimeText;
    Ref<GameObject> countRoot, timeRoot, notFriendText;
    Ref<Button> randomRequestButton;

    // Set by Refresh and used by each later request, so Refresh has to come first.
    int eventId = 0;
    Net::List<Net::JigsawEventUser> friends;
    int sendable = 0;                       // beside those that come back
    // A time that has passed stays in here as a help that can be sent again, until the next answer
    // replaces the list.
    std::vector<std::int64_t> returnTimes;  // in Unix seconds
    RoutineHandle ticking;

    REFLECT(UIJigsawEventSupportFriendDialog, UIAutoDisplayFooterHeaderDialogBase, scrollView, remainingAssistCountText,
            remainingAssistTimeText, countRoot, timeRoot, notFriendText, randomRequestButton)
    METHODS(OnClickRandomSupportRequestButton, OnClickHistoryButton)
};

// Opens the help dialog. Its badge shows whether help can be sent, at first by the answer for the
// top and later by the dialog's own count.
class UIEventJigsawSupportFriendParts : public UIEventOpenDialogButtonParts<UIJigsawEventSupportFriendDialog> {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    Routine SetUpDialog(UiEventNotification notification) override;
    void OnOpenDialog() override;

    Ref<GameObject> supportBadge;

    REFLECT(UIEventJigsawSupportFriendParts, UIEventOpenDialogButtonParts, supportBadge)
};

// ---- Who has helped whom

class UIJigsawEventSupportHistoryDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    // The values serve as indexes: SENT and RECEIVED into users and tabs, LastAssistAt and
    // AssistCount into sortTexts. A new order here needs the same order there.
    MEMBER_ENUM(TabType, int, SENT, RECEIVED)
    MEMBER_ENUM(SortType, int, LastAssistAt, AssistCount, Max)

    void SetUp(const Net::EventJigsawAssistStatsResponse& stats);
    void OnClickTab(int tab);
    void OnClickSort();

private:
    // The tab decides which count is meant: helps sent to that person, or received from him.
    int CountOf(const Net::JigsawEventUser& user) const;
    // Sorts only the list of the current tab, so a change of tab has to sort again, as UpdateView
    // does.
    void Sort();
    void UpdateView();

    Ref<UIEventJigsawSentAssistUserListScrollView> scrollView;
    Ref<GameObject> noSentUsersText, noReceivedUsersText;
    std::vector<Ref<WindowTab>> tabs;
    Ref<Label> sortButtonText;
    // Needs an entry for LastAssistAt and then one for AssistCount; a missing one throws when the
    // list is sorted.
    std::vector<std::string> sortTexts;

    std::vector<Shared<Net::JigsawEventUser>> users[2];  // by the tab
    TabType currentTab = TabType::RECEIVED;
    SortType currentSortType = SortType::AssistCount;

    REFLECT(UIJigsawEventSupportHistoryDialog, UIAutoDisplayFooterHeaderDialogBase, scrollView, noSentUsersText,
            noReceivedUsersText, tabs, sortButtonText, sortTexts)
    METHODS(OnClickTab, OnClickSort)
};

// Fetches the history before its dialog opens, and destroys the dialog if no answer comes.
class UIEventJigsawHistoryParts : public UIEventOpenDialogButtonParts<UIJigsawEventSupportHistoryDialog> {
    Routine SetUpDialog(UiEventNotification notification) override;
    REFLECT(UIEventJigsawHistoryParts, UIEventOpenDialogButtonParts)
};

}
