/*
 * Moves the game between scenes in routines. A top change covers the screen, unloads the present
 * chain, opens and prepares the next scene and uncovers it; a sub-scene change unloads only what
 * hangs below its parent. Each keeps its state in a Change that its routine owns, while the
 * manager has weak pointers to the latest ones: they tell callers whether a change is under way,
 * and a routine whether another has taken its place. Lookups and calls by name walk the same chain
 * of childScene.
 */
#include "core/scene/SceneManager.h"
#include "core/Constant.h"
#include "core/resource/ResourceManager.h"
#include "core/scene/ReadAhead.h"
#include "core/sound/SoundManager.h"
#include "core/time/PlayTimeManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/OrBack.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/TimeManager.h"
#include "data/save/SaveData.h"
#include "engine/content/Assets.h"
#include "engine/device/Device.h"
#include "engine/draw/Camera.h"
#include "engine/ui/EventSystem.h"
#include "model/account/TimeTopApi.h"
#include "net/call/WaitForApi.h"
#include "platform/sdk/YbSdkManager.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/loading/Waiting.h"
#include "ui/loading/screen/InGameLoadingDialog.h"
#include "ui/loading/screen/LoadingDialog.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// Pixels that a finger moves before a press becomes a drag.
constexpr float DragThresholdDefault = 5;
constexpr float DragThresholdOutGame = 50;

bool SceneManager::IsWorking(const std::weak_ptr<Change>& change) {
    const auto present = change.lock();
    return present && !present->isDone;
}

// A step that fails is logged, and the change goes on: better than a cover that never opens.
static Routine Tolerate(Routine step) { return OrBack(std::move(step), {}); }

// Reads it in the background.
static Ask<> ContentOf(SceneType type) {
    return Ask<>([=](Reply<std::monostate> reply) { Assets::I().Prepare(NameOf(type), [reply] { reply(); }); });
}

static Ref<SceneAbstract> Open(const SceneManager::ChangeSceneArg& arg) {
    if (PlayTimeManager::IsValid()) PlayTimeManager::I()->SaveCurrent();
    // Null when the root object has no SceneAbstract; both callers then go on without a scene to
    // prepare.
    const auto scene = World::I().LoadScene(NameOf(arg.sceneType)).GetComponent<SceneAbstract>();
    if (scene) scene->param = arg.param;
    return scene;
}

// Those that have gone with their scene. Others may have opened meanwhile.
static void ForgetScreens() {
    const Ref<CommonUIManager> ui = CommonUIManager::I();
    const std::vector<Ref<IEscapable>> present = ui->EscapeUIList();
    ui->ClearUIList();
    for (const Ref<IEscapable>& screen : present) {
        // Opening counts as well, or a screen still on its way in would be lost from the list.
        if (!screen->IsOpened() && !screen->IsState(UIState::Opening)) continue;
        ui->AddEscapeUI(screen);
        const auto window = Ref<UI_Base>::From(screen);
        if (window && window->CanNotificationMessage()) ui->AddCanNotificationUI(window);
    }
}

// ---- The top scene

void SceneManager::ChangeScene(ChangeSceneArg arg, Action<> onComplete, bool isForce) {
    if (IsSceneChangeWorking() && !isForce) return;
    if (GlobalDataManager::IsValid()) Data().ChangeScene(arg.sceneType);
    const auto next = std::make_shared<Change>(std::move(arg), std::move(onComplete));
    change = next;
    // The routine gets its own hold on the Change: the member is a weak pointer, and `next` ends
    // with this method.
    RestartRoutine(loadSceneRoutine, PlayChange(next));
}

Routine SceneManager::PlayChange(Shared<Change> change) {
    const ChangeSceneArg& arg = change->arg;
    // Before the cover, so that reading and covering run side by side.
    ReadAhead(arg.sceneType, arg.param);
    co_await Tolerate(Cover(change));

    subChange.reset();  // what loads now would belong to a scene that goes
    const auto ui = CommonUIManager::I();
    co_await UnloadChain(currentScene);
    ForgetScreens();
    ResourceManager::UnloadUnusedAssets();
    co_await NextFrame();

    ui->SimpleLoading()->ChangeChara();
    const bool isOutGame = arg.sceneType == SceneType::OutGame;
    EventSystem::I().dragThreshold = isOutGame ? DragThresholdOutGame : DragThresholdDefault;
    // ReadAhead has asked for the same content already; here the change waits until it is there.
    co_await ContentOf(arg.sceneType);
    currentScene = Open(arg);
    bool isReady = true;
    if (currentScene) {
        Device::I().targetFrameRate = currentScene->TargetFrameRate();
        // A failure doesn't stop the change: the scene is uncovered all the same, and is told by
        // LeaveFailed at the end.
        co_await OrBack(currentScene->PrepareSync(), [&] { isReady = false; });
    }

    // The opening does so itself, long before it is ready.
    if (arg.sceneType != SceneType::Opening) ui->HideFade();
    // Set before the cover opens, so from here on ChangeScene takes a new change without force.
    change->isDone = true;
    co_await Tolerate(Uncover(change));
    change->onComplete();
    // The parameter hides the member of the same name. The member names another Change if one has
    // begun since, for instance from onComplete, and LeaveFailed must not reach that one's scene.
    const bool isPresent = this->change.lock() == change;  // and nobody has left it already
    if (!isReady && isPresent) CallSceneMethod(currentScene, "LeaveFailed", arg.sceneType);
}

