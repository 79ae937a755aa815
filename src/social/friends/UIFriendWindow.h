#pragma once
#include "outgame/profile/ProfileVisit.h"
#include "social/friends/FriendPages.h"
#include "social/friends/UIFriendListItem.h"
#include "ui/screen/ListDialogBase.h"

namespace Engine {
class InputField;
}

namespace Orbwell {

namespace Net {
struct Badge;
}

class CountBadge;
class UIFriendQRView;
class UIFriendSortButton;
class WindowTab;

inline constexpr const char* FRIENDS_LESSON = "outgame_friendlist";  // on the first visit

// The player's friends, and the ways to more of them. It goes from page to page; most are lists.
class UIFriendWindow : public ListDialogBase<UIFriendListItem> {
public:
    using State = FriendWindowState;

    // It comes up when its page has something to show. The action runs as it begins to close, or at once where there is
    // nothing to show. What is no page of its own is the list of friends. An open window only turns to the page, as for
    // a link on the web page of its campaign.
    void OpenFriendWindow(State page, Action<> onStartClose = {});
    State CurrentPage() const { return currentStateValue; }

    void OnClickFriendListButton() { ClickChangeState(State::FriendListWindow); }
    void OnClickFriendCreateButton() { ClickChangeState(State::FriendCreateWindow); }
    void OnClickFriendSearchButton() { ClickChangeState(State::SearchWindow); }
    void OnClickFriendPendingButton() { ClickChangeState(State::Pending); }
    void OnCickFriendApplyButton() { ClickChangeState(State::Apply); }
    void OnClickFriendQrButton();
    void OnClickBackToFriendCreate();
    void OnClickSearch();
    void OnClickSearchCancel();
    void OnClickSortButton();
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

    // ---- For its pages

    const std::string& SearchInputText() const;
    void Remove(FriendPage& page, Shared<Net::Friend> user);  // his row leaves first
    void Refresh();                                           // a record has been replaced

    void SetCounts(const Net::Badge& badge);
    void SubTicketCounts(int received, int accepted);
    void LeaveTicketOrder();  // once there is no ticket request left
    void OpenTicketConfirmDialog(const Net::Friend& user, int prevFriendPoint, int prevTicketCount, bool isSendTicket,
                                 Action<> onClosed);
    void UpdateTabBadge();

protected:
    void OnInit() override;
    void OnClose() override;

private:
    struct SubTitleInfo {
        Ref<Sprite> icon;
        std::string title;
        FIELDS(icon, title)
    };

    Routine OpenOn(State page, Action<> onStartClose);
    void ClickChangeState(State target);
    Routine ChangeState(State next);
    Routine RequestList();
    Routine Search();
    void ShowLook(State state);
    Ref<FriendPage> Page() const;
    Routine CheckCameraAccess();

    void ShowFriends();
    bool UpdateFriendListView(int index, UIFriendListItem& row);
    Routine RemoveRow(Ref<FriendPage> page, Shared<Net::Friend> user);
    void ShowCounts();
    void LoadUserSortType();
    void Sort();

    std::vector<PoolItem> GetPoolItemList() const override { return friendListScrollView->PoolItems(); }

    Ref<Image> windowImage;
    Ref<WindowTab> friendListTab, friendCreateTab;
    Ref<UIFriendListScrollView> friendListScrollView;
    Ref<GameObject> noneObject;
    Ref<Label> noneText;
    Ref<GameObject> searchObject, searchIconObject, searchCancelIconObject;
    Ref<InputField> inputField;
    Ref<UIFriendSortButton> sortButton;
    Ref<GameObject> friendCreateRoot, friendCreateNewLayout, friendCreateLegacyLayout;
    Ref<GameObject> friendBackButtonObject;
    Ref<UIFriendQRView> friendQrView;
    std::vector<Ref<CountBadge>> pendingBadges;  // on the tab and the keys that lead to the requests
    Ref<CountBadge> receivedTicketBadge, acceptedTicketBadge;
    Ref<GameObject> subTitleObject, subTitleFriendInfoObj;
    Ref<Image> subTitleIconImage;
    Ref<Label> subTitleNameText;
    Ref<Label> subTitleFriendText, subTitleBestFriendText, subTitleClearStarText;
    SubTitleInfo subTitleCreateFriend, subTitleSearch, subTitleApproval, subTitleApplication, subTitleQR;

    std::map<State, Shared<FriendPage>> pages;
    State currentStateValue = State::None;
    bool hasContent = false;  // to show on this page
    FriendSortType currentSortType{};
    int receivedTicketCount = 0;  // asked for by friends
    int acceptedTicketCount = 0;  // and granted by them
    RoutineHandle change;

    REFLECT(UIFriendWindow, ListDialogBase, windowImage, friendListTab, friendCreateTab, friendListScrollView,
            noneObject, noneText, searchObject, searchIconObject, searchCancelIconObject, inputField, sortButton,
            friendCreateRoot, friendCreateNewLayout, friendCreateLegacyLayout, friendBackButtonObject, friendQrView,
            pendingBadges, receivedTicketBadge, acceptedTicketBadge, subTitleObject, subTitleFriendInfoObj,
            subTitleIconImage, subTitleNameText, subTitleFriendText, subTitleBestFriendText, subTitleClearStarText,
            subTitleCreateFriend, subTitleSearch, subTitleApproval, subTitleApplication, subTitleQR)
    METHODS(OnClickFriendListButton, OnClickFriendCreateButton, OnClickFriendSearchButton, OnClickFriendPendingButton,
            OnCickFriendApplyButton, OnClickFriendQrButton, OnClickBackToFriendCreate, OnClickSearch,
            OnClickSearchCancel, OnClickSortButton, OnClickClose)
};

}
