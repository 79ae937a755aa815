#pragma once
#include "result/ResultState.h"

// The steps that every kind of stage has.
namespace Orbwell {

// Sets the scene while the curtain of the stage fades away.
class ResultState_Prepare : public ResultState {
public:
    explicit ResultState_Prepare(UIResultControl& owner) : ResultState(owner, ResultStateId::Prepare) {}

private:
    Routine Proc() override;
};

// The rewards for a first clear and the treasures that were won, and then the buttons.
class ResultState_Reward : public ResultState {
public:
    explicit ResultState_Reward(UIResultControl& owner) : ResultState(owner, ResultStateId::Reward) {}
    void OnExit(IState*) override;

private:
    Routine Proc() override;
};

class ResultState_ToOutGame : public ResultState {
public:
    explicit ResultState_ToOutGame(UIResultControl& owner) : ResultState(owner, ResultStateId::ToOutGame) {}
    void OnEnter(IState*) override;
};

}
