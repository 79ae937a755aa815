#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/jigsaw/pictures/UIEventJigsawRewardDialog.h"
#include "events/totalpoint/parts/TotalPointParts.h"

// What only the top of this adventure has.
namespace Orbwell {

class UIJigsawPiece;

// The piece that the player wins next, and what he still needs for it. It leads to the list of pictures.
class UIEventTotalPoint10013CollectedPointParts : public UIEventJigsawWindowButtonParts {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    void SetPiece(Ref<UIJigsawPiece> piece);

private:
    Ref<GameObject> headerImgae, completeImage, pieceRoot;
    Ref<Label> remainingPointText;

    float ratio = 1;  // of the piece, that is still empty

    REFLECT(UIEventTotalPoint10013CollectedPointParts, UIEventJigsawWindowButtonParts, headerImgae, completeImage,
            pieceRoot, remainingPointText)
};

// What each piece brings, from the next one on.
class UIEventJigsaw10013RewardDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    void InitilizeReward(const Net::EventTopResponse& response);

private:
    Ref<UIEventJigsawRewardScrollView> scrollView;
    Ref<Label> totalPointText;

    REFLECT(UIEventJigsaw10013RewardDialog, UIAutoDisplayFooterHeaderDialogBase, scrollView, totalPointText)
};

class UIEventJigsaw10013RewardListButtonParts : public UIEventOpenDialogButtonParts<UIEventJigsaw10013RewardDialog> {
    Routine SetUpDialog(UiEventNotification notification) override {
        dialog->InitilizeReward(*notification.eventTopResponse);
        return {};
    }
    REFLECT(UIEventJigsaw10013RewardListButtonParts, UIEventOpenDialogButtonParts)
};

}
