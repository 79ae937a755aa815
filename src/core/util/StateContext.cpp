#include "core/util/StateContext.h"

namespace Orbwell {

void StateContext::SetState(Shared<IState> state) {
    m_prevState = std::exchange(m_currentState, state);
    if (const auto old = m_prevState) old->OnExit(state.get());
    if (state) state->OnEnter(m_prevState.get());
    isChanged = true;
}

void StateContext::Update() {
    const auto state = m_currentState;
    if (!state) return;
    if (isChanged) {
        state->Start();
        if (m_currentState == state) isChanged = false;
    }
    // A start that has changed the state hands this frame to the new one, whose own start waits for the next.
    const auto running = m_currentState;
    if (!running) return;
    const auto next = running->Update();
    if (!isChanged && next != m_currentState) SetState(next);
}

void StateContext::OnDestroy() {
    if (const auto state = m_currentState) state->OnExit(nullptr);
    m_currentState = nullptr;
}

}
