#pragma once
#include "model/puzzle/BubbleCharaData.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class BubbleCharaScore;
class FloatingBubble;
struct SceneParam;

// Covers the way into a stage, and presents the pomms that will play it.
class InGameLoadingDialog : public UI_Base {
public:
    // Ends when all of them have appeared.
    Routine OpenLoadingDialog(Shared<SceneParam> param);
    Routine OpenLoadingDialogNew(Shared<SceneParam> param);  // in a hurry: it waits for nothing
    Routine LoadBackgroundImage();

    // At once, or not before the player has seen them.
    Routine CloseLoading() { return Leave(0.1f, 0, 0.1f); }
    Routine CloseLoadingDialog();

    // ---- How much of the stage has been loaded

    void ShowProgress() { progressObj->SetActive(true); }
    void HideProgress() { progressObj->SetActive(false); }
    void InitLoadCount();
    void SetLoadCount(int count);
    void AddLoadedCount(int count);

    bool HasEscapeClose() const override { return false; }

    // ---- Only other editions call these

    void AddLoadCount(int count) { SetLoadCount(loadCount + count); }

protected:
    void Init() override;
    void OnOpen() override;
    void OnClose() override;

private:
    static constexpr float MinAppearTime = 2;
    static constexpr float ReadyTime = 5;  // how long to wait for the pictures of the pomms and their sound

    int OpenFor(const Shared<SceneParam>& param);
    int SetPlayers(CharaList players);
    bool AreReady(int count) const;
    Routine Present(int count, double pause);
    Routine Leave(float moveTime, float pause, float fadeTime);
    Routine FadeBackground(float from, float to, float duration);
    void Apply();

    Ref<GameObject> rootObject;
    Ref<CanvasGroup> baseCanvasGroup;
    Ref<RectTransform> contentTransform;
    Ref<RectTransform> footerTransform;
    std::vector<Ref<BubbleCharaScore>> bubbleCharaScores;
    Ref<Image> bgImage;
    Ref<RectTransform> backgroundTransform;
    Template<FloatingBubble> backgroundBubble;
    Ref<Label> loadingText;
    Ref<Slider> progressGauge;
    Ref<Label> progressText;
    Ref<GameObject> progressObj;

    std::vector<Ref<FloatingBubble>> backgroundBubbleList;
    int loadCount = 0;
    int loadedCount = 0;
    double openedTime = 0;
    bool isSoundReady = false;
    RoutineHandle dots;

    REFLECT(InGameLoadingDialog, UI_Base, rootObject, baseCanvasGroup, contentTransform, footerTransform,
            bubbleCharaScores, bgImage, backgroundTransform, backgroundBubble, loadingText, progressGauge, progressText,
            progressObj)
};

}
