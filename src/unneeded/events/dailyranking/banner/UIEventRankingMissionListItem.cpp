/*
 * Fills a list row from a mission: texts, marks for its state, reward, gauge, background and
 * timer. Set does this in one go except for the picture, whose callbacks make the row visible once
 * it has loaded or failed. Because rows are used again, those callbacks first compare their path
 * with that of the mission now held.
 */
#include "unneeded/events/dailyranking/banner/UIEventRankingMissionListItem.h"
#include "assets/sprite/LoadingImage.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/mission/Mission.h"
#include "model/player/Item.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr float NotAchievedRewardItemPosY = 8.6f;
constexpr float AchievedRewardItemPosY = 24;

bool UIEventRankingMissionListItem::Set(Shared<Net::Mission> newMission) {
    // Compares the pointers, not what the missions contain: passing the one already held draws
    // nothing and returns false.
    if (std::exchange(mission, newMission) == newMission) return false;
    const Net::MissionState state = mission->State;
    SetBackground(mission->BackgroundAssetName);
    missionText->text = Format(mission->Name, mission->RequiredCount);
    rewardPointText->text = fmt::format("+{}", mission->RewardItem ? mission->RewardItem->Amount : 0);
    // NotAchieved shows only the gauge, Achieved only the clear mark, and Received both the clear
    // and the received mark.
    clearImage->SetActive(state != Net::MissionState::NotAchieved);
    receivedObject->SetActive(state == Net::MissionState::Received);
    guageObject->SetActive(state == Net::MissionState::NotAchieved);
    SetGuage(mission->CurrentCount, mission->RequiredCount);
    rewardRoot->Transform().position.y =
        state == Net::MissionState::Achieved ? AchievedRewardItemPosY : NotAchievedRewardItemPosY;
    SetTimer();
    return true;
}

// The row may have another mission by the time the picture comes.
void UIEventRankingMissionListItem::SetBackground(const std::string& path) {
    canvasGroup->alpha = path.empty() ? 1 : 0;
    const auto isWanted = [this, path] { return mission->BackgroundAssetName == path; };
    const auto show = [=, this] {
        if (!isWanted()) return;
        FitBackground();
        canvasGroup->alpha = 1;
    };
    const auto fail = [=, this] {
        LogError("[MissionItem] path error = " + path);
        // A picture that failed must still bring the alpha back, or the row would stay
        // transparent.
        if (isWanted()) canvasGroup->alpha = 1;
    };
    backgroundImage->Load(path, {this, show}, {this, fail}, false, true);
}

// As tall as its picture, which may stand out of the row.
void UIEventRankingMissionListItem::FitBackground() {
    const Sprite& picture = *backgroundImage->sprite;
    // A picture 120 high in a row of 100 gives 20, the height by which it is taller; a lower
    // picture gives a negative number.
    backgroundImage->Rectangle().sizeDelta.y = picture.size.y - Rectangle().sizeDelta.y;
    backgroundImage->type = picture.border == Vec4(0) ? Image::Type::Simple : Image::Type::Sliced;
}

void UIEventRankingMissionListItem::SetGuage(int current, int required) {
    // 7 of 5 counts as 5, so the gauge stops at full and the text reads 5/5. Where nothing is
    // required the gauge is full too, without dividing by zero.
    const int counted = std::min(current, required);
    guageImage->SetFillAmount(required > 0 ? float(counted) / float(required) : 1);
    guageText->text = fmt::format("{}/{}", Utility::FormatNumber(counted), Utility::FormatNumber(required));
}

void UIEventRankingMissionListItem::SetTimer() {
    const bool isTimed = mission->State != Net::MissionState::Received && !mission->ExpireTimestamp.empty();
    remainingTimeText->Object().SetActive(isTimed);
    if (!isTimed) return;
    const auto expire = [label = remainingTimeText] { label->text = "过期"; };
    // A mission that has already run out gets the text at once and starts no countdown.
    if (mission->IsExpire()) expire();
    else GlobalDataManager::I()->Time.SetCountDown(*remainingTimeText, mission->ExpireTimestamp, expire, "还剩");
}

}