Routine SceneManager::Cover(Shared<Change> change) {
    const ChangeSceneArg& arg = change->arg;
    const auto ui = CommonUIManager::I();
    if (arg.sceneType == SceneType::InGame) {
        ui->InGameLoadingDialog()->HideProgress();
        co_await ui->InGameLoadingDialog()->OpenLoadingDialog(arg.param);
    } else if (arg.sceneType == SceneType::OutGame) {
        if (camera) camera->backgroundColor = Constant::COLOR_WHITE_ALPHA_HALF;
        co_await ui->LoadingDialog()->OpenLoadingDialogNew(arg.param);
        // Only on the way back from a stage, and while the dialog hides the wait.
        if (currentScene && currentScene->Type() == SceneType::InGame) co_await RefreshServerTime();
    } else {
        co_await ui->ShowFadeAsync();
    }
}

// Also closes what a change has left open that was replaced by this one.
Routine SceneManager::Uncover(Shared<Change> change) {
    const auto ui = CommonUIManager::I();
    const auto& param = change->arg.param;
    // For OutGame with isCloseLoadingDialog false the dialog stays open here; without a param it
    // is closed.
    const bool isLeftToScene = change->arg.sceneType == SceneType::OutGame && param && !param->isCloseLoadingDialog;
    if (ui->LoadingDialog()->IsOpen() && !isLeftToScene) ui->LoadingDialog()->CloseLoading();
    if (ui->InGameLoadingDialog()->IsOpen()) co_await ui->InGameLoadingDialog()->CloseLoading();
}

// A stage may have taken long. Where the server refuses to tell, its clock goes on as it was.
Routine SceneManager::RefreshServerTime() {
    const Ref<GlobalDataManager> data = GlobalDataManager::I();
    data->Time.IsStopCountDown = true;
    // The countdown goes on again whichever way this routine ends, with an answer or without.
    const Guard goesOn({data.Get(), [data] { data->Time.IsStopCountDown = false; }});

    Net::TimeTopApi api;
    if (const Answer<Net::TimeTopResponse> answer = co_await Net::WaitForApi(api, &Waiting::Plain))
        data->Time.SetServerTime(answer.value.Time);
}

// The innermost scene goes first.
Routine SceneManager::UnloadChain(Ref<SceneAbstract> scene) {
    if (!scene) co_return;
    co_await UnloadChain(scene->childScene);
    // Asked again, since the scene may have gone while those below it were unloaded. For a chain
    // A, B, C the order is C, B, A, with a frame after each.
    if (!scene) co_return;
    // Unload passes itself on to the child, whose turn is over by now.
    scene->childScene = nullptr;
    Protect("a scene's end", [&] { scene->Unload(); });
    co_await Tolerate(scene->UnloadImpl());
    if (scene) scene->Object().Destroy();
    co_await NextFrame();
}

// ---- Sub-scenes

void SceneManager::LoadSubScene(ChangeSceneArg arg, Action<> onComplete, bool tail) {
    StartRoutine(LoadSubSceneAsync(std::move(arg), std::move(onComplete), tail));
}

Routine SceneManager::LoadSubSceneAsync(ChangeSceneArg arg, Action<> onComplete, bool tail) {
    if (tail)
        while (IsSubSceneChangeWorking()) co_await NextFrame();
    const auto present = subChange.lock();
    // A finished Change lives on until its routine ends. In that time a second request for the
    // same type is dropped, while one for another type gets through.
    const bool isLoading = present && (!present->isDone || present->arg.sceneType == arg.sceneType);
    if (isLoading || !currentScene || currentScene->Type() == arg.sceneType) co_return;

    // Looked up only after the wait above, for the change waited for may have made the chain
    // longer.
    const Ref<SceneAbstract> parent = tail ? currentScene->GetTailScene() : currentScene;
    if (parent->childScene && parent->childScene->Type() == arg.sceneType) co_return;

    // The manager's own: who waits for it may end before it does.
    const auto next = std::make_shared<Change>(std::move(arg), std::move(onComplete));
    subChange = next;
    co_await StartRoutine(PlaySubChange(next, parent));
}

