/*
 * Drives a single step of the result and gives the steps their shared tools. Entering a step
 * clears the skip and starts its routine inside `PlayStep`, which turns a failure into a press of
 * OK. Each update collects touches for the skip, which waits such as `WaitTween` then look at. The
 * helpers leave out a missing panel, asset or animator state instead of stopping the step.
 */
#include "result/ResultState.h"
#include "assets/AssetBundleLoader.h"
#include "core/sound/SoundManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/animation/Animator.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"
#include "model/player/ShareParam.h"
#include "platform/share/KOLOShareDialog.h"
#include "result/UIResultControl.h"
#include "ui/number/CountUp.h"

namespace Orbwell {

constexpr std::uint32_t AdditionalRewardAnimationSeId = 201025;
constexpr std::uint32_t AppearHeaderLineAnimationSeId = 201050;
constexpr std::uint32_t AddRewardAnimationSeId = 201051;

ResultState::ResultState(UIResultControl& owner, ResultStateId id) : ObjectStateBase(owner), id(id) {}

// The server has counted the stage. So a step that fails is over, and the player goes on.
static Routine PlayStep(Ref<UIResultControl> screen, ResultStateId step, Routine story) {
    try {
        co_await story;
        co_return;
    } catch (...) {
        LogException(NameOf(step));
    }
    // Only while this step is still the current one. If the screen has moved on, the press would
    // end a step that has nothing to do with the failure.
    if (screen->CurrentStep() == step) screen->OnClickOk();
}

void ResultState::OnEnter(IState*) {
    // A touch that cut the previous step short would otherwise cut this one short too.
    Owner().SetSkip(false);
    Owner().RestartRoutine(process, PlayStep(Owner(), id, Proc()));
}

Shared<IState> ResultState::Update() {
    Owner().CheckSkip();
    // Staying in the same state is the answer here. Steps change through the screen's `SetState`,
    // not through this return value.
    return shared_from_this();
}

// Both this and `Result` dereference without a check, so `SceneParam` and its `Result` must be set
// before a step uses them.
const SceneInGameResultParam& ResultState::Finish() const { return *Owner().SceneParam; }
const Net::AttractionResult& ResultState::Result() const { return *Finish().Result; }
int ResultState::EventId() const { return Finish().eventData ? Finish().eventData->Id : 0; }

// ---- Its panel

Ref<GameObject> ResultState::Panel() const { return Owner().GetPanelObj(id); }
void ResultState::ShowPanel(bool isShown) const { Owner().SetActivePanel(id, isShown); }

Routine ResultState::LoadIntoPanel(std::string assetPath) {
    const auto pattern = co_await LoadOptional<GameObject>(ToLower(assetPath));
    // The panel is looked up after loading. Without the asset or the panel nothing is added and
    // the step goes on.
    if (pattern.value && Panel()) Utility::InstantiateSceneObject(*pattern.value, Panel());
}

// ---- Numbers that count up

void ResultState::AnimCountUp(int from, int to, Ref<Label> text, float duration, std::uint32_t finishSEId,
                              bool withLoopSound) {
    // Zero stands for no ticking sound.
    const std::uint32_t tickingSEId = withLoopSound ? SE_ID::RESULT_SCORE_OR_COIN_COUNT : 0;
    Orbwell::AnimCountUp(text, {from, to, duration, finishSEId, tickingSEId});
}

Routine ResultState::WaitTween(bool isSkippable) {
    // Waits for all tweens with the shared id, not for one number. If two numbers count and the
    // player touches the screen, both jump to their final values. With `isSkippable` false the
    // touch is ignored.
    co_await Until([&] { return !IsTweening(CountUpTweenId) || (isSkippable && Owner().IsSkip()); });
    KillTweens(CountUpTweenId, true);
}

// ---- For the panels of events

Routine ResultState::LoadSEs(std::vector<std::uint32_t> ids) {
    if (const auto sounds = SoundManager::I()) co_await sounds->LoadSEsSync(ids);
}

Routine ResultState::LoadRewardSEs() {
    return LoadSEs({AdditionalRewardAnimationSeId, AppearHeaderLineAnimationSeId, AddRewardAnimationSeId});
}

Routine ResultState::WaitFromToAnimation(Ref<Animator> animator, std::string start, std::string end) {
    // Waiting for a state that doesn't exist would never end.
    if (!animator || !animator->HasState(start) || !animator->HasState(end)) co_return;
    animator->SetEnabled(true);
    animator->Play(start);
    // Gives `Play` a frame to take effect, so that an animator still resting in the end state from
    // before doesn't end the wait at once.
    co_await NextFrame();
    // An animator that goes away meanwhile also ends the wait.
    co_await Until([&] { return !animator || animator->CurrentState().IsName(end); });
}

bool ResultState::CanShareOnKolo(const Shared<Net::KoloTimeLine>& post) { return KOLOShareDialog::CanPost(post); }

void ResultState::ShareOnKolo(const Net::KoloTimeLine& post, const std::string& body, Action<> onComplete) {
    // The dialog's answer is dropped, so `onComplete` runs whether or not the post was made.
    CommonUIManager::I()->OpenKoloShareDialog(post.Type, post.TextParams, body, [onComplete](bool) { onComplete(); });
}

}
