/*
 * Puts whatever `UIEventResultGaugeBase` sits in the panel to work as a state of the result
 * screen. `Prepare` hands it the screen, `Proc` plays it, and `OnExit` releases it. Without a
 * gauge the state moves on at once.
 */
#include "events/totalpoint/result/UIEventResultGaugeBase.h"
#include "result/UIResultControl.h"
#include "result/event/ManagerStates.h"

namespace Orbwell {

// Lets the edition's gauge play the result.
class ResultState_TotalPointEventCommon : public ResultStateTotalPointEventBase {
public:
    // The search includes inactive objects, so a gauge that is still hidden is found.
    ResultState_TotalPointEventCommon(UIResultControl& owner, GameObject& panel)
        : ResultStateTotalPointEventBase(owner),
          gauge(panel.FindComponent<UIEventResultGaugeBase>(Inactive::Include)) {}

    Routine Prepare() override {
        ShowPanel();
        if (gauge) gauge->Set(Owner());
        return {};
    }

    void OnExit(IState*) override {
        // A touch left over from this state must not skip something in the next.
        Owner().SetSkip(false);
        if (gauge) gauge->Release();
    }

private:
    Routine Proc() override {
        if (gauge) co_await gauge->Proc();
        // A gauge that wants no button is followed by a click made here, as nobody else would lead
        // on.
        if (gauge && gauge->NeedOkButton()) Owner().ShowOkButton(false);
        else Owner().OnClickOk();
    }

    const Ref<UIEventResultGaugeBase> gauge;
};

// The data of each edition call it by another name.
static const bool ARE_KNOWN = [] {
    // Registered while the program starts. The names are looked up as text, so a new edition needs
    // its own entry.
    for (const char* name :
         {"ResultStateTotalPointEventBase", "ResultState_TotalPointEventCommon", "ResultState_TotalPointEvent10002",
          "ResultState_TotalPointEvent10004", "ResultState_TotalPointEvent10006", "ResultState_TotalPointEvent10007",
          "ResultState_TotalPointEvent10008", "ResultState_TotalPointEvent10009", "ResultState_TotalPointEvent10010",
          "ResultState_TotalPointEvent10011"})
        ResultStateTotalPointEventBase::Register<ResultState_TotalPointEventCommon>(name);
    return true;
}();

}
