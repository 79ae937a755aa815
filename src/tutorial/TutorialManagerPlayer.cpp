#include "assets/AssetBundleLoader.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/content/Bundle.h"
#include "engine/device/Input.h"
#include "ingame/stage/GameManager.h"
#include "tutorial/TutorialException.h"
#include "tutorial/TutorialManager.h"
#include "tutorial/WayOut.h"
#include "tutorial/instruction/TutorialInstruction.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr std::string_view TUTORIAL_INSTRUCTION_VERSION = "v1_3_3";

struct TutorialManager::Lesson {
    std::deque<OneOf<TutorialInstruction>> script;  // its first instruction plays
    std::vector<OneOf<TutorialInstruction>> AddInstructions;
    int loading = 0;  // scripts that still come
    Action<> onComplete, onLoaded;
    Guard whileLoading;
    std::optional<TutorialException> exception;
    std::vector<std::pair<std::string, Guard>> held;
};

// ---- Scripts

std::string TutorialManager::TutorialAssetBundleFormat(const std::string& path) {
    return fmt::format("{}_{}.ab", path, TUTORIAL_INSTRUCTION_VERSION);
}

using Script = std::optional<Instructions>;

// Calls however it ends.
static Routine Fetch(std::string path, Action<Script> onEnd) {
    const std::string bundle = TutorialManager::TutorialAssetBundleFormat(path);
    // Whoever can't tap until it comes must see why, but nothing may flash where it is here at once.
    const bool isWait = OutGameShield::IsFilled() && !AssetBundleLoader::I()->IsCacheByFixedAssetBundleName(bundle);
    const Guard waiting = isWait ? Waiting::Plain() : Guard();
    const auto asset = co_await LoadOptional<TextAsset>(bundle);
    onEnd(asset ? ReadScript(path, asset.value) : std::nullopt);
}

// For the present lesson, if that is still the one when it comes. One that can't be had or read ends it: the player can
// do without, and meets it again.
void TutorialManager::LoadScript(const std::string& path, Action<Instructions&> onLoaded) {
    ++lesson->loading;
    const auto take = [this, onLoaded, asked = std::weak_ptr<Lesson>(lesson)](Script script) {
        if (!lesson || asked.lock() != lesson) return;
        --lesson->loading;
        if (script) onLoaded(*script);
        else ForceFinishInstruction();
    };
    StartRoutine(Fetch(path, {this, take}));
}

Routine TutorialManager::LoadAllAssetInInstruction(std::string path) {
    const auto asset = co_await LoadOptional<TextAsset>(TutorialAssetBundleFormat(path));
    if (!asset) co_return;
    const auto script = ReadScript(path, asset.value);
    if (!script) co_return;
    for (const auto& entry : script->instructions) {
        const Shared<TutorialInstruction> instruction = entry.Get();
        std::vector<std::string> bundles{instruction->MediaBundle()};
        if (const std::string further = instruction->AssetBundleName(); !further.empty())
            bundles.push_back(TutorialAssetBundleFormat(further));
        for (const std::string& bundle : bundles)
            co_await AssetBundleLoader::I()->LoadSync(bundle, {.isOptional = true});
    }
}

// ---- The start

void TutorialManager::StartAssetInstruction(const std::string& path, Action<> onComplete, Action<> onLoaded,
                                            Guard whileLoading) {
    if (lesson) return;
    IsTutorialPlaying = true;
    lesson = std::make_shared<Lesson>();
    lesson->onComplete = std::move(onComplete);
    lesson->onLoaded = std::move(onLoaded);
    lesson->whileLoading = std::move(whileLoading);
    LoadScript(path, {this, &TutorialManager::Begin});
}

void TutorialManager::StartInstruction(Instructions script, Action<> onComplete) {
    if (lesson) return;
    IsTutorialPlaying = true;
    lesson = std::make_shared<Lesson>();
    lesson->onComplete = std::move(onComplete);
    Begin(script);
}

// Its first steps are taken at once, and may be its last.
void TutorialManager::Begin(Instructions& script) {
    const Shared<Lesson> mine = lesson;
    std::ranges::move(script.instructions, std::back_inserter(mine->script));
    RestartRoutine(run, Play(mine));
    StartRoutine(FreeWhoeverIsLockedIn(mine));
    std::exchange(mine->onLoaded, {})();
}

// ---- From step to step

Routine TutorialManager::Play(Shared<Lesson> mine) {
    // A fault in an instruction ends all of it.
    const Guard end({this, [this, mine] {
                         if (lesson == mine) Abandon();
                     }});
    ClearCurrentTutorialLock();
    CommonUIManager::I()->ResetMarkersClick();  // what was tapped before isn't meant for it
    do {
        std::ranges::move(std::exchange(mine->AddInstructions, {}), std::back_inserter(mine->script));
        while (!mine->script.empty()) {
            const Shared<TutorialInstruction> instruction = mine->script.front().Get();
            instruction->Execute();
            // The first may only fetch another script, and the player must not wander off until that locks the screen.
            if (mine->loading == 0) mine->whileLoading.GiveBack();
            if (lesson == mine) co_await instruction->Wait();
            if (lesson != mine) co_return;  // by force, which plays on up to here
            mine->script.pop_front();
            if (mine->exception) co_await ExceptionHandle(*mine->exception);
            if (lesson != mine) co_return;
        }
        while (mine->loading > 0) co_await NextFrame();
    } while (!mine->AddInstructions.empty());

    End();
    if (TutorialStepPathQueue.empty()) co_return mine->onComplete();
    const std::string next = TutorialStepPathQueue.front();
    TutorialStepPathQueue.pop_front();
    StartAssetInstruction(next, mine->onComplete);
}

