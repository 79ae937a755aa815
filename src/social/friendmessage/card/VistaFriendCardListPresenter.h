#pragma once
#include "engine/template/Templates.h"
#include "social/friendmessage/FriendMessageDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct FriendMessageListResponse;
struct UserFriendCard;
}

class LoadingImage;
class VistaFriendCardListItemDetail;
class VistaFriendCardListScrollView;

// The cards of a campaign that the player has collected, and those that he lacks. They are released in batches, and he
// is told once of each.
class VistaFriendCardListPresenter : public FriendMessageDialog {
public:
    int FriendMessageId = 0;

    Routine Load() override;

    void OnClickBanner();

private:
    void ShowCards(const Net::FriendMessageListResponse& answer);
    std::string TakeNews();
    Routine OpenDetail(Shared<Net::UserFriendCard> card);

    Ref<GameObject> amountContentRoot, completeContentRoot;
    Ref<Label> currentAmountLabel, collectableAmountLabel, expireAtLabel;
    Ref<LoadingImage> bannerImage;
    Ref<VistaFriendCardListScrollView> cardList;
    Template<VistaFriendCardListItemDetail> detailTemplate;
    std::string releasePopupBody, firstPopupBody;

    Shared<Net::FriendMessageListResponse> response;
    RoutineHandle detail;

    REFLECT(VistaFriendCardListPresenter, FriendMessageDialog, amountContentRoot, completeContentRoot,
            currentAmountLabel, collectableAmountLabel, expireAtLabel, bannerImage, cardList, detailTemplate,
            releasePopupBody, firstPopupBody)
    METHODS(OnClickBanner)
};

}
