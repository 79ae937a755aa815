#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "events/totalpoint/top/UIEventTop10001.h"

namespace Orbwell {

// Its screen. Each of the two places has keys of its own.
class UIEventTop10003 : public UIEventTop10001 {
public:
    void ShowPlace(bool isHole);
    void SetGetRewardNumText(const std::string& text);

    void OnClickChangeToHole() { Tell("ChangeToHole", SILENT); }
    void OnClickChangeToWorkplace() { Tell("ChangeToWorkplace", SILENT); }

private:
    Ref<GameObject> holeUIRoot, workPlaceUIRoot;
    Ref<Label> getRewardNumText;

    REFLECT(UIEventTop10003, UIEventTop10001, holeUIRoot, workPlaceUIRoot, getRewardNumText)
    METHODS(OnClickChangeToHole, OnClickChangeToWorkplace)
};

// The bubbling workshop: its tank fills towards the next reward, and for each one a bottle stands in the cellar.
class EventTop10003 : public TotalPointTopBase {
public:
    void OnClick(const std::string& name) override;

protected:
    Routine OnSetup() override;
    Routine OnOpen() override;

private:
    void FillTank();
    void ShowPlace(bool isHole);
    Routine ChangePlace(bool isHole);
    Ref<GameObject> Bottles() const;

    RoutineHandle changing;

    REFLECT(EventTop10003, TotalPointTopBase)
};

}
