#pragma once
#include "events/framework/result/UIWithOkKey.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct AttractionResult;
struct EventResult;
struct ResultTotalPointEventReward;
struct TotalPointEventResult;
struct TotalPointEventReward;
}

class UIResultControl;
struct PointWalk;
struct RewardEffect;

// The result of an edition whose points add up: score, combo and coins, and then where the points of the play go. An
// edition tells that in `ShowPointUp`, step by step:
//
//     co_await Play(Charge(way), {this, [=, this] { gauge->Show(way.to, way.width); }});
//
// A touch ends the step that is under way, puts its end picture in place, and the next one plays on. Whatever a step
// holds is a Guard in its routine, and so ends with it: see GaugeParts.h.
class UIEventResultGaugeBase : public UIWithOkKey {
public:
    void Set(UIResultControl& screen);  // while the result opens
    Routine Proc();
    virtual bool NeedOkButton() const { return true; }  // the screen's own, behind all of it
    void Release();

protected:
    // ---- What an edition says

    virtual std::vector<std::uint32_t> UsedSE() const = 0;
    virtual Routine PrepareSync() { return {}; }  // loads while the numbers count. What doesn't come is left out
    virtual void SetPoint() {}                    // as it was before the play
    virtual Routine ShowPointUp() = 0;
    virtual void HideGauge() = 0;
    virtual float CountUpDuration() const { return 1; }

    // ---- What it knows

    UIResultControl& Owner() const { return *owner; }
    const Net::AttractionResult& Stage() const;
    const Net::TotalPointEventResult& Result() const { return *totalResult; }
    int EventId() const;
    Shared<Net::TotalPointEventReward> NextReward() const;                         // before the play
    Shared<Net::TotalPointEventReward> MissionBehind(const PointWalk& way) const;  // that has opened with its reward

    // ---- What it does with it

    Routine Play(Routine step, Action<> showEnd = {}, bool canBeCutShort = true);
    void SetCanSkip(bool canBeCutShort, float afterSeconds = 0);  // from then on in this step
    Routine Rest(float seconds);                                  // a step without anything to see
    Routine WaitForTouch();                                       // one that nothing else ends

    // Parts of a step. The one ticks with that sound in any case, the other only while there is something to count.
    Routine CountAloud(std::uint32_t soundId, double from, double to, std::function<void(double)> show);
    Routine CountChange(double from, double to, std::function<void(double)> show);

    // Where the server names none, there is nothing to wait for.
    Routine GiveReward(std::size_t index, RewardEffect effect);

private:
    void Init() override;
    void OnFrame() override;
    Routine Load();
    Routine CountUp(Ref<Label> text, int value, std::uint32_t finishSEId);

    Ref<Label> scoreText, comboText, coinText;
    Ref<GameObject> touchHint;  // where only a touch leads on

    Ref<UIResultControl> owner;
    Shared<Net::TotalPointEventResult> totalResult;
    Guard sounds;
    RoutineHandle loading, step;
    double canSkipFrom = 0;

    REFLECT(UIEventResultGaugeBase, UIWithOkKey, scoreText, comboText, coinText, Optional(touchHint))
};

}
