/*
 * Fills one row of the mission list and passes its taps on to the callbacks it was given. Set
 * compares a small snapshot with the last one and redraws only on a difference: first the
 * background, then the name and reward, then the progress, stamps and buttons. The buttons have
 * their own step because expiry can change them without a new Set. After a reward, the dialog
 * either has the row stamped in place or awaits its exit animation.
 */
#include "outgame/mission/MissionItem.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/util/Utility.h"
#include "engine/base/Format.h"
#include "engine/base/Text.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Slider.h"
#include "model/mission/Mission.h"
#include "model/player/Item.h"
#include "ui/list/RowExit.h"
#include "ui/marker/ButtonMarker.h"
#include "ui/widget/ItemAmount.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::MissionState;

constexpr float NotAchievedRewardItemPosY = 8.6f;
constexpr float AchievedRewardItemPosY = 24;  // above a button
constexpr float MissionTextWidth = 285.1f;
constexpr float RankingEventMissionTextWidth = 262.9f;
constexpr float STAMP_SCALE = 2.2f;
constexpr float STAMP_TIME = 0.3f;

// A null mission leaves the row as it was. The callbacks are replaced even when the result is
// false, so a tap uses the latest ones.
bool MissionItem::Set(Shared<Net::Mission> newValue, Action<> onReceive, Action<> onUrlAction) {
    if (!newValue) {
        LogError("newValue is null");
        return false;
    }
    mission = std::move(newValue);
    onClickReceive = std::move(onReceive);
    onClickUrlAction = std::move(onUrlAction);
    // The mission is shared and may be changed in place, so comparing pointers would miss a new
    // count. With the same id, a count going from 3 to 4 still redraws the row.
    const Shown now{mission->Id, mission->CurrentCount, mission->State, mission->EventId};
    // The exchange stores the new snapshot and compares the old one. An empty optional equals no
    // value, so the first call goes on to draw.
    if (std::exchange(shown, now) == now) return false;

    ShowBackground();
    rootExcludeBackground->Object().SetActive(!mission->IsMissionBanner);
    // A banner is only its picture; the texts, reward and buttons below are hidden and stay
    // unfilled.
    if (mission->IsMissionBanner) return true;
    missionText->text = Format(mission->Name, mission->RequiredCount);
    ShowReward();
    ShowState();
    return true;
}

// ---- What never changes of a mission

// The rest comes with it, or once it is known that it can't come.
void MissionItem::ShowBackground() {
    rootExcludeBackground->alpha = 0;
    // The row may have been given another mission while the picture was loading. The end of the
    // old load must not reveal the new contents too early.
    const auto showRest = [this, shownMission = mission] {
        if (mission == shownMission) rootExcludeBackground->alpha = 1;
    };
    // The load callback shares this guard, and showRest runs when its last holder lets go. That
    // covers a finished load as well as a callback dropped without being called.
    const auto end = std::make_shared<Guard>(Action<>(this, showRest));
    backgroundImage->Load(mission->BackgroundAssetName, {this, [this, end] { FitBackground(); }}, {}, false, true);
}

// As wide as the row, and as high as the picture is.
void MissionItem::FitBackground() {
    const Ref<Sprite> sprite = backgroundImage->sprite;
    if (!sprite) return;
    // The width stays and the height comes from the sprite. This goes before the fade image, which
    // copies the resulting size.
    backgroundImage->Rectangle().SetSize({backgroundImage->Rectangle().Size().x, sprite->size.y});
    // A sprite with borders is sliced, so that its edges keep their shape when stretched.
    backgroundImage->type = sprite->border == Vec4(0) ? Image::Type::Simple : Image::Type::Sliced;
    glayFadeImage->Rectangle().SetSize(backgroundImage->Rectangle().Size());
    glayFadeImage->sprite = sprite;
    glayFadeImage->type = backgroundImage->type;
}

// Points count for the event's ranking, so they are no item that could be received.
bool MissionItem::GivesEventPoints() const {
    return mission->Type == Net::MissionType::Event && mission->RewardItem &&
           mission->RewardItem->Type == Net::ItemType::EventPoint;
}

void MissionItem::ShowReward() {
    const bool isPoints = GivesEventPoints();
    const float textWidth = isPoints ? RankingEventMissionTextWidth : MissionTextWidth;
    missionText->Rectangle().SetSize({textWidth, missionText->Rectangle().Size().y});
    rewardRoot->Object().SetActive(mission->RewardItem && !isPoints);
    cupPointObj->SetActive(isPoints);
    // Without a reward both displays are already hidden above, and there is nothing to read below.
    if (!mission->RewardItem) return;

    const Net::Item& reward = *mission->RewardItem;
    if (isPoints) {
        cupPointText->text = fmt::format("+{}", reward.Amount);
        return;
    }
    // The icon is created once and refilled when the row shows another mission.
    if (!rewardItem) rewardItem = ItemIcon::Create(rewardRoot->Object());
    rewardItem->SetItem(reward, ItemIcon::DEFAULT_ICON_SIZE, ShowsAmountOf(reward));
}

