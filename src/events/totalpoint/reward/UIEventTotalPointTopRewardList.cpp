/*
 * Shows the coming rewards in a few fixed places and moves them up when some have been won. Setup
 * sorts the rewards by Id into those that wait and those just won, and puts an item in each place
 * as far as both last. PlayNextRewardShowAnimation then sends the won ones away, moves the others
 * to their new places, fills places that became free, and ends with the complete effect if nothing
 * waits. It works on the lists that Setup leaves, so Setup has to come first.
 */
#include "events/totalpoint/reward/UIEventTotalPointTopRewardList.h"
#include "core/sound/PlaySE.h"
#include "core/text/Amount.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "events/framework/data/TotalPointEventData.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

using Net::ItemType;

constexpr float FRONT_ICON_SIZE = 140;
constexpr float SLIDES_AWAY_BY = 800, SLIDES_AWAY_FOR = 0.5f;
constexpr float MOVES_UP_FOR = 0.3f;
constexpr float UNTIL_OTHERS_MOVE = 0.7f, UNTIL_IN_FRONT = 0.5f, SHINES_FOR = 2;

// ---- An item

// Round things stand higher than coins, which are drawn large.
static std::pair<float, float> HeightAndSizeOf(ItemType type) {
    if (type == ItemType::Chara || type == ItemType::Treasure) return {10, 190};
    return {type == ItemType::Coin ? -20.f : -10.f, 210};
}

// Setup overwrites this y for an item behind the front, so the laid-out value is kept for when
// that item gets there.
void UIEventTotalPointTopRewardListItem::OnWake() { frontHeight = rewardImageLoator->Transform().position.y; }

void UIEventTotalPointTopRewardListItem::Setup(Shared<Net::TotalPointEventReward> reward, bool isFront) {
    bgNormal->SetActive(!reward->IsPickup);
    bgPickup->SetActive(reward->IsPickup);
    nextRewardEffect->SetActive(false);
    frontRoot->SetActive(isFront);
    loopNextRewardEffectRoot->SetActive(isFront);
    // Without an item the backgrounds and roots are set, but icon and texts stay as they were.
    if (!reward->Item) return;
    const auto [height, size] = HeightAndSizeOf(reward->Item->Type);
    rewardImageLoator->Transform().position.y = isFront ? frontHeight : height;
    // Made once: when the item moves to the front, Setup runs again and gives the same icon its
    // new size.
    if (!itemIcon) itemIcon = ItemIcon::Create(*rewardImageLoator);
    itemIcon->SetItem(*reward->Item, isFront ? FRONT_ICON_SIZE : size, false);
    if (!isFront) return;
    titleText->text = MessageManager::I()->GetSubMessage(reward->EventId, "EVENT_REWARD_INDEX", reward->Id);
    requirePointText->text = Format(InChinese("{0}pt\n獲得報酬"), Utility::FormatNumber(reward->Point));
    rewardNumText->text = AmountText(reward->Item->Amount);
}

Routine UIEventTotalPointTopRewardListItem::PlayNexRewardAnimation(Ref<Transform> target,
                                                                   Shared<Net::TotalPointEventReward> reward,
                                                                   bool isFront) {
    // These two run on by themselves, so an item that isn't going to the front is done as soon as
    // they have started.
    MoveTo(Rectangle(), target->WorldPosition(), MOVES_UP_FOR);
    ScaleTo(Rectangle(), target->scale, MOVES_UP_FOR);
    if (!isFront) co_return;
    // Longer than the move of 0.3 seconds, so the item has arrived before it changes to its front
    // look.
    co_await Seconds(UNTIL_IN_FRONT);
    Setup(reward, true);
    nextRewardEffect->SetActive(true);
    // The effect outlasts this routine: it goes off after 2 seconds, while the routine ends 0.5
    // seconds after switching it on.
    CallWaitForSeconds(*this, SHINES_FOR, {this, [this] { nextRewardEffect->SetActive(false); }});
    co_await Seconds(UNTIL_IN_FRONT);
}

