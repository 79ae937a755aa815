/*
 * Fills the parts of a top from the response, which may carry an adventure or a total-point event.
 * For the coming rewards, ComingRewards brings the lists of both into one form, so the row of
 * icons needn't know which event it shows. The gauges share ShowProgress in the same way. Taps and
 * notifications go the other way, from a part to the top that is open now, which is looked up each
 * time and may be absent.
 */
#include "events/totalpoint/parts/TotalPointParts.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "events/framework/top/EventTopManagerBase.h"
#include "model/event/EventTop.h"
#include "model/event/adventure/AdventureEventResult.h"
#include "model/event/adventure/AdventureEventTop.h"
#include "model/event/totalpoint/TotalPointEventTop.h"
#include "model/player/Item.h"
#include "ui/shape/SlicedImageFill.h"
#include "ui/widget/CharaIcons.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float HEIGHT_OVER_AMOUNT = 10;

// ---- Dialogs

Routine UIEventTotalPointRewardListButtonParts::SetUpDialog(UiEventNotification notification) {
    // Without total points the list isn't filled, but the dialog still gets its background.
    if (const auto points = notification.eventTopResponse->TotalPointEvent) {
        dialog->Setup(points->Rewards, itemResource);
        if (points->UserPointEventStatus)
            dialog->SetTotalPointText(Utility::FormatNumber(points->UserPointEventStatus->Point));
    }
    dialog->SetBg(bgSprite);
    return {};
}

Routine UIEventAdventureRewardListButtonParts::SetUpDialog(UiEventNotification notification) {
    const auto adventure = notification.eventTopResponse->AdventureEvent;
    if (adventure && adventure->StageInfo) dialog->Setup(adventure->StageInfo->Rewards, itemResource);
    dialog->SetBg(bgSprite);
    return {};
}

Routine UIEventTotalPointExchangeListButtonParts::SetUpDialog(UiEventNotification notification) {
    const auto points = notification.eventTopResponse->TotalPointEvent;
    // When the event or its parameters are absent, the request is made with shop 0.
    return dialog->OpenRequest(points && points->EventParam ? points->EventParam->ShopId : 0);
}

Routine UIEventTotalPointStandbyPommParts::SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse> response,
                                                 Ref<EventTopDataBase> resource) {
    // The team has to be ready before the base part is set up, hence the two awaits in this order.
    co_await PrepareEventTeam(response);
    co_await UIEventStandbyPommParts::SetUp(partsRoot, response, resource);
}

// ---- The next rewards

// Adventures number the types of their rewards alike. There are others, which belong to no run.
constexpr int FOR_POINTS = 1, FOR_MISSION = 2;

// The type is a plain number, so that the rewards of both events fit and can be compared with the
// constants above.
struct ComingReward {
    int type;
    Shared<Net::Item> item;
};

// Gives the rewards from the current one on, in the order of the response. At stage 3, rewards for
// stages 1, 2, 3, 3 and 4 leave the last three. The start is found by equality, so if no reward
// matches, the result is empty. An adventure with StageInfo goes before total points.
static std::vector<ComingReward> ComingRewards(const Net::EventTopResponse& response) {
    std::vector<ComingReward> coming;
    if (const auto adventure = response.AdventureEvent; adventure && adventure->StageInfo) {
        bool hasBegun = false;
        for (const Net::AdventureEventStageReward& reward : adventure->StageInfo->Rewards) {
            hasBegun = hasBegun || reward.Stage == adventure->StageInfo->CurrentStage;
            if (hasBegun) coming.push_back({int(reward.AdventureEventStageRewardType), reward.Item});
        }
    } else if (const auto points = response.TotalPointEvent; points && points->NextReward) {
        bool hasBegun = false;
        for (const Net::TotalPointEventReward& reward : points->Rewards) {
            hasBegun = hasBegun || reward.Id == points->NextReward->Id;
            if (hasBegun) coming.push_back({int(reward.RewardType), reward.Item});
        }
    }
    return coming;
}

Routine UIEventTotalPointNextRewardListParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                    Ref<EventTopDataBase>) {
    std::vector<ComingReward> coming = ComingRewards(*response);
    if (rewardListMode != RewardListMode::AllDisplayMode) {
        const int wanted = rewardListMode == RewardListMode::SpecialMissionRewardMode ? FOR_MISSION : FOR_POINTS;
        // Keeps only the unbroken run at the front and cuts at the first reward of another type.
        // Types 1, 1, 2, 1 leave two rewards in the mode for points, and none in the mode for
        // missions, since the first one already differs.
        coming.erase(std::ranges::find_if(coming, [=](const auto& reward) { return reward.type != wanted; }),
                     coming.end());
    }
    coming.resize(std::min(coming.size(), itemIconLocations.size()));
    for (std::size_t i = 0; i < itemIconLocations.size(); ++i) {
        Image& slot = *itemIconLocations[i];
        slot.Object().SetActive(i < coming.size());
        if (i >= coming.size()) continue;
        // The row is filled backwards, with the nearest reward in the last slot used. Of A, B and
        // C in five slots, C stands in slot 0 and A in slot 2, while slots 3 and 4 are hidden.
        const auto& [type, item] = coming[coming.size() - 1 - i];
        if (type == FOR_POINTS && normalRewardIconBg) slot.sprite = normalRewardIconBg;
        if (type == FOR_MISSION && spRewardIconBg) slot.sprite = spRewardIconBg;
        // A reward without an item keeps its slot and background, just without an icon.
        if (!item) continue;
        ItemIcon& icon = ItemIcon::Create(slot.Object());
        icon.SetItem(*item, iconSize, isShowAmount, ItemIcon::TextPlacement::Bottom);
        // Moves the icon up to make room for the amount at its bottom. Coins are moved even when
        // amounts are off.
        if (isShowAmount || item->Type == Net::ItemType::Coin) icon.Rectangle().position.y = HEIGHT_OVER_AMOUNT;
    }
    if (nextRewardSpriteLocator && !coming.empty()) {
        // The same index as that of the nearest reward above. The marker keeps its local values
        // when it changes parent, so its old offset has to be cleared afterwards.
        nextRewardSpriteLocator->Object().SetParent(itemIconLocations[coming.size() - 1]->Object(), Keep::LocalValues);
        nextRewardSpriteLocator->SetAnchoredPosition(Vec2(0));
    }
    return {};
}

// ---- Progress

static void ShowProgress(const Net::EventTopResponse& response, Label& text, SlicedImageFillBase& gauge) {
    const RewardProgress progress = RewardProgress::Of(response);
    // With unknown progress, text and gauge stay as they are.
    if (!progress.isKnown) return;
    text.text = Utility::FormatNumber(progress.gained) + "/" + Utility::FormatNumber(progress.wanted);
    gauge.SetFillAmount(progress.Fill());
}

Routine UIEventTotalPointCollectedPointParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                    Ref<EventTopDataBase>) {
    ShowProgress(*response, *collectedPointText, *collectedPointGauge);
    return {};
}

Routine UIEventTotalPointSpecialMissionParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                                    Ref<EventTopDataBase>) {
    const auto points = response->TotalPointEvent;
    // The text is emptied when there is no next reward, so that none from the template remains.
    missionDescriptionText->text = points && points->NextReward ? points->NextReward->ActionTitleText : "";
    ShowProgress(*response, *missionProText, *missionProGauge);
    UpdateMyChara();
    return {};
}

void UIEventTotalPointSpecialMissionParts::Invoke(const UiEventNotification& notification) {
    // Only this one name is handled here; the base must get the others, or they would be lost.
    if (notification.functionName == UpdateMyCharaFuncName) UpdateMyChara();
    else EventTopUiPartsBase::Invoke(notification);
}

// Runs at set-up as well, so the icon is right before the first notification. The character comes
// from the top, not from the notification.
void UIEventTotalPointSpecialMissionParts::UpdateMyChara() {
    if (const auto top = EventTopManagerBase::I()) missionBubblePommIcon->Show(top->EventMyCharaId());
}

// ---- Jigsaws

void UIEventJigsawWindowButtonParts::OnClick(const UiEventNotification&) {
    const auto top = EventTopManagerBase::I();
    // The list belongs to the top, which is found through an interface on its own object. On a top
    // that doesn't offer it, the tap does nothing.
    if (const auto owner = top ? top->Object().GetComponent<IJigsawListOwner>() : nullptr) owner->OpenJigsawList();
}

}
