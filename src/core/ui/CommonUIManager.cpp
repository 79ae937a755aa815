#include "core/ui/CommonUIManager.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// ---- The back key

const std::vector<Ref<IEscapable>>& CommonUIManager::EscapeUIList() {
    std::erase_if(escapeUIList, [](const Ref<IEscapable>& screen) { return !screen; });
    return escapeUIList;
}

void CommonUIManager::AddEscapeUI(Ref<IEscapable> screen) {
    const auto& listed = EscapeUIList();
    if (std::ranges::find(listed, screen) == listed.end()) escapeUIList.push_back(screen);
}

void CommonUIManager::RemoveEscapeUI(Ref<IEscapable> screen) { std::erase(escapeUIList, screen); }

// ---- Notifications

void CommonUIManager::AddCanNotificationUI(Ref<UI_Base> screen) { canNotificationUIList.push_back(screen); }

void CommonUIManager::RemoveCanNotificationUI(Ref<UI_Base> screen) {
    const auto place = std::ranges::find(canNotificationUIList, screen);
    if (place != canNotificationUIList.end()) canNotificationUIList.erase(place);
}

}