void UIEventTotalPointTopRewardListItem::PlayHideAnimationAndSelfDestroy() {
    const Vec3 place = Rectangle().LocalPosition();
    LocalMoveTo(Rectangle(), place - Vec3(SLIDES_AWAY_BY, 0, 0), SLIDES_AWAY_FOR).OnComplete({this, [this] {
                                                                                                  Object().Destroy();
                                                                                              }});
}

// ---- The list

UIEventTotalPointTopRewardListItem& UIEventTotalPointTopRewardList::Place(int locator,
                                                                          Shared<Net::TotalPointEventReward> reward,
                                                                          bool isFront) {
    Item& item = topRewardListItemBase.Instantiate(Object());
    const Transform& place = rewardItemLocatores[std::size_t(locator)]->Transform();
    item.Rectangle().SetWorldPosition(place.WorldPosition());
    item.Rectangle().scale = place.scale;
    item.Object().SetAsFirstSibling();  // behind those before it
    item.Setup(reward, isFront);
    return item;
}

void UIEventTotalPointTopRewardList::Setup(const Rewards& rewards, Ref<EventTotalPointOutGameData> data,
                                           int lastAcquiredId) {
    // With rewards 1 to 5, of which 1 to 3 are won, and lastAcquiredId 2, waiting gets 4 and 5,
    // and shown gets 2, 3, 4 and 5. The lists are added to and not emptied, so this is for one
    // call per object.
    std::vector<Shared<Net::TotalPointEventReward>> shown;
    for (const auto& reward : SharesOf(rewards)) {
        if (!reward->IsAcquired) waiting.push_back(reward);
        if (!reward->IsAcquired || (lastAcquiredId > 0 && reward->Id >= lastAcquiredId)) shown.push_back(reward);
    }
    std::ranges::sort(waiting, {}, &Net::TotalPointEventReward::Id);
    std::ranges::sort(shown, {}, &Net::TotalPointEventReward::Id);
    for (int i = 0; i < int(std::min(shown.size(), rewardItemLocatores.size())); ++i) {
        const auto& reward = shown[std::size_t(i)];
        auto& list = reward->IsAcquired ? acquiredList : itemList;
        // After a win no item gets the front look here; the animation gives it to the one that
        // moves up.
        list.push_back(Place(i, reward, i == 0 && lastAcquiredId < 1));
    }
    if (shown.empty()) StartRoutine(CreateCompleteEffect(data, false));
}

Routine UIEventTotalPointTopRewardList::PlayNextRewardShowAnimation(Ref<EventTotalPointOutGameData> data) {
    const auto play = [&](std::size_t sound) {
        if (data && sound < data->audioIds.size()) PlaySE(data->audioIds[sound]);
    };
    play(0);
    // The exchange empties the list at once, as the items destroy themselves when they have slid
    // away.
    for (const auto& item : std::exchange(acquiredList, {})) item->PlayHideAnimationAndSelfDestroy();
    co_await Seconds(UNTIL_OTHERS_MOVE);

    RoutineHandle front;
    for (std::size_t i = 0; i < std::min(waiting.size(), rewardItemLocatores.size()); ++i) {
        // Both lists are in order of Id, so itemList[i] belongs to waiting[i]. With three places
        // and only the first waiting reward placed, the second and third are made at the last
        // place; the second moves on to the middle.
        if (i == itemList.size()) itemList.push_back(Place(int(rewardItemLocatores.size()) - 1, waiting[i], false));
        const auto moving = itemList[i]->StartRoutine(
            itemList[i]->PlayNexRewardAnimation(rewardItemLocatores[i]->Transform(), waiting[i], i == 0));
        // Only the front item's routine goes on after starting its moves, so waiting for it covers
        // the others.
        if (i == 0) front = moving;
    }
    play(1);
    co_await front;
    if (waiting.empty()) co_await CreateCompleteEffect(data, true);
}

// It stays as it is at its end.
Routine UIEventTotalPointTopRewardList::CreateCompleteEffect(Ref<EventTotalPointOutGameData> data, bool isAnimated) {
    if (!data || data->effects.empty()) co_return;
    GameObject& effect = data->effects[0].Instantiate(*completeRewardRoot).Object();
    const auto animator = effect.FindComponent<Animator>(Inactive::Include);
    if (!animator) co_return;
    if (isAnimated) co_await animator->OnePass();
    animator->SetEnabled(false);
}

}
