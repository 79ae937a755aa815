#pragma once

#include "net/Model.h"
#include "ui/list/ScrollViewBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct Item;
struct ScoreAttackWeeklyRankingReward;
struct ScoreAttackWeeklyScoreReward;
}

class ItemIcon;

// A reward takes as many rows as its items need. The first tells for what it is given. A row without items is a
// caption.
struct WeeklyRewardExtend {
    static constexpr std::size_t MaxColumn = 3;

    Net::List<Net::Item> items;
    std::string conditionText;
    bool isEnd = false;

    static std::vector<WeeklyRewardExtend> RowsOf(const Net::List<Net::ScoreAttackWeeklyScoreReward>& rewards);
    static std::vector<WeeklyRewardExtend> RowsOf(const Net::List<Net::ScoreAttackWeeklyRankingReward>& rewards);
};

class ScoreAttackWeeklyRewardItem : public Behaviour {
public:
    bool Set(const WeeklyRewardExtend& row);

private:
    Ref<Label> scoreText, textObject;  // the condition, and a caption
    Ref<GameObject> borderImage;
    std::array<Ref<ItemIcon>, WeeklyRewardExtend::MaxColumn> rewards;

    REFLECT(ScoreAttackWeeklyRewardItem, Behaviour, scoreText, textObject, borderImage, rewards)
};

class ScoreAttackWeeklyRewardList : public ScrollViewBase<ScoreAttackWeeklyRewardItem> {
    REFLECT(ScoreAttackWeeklyRewardList, ScrollViewBase)
};

// What the week's end brings: on the left tab for each rank, on the right for each score. Ranks among the friends of
// the messaging service have rewards of their own.
class ScoreAttackWeeklyRewardDialog : public ClosableDialog {
public:
    void Set(int weeklyId, const std::string& endDateString, bool isReleaseKoloRanking);
    Routine OpenReward();  // it opens when the server has told them

    void OnClickLeftTab() { OnClickTab(true); }
    void OnClickRightTab() { OnClickTab(false); }

private:
    void AddKoloRewards(const Net::List<Net::ScoreAttackWeeklyRankingReward>& rewards);
    void OnClickTab(bool isLeft);
    void SetTab(bool isLeft);

    Ref<Label> rewardEndDateText, titleText, targetText;
    Ref<GameObject> leftActiveImage, rightActiveImage;
    Ref<ScoreAttackWeeklyRewardList> scrollView;

    int eventId = 0;
    bool hasKoloRanking = false;
    bool isLeftTab = true;
    std::vector<WeeklyRewardExtend> weeklyRankingRewardsExtend, weeklyScoreRewardsExtend;

    REFLECT(ScoreAttackWeeklyRewardDialog, ClosableDialog, rewardEndDateText, titleText, targetText, leftActiveImage,
            rightActiveImage, scrollView)
    METHODS(OnClickLeftTab, OnClickRightTab)
};

}
