/*
 * Loads the states of an event's result and plays them in the order that its graph gives. SetUp
 * loads them, enters state 0 and starts loading the sounds; Proc then plays the current state and
 * moves on to nextIndex until that is END. ChangeState is the one place that sets both indices,
 * and it asks FindNext to walk the graph. Update runs beside Proc and hands touches to the state
 * whose turn it is.
 */
#include "events/framework/result/EventResultManagerBase.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/HoldSE.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "events/framework/data/EventResultDataBase.h"
#include "events/framework/result/EventResultManagerStateBase.h"
#include "result/UIResultControl.h"

namespace Orbwell {

constexpr float AFTER_LAST_STATE = 0.5f;

const Net::AttractionResult& EventResultManagerBase::ResultData() const { return *owner->SceneParam->Result; }
bool EventResultManagerBase::CheckSkip() const { return owner->IsSkip(); }
void EventResultManagerBase::SetSkip(bool isSkip) { owner->SetSkip(isSkip); }

// END and the gaps in states both give null, so callers can pass any index but must check what
// they get.
Ref<EventResultManagerStateBase> EventResultManagerBase::GetTargetState(int index) const {
    return index >= 0 && index < int(states.size()) ? states[std::size_t(index)] : nullptr;
}

// ---- Getting ready

Routine EventResultManagerBase::SetUp(Ref<UIResultControl> screen, Ref<Asset> data) {
    owner = screen;
    resultResource = Ref<EventResultDataBase>::From(data);
    ListConditions(conditions);
    Prepare();
    if (resultResource) co_await LoadStates();
    else LogError("the result of an event has no states: " + Object().name);
    for (std::size_t i = 0; i < states.size(); ++i)  // not before all are there: they look for each other
        if (states[i]) co_await StartRoutine(states[i]->OnSetUp());  // by itself: one that fails leaves the others
    if (!states.empty()) ChangeState(0);
    // Not awaited, so the sounds load while OnSetUp runs. IsLoadedOver turns true only at the end
    // of LoadSe.
    StartRoutine(LoadSe());
    co_await OnSetUp();
}

Routine EventResultManagerBase::LoadStates() {
    const EnumInfo& names = EventResultManagerStateType();
    const EventResultDataBase::Paths paths = resultResource->EventResultManagerStateAssetPaths;
    const auto check = [&](const std::string& name) {
        // Catches unknown names and negative values alike. It only logs; loading goes on.
        if (names.ValueOf(name).value_or(END) < 0) LogError("there is no state " + name);
    };
    for (const auto& [name, path] : paths) check(name);
    for (const auto& [name, next] : resultResource->graph) check(name);
    for (const auto& [name, value] : names.members) {
        const auto path = paths.find(name);
        if (value < 0 || path == paths.end()) continue;
        // The value of a state is its index, so gaps stay null: if only value 2 has a path, states
        // gets three places and the first two are empty.
        if (states.size() <= std::size_t(value)) states.resize(std::size_t(value) + 1);
        const auto pattern = co_await LoadOptional<GameObject>(ToLower(path->second));
        if (pattern.value)
            states[std::size_t(value)] =
                Utility::InstantiateGetComponent<EventResultManagerStateBase>(*pattern.value, Object());
    }
}

Routine EventResultManagerBase::LoadSe() {
    std::vector<std::uint32_t> ids;
    for (const auto& state : states)
        if (state) std::ranges::copy(state->GetUsedSE(), std::back_inserter(ids));
    co_await LoadSEsFor(sounds, std::move(ids));
    isSeLoaded = true;
}

// ---- From state to state

Routine EventResultManagerBase::Proc() {
    std::size_t passed = 0;  // one after the other: those that never play could lead round and round
    // Counts the unplayed states in a row. With 3 states the fourth one makes passed 4 and ends
    // the loop; any state that plays sets it back to 0.
    while (currentIndex != END && passed <= states.size()) {
        const auto state = GetTargetState(currentIndex);
        const bool isPlayed = state && state->ActiveSelf();
        passed = isPlayed ? 0 : passed + 1;
        if (isPlayed) co_await state->DoExecute();
        ChangeState(nextIndex);
    }
    if (currentIndex != END) LogError("the result of an event leads nowhere: " + Object().name);
    co_await Seconds(AFTER_LAST_STATE);
}

// What comes after a state is settled when it is entered.
void EventResultManagerBase::ChangeState(int index) {
    if (const auto last = GetTargetState(currentIndex)) last->OnExit();
    currentIndex = index;
    // The conditions are answered here, before OnEnter. For state 0 that happens within SetUp,
    // before the manager's own OnSetUp.
    nextIndex = index == END ? END : FindNext(index);
    if (const auto now = GetTargetState(index)) now->OnEnter();
}

int EventResultManagerBase::FindNext(int index) const {
    // Set only in the last step below, so whatever is thrown on the way leaves END.
    int next = END;
    Protect(*this, [&] {
        const EnumInfo& names = EventResultManagerStateType();
        const auto found = resultResource->graph.find(names.NameOf(index));
        const NodeDataBase* node = found == resultResource->graph.end() ? nullptr : &found->second;
        // Follows the true or false branch until a node asks nothing more. A branch without a node
        // ends the walk, and the result with it.
        while (node && !node->conditional.empty())
            node = (Answer(node->conditional) ? node->outputTrue : node->outputFalse).node.get();
        if (!node || node->state.empty()) return;
        const auto value = names.ValueOf(node->state);
        if (!value) throw std::invalid_argument("there is no state " + node->state);
        // A state without a path ends the result. One that has a path but couldn't be loaded keeps
        // its index, and Proc passes over it to what follows it.
        if (!resultResource->GetResultStateAssetPath(node->state).empty()) next = int(*value);
    });
    return next;
}

bool EventResultManagerBase::Answer(const std::string& condition) const {
    const auto found = conditions.find(condition);
    if (found == conditions.end()) throw std::invalid_argument("nobody answers " + condition);
    return found->second();
}

// ---- Each frame, and the end

void EventResultManagerBase::Update() {
    if (!isSeLoaded) return;
    if (const auto state = GetTargetState(currentIndex); state && state->ActiveSelf()) state->CheckSkip();
    OnUpdate();
}

void EventResultManagerBase::Release() {
    sounds.GiveBack();
    OnUnsetAssets();
}

}
