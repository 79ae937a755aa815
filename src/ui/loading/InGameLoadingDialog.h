#pragma once
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class BubbleCharaScore;
struct SceneParam;

// Covers the way into a stage, and presents the pomms that will play it.
class InGameLoadingDialog : public UI_Base {
public:
    // Ends when all of them have appeared.
    Routine OpenLoadingDialog(std::shared_ptr<SceneParam> param);

    // At once, or not before the player has seen them.
    Routine CloseLoading();
    Routine CloseLoadingDialog();

    // ---- How much of the stage has been loaded

    void ShowProgress();
    void HideProgress();
    void InitLoadCount();
    void SetLoadCount(int count);
    void AddLoadCount(int count);
    void AddLoadedCount(int count);

    bool HasEscapeClose() const override { return false; }

protected:
    void Init() override;
    void OnOpen() override;
    void OnFrame() override;
    void OnClose() override;

private:
    static constexpr int LoadingDotCount = 3;
    static constexpr float DotInterval = 0.5f;
    static constexpr float MinAppearTime = 2;

    Routine LoadBackgroundImage();
    void SetCharas(const SceneParam& param);
    void AddBackgroundBubbles();
    void RemoveBackgroundBubbles();
    Routine FadeBackground(float from, float to, float duration);
    Routine Leave(float moveTime, float pause, float fadeTime);
    void Apply();

    Ref<GameObject> rootObject;
    Ref<CanvasGroup> baseCanvasGroup;
    Ref<RectTransform> contentTransform;
    Ref<RectTransform> footerTransform;
    std::vector<Ref<BubbleCharaScore>> bubbleCharaScores;
    Ref<Image> bgImage;
    Ref<RectTransform> backgroundTransform;
    Ref<GameObject> backgroundBubble;  // to be copied
    Ref<Label> loadingText;
    Ref<Image> progressGauge, progressWhiteGauge;
    Ref<Label> progressText;
    Ref<GameObject> progressObj;

    std::vector<Ref<GameObject>> backgroundBubbleList;
    int loadCount = 0;
    int loadedCount = 0;
    double openedTime = 0;
    int dotCount = 0;
    double nextDotAnimationTime = 0;

    REFLECT(InGameLoadingDialog, UI_Base, rootObject, baseCanvasGroup, contentTransform, footerTransform,
            bubbleCharaScores, bgImage, backgroundTransform, backgroundBubble, loadingText, progressGauge,
            progressWhiteGauge, progressText, progressObj)
};

}
