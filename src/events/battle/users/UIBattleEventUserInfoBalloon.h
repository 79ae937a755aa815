#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct BattleEventUser;
}

class UIBattleEventUserPlate;
struct BattleEventUserLook;

// Tells who stands below it: the player with his winning streak, or the rival, whose card can be opened.
class UIBattleEventUserInfoBalloon : public Behaviour {
public:
    // Fades in with it.
    void Setup(Shared<Net::BattleEventUser> user, const std::vector<BattleEventUserLook>& looks,
               int winningStreakCount = 0);
    void OnClickDetail();

private:
    void OnWake() override;
    void Refresh();
    void BecomeStranger();

    Ref<UIBattleEventUserPlate> plate;
    Ref<Label> levelText, stackCountText, winStreakCountText;
    Ref<GameObject> userDetailButton;
    Ref<CanvasGroup> canvasGroup;

    Shared<Net::BattleEventUser> user;
    std::vector<BattleEventUserLook> looks;
    Tween fade;

    REFLECT(UIBattleEventUserInfoBalloon, Behaviour, plate, levelText, stackCountText, Optional(winStreakCountText),
            userDetailButton, Own(canvasGroup))
    METHODS(OnClickDetail)
};

}