Routine SceneManager::PlaySubChange(Shared<Change> change, Ref<SceneAbstract> parent) {
    const ChangeSceneArg& arg = change->arg;
    const auto ui = CommonUIManager::I();
    // The last scene of a chain has no child, so this is for a sub-scene that gets replaced.
    if (parent->childScene) {
        co_await UnloadChain(parent->childScene);
        ForgetScreens();
        co_await ResourceManager::UnloadUnusedAssetsAsync();
    }

    ui->SimpleLoading()->ChangeChara();
    // Held by a guard, so the loading sign also goes when the routine returns early below.
    Guard loading = ui->SimpleLoading()->Show();
    co_await ContentOf(arg.sceneType);
    if (!parent || subChange.lock() != change) co_return;  // another top scene came in between
    const Ref<SceneAbstract> scene = Open(arg);
    // Linked before it is prepared, so that GetScene finds it and an unloading of the chain takes
    // it along.
    parent->childScene = scene;
    bool isReady = true;
    if (scene) co_await OrBack(scene->PrepareSync(), [&] { isReady = false; });

    // Before the callback, which may ask for a further sub-scene: while isDone is false, that
    // request would be dropped.
    change->isDone = true;
    // Runs only after a success, unlike the callback of a top change, which runs in either case.
    if (isReady) Protect("a sub-scene's completion", change->onComplete);
    loading.GiveBack();
    co_await NextFrame();
    if (camera) camera->backgroundColor = Constant::COLOR_BLACK_ALPHA_ZERO;
    // The top scene hears of it, with the type of the sub-scene that failed.
    if (!isReady) CallSceneMethod(currentScene, "LeaveFailed", arg.sceneType);
}

// For a type that isn't in the chain GetScene gives null, and UnloadChain ends at once.
Routine SceneManager::UnloadSubScene(SceneType type) { co_await UnloadChain(GetScene(type)); }

// ---- Looking for scenes

Ref<SceneAbstract> SceneManager::GetScene(SceneType type) const {
    Ref<SceneAbstract> scene = currentScene;
    while (scene && scene->Type() != type) scene = scene->childScene;
    return scene;
}

Ref<SceneAbstract> SceneManager::GetSubScene(bool tail) const {
    if (!currentScene) return nullptr;
    return tail ? currentScene->GetTailScene() : currentScene->childScene;
}

SceneType SceneManager::GetSubSceneType(bool tail) const {
    const Ref<SceneAbstract> scene = GetSubScene(tail);
    return scene ? scene->Type() : SceneType::None;
}

// ---- Calls by name

bool SceneManager::Dispatch(SceneType type, std::string_view method, const Argument& param) {
    return CallSceneMethod(GetScene(type), method, param);
}

bool SceneManager::DispatchAll(std::string_view method, const Argument& param) {
    bool hasAny = false;
    // No early end: scenes further down are called even when one above has the method.
    for (Ref<SceneAbstract> scene = currentScene; scene; scene = scene->childScene)
        hasAny |= CallSceneMethod(scene, method, param);
    return hasAny;
}

bool SceneManager::CallSceneMethod(Ref<SceneAbstract> scene, std::string_view method, const Argument& param) {
    return scene && Call(*scene, method, param);
}

// ---- Back to the title

void SceneManager::BackToTitleForce() { YbSdkManager::Instance().SwitchAccount(); }

void SceneManager::BackToTitleForceNew() {
    SoundManager::I()->StopBGM();
    SaveData::SetInt(SaveData::Key::ShowTitle, {}, Constant::ShowTitle);
    // Ends changes that are still under way, so that none opens a scene during the fade. It has to
    // come before the start below, or it would stop that routine too.
    StopRoutines();
    StartRoutine(PlayBackToTitle());
}

// The fade is no condition: whatever happens to it, the game starts anew.
Routine SceneManager::PlayBackToTitle() {
    constexpr float FADE_TIME = 0.5f;
    CommonUIManager::I()->ShowFade(FADE_TIME);
    co_await RealSeconds(FADE_TIME);
    World::I().LoadSceneAlone("Game/Scene/Reboot");
}

void SceneManager::SetEventSystemEnabled(bool enabled) { EventSystem::I().isEnabled = enabled; }

}
