#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "events/totalpoint/top/UIEventTop10001.h"

namespace Orbwell {

class PommRescuePerformanceController;
class UIFollowTransformObject;

// Its screen, which tells the player's pomm from those that he has freed.
class UIEventTop10004 : public UIEventTop10001 {
public:
    void ShowMyPommText(Ref<Camera> camera, Ref<Transform> pomm);

private:
    Ref<UIFollowTransformObject> myPommTextImage;

    REFLECT(UIEventTop10004, UIEventTop10001, myPommTextImage)
};

// The festival of stars: each reward frees a pomm, who joins the stack on the plaza.
class EventTop10004 : public TotalPointTopBase {
protected:
    Routine OnSetup() override;
    Routine OnOpen() override;
    Routine OnShown() override;
    Routine SetupCharacter(int charaId) override;

private:
    Ref<PommRescuePerformanceController> Stack() const;

    REFLECT(EventTop10004, TotalPointTopBase)
};

}
