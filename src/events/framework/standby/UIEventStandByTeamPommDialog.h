#pragma once
#include "events/framework/standby/UIEventStandByPommDialog.h"

namespace Engine {
class Image;
class RawImage;
}

namespace Orbwell {

class CountDown;

// One for a place in the team, unless it rests or can't play now. Coins wake it.
class UIEventStandByTeamPommListItem : public UIEventStandByPommListItem {
public:
    void Refresh() override;
    void OnClickChangeChara() override;

protected:
    std::string GetBonusCaption() const override;

private:
    void ShowRest(const std::string& end);
    void ClearBreakTime();
    Routine WakeUp();

    Ref<Image> settingImage;  // the mark of its place in the team
    Ref<RawImage> stateImage;
    Ref<Label> remainTimeText;

    Guard shownLogo;
    Ref<CountDown> countDown;
    RoutineHandle waking;

    REFLECT(UIEventStandByTeamPommListItem, UIEventStandByPommListItem, settingImage, stateImage, remainTimeText)
};

// The pomms that a team event expects. The one that is chosen gets a place in the team.
class UIEventStandByTeamPommDialog : public UIEventStandByPommDialog {
protected:
    void OnSelectItem(int charaId) override;

private:
    REFLECT(UIEventStandByTeamPommDialog, UIEventStandByPommDialog)
};

}
