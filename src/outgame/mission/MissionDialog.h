#pragma once
#include "model/mission/Mission.h"
#include "outgame/mission/MissionItem.h"
#include "outgame/mission/UIMissionType.h"
#include "ui/screen/ListDialogBase.h"

namespace Engine {
class LayoutGroup;
}

namespace Orbwell {

namespace Net {
struct GameMissionListResponse;
struct GameMissionReceiveRewardResponse;
}

class CountBadge;
class UIAdMission;
class UIEventItemGetDialog;

class UIMissionListScrollView : public ScrollViewBase<MissionItem> {
    REFLECT(UIMissionListScrollView, ScrollViewBase)
};

// All missions, in three tabs. What is achieved is received here, one at a time. The hub opens it.
class MissionDialog : public ListDialogBase<MissionItem> {
public:
    // On that tab, at the missions of that event. From the header's button the special ones come first.
    void OpenRequest(const Net::GameMissionListResponse& response, UIMissionType type, int eventId,
                     bool isFromMissionButton);

    // Hears how many wait to be received, whenever that may have changed.
    void SetUpdateMissionBadgeAction(Action<int> action) { updateMissionBadgeAction = std::move(action); }
    void DoUpdateMissionBadgeAction(int count) { updateMissionBadgeAction(count); }

    void UpdateMissions(const Net::List<Net::Mission>& missions);  // those of them that are listed
    bool IsItemGetDialogOpened() const;

    void OnClickChangeDaily() { ChangeMissionType(UIMissionType::Daily); }
    void OnClickChangeSpecial() { ChangeMissionType(UIMissionType::Special); }
    void OnClickChangeEvent() { ChangeMissionType(UIMissionType::Event); }
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

    // Closes, and leaves a link for the hub to follow when the view is as it was.
    void DoUrlAction(std::string action);
    const std::string& LeadsTo() const { return link; }

protected:
    Routine OnOpenRequest() override;
    void OnOpen() override;
    void OnClose() override;

private:
    using Missions = Net::MissionExtension::Missions;
    struct UIMission {
        Ref<GameObject> activeTabBg;
        Ref<CountBadge> badge;
        FIELDS(activeTabBg, badge)
    };

    void Show(const Net::GameMissionListResponse& response, int eventId);
    void ExpectNextDay(DateTime begin);
    Routine LoadNextDay();
    Routine Reload();

    Missions& ListOf(UIMissionType type) { return missions.at(std::size_t(type)); }
    Missions GetEventMissionList() const;
    void CountDailyMissions();
    void InitializeMission(int eventId);
    void ShowTab();
    void SetMission();
    bool UpdateView(int index, MissionItem& row);
    void UpdateMissionBadge();
    void ChangeMissionType(UIMissionType type);
    void CheckCampaignMission();

    Routine ReceiveMissionReward(Ref<MissionItem> row, Shared<Net::Mission> mission);
    Routine ShowReward(Shared<Net::Mission> mission, Net::GameMissionReceiveRewardResponse response);
    Routine RequestMissionAction(Ref<MissionItem> row, int missionId);

    std::vector<PoolItem> GetPoolItemList() const override { return scrollView->PoolItems(); }

    std::vector<UIMission> UImissions;  // by the tab
    Ref<Label> nonMissionText;
    Ref<UIMissionListScrollView> scrollView;
    Ref<LayoutGroup> contentRoot;  // of the list and the video
    Ref<UIAdMission> adMissionUI;

    UIMissionType currentType = UIMissionType::Daily;
    std::array<Missions, std::size_t(UIMissionType::Max) + 1> missions;  // by the tab; there is none for the last one
    Net::List<Net::GameMissionGroup> eventMissionGroups;
    Action<int> updateMissionBadgeAction;
    RoutineHandle request;
    Ref<UIEventItemGetDialog> itemGetDialog;
    Guard light;
    std::string link;

    REFLECT(MissionDialog, ListDialogBase, UImissions, nonMissionText, scrollView, contentRoot, adMissionUI)
    METHODS(OnClickChangeDaily, OnClickChangeSpecial, OnClickChangeEvent, OnClickClose)
};

}
