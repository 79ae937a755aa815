#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/ui/Lessons.h"
#include "engine/device/Input.h"
#include "platform/native/Native.h"
#include "ui/loading/OutGameShield.h"
#include "ui/loading/screen/LoadingDialog.h"
#include "ui/message/WaitingDialog.h"

namespace Orbwell {

struct CommonUIManager::BackKey {
    std::vector<Ref<IEscapable>> screens;
    Ref<Dialog> question;  // whether to go

    void Press(CommonUIManager& common);
    void Leave(SceneAbstract& scene);
    void AskToLeave(Message text, SceneAbstract& scene, Action<> onYes);
};

// ---- Who is asked

int CommonUIManager::ResistedUICount() const { return int(backKey->screens.size()); }

const std::vector<Ref<IEscapable>>& CommonUIManager::EscapeUIList() {
    std::erase_if(backKey->screens, [](const Ref<IEscapable>& screen) { return !screen; });
    return backKey->screens;
}

void CommonUIManager::AddEscapeUI(Ref<IEscapable> screen) {
    const auto& listed = EscapeUIList();
    if (std::ranges::find(listed, screen) == listed.end()) backKey->screens.push_back(screen);
}

void CommonUIManager::RemoveEscapeUI(Ref<IEscapable> screen) { std::erase(backKey->screens, screen); }

void CommonUIManager::ClearUIList() {
    backKey->screens.clear();
    canNotificationUIList.clear();
}

// ---- What it closes

// Those above it can't be closed now, and are forgotten.
Ref<IEscapable> CommonUIManager::GetEndEscapeUI() {
    for (std::size_t count = backKey->screens.size(); count > 0; --count) {
        const Ref<IEscapable> screen = backKey->screens[count - 1];
        if (!screen || !screen->HasEscapeClose()) continue;
        if (!screen->IsState(UIState::Opened)) return nullptr;
        backKey->screens.resize(count);
        return screen;
    }
    return nullptr;
}

// A lesson that has locked the screen, or still loads behind the shield, leaves only its guides to the back key.
void CommonUIManager::CloseCurrentEscapeTargetUI() {
    const Ref<IEscapable> screen = GetEndEscapeUI();
    if (!screen) return;
    const bool isGuide = classOf<GuideDialog> && screen.Target()->Class().Is(*classOf<GuideDialog>);
    if (isGuide || (!Lessons::AreLocking() && !OutGameShield::IsFilled())) screen->EscapeClose();
}

// ---- The key itself

// Who is asked to wait can't reach what lies behind that.
bool CommonUIManager::GetDownEscape() const {
    return EnableInvokeEscape && Input::I().IsBackKeyDown() && !IsOpen<WaitingDialog>() &&
           !IsOpen<WaitForPurchaseDialog>();
}

bool CommonUIManager::IsEnabledEscapeCloseAndNoneResistedUI() {
    return GetDownEscape() && !OutGameShield::IsFilled() && !IsFadeShown() && EscapeUIList().empty();
}

void CommonUIManager::OnFrame() {
    const auto scenes = SceneManager::I();
    if (!scenes || !scenes->IsSceneLoaded(SceneType::InGamePuzzle)) backKey->Press(*this);
}

void CommonUIManager::BackKey::Press(CommonUIManager& common) {
    if (!common.GetDownEscape() || common.IsFading()) return;
    const auto scenes = SceneManager::I();
    const auto scene = scenes ? scenes->CurrentScene() : nullptr;
    const bool isOpening = scene && scene->Type() == SceneType::Opening;
    if (scenes && !isOpening && (scenes->IsSceneChangeWorking() || scenes->IsSubSceneChangeWorking())) return;
    // What a lesson says can be closed all the same, but nobody leaves meanwhile.
    const bool isBusy = OutGameShield::IsFilled() || common.IsFadeShown();
    if (isBusy && !Lessons::ArePlaying()) return;

    if (!common.EscapeUIList().empty() || Lessons::AreLocking() || !common.loadingDialog->IsClosed())
        common.CloseCurrentEscapeTargetUI();
    else if (scene && !isBusy) Leave(*scene);
}

// From the title out of the game, and from the map to the title.
void CommonUIManager::BackKey::Leave(SceneAbstract& scene) {
    const auto subScene = scene.childScene;
    for (const Ref<SceneAbstract>& present : {Ref(scene), subScene})
        if (auto* taker = dynamic_cast<ITakesBackKey*>(present.Get()); taker && taker->TakeBackKey()) return;

    if (scene.Type() == SceneType::Opening) {
        AskToLeave(Message::DIALOG_APPLICATION_QUIT, scene, &Native::applicationQuit);
    } else if (subScene && subScene->Type() == SceneType::Map) {
        AskToLeave(Message::DIALOG_GO_BACK_TITLE, *subScene, [] {
            if (const auto scenes = SceneManager::I()) scenes->BackToTitleForce();
        });
    }
}

// The question goes when its scene does. Meanwhile the back key answers it with No.
void CommonUIManager::BackKey::AskToLeave(Message text, SceneAbstract& scene, Action<> onYes) {
    if (!question) question = CommonUIManager::I()->CreateDialog();
    const bool isOpen = question->Open(Dialog::ButtonType::YesNo, "", TextOf(text), [=](Dialog::Result result) {
        PlaySE(result == Dialog::Result::Yes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (result == Dialog::Result::Yes) onYes();
    });
    if (!isOpen) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    question->StartAutoClose([scene = Ref(scene)] { return bool(scene); });
}

}
