#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"

namespace Orbwell {

class PommRescuePerformanceController;

// The festival of stars: each reward frees a pomm, who joins the stack on the plaza.
class EventTop10004 : public TotalPointTopBase {
protected:
    Routine OnSetup() override;
    Routine OnOpen() override;
    Routine SetupCharacter(int charaId) override;

private:
    Ref<PommRescuePerformanceController> Stack() const;

    REFLECT(EventTop10004, TotalPointTopBase)
};

}
