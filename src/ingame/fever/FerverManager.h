#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

// The fever: a number of awards that are worth more, while the combo loses no time. The server says how many, and by
// how much; without that there is none.
class FerverManager : public Singleton<FerverManager>, public IScoreMultiplier {
public:
    MEMBER_ENUM(State, int, None, Ready, Runing, WillEnd)

    // With `restart`, a state is entered again that it is already in: now, and until the next call.
    void ChangeState(State state, bool restart);
    bool IsRuning() const { return currentState == State::Runing; }
    Event<State> onStateChange;

    void ChangeNum(int delta) { SetCurrentNum(currnetNum + delta); }
    Event<int> onNumChange;

    int MultiplyScore(int score) override;

    // ---- Only other editions call these

    int CurrentNum() const { return currnetNum; }

protected:
    void Init() override;

private:
    void SetCurrentState(State state);
    void SetCurrentNum(int count);
    void OnChangeMode(GameManager::Mode mode);
    Routine Begin();
    void End();

    State currentState = State::None;
    bool restart = false;
    int currnetNum = 0;
    float scoreMul = 1;
    RoutineHandle beginning;

    REFLECT(FerverManager, Behaviour)
};

}
