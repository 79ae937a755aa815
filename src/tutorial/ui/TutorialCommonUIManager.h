#pragma once
#include "core/ui/MarkerName.h"
#include "tutorial/ui/GuideDialog.h"
#include "tutorial/ui/UIAssistantCursor.h"
#include "tutorial/ui/UIAssistantSpotLight.h"

namespace Orbwell {

// What lessons show above all scenes: at most one of each kind, made when it is needed, and gone with its closing.
class TutorialCommonUIManager : public Behaviour {
public:
    static TutorialCommonUIManager& I();  // beside the tutorial manager

    // ---- Guides. A new one takes the place of the one before; it opens when its body is there

    Ref<GuideDialog> NowGuideDialog() const { return guideDialog; }
    bool IsOpenGuideDialog() const { return bool(guideDialog); }
    void ShowGuideDialog(const std::string& bundle, Action<> onOpen);
    GuideCustomDialog& ShowGuideCustomDialog(GuideCustomDialog::ButtonType type, const std::string& bundle,
                                             Action<GuideCustomDialog::Result> onClick, Action<> onOpen = {},
                                             Action<> onClose = {});

    Ref<Orbwell::GuideComment> GuideComment() const { return guideComment; }
    Orbwell::GuideComment& ShowGuideComment();
    void CloseGuideComment();

    // The movies that guides play.
    void SetCpkFile(Shared<CPKBindInfo> pack) { cpkBindInfo = std::move(pack); }
    void PlayGuideMovie(const std::string& movie);
    void UnloadCpkFile() { cpkBindInfo = nullptr; }

    // ---- Cursors. One is prepared, placed, and then shown

    Ref<UIAssistantCursor> Cursor() const { return cursor; }
    UIAssistantCursor& PrepareCursor();
    void ShowCursor(bool drag);
    // All of that. The light can follow the same.
    UIAssistantCursor& PointAt(Ref<Transform> target, Ref<Camera> camera, Vec2 offset);

    UIAssistantCursorHand& ShowCursorHand();
    void HideCursor();  // and the hand

    // Any number of others.
    UIAssistantCursor& CreateSubCursor(Ref<Transform> target, Ref<Camera> camera, Vec2 offset);
    void HideAllCursor();

    // ---- The light

    Ref<UIAssistantSpotLight> AssistantSpotLight() const { return assistantSpotLight; }
    UIAssistantSpotLight& ShowAssistantSpotLight();
    void CloseAssistantSpotLight();

    // ---- Cameras

    static Ref<Camera> GetUICamera();  // of the present scene
    static Ref<Camera> GetCameraFromMarker(MarkerName name);
    static Ref<Camera> FrontCameraOf(const Transform& thing);  // of those that see it

    // All of it steps aside for as long as a screen below loads anew. Nothing happens where no lesson plays.
    static Guard DodgeAllUI();

    // While the player has something else before him than the town, which they are about.
    static Routine UntilTownIsSeen();

    void AllClearCommonUI();

protected:
    void OnWake() override;

private:
    void Open(GuideDialog& dialog, const std::string& bundle, bool hasFade, Action<> onOpen, Action<> onClose);
    std::vector<Ref<UI_Base>> Widgets() const;

    Ref<GuideDialog> guideDialog;
    Ref<Orbwell::GuideComment> guideComment;
    Ref<UIAssistantCursor> cursor;
    Ref<UIAssistantCursorHand> cursorHand;
    std::vector<Ref<UIAssistantCursor>> subCursors;
    Ref<UIAssistantSpotLight> assistantSpotLight;
    Shared<CPKBindInfo> cpkBindInfo;

    REFLECT(TutorialCommonUIManager, Behaviour)
};

}
