/*
 * Sets a count into a message or a plain format and shows the object only while the count is above
 * zero. At zero or below the old text stays as it was, unseen.
 */
#include "social/friends/UIFriendCampaignCount.h"
#include "core/text/MessageManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UIFriendCampaignCount::SetCount(int count) {
    if (count > 0) SetText(Format(GetFormatMessage(), count));
    SetActive(count > 0);
}

std::string UIFriendCampaignCount::GetFormatMessage() const {
    const auto message = ValueOf<Message>(keyString);
    if (message && *message != Message::MAX_NUM) return TextOf(*message);
    // A format without "{0}" would swallow the number, so the bare "{0}" takes its place and a
    // count of 3 reads "3".
    return countFormat.find("{0}") == std::string::npos ? "{0}" : countFormat;
}

void UIFriendCampaignCount::SetText(const std::string& text) { countText->text = text; }

void UIFriendCampaignCount::SetBannerSprite(Ref<Sprite> sprite, bool hasNativeSize) {
    if (!bannerImage) return;
    bannerImage->sprite = sprite;
    if (sprite && hasNativeSize) bannerImage->SetNativeSize();
}

void UIFriendCampaignCount::SetBannerEnable(bool enabled) {
    if (bannerImage) bannerImage->SetEnabled(enabled);
}

}
