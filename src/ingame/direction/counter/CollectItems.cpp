/*
 * Turns broken item bubbles into counts of event items. At the start event the stage's targets are
 * dealt out to the counters in order, and breaking bubbles are then looked up in the stage's
 * exchange table to find which counter grows. A counter keeps the true total apart from the shown
 * number, and a routine of its own lets the latter catch up.
 */
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/direction/StartDirectionControl.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/stage/InGameParam.h"
#include "model/player/Item.h"
#include "model/puzzle/InGameData.h"
#include "model/puzzle/PuzzleItem.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

// One item of an event, and how many of it this play has brought. It counts up one by one.
class UIEventInGameCollectItem : public Behaviour {
public:
    int eventItemId = 0;

    void Init(int itemId) {
        eventItemId = itemId;
        collectCountText->text = "0";
        ItemIcon::Create(*itemIconLocator)
            .SetItem(Net::ItemType::EventItem, 0, std::to_string(itemId), iconSize, false);
    }

    // The label isn't written here. CountUp notices the higher total and works it off, so several
    // gains in quick succession simply add up.
    void AddCollectCount(int addCount) { collectedCount += addCount; }

private:
    // Both numbers are members and outlive the routine, so after a restart the count goes on from
    // the number shown last.
    void OnEnable() override { RestartRoutine(countUpRoutine, CountUp()); }

    Routine CountUp() {
        for (;;) {
            while (displayCollectedCount >= collectedCount) co_await NextFrame();
            // If 3 come at once with an interval of 0.05, the label shows 1, 2 and 3, the last of
            // them 0.1 seconds after the first.
            collectCountText->text = std::to_string(++displayCollectedCount);
            co_await Seconds(countInterval);
        }
    }

    Ref<GameObject> itemIconLocator;
    Ref<Label> collectCountText;
    float countInterval = 0.05f;
    float iconSize = 35;

    int collectedCount = 0;
    int displayCollectedCount = 0;
    RoutineHandle countUpRoutine;

    REFLECT(UIEventInGameCollectItem, Behaviour, itemIconLocator, collectCountText, countInterval, iconSize)
};

// Counts what the event gives for the items that break: one counter for each of the stage's targets.
class CollectItems : public StartDirectionControl {
    // An attribute that is no number gives the id 0.
    static int EventItemIdOf(const Net::Item& item) { return ReadNumber<int>(item.Attribute).value_or(0); }

    void OnStartDirectionEventStart() override {
        const auto& targets = Stage().inGameData->ChallengeItemTargets;
        if (targets.empty()) return SwitchOff();
        title->text = targets[0].Name;
        for (std::size_t i = 0; i < collectItemUIs.size(); ++i) {
            // Targets are matched to counters by position. With 2 targets and 3 counters the third
            // is switched off; targets beyond the last counter get none.
            if (i < targets.size()) collectItemUIs[i]->Init(EventItemIdOf(targets[i]));
            else collectItemUIs[i]->Object().SetActive(false);
        }
        BubbleManager::I()->SetOnBreakBubble(this, &CollectItems::OnBreakBubble);
    }

    void OnBreakBubble(Ref<BubbleObject> bubble) {
        const auto item = Ref<BubbleItem>::From(bubble);
        // The loop doesn't stop at a match: if one puzzle item is exchanged for 2 of one event
        // item and 1 of another, both counters grow.
        for (const Net::PuzzleItemExchange& exchange : Stage().inGameData->EventItemExchanges) {
            if (!item || item->ItemId() != exchange.PuzzleItemId || !exchange.Item) continue;
            const auto counter = std::ranges::find(collectItemUIs, EventItemIdOf(*exchange.Item),
                                                   [](const auto& counter) { return counter->eventItemId; });
            // An exchange whose event item has no counter is passed over.
            if (counter != collectItemUIs.end()) (*counter)->AddCollectCount(exchange.Item->Amount);
        }
    }

    void ToResult() override { Hide(); }

    Ref<Label> title;
    std::vector<Ref<UIEventInGameCollectItem>> collectItemUIs;

    REFLECT(CollectItems, StartDirectionControl, title, collectItemUIs)
};

// The same with a single counter in its template.
class CollectItem : public CollectItems {
    REFLECT(CollectItem, CollectItems)
};

}
