#pragma once
#include "ingame/scene/SceneInGameResult.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// The screen after a stage: its stars light up one after the other, then the score and the combo are counted. A touch
// brings it all at once.
class UIResultControl : public UI_Base {
public:
    std::shared_ptr<SceneInGameResult::Param> SceneParam;
    int ClearStarAmount() const;
    void EscapeClose() override;

    void OnClickOk();
    void OnClickRetry();

protected:
    void Init() override;
    void OnOpen() override;
    void OnFrame() override;

private:
    Routine PlayResult();
    Routine AnimCountUp(Ref<Label> label, int count);
    Routine Pause(float seconds) const;

    Ref<Label> titleText, scoreText, comboText;
    std::vector<Ref<GameObject>> clearStars;  // lit
    Ref<GameObject> okButton, retryButton;
    bool isSkip = false;

    REFLECT(UIResultControl, UI_Base, titleText, scoreText, comboText, clearStars, okButton, retryButton)
    METHODS(OnClickOk, OnClickRetry)
};

}
