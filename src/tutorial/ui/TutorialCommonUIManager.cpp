/*
 * Keeps the widgets a lesson shows, one slot for each kind and a list of extra cursors.
 * NeedWidget, Open and the comment's own method fill the slots, and Dismiss empties a slot before
 * it closes or destroys what was in it. A guide is put in its slot at once but opens from the
 * callback of Set, when its body has loaded or failed. DodgeAllUI hides what is in sight for as
 * long as its guard lives and then brings the same widgets back. A forced end of the tutorial
 * empties the slots and lets go of the movie pack.
 */
#include "tutorial/ui/TutorialCommonUIManager.h"
#include "assets/movie/CPKRequestInfo.h"
#include "core/ui/CommonUIManager.h"
#include "engine/base/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "town/street/StreetVisit.h"
#include "tutorial/TutorialManager.h"
#include "ui/marker/Marker.h"

namespace Orbwell {

constexpr float DODGE_TIME = 0.3f;
constexpr float SINK = 200;  // of what is said, in UI units

TutorialCommonUIManager& TutorialCommonUIManager::I() {
    // Looked up on the tutorial manager's object at each call and added if absent. As nothing is
    // held in a static, no pointer outlasts that object.
    GameObject& home = TutorialManager::I()->Object();
    const auto made = home.GetComponent<TutorialCommonUIManager>();
    return made ? *made : home.AddComponent<TutorialCommonUIManager>();
}

void TutorialCommonUIManager::OnWake() {
    TutorialManager::I()->onForceFinish.Add(this, &TutorialCommonUIManager::AllClearCommonUI);
}

// ---- One of a kind

// One that is on its way out is none any more.
template<class T>
static T& NeedWidget(Ref<T>& widget) {
    // A closing widget is replaced, since one handed out again would go away when its closing
    // ends.
    if (!widget || widget->IsState(UIState::Closing)) widget = CommonUIManager::I()->Create<T>();
    return *widget;
}

// One that isn't seen, because its body is missing or it has stepped aside, has nothing to close.
template<class T>
static void Dismiss(Ref<T>& slot) {
    // The slot is emptied first, so whatever the closing sets off finds it free and may fill it
    // anew.
    const Ref<T> widget = std::exchange(slot, nullptr);
    if (!widget || widget->IsState(UIState::Closing)) return;
    if (widget->CachedCanvas()->IsEnabled()) widget->Close();
    else widget->Object().Destroy();
}

// ---- Guides

void TutorialCommonUIManager::Open(GuideDialog& dialog, const std::string& bundle, bool hasFade, Action<> onOpen,
                                   Action<> onClose) {
    Dismiss(guideDialog);
    // In the slot before the body is there, so IsOpenGuideDialog and PlayGuideMovie count it while
    // it loads.
    guideDialog = dialog;
    if (assistantSpotLight) dialog.SetFadeAlpha(0, 0);  // which has darkened the screen already
    const auto end = [&dialog, onClose] {
        dialog.Object().Destroy();
        onClose();
    };
    // With an empty bundle this opens the dialog within the call, so the slot and the fade have to
    // be settled above.
    dialog.Set(bundle, {&dialog, [=, &dialog] { dialog.OpenDialog(hasFade, onOpen, {&dialog, end}); }});
}

void TutorialCommonUIManager::ShowGuideDialog(const std::string& bundle, Action<> onOpen) {
    Open(CommonUIManager::I()->CreateGuideDialog(), bundle, false, std::move(onOpen), {});
}

GuideCustomDialog& TutorialCommonUIManager::ShowGuideCustomDialog(GuideCustomDialog::ButtonType type,
                                                                  const std::string& bundle,
                                                                  Action<GuideCustomDialog::Result> onClick,
                                                                  Action<> onOpen, Action<> onClose) {
    GuideCustomDialog& dialog = CommonUIManager::I()->CreateGuideCustomDialog();
    // Buttons and handler are set before Open for the same reason: the dialog may be on screen
    // before Open returns. With a bundle, the returned dialog may still be waiting for its body.
    dialog.SetupButtons(type);
    dialog.onClickAction = std::move(onClick);
    Open(dialog, bundle, true, std::move(onOpen), std::move(onClose));
    return dialog;
}

GuideComment& TutorialCommonUIManager::ShowGuideComment() {
    CloseGuideComment();
    // The type needs its namespace here, because inside the class the plain name means the getter.
    Orbwell::GuideComment& comment = CommonUIManager::I()->CreateGuideComment();
    guideComment = comment;
    comment.OpenDialog(false, {}, {&comment, [&comment] { comment.Object().Destroy(); }});
    return comment;
}

void TutorialCommonUIManager::CloseGuideComment() { Dismiss(guideComment); }

void TutorialCommonUIManager::PlayGuideMovie(const std::string& movie) {
    // Needs both a pack from SetCpkFile and a guide, else the request is dropped. It may come
    // right after a guide is shown, as PlayMovieFile waits for the body itself.
    if (cpkBindInfo && guideDialog) guideDialog->PlayMovieFile(cpkBindInfo, movie);
}

// ---- Cursors

UIAssistantCursor& TutorialCommonUIManager::PrepareCursor() {
    UIAssistantCursor& prepared = NeedWidget(cursor);
    // An open cursor is handed out again, so its UI camera is reset before the next use.
    prepared.SetUICamera({});
    return prepared;
}

void TutorialCommonUIManager::ShowCursor(bool drag) {
    // Does nothing until PrepareCursor has filled the slot.
    if (!cursor) return;
    cursor->SetDragType(drag);
    cursor->Open();
}

UIAssistantCursor& TutorialCommonUIManager::PointAt(Ref<Transform> target, Ref<Camera> camera, Vec2 offset) {
    TutorialManager::I()->pickUp = target;
    UIAssistantCursor& pointing = PrepareCursor();
    pointing.SetUp(camera, offset);
    ShowCursor(false);
    // Tracking comes last, after SetUp has passed on the camera and ShowCursor has opened the
    // cursor. CreateSubCursor keeps this order too.
    pointing.SetTrackTransform(target);
    return pointing;
}

UIAssistantCursorHand& TutorialCommonUIManager::ShowCursorHand() {
    UIAssistantCursorHand& hand = NeedWidget(cursorHand);
    hand.SetDragType(false);
    hand.Open();
    return hand;
}

void TutorialCommonUIManager::HideCursor() {
    Dismiss(cursor);
    Dismiss(cursorHand);
}

UIAssistantCursor& TutorialCommonUIManager::CreateSubCursor(Ref<Transform> target, Ref<Camera> camera, Vec2 offset) {
    // Made anew rather than through NeedWidget, so these add up until HideAllCursor. Unlike
    // PointAt, it leaves the pickUp of the tutorial manager alone.
    UIAssistantCursor& one = CommonUIManager::I()->Create<UIAssistantCursor>();
    subCursors.push_back(one);
    one.SetDragType(false);
    one.SetUp(camera, offset);
    one.Open();
    one.SetTrackTransform(target);
    return one;
}

void TutorialCommonUIManager::HideAllCursor() {
    // The list is swapped out before the walk, so it can't change under the loop. The main cursor
    // and the hand stay; HideCursor is for them.
    for (Ref<UIAssistantCursor>& one : std::exchange(subCursors, {})) Dismiss(one);
}

// ---- The light

UIAssistantSpotLight& TutorialCommonUIManager::ShowAssistantSpotLight() {
    UIAssistantSpotLight& light = NeedWidget(assistantSpotLight);
    light.SetUp({}, Vec2(0));
    light.SetUICamera({});
    light.Open();
    return light;
}

void TutorialCommonUIManager::CloseAssistantSpotLight() { Dismiss(assistantSpotLight); }

// ---- Cameras

Ref<Camera> TutorialCommonUIManager::GetUICamera() {
    // Goes by name, ignoring case, and takes the first that contains the two letters: UICamera
    // matches as uicamera. A scene without such a name gives null.
    for (const Ref<Camera>& camera : Drawing::I().Cameras())
        if (ToLower(camera->Object().name).find("ui") != std::string::npos) return camera;
    return nullptr;
}

Ref<Camera> TutorialCommonUIManager::GetCameraFromMarker(MarkerName name) {
    // The cast gives null both for a missing marker and for one that isn't an ICameraMarker, so
    // both end in null.
    const auto* const marker = dynamic_cast<ICameraMarker*>(CommonUIManager::I()->GetMarker(name).Get());
    return marker ? marker->MarkingCamera() : nullptr;
}

// Some cameras see its layer, and look at another place.
static bool Sees(const Camera& camera, const Transform& thing) {
    // Viewport places run from 0 to 1 across the picture, and z is checked against the near and
    // far planes, which rules out things behind the camera. Just the position counts, not the size
    // of the thing.
    const Vec3 seen = camera.WorldToViewport(thing.WorldPosition());
    // The shift binds before the & and that before the &&: for layer 5, a mask of 32 shifts down
    // to 1 and passes.
    return camera.layerMask >> thing.Object().layer & 1 && Rect{{0, 0}, Vec2(1)}.Contains(Vec2(seen)) &&
           seen.z > camera.nearPlane && seen.z < camera.farPlane;
}

Ref<Camera> TutorialCommonUIManager::FrontCameraOf(const Transform& thing) {
    Ref<Camera> front;
    // The greatest depth wins, and on a tie the first one found stays. Null comes back when no
    // camera sees the thing.
    for (const Ref<Camera>& camera : Drawing::I().Cameras())
        if (Sees(*camera, thing) && (!front || camera->depth > front->depth)) front = camera;
    return front;
}

// ---- All of them

std::vector<Ref<UI_Base>> TutorialCommonUIManager::Widgets() const {
    // Empty slots and widgets out of sight are dropped below, so a dodge doesn't reveal at its end
    // what was hidden before it.
    std::vector<Ref<UI_Base>> widgets{guideDialog, guideComment, cursor, cursorHand, assistantSpotLight};
    widgets.insert(widgets.end(), subCursors.begin(), subCursors.end());
    std::erase_if(widgets, [](const Ref<UI_Base>& widget) { return !widget || !widget->CachedCanvas()->IsEnabled(); });
    return widgets;
}

// Holds for the hand too, which derives from UIAssistantCursor.
static bool IsCursor(const Ref<UI_Base>& widget) { return bool(Ref<UIAssistantCursor>::From(widget)); }

// What is said also sinks as it fades, and rises again.
static Action<float> Sinking(const Ref<UI_Base>& widget) {
    const auto box = Ref<GuideBox>::From(widget);
    // Widgets other than opened guide boxes get an empty action and simply fade.
    if (!box || !box->IsOpened() || !box->MoveRootTrans()) return {};
    // The resting height is read now and each step is counted from it: shown 1 is the top, 0.5
    // lies 100 below and 0 lies 200 below. The root is tested at each step, as it may go while the
    // tween runs.
    return [root = box->MoveRootTrans(), top = box->MoveRootTrans()->position.y](float shown) {
        if (root) root->position.y = top - SINK * (1 - shown);
    };
}

// They only go out of sight: what they are doing goes on.
Guard TutorialCommonUIManager::DodgeAllUI() {
    // Stands first because I() needs the tutorial manager. The empty guard does nothing when it
    // ends.
    if (!TutorialManager::IsValid() || !TutorialManager::I()->IsTutorialPlaying) return {};
    // One id for each widget, so its earlier fade can be completed without touching those of
    // others.
    const auto idOf = [](const Ref<UI_Base>& widget) { return fmt::format("dodgeAction{}", widget->InstanceId()); };
    // Runs from the given alpha to its opposite: 1 hides, 0 shows. Cursors skip the fade and
    // complete at once.
    const auto fade = [=](const Ref<UI_Base>& widget, float from, const Action<float>& sink, Action<> onComplete) {
        if (IsCursor(widget)) return onComplete();
        widget->Fade(idOf(widget), from, 1 - from, DODGE_TIME, Ease::Linear, sink, std::move(onComplete));
    };
    // Who is still on his way from the last time would sink from there.
    for (const Ref<UI_Base>& widget : I().Widgets()) CompleteTweens(idOf(widget));
    // Collected anew, since completing old fades can change what is in sight. Heights are read for
    // the whole list before a fade moves anything, and the guard uses the same list to bring the
    // widgets back to them.
    std::vector<std::pair<Ref<UI_Base>, Action<float>>> widgets;
    for (const Ref<UI_Base>& widget : I().Widgets()) widgets.emplace_back(widget, Sinking(widget));
    for (const auto& [widget, sink] : widgets)
        fade(widget, 1, sink, {widget.Get(), [widget = widget] { widget->Active(false); }});
    // Runs when the guard ends, so a caller must keep the guard: dropping the result brings
    // everything back at once.
    return Action<>([=] {
        for (const auto& [widget, sink] : widgets) {
            // The widget may have been destroyed while it was aside.
            if (!widget) continue;
            // Needed before the fade, which would otherwise run on a hidden widget. For cursors
            // this is the whole return.
            widget->Active(true);
            fade(widget, 0, sink, {});
        }
    });
}

Routine TutorialCommonUIManager::UntilTownIsSeen() {
    // Leaves before a guard is taken, so nothing fades out and in when the town is free already.
    if (StreetVisit::IsFree()) co_return;
    // Lives in the coroutine, so the widgets return when the loop ends or when the routine is
    // destroyed early.
    const Guard aside = DodgeAllUI();
    while (!StreetVisit::IsFree()) co_await NextFrame();
}

void TutorialCommonUIManager::AllClearCommonUI() {
    Dismiss(guideDialog);
    Dismiss(guideComment);
    HideCursor();
    HideAllCursor();
    CloseAssistantSpotLight();
    // Gives up the manager's share alone; a PlayMovie that still waits holds its own.
    UnloadCpkFile();
}

}
