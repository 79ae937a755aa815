#pragma once
#include "core/Game.h"
#include "core/util/StateContext.h"
#include "engine/tween/Ease.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

namespace Net {
struct AttractionResult;
struct KoloTimeLine;
}

class UIResultControl;
struct SceneInGameResultParam;

ENUM(ResultStateId, int, None = -1, Prepare, StageResult, ToOutGame, StarResult, GetBubble, Reward, ScoreAttack,
     RankingUp, TotalScoreEvent, DailyRanking, EventItem, TeamStageResult, BattleEvent, BingoEvent, GlobalRankingEvent,
     PartyEvent, JigsawEvent, TeamMatchEvent, KoloTimelineShare, Max)

// One step of the result screen, told in its routine `Proc`. It ends by the screen's `OnClickOk`, which it calls or
// leaves to the player; what comes next is the screen's business.
class ResultState : public Referable, public ObjectStateBase<UIResultControl> {
public:
    ResultState(UIResultControl& owner, ResultStateId id);

    // While the screen opens, for the step that it will begin with. What can't be loaded is left out.
    virtual Routine Prepare() { return {}; }

    int GetStateID() const final { return int(id); }
    void OnEnter(IState*) override;
    Shared<IState> Update() override;

protected:
    virtual Routine Proc() { return {}; }

    const SceneInGameResultParam& Finish() const;
    const Net::AttractionResult& Result() const;
    int EventId() const;  // 0 without an event

    // ---- Its panel

    Ref<GameObject> Panel() const;
    void ShowPanel(bool isShown = true) const;
    Routine LoadIntoPanel(std::string assetPath);
    template<class T>
    Ref<T> FindInPanel() const {
        return Panel() ? Panel()->template FindComponent<T>(Inactive::Include) : nullptr;
    }

    // ---- Numbers that count up. One that is cut short still plays its closing sound.

    void AnimCountUp(int from, int to, Ref<Label> text, float duration, std::uint32_t finishSEId,
                     bool withLoopSound = true);
    Routine WaitTween(bool isSkippable = true);  // and completes what still runs

    // ---- For the panels of events

    static Routine LoadSEs(std::vector<std::uint32_t> ids);
    static Routine LoadRewardSEs();  // which the animations of rankings and leagues play
    // Over at once where the animator or one of the states is missing.
    static Routine WaitFromToAnimation(Ref<Animator> animator, std::string start, std::string end);
    static bool CanShareOnKolo(const Shared<Net::KoloTimeLine>& post);
    static void ShareOnKolo(const Net::KoloTimeLine& post, const std::string& body, Action<> onComplete);

    RoutineHandle process;

private:
    const ResultStateId id;
};

}
