/*
 * Declares the dialog for the points of a whole event and the row it repeats for each group of
 * rewards. A derived dialog supplies totalPoint and calls AddReward per group, and PlayAnimation
 * then reveals the rows in the order they were added.
 */
#pragma once
#include "engine/template/Templates.h"
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "net/List.h"

namespace Engine {
class GridLayout;
}

namespace Orbwell {

namespace Net {
struct Item;
}

// What one condition has brought, spread over the row.
class UIEventRankingOverallRewardListItem : public Behaviour {
public:
    // Meant to be called once per row: icons are added to those already there, not exchanged.
    void Set(const std::string& title, const Zelkor::Net::List<Net::Item>& items);
    Ref<Engine::CanvasGroup> CanvasGroup() const { return canvasGroup; }
    // In the order of the items, which is also the order of their appearance.
    const std::vector<Ref<Engine::CanvasGroup>>& ItemIconCanvasGroups() const { return itemIconCanvasGroups; }

private:
    Ref<Engine::CanvasGroup> canvasGroup;
    Ref<GridLayout> layoutGroup;
    Ref<Label> titleText;
    std::vector<Ref<Engine::CanvasGroup>> itemIconCanvasGroups;

    REFLECT(UIEventRankingOverallRewardListItem, Behaviour, canvasGroup, layoutGroup, titleText)
};

// The points of a whole event count up, and then come the rewards that they have earned.
class UIEventOverallRewardDialog : public UIEventResultRewardDialog {
protected:
    // The pop starts where the count ends, so a longer count also delays the effects and the unit,
    // but not the rows, whose start is fixed.
    static constexpr float COUNT_AT = 1.45f, COUNT_SECONDS = 0.8f, POP_SECONDS = 0.2f;

    void PlayAnimation() override;
    void AddReward(const std::string& title, const Zelkor::Net::List<Net::Item>& items);

    Ref<CanvasGroup> buttonCanvasGroup;
    // Counted up to from 0; it is read as the animation is built, so a later change has no effect
    // on a running count.
    int totalPoint = 0;

private:
    Ref<Label> winPointText;
    Template<UIEventRankingOverallRewardListItem> rewardResource;
    Ref<CanvasGroup> titleCanvasGroup, pointCanvasGroup;
    Ref<RectTransform> pointCaption;
    Ref<CanvasGroup> pointText;  // their unit, once they are counted

    // Grows by one with each AddReward.
    std::vector<Ref<UIEventRankingOverallRewardListItem>> itemList;

    REFLECT(UIEventOverallRewardDialog, UIEventResultRewardDialog, winPointText, rewardResource, titleCanvasGroup,
            pointCanvasGroup, pointCaption, pointText, buttonCanvasGroup)
};

}
