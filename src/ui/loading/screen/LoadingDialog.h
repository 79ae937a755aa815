#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell::Net {
struct Advice;
}

namespace Orbwell {

struct SceneParam;

// Covers the change to the out-game and between its scenes, with something to read meanwhile.
class LoadingDialog : public UI_Base {
public:
    // What comes next decides which advice fits. Over when nothing is seen through the dialog any more; at once when it
    // is open already.
    Routine OpenLoadingDialog(Shared<SceneParam> param = {});
    Routine OpenLoadingDialogNew(Shared<SceneParam> param = {}) { return OpenLoadingDialog(param); }

    // At once, or not before the player had time to read.
    void CloseLoading() { Close(); }
    Routine CloseLoadingDialog();

    void SetupAdvice(Shared<SceneParam> param);

    bool HasEscapeClose() const override { return false; }

protected:
    void Init() override;
    void OnOpen() override;
    void OpenAction(Action<> onComplete) override { FadeTo(1, std::move(onComplete)); }
    void CloseAction(Action<> onComplete) override;

private:
    static constexpr float MinAppearTime = 2;
    static constexpr float FADE_TIME = 0.15f;
    static constexpr float MaxCharaImageWidth = 510;

    Routine ShowAdvice(Net::Advice advice);
    void FadeTo(float alpha, Action<> onComplete);

    Ref<GameObject> rootObject;
    Ref<Image> bgImage;
    Ref<Label> loadingText;
    Ref<GameObject> otherAdviceObject;
    Ref<Image> adviceImage;
    Ref<Label> adviceText;
    Ref<Image> charaImage;

    RoutineHandle dots, advising;
    Tween fade;
    double openedTime = 0;

    REFLECT(LoadingDialog, UI_Base, rootObject, bgImage, loadingText, otherAdviceObject, adviceImage, adviceText,
            charaImage)
};

}
