/*
 * Opens the dialogs of a friend message campaign out of the bundles that the campaign names. The
 * three openers differ in the bundle, the type of factory and the arguments for it;
 * OpenFromCampaign does the loading, has the factory make the dialog and stays in Visit until the
 * player has left. A message read in a lesson takes another way: it goes to the server without a
 * dialog, and the response renews the badge.
 */
#include "social/friendmessage/FriendMessageCampaign.h"
#include "assets/AssetBundleLoader.h"
#include "model/friendmessage/FriendMessage.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friendmessage/FriendMessageDialog.h"
#include "social/friendmessage/FriendMessageSigns.h"

namespace Orbwell {

// The bundle stays open for as long as its dialog does.
template<class Factory>
static Routine OpenFromCampaign(std::string bundle,
                                std::function<FriendMessageDialog&(const Factory&, GameObject& parent)> create) {
    Guard waiting = Waiting::Shielded();
    const auto holder = co_await AssetBundleLoader::I()->LoadSync(bundle);
    if (!holder) co_return;
    const auto factory = co_await AssetBundleLoader::I()->LoadSync<Factory>(bundle);
    // Visit lasts as long as the player looks at the dialog, so the shield must be gone before it.
    waiting.GiveBack();
    // A bundle that loads but has no factory of this type is logged, while one that doesn't load
    // has ended the routine quietly above.
    if (!factory.value) co_return LogError(bundle + " can't make the dialog of a friend message");

    co_await create(*factory.value, OutGameUI::I()->OutgameDialog()->Object()).Visit();
}

Routine OpenFriendMessageForm(Shared<Net::FriendMessage> campaign, PommForFriend sending) {
    // The copies in the lambda keep the campaign alive, since it is used again only after the
    // loading.
    return OpenFromCampaign<IFriendMessageFormFactory>(
        campaign->TemplateUiAsset, [=](const auto& factory, GameObject& parent) -> FriendMessageDialog& {
            return factory.Create(parent, campaign->Id, sending);
        });
}

Routine OpenFriendMessageList(Shared<Net::FriendMessage> campaign) {
    return OpenFromCampaign<IFriendMessageListFactory>(
        campaign->ListUiAsset, [=](const auto& factory, GameObject& parent) -> FriendMessageDialog& {
            return factory.Create(parent, campaign->Id);
        });
}

Routine ShowFriendMessage(Shared<Net::FriendMessage> campaign, int userFriendMessageId, bool isTutorial) {
    return OpenFromCampaign<IFriendMessageReadDialogFactory>(
        campaign->ReceiveDialogAsset, [=](const auto& factory, GameObject& parent) -> FriendMessageDialog& {
            return factory.Create(parent, userFriendMessageId, isTutorial);
        });
}

void ReadFriendMessageInLesson(int userFriendMessageId) {
    Net::FriendMessageReadApi api;
    api.Param.UserFriendMessageId = userFriendMessageId;
    api.Param.IsTutorial = true;
    api.onSuccess.Add([](Net::FriendMessageReadResponse& response) {
        FriendMessageMiniBanner::UpdateBadgeCount(response.FriendMessageMiniBanner);
    });
    Net::NetworkManager::I()->Request(api);
}

}
