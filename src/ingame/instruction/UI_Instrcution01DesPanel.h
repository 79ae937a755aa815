#pragma once
#include "core/Game.h"
#include "engine/ui/control/Controls.h"

namespace Orbwell {

// For the script of the first instruction item: how many more awards its multiplier is good for.
class UI_Instrcution01DesPanel : public Behaviour {
protected:
    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    void OnChangeEvent(int count);

    Ref<Image> icon;
    Ref<Label> descTxt;

    REFLECT(UI_Instrcution01DesPanel, Behaviour, icon, descTxt)
};

}
