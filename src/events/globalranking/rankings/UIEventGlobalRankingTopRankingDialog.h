#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "model/event/ranking/EventRankingApi.h"
#include "model/event/ranking/FixedTermRankingEntryInfo.h"

namespace Orbwell {

class LoadingImage;
class UserCharaIconWidget;
class WindowTab;

// A player in the ranking.
class UIEventGlobalRankingTopRankingItem : public UiBehaviour {
public:
    MEMBER_ENUM(RankingItemType, int, Normal, Self, Friend, BestFriend)

    // Among friends the row also has his tier, and the first three places stand out.
    bool Set(int index, const Net::FixedTermRankingEventUser& user, std::optional<std::string> tierAsset,
             Action<int> onClick);
    void OnClick();

private:
    Ref<Image> itemBG;
    std::vector<Ref<Sprite>> looks;  // by what he is to the player
    Ref<UserCharaIconWidget> pommIcon;
    Ref<Label> rankingText, nameText, scoreText;
    Color rankColor0 = WHITE, rankColor1 = WHITE;  // of the later places, and of the others
    Ref<LoadingImage> rankingImage;
    Ref<GameObject> koloIcon;

    int currentUserId = -1, index = -1;
    std::optional<std::string> currentTier;
    Action<int> onClickAction;
    RoutineHandle faceLoad;

    REFLECT(UIEventGlobalRankingTopRankingItem, UiBehaviour, itemBG, looks, pommIcon, rankingText, nameText, scoreText,
            rankColor0, rankColor1, rankingImage, koloIcon)
    METHODS(OnClick)
};

class UIEventGlobalRankingTopRankingScrollView : public ScrollViewBase<UIEventGlobalRankingTopRankingItem> {
    REFLECT(UIEventGlobalRankingTopRankingScrollView, ScrollViewBase)
};

// The best of all players, and the player's friends. A tap on one shows more about him.
class UIEventGlobalRankingTopRankingDialog
    : public UIAutoDisplayFooterHeaderListDialogBase<UIEventGlobalRankingTopRankingItem> {
public:
    MEMBER_ENUM(Tab, int, Top, Friend)

    // Asks the server. Without an answer it has nothing to show.
    Routine LoadData(int eventId, Zelkor::Net::List<Net::FixedTermRankingEventRank> ranks);
    bool HasData() const { return hasData; }

    void OnClickTab(int tab);

protected:
    const Zelkor::Net::List<Net::FixedTermRankingEventUser>& RankingUserDataArray() const;
    bool IsTab(Tab tab) const { return selectedTab == tab; }

    virtual void ShowRanking();  // from where the player stands
    void ShowPart(int first, int count);

private:
    void SelectTab(Tab tab);
    void OnClickItem(int index);
    std::string TierAssetOf(int rankId) const;
    std::vector<PoolItem> GetPoolItemList() const override { return topRankingScrollView->PoolItems(); }

    Ref<UIEventGlobalRankingTopRankingScrollView> topRankingScrollView;
    Ref<GameObject> emptyRoot, noFriendsRoot, tabRoot;
    std::vector<Ref<WindowTab>> tabs;
    Ref<Label> updateTimeText;

    int eventId = 0;
    bool hasData = false;
    Tab selectedTab = Tab::Top;
    Zelkor::Net::List<Net::FixedTermRankingEventRank> ranks;
    Zelkor::Net::List<Net::FixedTermRankingEventUser> rankingTopUserDataArray, rankingFriendUserDataArray;

    REFLECT(UIEventGlobalRankingTopRankingDialog, UIAutoDisplayFooterHeaderListDialogBase, topRankingScrollView,
            emptyRoot, noFriendsRoot, tabRoot, tabs, updateTimeText)
    METHODS(OnClickTab)
};

// ---- For long rankings

// Leads to a hundred places.
class UIEventGlobalRankingTopRankingPageButton : public UiBehaviour {
public:
    void Init(int firstPlace, Action<> onClick);
    void SetActive(bool active);
    void OnClick() { onClickAction(); }

private:
    Ref<Image> activeImage;
    Ref<Label> pageIndexText;
    Action<> onClickAction;

    REFLECT(UIEventGlobalRankingTopRankingPageButton, UiBehaviour, activeImage, pageIndexText)
    METHODS(OnClick)
};

class UIEventGlobalRankingTopRankingPagingDialog : public UIEventGlobalRankingTopRankingDialog {
    static constexpr int displayItemCount = 100;

    void ShowRanking() override;
    void ShowPage(int page);
    void SetPageButton(int pages);

    Ref<RectTransform> listRect;  // makes room for the buttons
    Ref<ScrollView> buttonsRoot;
    Template<UIEventGlobalRankingTopRankingPageButton> pageButtonTemplate;

    std::vector<Ref<UIEventGlobalRankingTopRankingPageButton>> pageButtonList;
    std::optional<float> listHeight;
    int nowPageIndex = 0;

    REFLECT(UIEventGlobalRankingTopRankingPagingDialog, UIEventGlobalRankingTopRankingDialog, listRect, buttonsRoot,
            pageButtonTemplate)
};

}
