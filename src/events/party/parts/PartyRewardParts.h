/*
 * Declares the gauge to the next reward, the button that opens the dialog of all rewards, and the
 * dialog with its scrolling rows. The button's part fills the dialog in SetUpDialog, and the
 * dialog fills its rows through the scroll view. The gauge and the button both follow the lobby
 * and are away while the player is in one: the gauge slides up, the button is switched off.
 */
#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/party/parts/PartyPanelSlide.h"
#include "events/party/parts/UIEventPartyPartsBase.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

// What the points of all parties together bring.
namespace Orbwell {

class ItemIcon;
class SlicedImageFillHorizon;

// The way to the next reward. In a lobby there is something else in its place.
class UIEventPartyTotalPointParts : public UIEventPartyPartsBase {
public:
    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    void SetupNextReward(const Net::PartyEventReward& reward);
    // News of the lobby comes with each answer, and the slide ignores what does not change its
    // state.
    void OnChangeLobbyInfo(Lobby lobby) override { slide.Show(*this, !lobby); }

    Ref<GameObject> notCompleteRoot, completeRoot, nextRewardRoot;
    Ref<SlicedImageFillHorizon> gaugeAmount;
    Ref<Label> currentPointText, requiredPointText;
    PartyPanelSlide slide;

    REFLECT(UIEventPartyTotalPointParts, UIEventPartyPartsBase, notCompleteRoot, completeRoot, nextRewardRoot,
            gaugeAmount, currentPointText, requiredPointText)
};

class UIEventPartyRewardListItem : public UiBehaviour {
public:
    // A row can be set up again for another reward; its icons are kept and filled anew.
    void Setup(int points, const Net::PartyEventReward& reward);

private:
    Ref<GameObject> acquired;
    Ref<Label> needCountText;
    Ref<GameObject> rewardRoot;

    // Made by the first Setup and not listed in REFLECT, unlike the fields above.
    std::vector<Ref<ItemIcon>> items;

    REFLECT(UIEventPartyRewardListItem, UiBehaviour, acquired, needCountText, rewardRoot)
};

class UIEventPartyRewardScrollView : public ScrollViewBase<UIEventPartyRewardListItem> {
    REFLECT(UIEventPartyRewardScrollView, ScrollViewBase)
};

// All rewards. It opens at the last one that the player has.
class UIEventPartyRewardDialog : public ClosableDialog {
public:
    void InitilizeReward(int points, Zelkor::Net::List<Net::PartyEventReward> rewards);

private:
    Ref<UIEventPartyRewardScrollView> scrollView;
    Ref<Label> totalPointText;

    REFLECT(UIEventPartyRewardDialog, ClosableDialog, scrollView, totalPointText)
};

class UIEventPartyRewardParts : public UIEventPartyPartsOf<UIEventOpenDialogButtonParts<UIEventPartyRewardDialog>> {
    Routine SetUpDialog(UiEventNotification notification) override;
    void OnChangeLobbyInfo(Lobby lobby) override { ShowOutsideLobby(lobby); }
    REFLECT(UIEventPartyRewardParts, UIEventPartyPartsOf)
};

}
