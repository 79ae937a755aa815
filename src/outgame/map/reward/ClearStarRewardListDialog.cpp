/*
 * Fetches the star rewards of a guide and fills a scrolling list with them before the dialog pops
 * up. OpenDialog sends the request, and a successful answer runs Show and then the opening. Rows
 * are drawn by ClearStarRewardNode, in a normal or a challenge look.
 */
#include "outgame/map/reward/ClearStarRewardListDialog.h"
#include "assets/sprite/LoadingImage.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Label.h"
#include "model/event/GuideReward.h"
#include "model/map/Guide.h"
#include "net/NetworkManager.h"
#include "outgame/map/MapFromAfar.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

void ClearStarRewardListDialog::OnInit() {
    ListDialogBase::OnInit();
    // Kept from the start, because Show replaces the sprite for a challenge guide and needs this
    // one again for a normal guide.
    normalStar = starImg->sprite;
}

void ClearStarRewardListDialog::OpenDialog(Shared<Net::Guide> guide, Action<> onLoaded) {
    Net::AttractionGuideRewardsApi api;
    api.Param.GuideId = guide->Id;
    api.HoldWhileSent(&Waiting::Shielded);
    api.onSuccess.Add(this, [this, guide, onLoaded](const Net::AttractionGuideRewardsResponse& response) {
        // The answer may arrive when the dialog is already open, and must not refill it then.
        if (response.GuideRewards.empty() || IsOpen()) return;
        Show(*guide, response);
        OpenDialogPopUp(true, {}, {}, onLoaded);
    });
    Net::NetworkManager::I()->Request(api);
}

void ClearStarRewardListDialog::Show(const Net::Guide& guide, const Net::AttractionGuideRewardsResponse& response) {
    const int currentAmount = response.CurrentClearStarAmount;
    const bool isChallenge = guide.isChallenge();
    guideNoText->text = TextOf(Message::GUIDE_VOL, guide.Volume());
    currentClearStarText->text = std::to_string(currentAmount);
    totalClearStarText->text = fmt::format("/{}", response.TotalClearStarAmount);
    starImg->sprite = isChallenge ? challengeStar.StarSp : normalStar;
    guideImage->Load(MapFromAfar::GuideAssetPath(guide.AssetSuffix), {}, [] {}, false, true);

    std::vector<Net::GuideReward> rewards;
    // Two passes keep the server's order within each half: with 10 stars, rewards at 5, 10, 15 and
    // 20 are listed as 15, 20, 5, 10.
    for (const bool isGot : {false, true})
        for (const Net::GuideReward& reward : response.GuideRewards)
            if ((reward.ClearStarAmount <= currentAmount) == isGot) rewards.push_back(reward);
    // The rewards and the amount are copied into the callback, so it doesn't depend on the locals
    // of this method.
    scrollView->Init(int(rewards.size()), [=, this](int index, ClearStarRewardNode& row) {
        constexpr auto PLACE = ItemIcon::TextPlacement::OnIcon;
        return isChallenge ? row.SetChallenge(rewards[index], currentAmount, challengeStar, PLACE)
                           : row.Set(rewards[index], currentAmount, PLACE);
    });
    scrollView->ResetContentPosition();
}

void ClearStarRewardListDialog::OnBack() {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialogPopDown();
}

}
