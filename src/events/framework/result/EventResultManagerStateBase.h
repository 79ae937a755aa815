#pragma once
#include "events/framework/result/EventResultManagerBase.h"
#include "events/framework/result/UIWithOkKey.h"

namespace Orbwell {

namespace Net {
struct EventResult;
}

class EventAnimatorGameObject;
struct CountUp;

// A step in the result of an event. It plays in three phases, mostly in the second, and a touch cuts that one short. It
// may be entered again, as often as the graph leads back to it.
class EventResultManagerStateBase : public UIWithOkKey {
public:
    // ---- What the manager does with it, in this order

    virtual Routine OnSetUp() { return {}; }          // once, when all states are there
    virtual bool ActiveSelf() const { return true; }  // else it is only entered and left
    void OnEnter();
    virtual void CheckSkip();  // in each frame
    Routine DoExecute();
    virtual void OnExit();

    // All that it may play, with the sounds of what moves in it.
    std::vector<std::uint32_t> GetUsedSE() const;

    // Without waking anything up or putting it to sleep.
    virtual void ShowUI();
    virtual void HideUI();

protected:
    virtual bool CanSkip() const { return true; }  // not while it shows a dialog: touches there would cut it short
    virtual std::vector<std::uint32_t> UseSeArray() const { return {}; }
    virtual bool isHideUiWhenExit() const { return true; }

    virtual void OnAwake() {}
    virtual void PrepareExecute() {}  // each time, before it is seen
    virtual Routine OnExecuteStart() { co_await NextFrame(); }
    virtual Routine OnExecuting() = 0;
    virtual Routine OnExecuteEnd();
    virtual void SkipState() {}  // to how it looks in the end

    EventResultManagerBase& OwnerManager() const;
    const Net::AttractionResult& ResultData() const { return OwnerManager().ResultData(); }
    Shared<Net::EventResult> EventResult() const;

    // ---- What many of them do

    // A touch completes it, and nothing else. Whoever uses this overrides CheckSkip to do nothing.
    Routine CountUpSkippable(Ref<Label> text, CountUp count);

    void PlayStartAnimations() const;  // of all that moves in it
    static Routine FadePanel(Ref<CanvasGroup> panel, bool isShown, float seconds);

    std::vector<Ref<EventAnimatorGameObject>> uiEventAnimatorGameObjects;

private:
    void Init() final;

    RoutineHandle currentRoutine;
    bool isExecuting = false;

    REFLECT(EventResultManagerStateBase, UIWithOkKey, uiEventAnimatorGameObjects)
};

}
