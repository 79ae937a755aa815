#pragma once
#include "core/Game.h"
#include "core/ui/Escapable.h"

namespace Orbwell {

class UI_Base;

// The UI that belongs to no scene: what lies over all of them, and who may close what.
class CommonUIManager : public Singleton<CommonUIManager> {
public:
    // ---- The back key closes the screen that registered last.
    void AddEscapeUI(Ref<IEscapable> screen);
    void RemoveEscapeUI(Ref<IEscapable> screen);
    const std::vector<Ref<IEscapable>>& EscapeUIList();

    // ---- Open screens over which notifications may show; twice open is twice listed.
    void AddCanNotificationUI(Ref<UI_Base> screen);
    void RemoveCanNotificationUI(Ref<UI_Base> screen);

private:
    std::vector<Ref<IEscapable>> escapeUIList;
    std::vector<Ref<UI_Base>> canNotificationUIList;

    REFLECT(CommonUIManager, Behaviour)
};

}
