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
    // What comes next decides which advice fits. Nothing changes where it is open already.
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
    void OnClose() override;

private:
    static constexpr float MinAppearTime = 2;
    static constexpr float MaxCharaImageWidth = 510;

    Routine ShowAdvice(Net::Advice advice);

    Ref<GameObject> rootObject;
    Ref<Image> bgImage;
    Ref<Label> loadingText;
    Ref<GameObject> otherAdviceObject;
    Ref<Image> adviceImage;
    Ref<Label> adviceText;
    Ref<Image> charaImage;

    RoutineHandle dots, advising;
    double openedTime = 0;

    REFLECT(LoadingDialog, UI_Base, rootObject, bgImage, loadingText, otherAdviceObject, adviceImage, adviceText,
            charaImage)
};

}
