#pragma once
#include "engine/template/Templates.h"
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "events/totalpoint/top/UIEventTop10001.h"

namespace Orbwell {

// Its screen, with what flashes when something new stands there, and when all keys go.
class UIEventTop10007 : public UIEventTop10001 {
public:
    Routine CreateFlashFade();

protected:
    void OnHideUI() override;

private:
    Template<Transform> flashFadeEffectTemplate, flashTreeEffectTemplate;
    Ref<GameObject> flashTreeEffect;

    REFLECT(UIEventTop10007, UIEventTop10001, flashFadeEffectTemplate, flashTreeEffectTemplate)
};

// The great challenge: each reward brings something for the party around the cup.
class EventTop10007 : public TotalPointTopBase {
protected:
    Routine OnSetup() override;
    Routine OnOpen() override;

private:
    void ShowGifts(int count);

    REFLECT(EventTop10007, TotalPointTopBase)
};

}
