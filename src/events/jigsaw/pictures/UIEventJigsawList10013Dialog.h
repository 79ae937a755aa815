#pragma once
#include "events/jigsaw/pictures/UIEventJigsawListDialog.h"

namespace Orbwell {

namespace Net {
struct AdventureEventStageReward;
}

class ItemIcon;

// All pictures of an adventure, with what each brings once it is whole.
class UIEventJigsawList10013Dialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    bool SetOpen(const Net::EventTopResponse& response);  // false where there is nothing to show

private:
    void SetReward(Shared<Net::Jigsaw> picture);

    Ref<UIEventJigsawSnapView> snapView;
    Ref<ItemIcon> itemIcon;
    Ref<Label> rewardNumberText, rewardItemText;
    Ref<GameObject> completeImage;

    std::vector<Shared<Net::Jigsaw>> pictures;
    std::vector<Shared<Net::AdventureEventStageReward>> rewards;  // in the same order

    REFLECT(UIEventJigsawList10013Dialog, UIAutoDisplayFooterHeaderDialogBase, snapView, itemIcon, rewardNumberText,
            rewardItemText, completeImage)
};

}