// ---- How far it is

void MissionItem::ShowState() {
    const bool isReceived = mission->State == MissionState::Received;
    ShowButtons();

    // Progress beyond the goal is cut off: 12 of 10 shows as 10/10 with a full gauge. A goal of 0
    // gives an empty gauge instead of a division by zero.
    const int count = std::min(mission->CurrentCount, mission->RequiredCount);
    gauge->SetValue(mission->RequiredCount > 0 ? float(count) / float(mission->RequiredCount) : 0);
    gaugeText->text = Utility::FormatNumber(count) + "/" + Utility::FormatNumber(mission->RequiredCount);
    clearImage->SetActive(mission->State != MissionState::NotAchieved);

    // "event_mission_bg_10006" has the stamp "event_mission_get_10006".
    const std::string background = ToLower(mission->BackgroundAssetName);
    // The example splits into four parts, and the last, "10006", names the stamp.
    // "event_mission_bg" has only three parts and gets the common stamp.
    const std::vector<std::string> parts = Split(background, '_');
    const bool hasOwnStamp = background.starts_with("event_") && parts.size() >= 4;
    glayFadeImage->SetEnabled(isReceived);
    getImage->Object().SetActive(isReceived && !hasOwnStamp && !GivesEventPoints());
    eventGetImage->Object().SetActive(isReceived && hasOwnStamp && !GivesEventPoints());
    if (hasOwnStamp) eventGetImage->Load("event_mission_get_" + parts[3], {}, {}, true, true);
    cupPointGetObj->SetActive(isReceived);

    completeRewardRoot->SetActive(mission->IsDailyCompleteMission && !isReceived);
    divider->SetActive(mission->IsDailyCompleteMission);
    // A received mission passes no date, so it has no countdown. The callback lets the buttons be
    // judged again without a redraw of the row.
    remainingTime->Show(isReceived ? std::nullopt : mission->ExpireDate(), {.before = "还剩", .over = "过期"},
                        {this, &MissionItem::ShowButtons});
}

// What has run out can't be received any more.
void MissionItem::ShowButtons() {
    const bool isAchieved = mission->State == MissionState::Achieved;
    const bool hasLink = mission->HasUrlAction();
    // At most one of the receive button, the link button and the gauge shows, as their conditions
    // exclude each other. A received mission has none of them, nor has an unachieved one with a
    // link that has expired.
    receiveButton->Object().SetActive(isAchieved && !mission->IsExpire() && !GivesEventPoints());
    urlActionButton->Object().SetActive(mission->State == MissionState::NotAchieved && hasLink && !mission->IsExpire());
    if (hasLink) urlActionButtonText->text = mission->Action->ButtonText;
    gauge->Object().SetActive(mission->State == MissionState::NotAchieved && !hasLink);

    const Vec3 place = rewardRoot->LocalPosition();
    // Only the height changes: 24 for an achieved or linked mission, 8.6 for the others.
    rewardRoot->SetLocalPosition(
        {place.x, isAchieved || hasLink ? AchievedRewardItemPosY : NotAchievedRewardItemPosY, place.z});
    marker->ChangeMarkerName(isAchieved ? MarkerName::MapMissionDialogDailyMissionContentsComplete
                                        : MarkerName::MapMissionDialogDailyMissionContents);
}

// ---- Taps, and what follows them

void MissionItem::OnClickReceive() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickReceive();
}

void MissionItem::OnClickUrlActionButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClickUrlAction();
}

// The buttons work again when the returned guard is released, so the caller has to keep it for the
// whole request.
Guard MissionItem::LockButtons() {
    receiveButton->isInteractable = urlActionButton->isInteractable = false;
    return Guard({this, [this] { receiveButton->isInteractable = urlActionButton->isInteractable = true; }});
}

void MissionItem::ReceivedCompleted() {
    // Needs an earlier Set, which fills the snapshot, and the mission's new state. Storing that
    // state here makes the next Set with the same mission find no difference, so it doesn't redraw
    // the row during the stamp's animation.
    shown->state = mission->State;
    ShowState();
    // The present scale is kept as the target: a stamp at 1 jumps to 2.2 and bounces back to 1.
    const Vec3 scale = getImage->scale;
    getImage->scale = scale * STAMP_SCALE;
    ScaleTo(getImage, scale, STAMP_TIME).SetEase(Ease::OutBounce);
}

Tween MissionItem::PlayRemoveAnimation() { return PlayRowExit(Rectangle(), *canvasGroup); }

}
