#pragma once
#include "ui/screen/DialogBase.h"

namespace Engine {
class Label;
}

namespace Orbwell {

// The menu of a paused stage.
class UIPause : public DialogBase {
public:
    void PrepareStage();
    void EscapeClose() override { OnClickBack(); }

    void OnClickBack();
    void OnClickRetry();
    void OnClickBackOutGame();

protected:
    void OnOpen() override;

private:
    void Leave();

    Ref<Label> stageName;
    std::vector<Ref<Label>> targets;        // what each star asks for
    std::vector<Ref<GameObject>> starsLit;  // those that are reached

    REFLECT(UIPause, DialogBase, stageName, targets, starsLit)
    METHODS(OnClickBack, OnClickRetry, OnClickBackOutGame)
};

}
