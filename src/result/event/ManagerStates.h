#pragma once
#include "result/ResultState.h"

namespace Engine {
class Asset;
}

// The steps of events whose own manager plays the result.
namespace Orbwell {

class IEventResultManager;

// Starts the manager, gives it its frames, and goes on when it is through. Without one it goes on at once.
class ResultState_Manager : public ResultState {
public:
    using ResultState::ResultState;

    Routine Prepare() override;
    Shared<IState> Update() override;
    void OnExit(IState*) override;

protected:
    Routine SetUp(Ref<Asset> data);  // of the manager that is in the panel

private:
    Routine Proc() override;

    Ref<IEventResultManager> manager;
};

class ResultState_Jigsaw : public ResultState_Manager {
public:
    explicit ResultState_Jigsaw(UIResultControl& owner) : ResultState_Manager(owner, ResultStateId::JigsawEvent) {}
};

class ResultState_TeamMatch : public ResultState_Manager {
public:
    explicit ResultState_TeamMatch(UIResultControl& owner)
        : ResultState_Manager(owner, ResultStateId::TeamMatchEvent) {}
    void OnExit(IState* next) override;
};

class ResultState_GlobalRanking : public ResultState_Manager {
public:
    explicit ResultState_GlobalRanking(UIResultControl& owner)
        : ResultState_Manager(owner, ResultStateId::GlobalRankingEvent) {}
    Routine Prepare() override;
    void OnExit(IState* next) override;

private:
    std::vector<std::uint32_t> seIds;
};

// Gives its place to the step that the event's data names, where there is one.
class ResultState_TotalPointEvent : public ResultState_Manager {
public:
    explicit ResultState_TotalPointEvent(UIResultControl& owner)
        : ResultState_Manager(owner, ResultStateId::TotalScoreEvent) {}
    Routine Prepare() override;
};

// The base of those. Each makes its name known:
//
//     static const bool IS_KNOWN = ResultStateTotalPointEventBase::Register<ResultState_X>("ResultState_X");
class ResultStateTotalPointEventBase : public ResultState {
public:
    using Factory = Shared<ResultState> (*)(UIResultControl& owner, GameObject& panel);

    explicit ResultStateTotalPointEventBase(UIResultControl& owner)
        : ResultState(owner, ResultStateId::TotalScoreEvent) {}

    static std::map<std::string, Factory, std::less<>>& Known();

    template<class Step>
    static bool Register(std::string name) {
        Known()[name] = [](UIResultControl& owner, GameObject& panel) -> Shared<ResultState> {
            return std::make_shared<Step>(owner, panel);
        };
        return true;
    }
};

}
