/*
 * Shows the weeks of the season and the missions of the chosen one. Init sorts the known weeks,
 * fills the list of weeks and chooses the present one. OnClickWeekItem then rebuilds the mission
 * list, and Refresh goes the same way after a mission has changed. A tap on a receive button
 * passes the mission through the row's action to the dialog, which asks the server and calls
 * Refresh.
 */
#include "outgame/shop/pass/PassportMissions.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "engine/base/Format.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Slider.h"
#include "outgame/hub/bar/CountBadge.h"
#include "ui/select/WindowTab.h"

namespace Orbwell {

using Net::MissionState;

constexpr float ICON_ABOVE_BUTTON = 26.44f;
constexpr float TEXT_BESIDE_LOCK = 14.5f;
constexpr const char* WeekTextFormat = "第<size=35>{0}</size>周";

// ---- A mission

bool PassportMissionItem::Setup(Shared<Net::Mission> mission, Action<Shared<Net::Mission>> onReceive) {
    m_Mission = std::move(mission);
    m_OnClickReceive = std::move(onReceive);
    const int required = m_Mission->RequiredCount, count = m_Mission->CurrentCount;
    // The name serves as the format, into which the required count is put.
    m_MissionDesc->text = Format(m_Mission->Name, required);
    m_MissionProgressText->text = fmt::format("{}/{}", count, required);
    // A count of 3 out of 4 gives 0.75. A required count of 0 gives an empty bar instead of a
    // division by zero.
    m_MissionProgress->SetValue(required > 0 ? float(count) / float(required) : 0);

    // Only an achieved mission has the button, which takes the place of the progress bar. Each
    // part is set for either case, so a row can be given another mission.
    const bool isAchieved = m_Mission->State == MissionState::Achieved;
    m_MissionProgress->Object().SetActive(!isAchieved);
    m_Clear->SetActive(isAchieved);
    m_ReceiveButton->Object().SetActive(isAchieved);
    m_ReceiveButton->isInteractable = true;
    m_MissionCover->SetActive(m_Mission->State == MissionState::Received);
    RectTransform& icon = m_RewardIcon->Rectangle();
    icon.SetAnchoredPosition({icon.AnchoredPosition().x, isAchieved ? ICON_ABOVE_BUTTON : 0});
    return true;
}

void PassportMissionItem::OnClickReceive() {
    // Stops a second request for the same mission. Setup makes the button work again, so the list
    // has to be refreshed after a refusal as well.
    m_ReceiveButton->isInteractable = false;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    m_OnClickReceive(m_Mission);
}

// ---- A week

void PassportWeekItem::Setup(const Week& shown, Action<int> onClick) {
    week = shown;
    m_OnClickAction = std::move(onClick);
    m_WeekText->text = Format(WeekTextFormat, week.number);
    tab->Select(week.isSelected);
    m_Lock->SetActive(week.isLocked);
    RectTransform& text = m_WeekText->Rectangle();
    text.SetAnchoredPosition({week.isLocked ? TEXT_BESIDE_LOCK : 0, text.AnchoredPosition().y});
    m_Badge->Show(week.achieved);
}

void PassportWeekItem::OnClick() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // A locked week makes the sound but can't be chosen.
    if (!week.isLocked) m_OnClickAction(week.number);
}

// ---- All of them

void PassportMissionManager::Init(Shared<Net::YbBattlePassListResponse> newSeason,
                                  Action<Shared<Net::Mission>> onClickReceive) {
    season = std::move(newSeason);
    m_OnClickReceive = std::move(onClickReceive);
    weeks = SharesOf(season->WeekMissions);
    std::ranges::sort(weeks, {}, [](const auto& week) { return week->Week; });
    m_WeekItems->Init(season->WeekNum, [this](int index, PassportWeekItem& item) {
        item.Setup(WeekAt(index), {this, &PassportMissionManager::OnClickWeekItem});
        return false;  // one that is chosen is only marked
    });
    const int present = season->PassManage->CurrentWeek;
    // Weeks count from 1 and rows from 0, so week 3 is at index 2.
    m_WeekItems->SetContentPositionByIndex(present - 1, 0, 0, ScrollList::PositionType::CENTER);
    OnClickWeekItem(present);
}

void PassportMissionManager::OnClickWeekItem(int selected) {
    // Set before the redraw, because WeekAt compares each week with it.
    m_SelectedWeek = selected;
    m_WeekItems->UpdateDisplayItems();

    std::vector<Shared<Net::Mission>> missions;
    const auto week = std::ranges::find(weeks, selected, [](const auto& one) { return one->Week; });
    // One pass for each state puts what can be received on top and what has been received at the
    // bottom, and keeps the server's order within a state. A week that isn't known leaves the list
    // empty.
    for (const MissionState state : {MissionState::Achieved, MissionState::NotAchieved, MissionState::Received})
        for (std::size_t i = 0; week != weeks.end() && i < (*week)->Missions.size(); ++i)
            if ((*week)->Missions[i].State == state) missions.push_back((*week)->Missions.Share(i));
    // Taken before the call, since the capture below moves the vector away.
    const int count = int(missions.size());
    m_ScrollView->Init(count, [this, missions = std::move(missions)](int index, PassportMissionItem& row) {
        return row.Setup(missions[std::size_t(index)], m_OnClickReceive);
    });
}

// A week of which nothing is known hasn't begun.
PassportWeekItem::Week PassportMissionManager::WeekAt(int index) const {
    // With 3 known weeks, index 4 becomes the locked week 5. The number fits only if the known
    // weeks run from 1 without gaps.
    if (index >= int(weeks.size())) return {.number = index + 1, .isLocked = true};
    const Net::WeekMission& week = *weeks[std::size_t(index)];
    return {.number = week.Week,
            .isSelected = week.Week == m_SelectedWeek,
            .isLocked = week.Week > season->PassManage->CurrentWeek,
            .achieved = int(std::ranges::count(week.Missions, MissionState::Achieved, &Net::Mission::State))};
}

}
