#pragma once
#include "core/Game.h"

namespace Engine {
class Button;
}

namespace Orbwell {

namespace Net {
struct PartyEventResult;
}

class AvatarChara;
class EachUserResultWidgetItem;
class EarnedEventPointWidget;
class TotalResultGauge;
class UIResultControl;

// The layout of a party's result: how far they came together, what each gave, and the points that the player has
// earned.
class UIPartyEventResult : public Behaviour {
public:
    Routine Setup(Shared<Net::PartyEventResult> gameResult, Ref<UIResultControl> screen);
    Routine Play();

private:
    void PrepareRows();
    Routine PerformResultJudge();
    void Applaud(const std::vector<int>& userIds, bool isMvp);
    Routine WaitForGoToButtonClick();

    Ref<GameObject> uiRoot;
    Ref<TotalResultGauge> totalResultWidget;
    std::vector<Ref<GameObject>> judgeEffects;  // by the grade
    float performanceDuration = 2;
    std::vector<Ref<AvatarChara>> avatars;  // by seat
    Ref<GameObject> eachUserResultWidget;
    std::vector<Ref<EachUserResultWidgetItem>> widgetItems;  // the best first
    std::vector<Color> PlayerColors;                         // by seat
    Ref<EarnedEventPointWidget> earnedEventPointWidget;
    Ref<Button> goToNextButton;

    Shared<Net::PartyEventResult> result;

    REFLECT(UIPartyEventResult, Behaviour, uiRoot, totalResultWidget, judgeEffects, performanceDuration, avatars,
            eachUserResultWidget, widgetItems, PlayerColors, earnedEventPointWidget, goToNextButton)
};

// Loads the layout that the server names, and plays it. Without one there is nothing to play.
class PartyEventResultSequence : public Behaviour {
public:
    Routine Prepare(Shared<Net::PartyEventResult> result, Ref<UIResultControl> screen);
    Routine PlayResultSequence() { return resultUI ? resultUI->Play() : Routine(); }

private:
    Ref<UIPartyEventResult> resultUI;

    REFLECT(PartyEventResultSequence, Behaviour)
};

}
