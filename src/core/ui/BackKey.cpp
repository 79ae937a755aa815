/*
 * Keeps the screens that the back key can close, in the order they registered, and closes the
 * latest suitable one. Screens add and remove themselves; destroyed ones are dropped when the list
 * is next asked for. Closing first picks the target from the end of the list, then checks whether
 * a tutorial forbids it.
 */
#include "core/ui/CommonUIManager.h"
#include "engine/device/Input.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

static bool IsTutorialPlaying() { return TutorialManager::IsValid() && TutorialManager::I()->IsTutorialPlaying; }

// ---- Who is asked

const std::vector<Ref<IEscapable>>& CommonUIManager::EscapeUIList() {
    std::erase_if(escapeUIList, [](const Ref<IEscapable>& screen) { return !screen; });
    return escapeUIList;
}

void CommonUIManager::AddEscapeUI(Ref<IEscapable> screen) {
    const auto& listed = EscapeUIList();
    // A screen that registers again keeps its old place.
    if (std::ranges::find(listed, screen) == listed.end()) escapeUIList.push_back(screen);
}

void CommonUIManager::RemoveEscapeUI(Ref<IEscapable> screen) { std::erase(escapeUIList, screen); }

void CommonUIManager::ClearUIList() {
    escapeUIList.clear();
    canNotificationUIList.clear();
}

// ---- What it closes

// Those above it can't be closed now, and are forgotten.
Ref<IEscapable> CommonUIManager::GetEndEscapeUI() {
    for (std::size_t count = escapeUIList.size(); count > 0; --count) {
        const Ref<IEscapable> screen = escapeUIList[count - 1];
        if (!screen || !screen->HasEscapeClose()) continue;
        // One that is still opening or closing blocks the key, so that no screen beneath it closes
        // instead.
        if (!screen->IsState(UIState::Opened)) return nullptr;
        // The target itself stays listed. With A, B and C, where C can't be closed and B is open,
        // A and B remain.
        escapeUIList.resize(count);
        return screen;
    }
    return nullptr;
}

// Tutorials leave only their own guides to the back key.
void CommonUIManager::CloseCurrentEscapeTargetUI() {
    const Ref<IEscapable> screen = GetEndEscapeUI();
    if (!screen) return;
    const bool isGuide = classOf<GuideDialog> && screen.Target()->Class().Is(*classOf<GuideDialog>);
    if (isGuide || !IsTutorialPlaying()) screen->EscapeClose();
}

// ---- The key itself

bool CommonUIManager::GetDownEscape() const { return EnableInvokeEscape && Input::I().IsBackKeyDown(); }

}
