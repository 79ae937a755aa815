/*
 * Fills the parts that rows of friends share. FriendPlate::Show turns on one of two name plates,
 * lets its FriendSummary write name and last login, fills the optional parts that the template
 * has, and starts the loads of the character and the title, which can finish later.
 */
#include "ui/widget/FriendRows.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"
#include "platform/kolo/KoloManager.h"
#include "ui/widget/CastleTitleIconWidget.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

void FriendSummary::Reset() {
    userName->text.clear();
    if (lastLogin) lastLogin->text.clear();
}

void FriendSummary::Setup(const std::string& friendName, const std::string& elapsed) {
    userName->text = friendName;
    userName->Object().SetActive(true);
    // The suffix means "ago": "3 hours" becomes "3 hours ago".
    if (lastLogin) lastLogin->text = elapsed + "前";
}

void FriendSummary::Setup(const Net::Friend& user) {
    Setup(user.Name, GlobalDataManager::I()->Time.GetElapseTimeText(user.LastLoginAt));
}

void FriendSummary::HideLastLogin() {
    if (lastLogin) lastLogin->text.clear();
}

void FriendPlate::Show(const Net::Friend& user, bool withLastLogin) {
    normalFriend->Object().SetActive(!user.IsBestFriend);
    bestFriend->Object().SetActive(user.IsBestFriend);
    const auto plate = user.IsBestFriend ? bestFriend : normalFriend;
    plate->Setup(user);
    if (!withLastLogin) plate->HideLastLogin();
    if (koloIcon) koloIcon->SetActive(user.IsKoloFriend() && KoloManager::IsLinked());
    if (crownImg) {
        crownImg->Object().SetActive(user.CharaCrown != Net::CharaCrown::NONE);
        // NONE gets the gold sprite as well, but its object is off.
        crownImg->sprite = user.CharaCrown == Net::CharaCrown::SILVER ? silverCrownSprite : goldCrownSprite;
    }
    if (clearStarCount) clearStarCount->text = std::to_string(user.ClearStarCount);
    if (shopCountText) shopCountText->text = std::to_string(user.HasBuildingAmount);
    if (introduction) introduction->text = user.GetIntroductionOrDefault();
    // Each load has a handle of its own, so a reused row can replace a load still running for the
    // former friend.
    RestartRoutine(charaLoad, charaIcon->SetupAsync(user.CharaId, user.CharaLevel));
    if (titleIcon) RestartRoutine(titleLoad, titleIcon->SetupAsync(user.ScoreAttackTitle));
}

}
