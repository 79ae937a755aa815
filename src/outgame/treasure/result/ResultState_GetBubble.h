#pragma once
#include "result/ResultState.h"

namespace Engine {
class Button;
class Image;
}

namespace Orbwell {

namespace Net {
struct ResultTreasure;
}

class UIResultTreasureWindow;

// The pomm pulls the curtain open. Behind it is the player's shelf: the treasures of the stage fly onto it, and those
// that the stage opens are shot open one by one.
class ResultState_GetBubble : public ResultState {
public:
    struct Param {
        Template<UIResultTreasureWindow> treasureWindowTemplate;
        Ref<Image> treasureCaptionDefault;  // a header from the server stands beside it
        std::vector<Ref<GameObject>> hideHeaderObjs;
        Ref<GameObject> remainLogo, failedLogo;
        Ref<Button> skipTreasureBtn;

        Ref<UIResultTreasureWindow> treasureWindow;  // while the step lasts

        FIELDS(treasureWindowTemplate, treasureCaptionDefault, hideHeaderObjs, remainLogo, failedLogo, skipTreasureBtn)
    };

    explicit ResultState_GetBubble(UIResultControl& owner);
    void OnExit(IState*) override;

private:
    Routine Proc() override;
    Routine Load();
    Routine PrepareHeader();
    Routine LoadCharaTemplates();
    Routine OpenWindow();
    Routine AnimCurtationStrap();
    Routine FlyIn();
    Routine OpenTreasures();

    const Net::ResultTreasure& Treasure() const;

    Param& param;
    Ref<GameObject> loadHeaderObject;
};

}
