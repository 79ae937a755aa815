#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

class TotalPointEntranceController10005;
class UIEventMission10005;
class UIEventTotalPointRewardDialog10005;

// All gates are open.
class UIEvenTopCompleteDialog10005 : public ClosableDialog {
public:
    Ask<> Show(std::string message);  // until the player has closed it

private:
    Ref<Label> completeMessage;

    REFLECT(UIEvenTopCompleteDialog10005, ClosableDialog, completeMessage)
};

// The garden party: with each reward the player's pomm comes to the next gate, and missions clear thorns away.
class EventTop10005 : public TotalPointTopBase {
protected:
    Routine OnSetup() override;
    Routine OnOpen() override;
    Routine OnShown() override;
    Routine PlayTutorialProcess() override;
    Routine OnStart() override;
    void OpenRewards() override;

private:
    Ref<TotalPointEntranceController10005> Garden() const;
    Ref<UIEventMission10005> NextMission() const;
    void ShowNextMission();
    bool HasClearedThorns() const;  // since the last visit
    bool IsFirstVisit() const;

    Ref<UIEventTotalPointRewardDialog10005> rewardDialog;

    REFLECT(EventTop10005, TotalPointTopBase)
};

}
