#pragma once
#include "events/reward/UIEventRankingRewardListItem.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct DailyRankingEventTop;
struct DailyRankingEventUser;
struct DailyRankingReward;
}

class LoadingImage;
class WindowTab;

// All that can be won, a tab for each way to win it. What the player has reached blinks.
class UIEventRankingRewardDialog : public ClosableDialog {
public:
    MEMBER_ENUM(TabType, int, DAILY_RANKING, DAILY_HIGH_SCORE, WIN_POINT, DEFEAT_COUNT)

    // Without the player's place in his group, only his points count.
    void SetParam(Shared<Net::DailyRankingEventTop> res, Shared<Net::DailyRankingEventUser> user);
    void Open(TabType openTab);

    void OnClickTab(std::string name);

private:
    // What a tab is about: how far the player is, and what that brings.
    struct Subject {
        std::string_view criteria;
        int own;
        std::string ownText;
        Zelkor::Net::List<Net::DailyRankingReward> rewards;
    };
    Subject SubjectOf(TabType tab) const;

    // A reward takes as many rows as it needs.
    struct Row {
        Shared<Net::DailyRankingReward> reward;  // none: a caption
        int row = 0;
        bool isReached = false;
    };
    std::vector<Row> RowsOf(TabType tab) const;
    bool Fill(const Row& row, UIEventRankingRewardListItem& item) const;
    void SetTab(TabType tab);

    Ref<UIEventRankingRewardScrollView> scrollView;
    std::vector<Ref<WindowTab>> tabs;  // by TabType; the last one only where there is an enemy or a craft
    Ref<Label> criteriaText, endAtText, ownText;
    Ref<LoadingImage> defeatTargetImage;  // beside how many of them the player has beaten

    Shared<Net::DailyRankingEventTop> top;
    Shared<Net::DailyRankingEventUser> myUser;
    TabType currentTab{};

    REFLECT(UIEventRankingRewardDialog, ClosableDialog, scrollView, tabs, criteriaText, endAtText, ownText,
            defeatTargetImage)
    METHODS(OnClickTab)
};

}
