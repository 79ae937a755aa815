#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/framework/top/parts/UIEventStartGameParts.h"
#include "events/jigsaw/people/UIEventJigsawSentAssistUserListDialog.h"
#include "events/jigsaw/pictures/UIEventJigsawListDialog.h"
#include "events/jigsaw/pictures/UIEventJigsawRewardDialog.h"
#include "ingame/direction/PommName.h"
#include "model/event/EventTop.h"
#include "ui/screen/ButtonInputOnlyDialog.h"

// What the top of the jigsaws has beside the parts of every event.
namespace Orbwell {

class UIEventJigsawStartGameParts : public UIEventStartGameParts {
    void GameStart(const UiEventNotification& notification) override;  // with who will help

    REFLECT(UIEventJigsawStartGameParts, UIEventStartGameParts)
};

class UIEventJigsawListButtonParts : public UIEventOpenDialogButtonParts<UIEventJigsawListDialog> {
    Routine SetUpDialog(UiEventNotification notification) override {
        dialog->SetOpen(*notification.eventTopResponse);
        return {};
    }
    REFLECT(UIEventJigsawListButtonParts, UIEventOpenDialogButtonParts)
};

class UIEventJigsawRewardListButtonParts : public UIEventOpenDialogButtonParts<UIEventJigsawRewardDialog> {
    Routine SetUpDialog(UiEventNotification notification) override {
        dialog->InitilizeReward(*notification.eventTopResponse->JigsawEvent);
        return {};
    }
    REFLECT(UIEventJigsawRewardListButtonParts, UIEventOpenDialogButtonParts)
};

// The piece that is being filled and what is still missing, or the next reward. It leads to the list of pictures.
class UIEventJigsawPieceRewardParts : public UIEventJigsawListButtonParts {
public:
    MEMBER_ENUM(ShowMode, int, Reward, Point, Complete)

    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource) override;
    void OnClickSwitchButton();

private:
    void ShowReward(const Net::JigsawEventTop& event);
    void ShowPoints(const Net::JigsawEventTop& event);
    Routine ShowPiece(Shared<Net::JigsawEventTop> event);
    void ChangeMode(ShowMode mode);

    std::vector<Ref<GameObject>> showModeRoot;
    Ref<GameObject> pieceRoot, switchButtonRoot, rewardIconRoot;
    Ref<Label> pointMessageText, rewardMessageText;

    std::string highlight;  // a color as texts have it
    float ratio = 1;        // of the piece, that is still empty
    ShowMode currentShowMode = ShowMode::Point;

    REFLECT(UIEventJigsawPieceRewardParts, UIEventJigsawListButtonParts, showModeRoot, pieceRoot, switchButtonRoot,
            rewardIconRoot, pointMessageText, rewardMessageText)
    METHODS(OnClickSwitchButton)
};

// The names of who will help, over their pomms.
class UIEventJigsawPommNameParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

private:
    void OnEnable() override { UpdateAllPosition(); }  // the directions change while the UI is away
    void UpdateAllPosition();

    std::vector<PommNameMeesage> pommNameMessages;
    std::vector<PommNameSetting> pommNameSettings;  // by what they are to the player
    std::size_t users = 0;

    REFLECT(UIEventJigsawPommNameParts, EventTopUiPartsBase, pommNameMessages, pommNameSettings)
};

// ---- After a picture

// Offers to share it.
class JigsawEventShareDialog : public ButtonInputOnlyDialog {
public:
    Routine OpenAndWaitForClose(Shared<Net::Jigsaw> picture);
    void OnClickYes();
    void OnClickNo();

private:
    Ref<GameObject> campaignBalloonParent;
    Shared<Net::Jigsaw> jigsaw;

    REFLECT(JigsawEventShareDialog, ButtonInputOnlyDialog, campaignBalloonParent)
    METHODS(OnClickYes, OnClickNo)
};

class UIEventJigsawJigsawCompleteParts : public EventTopUiPartsBase {
public:
    void Invoke(const UiEventNotification& notification) override { StartRoutine(InvokeForget(notification)); }

private:
    Routine InvokeForget(UiEventNotification notification);

    Template<JigsawEventShareDialog> shareDialogTemplate;
    Template<UIEventJigsawSentAssistUserListDialog> supportFriendsDialogTemplate;

    REFLECT(UIEventJigsawJigsawCompleteParts, EventTopUiPartsBase, shareDialogTemplate, supportFriendsDialogTemplate)
};

}
