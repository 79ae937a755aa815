#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "model/event/jigsaw/Jigsaw.h"
#include "ui/carousel/SnapScrollView.h"

namespace Orbwell {

namespace Net {
struct EventTopResponse;
}

class JigsawController;

// A picture of the list: finished, as far as it is, or still locked.
class UIEventJigsawSnapItem : public UiBehaviour {
public:
    void Show(Shared<Net::Jigsaw> picture, UserJigsaw user, int index);
    void ShowPicture(bool isShown);  // the lock stays

private:
    Routine ShowImage(Shared<Net::Jigsaw> picture);
    Routine ShowBoard(Shared<Net::Jigsaw> picture, int placed);

    Ref<Image> completeImage;
    Ref<GameObject> jigsawRoot, lockObject;
    Ref<Label> lockText;

    Ref<JigsawController> board;
    RoutineHandle loading;

    REFLECT(UIEventJigsawSnapItem, UiBehaviour, completeImage, jigsawRoot, lockObject, lockText)
};

class UIEventJigsawSnapView : public UI::SnapScrollView<UIEventJigsawSnapItem> {
public:
    void SetUp(std::vector<Shared<Net::Jigsaw>> pictures, UserJigsaw user);
    void OnClickLeft();
    void OnClickRight();

    Event<Shared<Net::Jigsaw>> OnSelected;  // the one in the middle

private:
    void UpdateItem(int index, UIEventJigsawSnapItem& page) override;
    void OnSnapStart(int) override { ShowPictures(false); }
    void OnSnapEnd(int index) override;
    void ShowPictures(bool areShown);
    void Select(int index);

    Ref<Label> pageNumberText;
    Ref<GameObject> frame;  // around what the player has begun

    std::vector<Shared<Net::Jigsaw>> _jigsaws;
    UserJigsaw _userJigsaw;

    REFLECT(UIEventJigsawSnapView, SnapScrollView, pageNumberText, frame)
    METHODS(OnClickLeft, OnClickRight)
};

std::vector<Shared<Net::Jigsaw>> PicturesOfEvent(int eventId);

// All pictures of an event. Those that are reached may be shared.
class UIEventJigsawListDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void SetOpen(const Net::EventTopResponse& response);
    void OnClickSwitchButton();
    void OnClickShareButton();
    void OnClickClose() override;
    bool HasEscapeClose() const override { return closeButton->IsActive(); }

private:
    void OnSelectedJigsaw(Shared<Net::Jigsaw> picture);
    void ShowKeys(bool isShown);

    struct TopMessage {
        Ref<GameObject> root;
        Ref<Label> countText;
        FIELDS(root, countText)
    };

    Ref<UIEventJigsawSnapView> snapView;
    Ref<GameObject> closeButton, shareButton, shareCampaignBalloonParent;
    std::vector<TopMessage> topMessages;  // pieces and pictures that are done; one of them shows

    Shared<Net::Jigsaw> selected;
    std::size_t currentMessageType = 0;
    RoutineHandle balloon;

    REFLECT(UIEventJigsawListDialog, UIAutoDisplayFooterHeaderDialogBase, snapView, closeButton, shareButton,
            shareCampaignBalloonParent, topMessages)
    METHODS(OnClickSwitchButton, OnClickShareButton)
};

// What a campaign shows beside the key that shares a picture.
Routine CreateShareCampaignBalloon(Shared<Net::Jigsaw> picture, Ref<GameObject> parent);

}