void TutorialManager::AddChainInstruction(const std::string& path) {
    if (!lesson) return StartAssetInstruction(path);
    LoadScript(path, {this, [this](Instructions& script) {
                          std::ranges::move(script.instructions, std::back_inserter(lesson->AddInstructions));
                      }});
}

bool TutorialManager::IsLoadedChainInstruction() const { return lesson && !lesson->AddInstructions.empty(); }

void TutorialManager::InterruptChainInstruction(const std::string& path, Action<> onInserted) {
    if (!lesson) return;
    LoadScript(path, {this, [this, onInserted](Instructions& script) {
                          const auto place = lesson->script.begin() + !lesson->script.empty();
                          lesson->script.insert(place, script.instructions.begin(), script.instructions.end());
                          onInserted();
                      }});
}

void TutorialManager::EnqueueTutorialStepPath(const std::string& path) {
    if (std::ranges::find(TutorialStepPathQueue, path) == TutorialStepPathQueue.end())
        TutorialStepPathQueue.push_back(path);
}

void TutorialManager::InterruptTutorial(const std::string& path) {
    ForceFinishInstruction();
    StartAssetInstruction(path);
}

void TutorialManager::SetTutorialException(const TutorialException& exception) {
    if (lesson) lesson->exception = exception;
}

void TutorialManager::UnsetTutorialException() {
    if (lesson) lesson->exception.reset();
}

void TutorialManager::Hold(const std::string& name, Guard guard) {
    if (lesson) lesson->held.emplace_back(name, std::move(guard));
}

void TutorialManager::GiveBack(const std::string& name) {
    if (!lesson) return;
    std::vector<std::pair<std::string, Guard>>& held = lesson->held;
    for (std::size_t i = held.size(); i-- > 0;)
        if (held[i].first == name) return void(held.erase(held.begin() + std::ptrdiff_t(i)));
}

// ---- Whoever is locked in
//
// Should that never come which a step waits for, nothing helps the player any more, as all else may be locked. Who has
// tapped in vain for so long is let go.

constexpr int TAPS_IN_VAIN = 8;
constexpr double SECONDS_IN_VAIN = 15;  // without calls that take him away

// Over a slow line it may take minutes until he can go on. But other downloads, which a dead server doesn't answer,
// last for half an hour.
constexpr double SHARE_OF_TIME_WHILE_LOADING = 0.1;

// In a stage he has his sling, and what loads comes.
static bool MayGoOn() {
    const auto scenes = SceneManager::I();
    return GameManager::IsValid() || OutGameShield::IsFilled() || (scenes && scenes->IsSubSceneChangeWorking()) ||
           HasWayOut();
}

// A tap beside what he can tap isn't in vain, however often he misses it.
Routine TutorialManager::FreeWhoeverIsLockedIn(std::weak_ptr<Lesson> mine) {
    std::size_t stepsLeft = 0;
    int taps = 0;
    for (double seconds = 0; lesson && lesson == mine.lock(); co_await NextFrame()) {
        if (std::exchange(stepsLeft, lesson->script.size()) != lesson->script.size()) taps = 0;
        const double step = World::I().clock.UnscaledStep() * (IsWayComing() ? SHARE_OF_TIME_WHILE_LOADING : 1);
        seconds = taps > 0 ? seconds + step : 0;
        if (!Input::I().IsPointerDown()) continue;
        taps = AreLocking() && !MayGoOn() ? taps + 1 : 0;
        if (taps < TAPS_IN_VAIN || seconds < SECONDS_IN_VAIN) continue;
        LogError("A lesson has locked the player in");
        ForceFinishInstruction();
    }
}

// ---- The end

void TutorialManager::End() {
    const Shared<Lesson> ended = std::exchange(lesson, nullptr);
    IsTutorialPlaying = IsFreeClearFriendQuest = false;
    ClearCurrentTutorialLock();
    TutorialLockList.clear();
    if (!ended) return;
    ended->whileLoading.GiveBack();
    while (!ended->held.empty()) ended->held.pop_back();
}

void TutorialManager::Abandon() {
    End();
    IsTutorialFreeLottery = isTutorialGachaFreeLottery = false;
    isLockingLaunchPad = isLockingBenchChara = false;  // the script that would free them doesn't get there
    if (const auto common = CommonUIManager::I()) common->ResetMarkersClick();
    onForceFinish();
}

void TutorialManager::ForceFinishInstruction() {
    run.Stop();
    Abandon();
}

void TutorialManager::TutorialForceGoTitle() {
    if (!IsTutorialPlaying) return;
    ForceFinishInstruction();
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "",
                                     TextOf(Message::TUTORIAL_ERROR_OVER_BACK_TO_TITLE, "发生错误"), {}, {}, [] {
                                         if (const auto scenes = SceneManager::I()) scenes->BackToTitleForce();
                                     });
}

Routine TutorialManager::WaitTutorialEnd(Action<> onComplete) {
    while (IsTutorialPlaying) co_await NextFrame();
    onComplete();
}

void TutorialManager::SetWaitTutorialEndAction(Action<> onComplete) {
    StartRoutine(WaitTutorialEnd(std::move(onComplete)));
}

}
