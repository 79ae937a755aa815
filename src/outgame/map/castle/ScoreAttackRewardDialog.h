#pragma once

#include "net/Model.h"
#include "outgame/scene/SceneOutGameSubSceneBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class GridLayout;
class Label;
}

namespace Orbwell {

namespace Net {
struct Item;
struct ScoreAttackWeeklyReward;
}

// How the last week of the score attack went, and what that brings.
class ScoreAttackRewardDialog : public ClosableDialog, public ITreasureAvoidAction {
public:
    void Set(const Net::ScoreAttackWeeklyReward& reward);

    // The dim behind it gives way to the treasure panel.
    void OpenTreasureAction() override { OnOpenTreasureAction(); }
    void CloseTreasureAction() override { OnCloseTreasureAction(); }
    Action<> OnOpenTreasureAction, OnCloseTreasureAction;

private:
    static void InstanceItemIcon(const Net::List<Net::Item>& items, GridLayout& layout);

    Ref<Label> highScoreText, rankingText, externalRankingText;
    Ref<GameObject> externalRankingObject;
    Ref<GameObject> scoreObject, borderObject, rankingObject, externalBorderObject, externalObject;  // from the top
    Ref<GridLayout> scoreLayoutGroup, rankingLayoutGroup, externalRankingLayoutGroup;

    REFLECT(ScoreAttackRewardDialog, ClosableDialog, highScoreText, rankingText, externalRankingText,
            externalRankingObject, scoreObject, borderObject, rankingObject, externalBorderObject, externalObject,
            scoreLayoutGroup, rankingLayoutGroup, externalRankingLayoutGroup)
};

}
