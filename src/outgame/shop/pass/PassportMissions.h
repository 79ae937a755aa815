/*
 * Declares the two scroll lists of the missions tab, their rows, and the manager that connects
 * them. The manager holds the season and the chosen week, while the rows keep only what they were
 * last given. Taps leave the rows through actions: a week goes to the manager, a mission on to the
 * owner of the manager. Init has to come before any other call, since the others read the season.
 */
#pragma once
#include "model/pass/YbBattlePass.h"
#include "ui/list/ScrollViewBase.h"

namespace Engine {
class Slider;
}

namespace Orbwell {

class CountBadge;
class WindowTab;

// A mission of the season, which brings experience.
class PassportMissionItem : public UiBehaviour {
public:
    // The result is handed on to the scroll view by the manager's row callback.
    bool Setup(Shared<Net::Mission> mission, Action<Shared<Net::Mission>> onReceive);
    void OnClickReceive();

private:
    Ref<Label> m_MissionDesc, m_MissionProgressText;
    Ref<Slider> m_MissionProgress;
    Ref<GameObject> m_MissionCover, m_Clear;
    Ref<Image> m_RewardIcon;
    Ref<Button> m_ReceiveButton;
    Shared<Net::Mission> m_Mission;
    Action<Shared<Net::Mission>> m_OnClickReceive;

    REFLECT(PassportMissionItem, UiBehaviour, m_MissionDesc, m_MissionProgressText, m_MissionProgress, m_MissionCover,
            m_Clear, m_RewardIcon, m_ReceiveButton)
    METHODS(OnClickReceive)
};

class PassportMissionListScrollView : public ScrollViewBase<PassportMissionItem> {
    REFLECT(PassportMissionListScrollView, ScrollViewBase)
};

// A week of the season. One that hasn't begun is locked.
class PassportWeekItem : public UiBehaviour {
public:
    // What a row shows of its week, worked out anew by WeekAt at each redraw.
    struct Week {
        int number = 0;
        bool isSelected = false;
        bool isLocked = false;
        // Missions whose reward is waiting, for the badge.
        int achieved = 0;
    };
    void Setup(const Week& week, Action<int> onClick);
    void OnClick();

private:
    Ref<WindowTab> tab;
    Ref<Label> m_WeekText;
    Ref<GameObject> m_Lock;
    Ref<CountBadge> m_Badge;
    Week week;
    Action<int> m_OnClickAction;

    REFLECT(PassportWeekItem, UiBehaviour, tab, m_WeekText, m_Lock, m_Badge)
    METHODS(OnClick)
};

class PassportWeekList : public ScrollViewBase<PassportWeekItem> {
    REFLECT(PassportWeekList, ScrollViewBase)
};

// The missions of the season, week by week.
class PassportMissionManager : public Behaviour {
public:
    // At the present week.
    void Init(Shared<Net::YbBattlePassListResponse> season, Action<Shared<Net::Mission>> onClickReceive);

    void OnClickWeekItem(int week);
    int SelectedWeek() const { return m_SelectedWeek; }
    // Choosing the same week again sorts its missions anew by their present states.
    void Refresh() { OnClickWeekItem(m_SelectedWeek); }

private:
    // The index counts from 0, and may lie beyond the known weeks.
    PassportWeekItem::Week WeekAt(int index) const;

    Ref<PassportWeekList> m_WeekItems;
    Ref<PassportMissionListScrollView> m_ScrollView;

    Shared<Net::YbBattlePassListResponse> season;
    // Shares of the season's own entries, so sorting them leaves the season's list as it was.
    std::vector<Shared<Net::WeekMission>> weeks;  // in their order
    // A week number, not an index; 0 until Init chooses the present week.
    int m_SelectedWeek = 0;
    Action<Shared<Net::Mission>> m_OnClickReceive;

    REFLECT(PassportMissionManager, Behaviour, m_WeekItems, m_ScrollView)
};

}
