/*
 * Opens a reward dialog with a bounce, keeps its effects from opening to closing, and chooses
 * between the plain and the sharing buttons. Two tweened values, one for place and one for size,
 * run beside the fade, and PlaceRoot turns them into the root's position and scale at each step of
 * it.
 */
#include "events/framework/result/UIEventResultRewardDialogBase.h"
#include "core/util/Utility.h"
#include "model/player/ShareParam.h"
#include "platform/share/KOLOShareDialog.h"
#include "tutorial/OutgameTutorials.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell {

// One part of a bounce, from where the part before it ended.
struct Leg {
    float end;
    float share;  // of the time
    Ease ease;
};
// The shares add up to 1. Over 0.65 s the position passes its goal to 1.2 at 0.26 s, falls back to
// 0.85 at 0.455 s, and rests at 1.
constexpr Leg POSITION_LEGS[] = {{1.2f, 0.4f, Ease::OutCubic}, {0.85f, 0.3f, Ease::InQuart}, {1, 0.3f, Ease::OutCubic}};
constexpr Leg SCALE_LEGS[] = {{1.5f, 0.4f, Ease::OutCubic}, {0.5f, 0.3f, Ease::InQuart}, {1, 0.3f, Ease::OutCubic}};

// The tweens write through the reference after this has returned, so value must live as long as
// they run; both callers pass members of the dialog.
static void Bounce(const UI_Base& dialog, float& value, std::span<const Leg> legs, float seconds) {
    Sequence way;
    value = 0;
    for (float start = 0; const Leg& leg : legs) {
        way.Append(TweenFromTo(&dialog, start, leg.end, leg.share * seconds, [&value](const float& now) {
                       value = now;
                   }).SetEase(leg.ease));
        start = leg.end;
    }
}

void UIEventResultRewardDialog::OpenAction(Action<> onComplete) {
    Bounce(*this, rootPosition, POSITION_LEGS, CanvasGroupFadeInDuration());
    Bounce(*this, rootScale, SCALE_LEGS, CanvasGroupFadeInDuration());
    SetActionOnUpdateFade([this](float) { PlaceRoot(); });
    FadeIn({this, [this, onComplete] {
                // Sets both to their exact rest before telling the caller, whatever the last tick
                // of the tweens left.
                rootPosition = rootScale = 1;
                PlaceRoot();
                onComplete();
            }});
}

void UIEventResultRewardDialog::PlaceRoot() {
    const auto root = MoveRootTrans();
    if (!root) return;
    // At 0 the root is at the hidden place, at 1 at the shown one, and 1.2 carries it a fifth of
    // the way beyond.
    root->SetAnchoredPosition(HidePos() + (ShowPos() - HidePos()) * rootPosition);
    root->scale.x = OpenWidthScale() + (1 - OpenWidthScale()) * rootScale;
    // The same blend as for x, written the other way round: the open scale at 0 and full size at
    // 1.
    root->scale.y = OpenHeightScale() - (OpenHeightScale() - 1) * rootScale;
}

void UIEventResultRewardDialog::OpenTreasureAction() {
    OnOpenTreasureAction();
    if (const auto tutorials = TutorialManager::I(); tutorials && tutorials->CheckEventTutorial())
        StartRoutine(OutgameTutorials::StartEventSceneTutorial());
}

// ---- Effects

void UIEventResultRewardDialog::OnOpen() {
    // Made before PlayAnimation, whose time line may switch them on.
    for (const Effect& effect : effectTemplates)
        effects.push_back(Utility::InstantiateSceneObject(effect.pattern->Object(), effect.root, false));
    PlayAnimation();
}

void UIEventResultRewardDialog::OnClose() {
    Utility::DestroySceneObjects(effects);
    effects.clear();
    PlayCloseSE();
}

// ---- Telling others

void UIEventResultRewardDialog::SetupButtons() {
    const bool canShare = KOLOShareDialog::CanPost(koloTimeLine) && IsKoloShare();
    // Exactly one of the two sets of buttons is active.
    koloButtonsRoot->SetActive(canShare);
    defaultButtonsRoot->SetActive(!canShare);
}

void UIEventResultRewardDialog::OnClickShare() {
    if (!IsOpened()) return;
    PlayOpenSE();
    // The dialog closes whether or not the post went through.
    KOLOShareDialog::Post(koloTimeLine->Type, koloTimeLine->TextParams, {this, [this](bool) { CloseDialog(); }});
}

}
