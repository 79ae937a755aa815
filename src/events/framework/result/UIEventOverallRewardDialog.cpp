/*
 * Builds the rows of rewards and lays the whole opening of the dialog on one time line: title,
 * points, the count with its pop, then row after row, and last the buttons. AddReward must have
 * run for each row, and totalPoint must be set, before PlayAnimation, which reads both once to
 * plan the times.
 */
#include "events/framework/result/UIEventOverallRewardDialog.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "events/framework/result/RewardReveal.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr int itemIconMaxNumX = 5;

// When its parts come, in seconds
constexpr float POINTS_AT = 1.05f, TOTAL_AT = 1.25f, FIRST_GROUP = 3.25f, GROUP_SECONDS = 0.2f, BETWEEN_ICONS = 0.1f,
                BETWEEN_GROUPS = 0.3f;
// Negative, so RiseAt starts the caption 20 above its place and lets it sink.
constexpr float CAPTION_DROP = -20;

void UIEventRankingOverallRewardListItem::Set(const std::string& title, const Zelkor::Net::List<Net::Item>& items) {
    titleText->text = title;
    const float cell = layoutGroup->cellSize.x;
    const int inRow = std::min(int(items.size()), itemIconMaxNumX);
    // The width left free by missing icons is shared among the gaps, counting both ends. Three
    // icons of 100 leave 200 for four gaps, 50 each; five or more leave 0. The + 1 also keeps an
    // empty list from dividing by zero.
    layoutGroup->spacing.x = cell * float(itemIconMaxNumX - inRow) / float(inRow + 1);
    for (const Net::Item& item : items) {
        ItemIcon& icon = ItemIcon::Create(layoutGroup->Object().AddChild("Reward"));
        icon.SetItem(item, cell);
        // Each icon gets its own group, so that PlayAnimation can fade them in singly.
        itemIconCanvasGroups.push_back(icon.Object().AddComponent<Engine::CanvasGroup>());
    }
}

void UIEventOverallRewardDialog::AddReward(const std::string& title, const Zelkor::Net::List<Net::Item>& items) {
    itemList.push_back(rewardResource.Instantiate(*rewardsRoot));
    itemList.back()->Set(title, items);
}

void UIEventOverallRewardDialog::PlayAnimation() {
    Sequence reveal;
    RevealTitle(reveal, *titleCanvasGroup);
    RevealAt(reveal, POINTS_AT, *pointCanvasGroup, 0.2f);
    RiseAt(reveal, POINTS_AT, *pointCaption, 0.2f, CAPTION_DROP);
    winPointText->text = "0";
    RevealAt(reveal, TOTAL_AT, *AddComponentIfNotExists<Engine::CanvasGroup>(winPointText->Object()), 0.2f);
    reveal.Insert(COUNT_AT, TweenFromTo(this, 0, totalPoint, COUNT_SECONDS,
                                        [this](int now) { winPointText->text = Utility::FormatNumber(now); }));
    Transform& points = winPointText->Rectangle();
    // The count ends at 2.25 s. The number swells until 2.45, shrinks below its size until 2.65,
    // and is back at 1 by 2.75, while its unit appears from 2.65 on.
    ScaleAt(reveal, COUNT_AT + COUNT_SECONDS, points, 1.5f, POP_SECONDS);
    ScaleAt(reveal, COUNT_AT + COUNT_SECONDS + POP_SECONDS, points, 0.9f, POP_SECONDS);
    constexpr float COUNTED_AT = COUNT_AT + COUNT_SECONDS + 2 * POP_SECONDS;
    ScaleAt(reveal, COUNTED_AT, points, 1, 0.1f);
    Transform& unit = pointText->Object().Transform();
    RevealAt(reveal, COUNTED_AT, *pointText, POP_SECONDS);
    ScaleAt(reveal, COUNTED_AT, unit, 1.2f, POP_SECONDS);
    ScaleAt(reveal, COUNTED_AT + POP_SECONDS, unit, 1, 0.1f);
    reveal.InsertCallback(COUNT_AT + COUNT_SECONDS,
                          {this, [this] { Utility::SetActiveAllSceneObject(effects, true); }});
    float time = FIRST_GROUP;
    for (const auto& group : itemList) {
        RevealAt(reveal, time, *group->CanvasGroup(), GROUP_SECONDS);
        time += GROUP_SECONDS;
        // The first row comes at 3.25 s and its icons at 3.45, 3.55 and 3.65; after three icons
        // the next row starts at 4.05. A fade lasts longer than the step between icons, so
        // neighbours overlap.
        for (const auto& icon : group->ItemIconCanvasGroups()) {
            RevealAt(reveal, time, *icon, GROUP_SECONDS, FROM_ABOVE);
            time += BETWEEN_ICONS;
        }
        time += BETWEEN_GROUPS;
    }
    // The time has run past the last row by now; without rows the buttons come at 3.25 s.
    RevealButtonsAt(reveal, time, *buttonCanvasGroup);
}

}
