#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// A screen that grows out of nothing, and shrinks back.
class UI_Popup : public UI_Base {
public:
    void SetRootScale(Vec3 scale);
    void KillTweener() { m_tweener.Kill(); }

protected:
    virtual void OnInit();

    void Init() override;
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;

private:
    Ref<Transform> scalingRoot;  // none: the screen's own
    Tween m_tweener;

    REFLECT(UI_Popup, UI_Base, Optional(scalingRoot))
};

}
