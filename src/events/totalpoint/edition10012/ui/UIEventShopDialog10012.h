#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/jigsaw/people/UIEventJigsawSentAssistUserListDialog.h"
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Button;
}

namespace Orbwell {

namespace Net {
struct EventCommunicate;
struct Mission;
}

class ItemIcon;

// Who has sent balloons, and how many. A tap opens his card.
class UIEventBalloonDialog10012 : public ClosableDialog {
public:
    Routine OpenList();  // once the server has told them

private:
    Ref<Label> balloonCountText;
    Ref<UIEventJigsawSentAssistUserListScrollView> scrollView;
    Ref<GameObject> emptyPanel;

    REFLECT(UIEventBalloonDialog10012, ClosableDialog, balloonCountText, scrollView, emptyPanel)
};

// What so many balloons bring.
class UIEventShopListItem10012 : public UiBehaviour {
public:
    void Setup(Shared<Net::Mission> shown, Action<Shared<Net::Mission>> onReceive);
    void OnClickReceive();

private:
    Ref<Label> balloonAmountText, rewardNameText;
    Ref<GameObject> rewardIconRoot, receiveButton, overlayImage;

    Shared<Net::Mission> mission;
    Action<Shared<Net::Mission>> receive;
    Ref<ItemIcon> rewardIcon;

    REFLECT(UIEventShopListItem10012, UiBehaviour, balloonAmountText, rewardNameText, rewardIconRoot, receiveButton,
            overlayImage)
    METHODS(OnClickReceive)
};

class UIEventShopScrollView10012 : public ScrollViewBase<UIEventShopListItem10012> {
    REFLECT(UIEventShopScrollView10012, ScrollViewBase)
};

// The exchange of the ring: balloons add up, and bring a present now and then.
class UIEventShopDialog10012 : public UIAutoDisplayFooterHeaderDialogBase {
public:
    Routine LoadMissions();  // without an answer, it goes
    void OnClickBalloon();

    Action<> onReceived;

private:
    Routine Receive(Shared<Net::Mission> mission);

    Ref<Label> blueBalloonCountText, redBalloonCountText, totalBalloonCountText;
    Ref<UIEventShopScrollView10012> scrollView;

    Zelkor::Net::List<Net::Mission> balloonMissions;
    Ref<UIEventBalloonDialog10012> balloonDialog;

    REFLECT(UIEventShopDialog10012, UIAutoDisplayFooterHeaderDialogBase, blueBalloonCountText, redBalloonCountText,
            totalBalloonCountText, scrollView)
    METHODS(OnClickBalloon)
};

}
