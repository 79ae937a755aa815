#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

// The parade's name, which drops in and turns while it grows.
class UI_ParadeStart : public UI_Base {
public:
    Routine WaitEffTime();  // until its effect has been seen
    bool HasEscapeClose() const override { return false; }

protected:
    void Init() override;
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;
    Ease CanvasGroupFadeEaseType() const override { return Ease::OutBack; }
    float CanvasGroupFadeOutDuration() const override { return 0.5f; }

private:
    void MoveLogoRoot(float value);

    Ref<RectTransform> logoRoot;
    Ref<GameObject> logoEffect;
    double showEffTime = 0;

    REFLECT(UI_ParadeStart, UI_Base, logoRoot, logoEffect)
};

// Leads to the result at once, from the first shot on, where the parade may be skipped.
class UI_ParadeSkip : public Behaviour {
public:
    void OnClickSkipButton();

protected:
    void OnWake() override;

private:
    void EnableSkipButton();
    void DisableSkipButton() { skipButton->SetActive(false); }

    Ref<GameObject> skipButton;

    REFLECT(UI_ParadeSkip, Behaviour, skipButton)
    METHODS(OnClickSkipButton)
};

}
