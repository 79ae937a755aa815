#pragma once
#include "core/Game.h"

namespace Engine {
struct Contact2D;
}

namespace Orbwell {

// A step of a screen or an object. Its Update tells what comes next: itself to stay, another state, or none to end.
class IState {
public:
    virtual ~IState() = default;
    virtual int GetStateID() const = 0;
    virtual void Start() = 0;  // with the first update, after OnEnter
    virtual Shared<IState> Update() = 0;
    virtual void OnEnter(IState* prevState) = 0;
    virtual void OnExit(IState* nextState) = 0;
};

// Runs one state at a time for its owner, who calls Update each frame and OnDestroy at the end.
class StateContext {
public:
    virtual ~StateContext() = default;

    const Shared<IState>& CurrentState() const { return m_currentState; }
    const Shared<IState>& PrevState() const { return m_prevState; }
    bool IsState(int stateId) const { return m_currentState && m_currentState->GetStateID() == stateId; }

    // At once, also when the state is the present one.
    virtual void SetState(Shared<IState> state);
    virtual void Update();
    virtual void OnDestroy();

private:
    Shared<IState> m_currentState;
    Shared<IState> m_prevState;
    bool isChanged = false;  // the present state has not started yet
};

// A state that works on its owner. What it doesn't override leaves it where it is.
template<class T>
class ObjectStateBase : public IState, public std::enable_shared_from_this<ObjectStateBase<T>> {
public:
    explicit ObjectStateBase(T& owner) : m_owner(owner) {}

    int GetStateID() const override { return -1; }
    void Start() override {}
    Shared<IState> Update() override { return this->shared_from_this(); }
    void OnEnter(IState*) override {}
    void OnExit(IState*) override {}

    // Forwarded by owners that have a body.
    virtual void FixedStep() {}
    virtual void OnBodyContact(const Engine::Contact2D&) {}
    virtual void OnAreaContact(const Engine::Contact2D&) {}

protected:
    T& Owner() const { return *m_owner; }

private:
    Engine::Ref<T> m_owner;
};

}
