/*
 * Declares a result state that runs as coroutines: Prepare, Proc and OnExit override the hooks of
 * ResultState, and the other routines are private steps. The panel, the battle data and the list
 * of detail objects are members, so they last from one routine to the next.
 */
#pragma once
#include "result/ResultState.h"
#include "result/event/BattleResultPanelBase.h"

namespace Orbwell {

namespace Net {
struct BattleEventLeague;
}

// A match of the battle league: both scores, who has won, the league points, and the promotion that they may bring.
class ResultState_Battle : public ResultState {
public:
    explicit ResultState_Battle(UIResultControl& owner) : ResultState(owner, ResultStateId::BattleEvent) {}
    Routine Prepare() override;
    void OnExit(IState*) override;

private:
    using Elements = std::vector<Ref<GameObject>>;

    Routine LoadEmblem(Shared<Net::BattleEventLeague> league, bool isNext);

    Routine Proc() override;
    // Text is taken by value, as a coroutine's reference parameter could dangle once the routine
    // has been suspended.
    Routine CountUp(Ref<Label> text, int from, int to, std::uint32_t finishSEId, float duration, bool isSkippable,
                    bool withLoopSound);
    void CountUpCoins(int from, int bonus, float duration);

    Routine ProcDecidedTheGame();
    Routine CreatePointDetailElements();
    Routine ShowPoints();
    Routine Animate(Ref<Animator> animator, std::string start, std::string end);

    Routine LeagueRankUp();
    Routine TryShowKoloTimeLineShareDialog();
    Routine OpenItemGetDialog();

    BattleResultPanelBase::Battle battle;
    Ref<BattleResultPanelBase> panel;
    Elements pointDetails;
};

}
