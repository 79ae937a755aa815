/*
 * Turns touches into the placing, selecting, moving and turning of pomms, and keeps the list of
 * those in the picture. OnFrame reads the touches after the UI has handled them, so the tap
 * handlers still see the flags of the gesture that is just ending. A pomm is chosen by CreatePomm,
 * placed by AddPomm when a finger lifts, and selected by SelectPommModel. Selections end through
 * OnChangePhotoState, which has to happen before a pomm is destroyed.
 */
#include "core/sound/PlaySE.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Format.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "photo/posing/PhotoPommModel.h"
#include "photo/posing/PhotoStudioMenu.h"
#include "photo/posing/PhotoStudioMotionSelectDialog.h"
#include "photo/posing/PhotoStudioPommSelectDialog.h"
#include "photo/posing/PhotoStudioPommSelectUI.h"
#include "photo/studio/PhotoStudio.h"

// The pomms in the studio, and the fingers that pose them.
namespace Orbwell {

constexpr float thresholdDistance = 30;  // pixels until a touch is a drag
constexpr float SelectUISizeOffset = 0.3f;
constexpr const char* COUNT = "<color=yellow>{0}</color>/{1}";

// ---- Fingers. The UI has had them before

void PhotoStudio::OnFrame() {
    if (!IsOpened()) return;
    if (shownOn != Device::I().screenSize) ShowShape(screenType);  // a phone was unfolded
    // Under an open dialog the fingers belong to the dialog alone.
    if (!selectPommDialog->IsOpen() && !IsFaceDialogOpen()) TouchInput();
    SelectPommUI();
    SetFooter();
}

void PhotoStudio::TouchInput() {
    const std::vector<Touch> touches = Input::I().touches;
    if (touches.size() == 1) SingleTouch(touches[0]);
    if (touches.size() == 2) DoubleTouch(touches[0], touches[1]);
}

void PhotoStudio::SingleTouch(const Touch& touch) {
    // When one of two fingers lifts, doubleTouch stays set. The finger that remains thus neither
    // starts a drag nor moves the pomm with a jump, and its end unlocks the keys.
    if (touch.phase == Touch::Phase::Began && !doubleTouch) {
        isDrag = false;
        isTouch = true;
        beforePosition = touch.position;
    }
    if (touch.phase == Touch::Phase::Moved && !doubleTouch) DragStep(touch.position);
    if (touch.phase < Touch::Phase::Ended) return;
    TouchEnd(touch);
    if (doubleTouch) DoLockRaycaster(false);
    // Cleared last, as TouchEnd and the unlocking belong to the gesture that ends here.
    isDrag = isTouch = doubleTouch = isPreviewTapDown = false;
}

// While two fingers pose a pomm, neither presses a key.
void PhotoStudio::DoubleTouch(const Touch& first, const Touch& second) {
    // The exchange locks only in the first frame of the gesture.
    if (!std::exchange(doubleTouch, true)) DoLockRaycaster(true);
    if (currentSelectPommModel) currentSelectPommModel->OnDoubleTouch(first, second);
    const bool haveBothLeft = first.phase >= Touch::Phase::Ended && second.phase >= Touch::Phase::Ended;
    if (haveBothLeft) SingleTouch(second);  // else the keys would stay locked
}

void PhotoStudio::DoLockRaycaster(bool isLocked) {
    CachedCanvas()->Object().GetComponent<TouchReceiver>()->SetEnabled(!isLocked);
    menu->SetIgnoreChangeValue(isLocked);
}

// One that begins on the picture turns the pomm, one on the pomm moves it.
void PhotoStudio::DragStep(Vec2 position) {
    // At 30 pixels from the start it is still a tap, at 31 a drag. beforePosition waits at the
    // start until then, so the first step carries all 31 pixels; after that any movement counts.
    if (!isDrag && glm::distance(position, beforePosition) <= thresholdDistance) return;
    // Set when the touch went down on the picture, and used up here so that the turning starts
    // once per drag.
    if (std::exchange(isPreviewTapDown, false) && currentSelectPommModel) selectPommUI->OnInputRotateDown();
    isDrag = true;
    if (currentSelectPommModel) currentSelectPommModel->OnDragPosition(position - beforePosition);
    menu->OnMoveTouch();
    beforePosition = position;
}

void PhotoStudio::TouchEnd(const Touch& touch) {
    // A touch that the system cancels places nobody.
    if (touch.phase == Touch::Phase::Ended) AddPomm(touch.position);
    menu->OnEndTouch();
    selectPommUI->EndTurn();
    // Turning is the mode at rest. SelectPommModel sets Move anew when a pomm is touched.
    if (currentSelectPommModel) currentSelectPommModel->ChangeState(PhotoPommModel::State::Rotate);
}

void PhotoStudio::OnTapPreviewImage() {
    if (CloseDialogs()) PlaySE(SE_ID::TAP_CLOSE);
    // OnFrame resets these flags only after this handler, so the end of a drag or of a two-finger
    // pose is not taken for a tap.
    const bool isGesture = doubleTouch || isDrag;
    // A tap first ends a selection or closes the frame picker, and only when idle does it hide or
    // show the controls. During Create neither branch applies, and the same tap goes on to
    // AddPomm.
    if (!isGesture && (currentSelectPommModel || currentPhotoStudio == State::FrameSelect)) {
        if (currentPhotoStudio == State::FrameSelect) PlaySE(SE_ID::TAP_CLOSE);
        OnChangePhotoState(State::Idle);
        controls->SetActive(true);
    } else if (!isGesture && currentPhotoStudio == State::Idle) {
        controls->SetActive(!controls->IsActive());
    }
}

// ---- Placing them

void PhotoStudio::OnSelectPommButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // The button also closes the dialog it has opened.
    if (selectPommDialog->IsOpened()) return selectPommDialog->CloseSilently();
    OnChangePhotoState(State::Idle);
    isActiveLightingFooter = false;
    menu->HideMenu();
    selectPommDialog->OpenDialog({this, &PhotoStudio::CreatePomm}, {this, &PhotoStudio::OnTapResetButton});
}

void PhotoStudio::CreatePomm(int charaId) {
    // Stored before the state changes, because OnChangePhotoState hands this id to the add button.
    createPommCharaId = charaId;
    OnChangePhotoState(State::Create);
    isActiveLightingFooter = false;
    menu->HideMenu();
}

// Only where the finger has left the bare picture.
void PhotoStudio::AddPomm(Vec2 position) {
    const bool hasRoom = currentPhotoStudio == State::Create && models.size() < MaxPommModelNum;
    // A key that lies over the picture is hit first and places nobody. Pomms do not get in the
    // way, as their colliders are off during Create.
    if (!hasRoom || EventSystem::I().HitAt(position) != preview) return;
    const auto chara = Data<CharaData>().Get(createPommCharaId);
    if (!chara) return;
    PhotoPommModel& pomm = pommTemplate.Instantiate(*pommRoot);
    models.push_back(pomm);
    pomm.Init(*this, *chara, pommCamera->ScreenToWorld({position, modelScreenZ}));
    // One choice places one pomm. The returns above leave Create on, so the player can tap again.
    OnChangePhotoState(State::Idle);
    DirtyPommLabel();
}

void PhotoStudio::DirtyPommLabel() {
    pommCountText->text = Format(COUNT, int(models.size()), int(MaxPommModelNum));
    // With 10 of 10 in the picture nobody else can be chosen until one is removed.
    selectPommDialog->SetListViewEnabled(models.size() < MaxPommModelNum);
}

// Whoever waits to be placed still comes.
void PhotoStudio::OnTapResetButton() {
    if (IsSelectingPomm()) OnChangePhotoState(State::Idle);
    // The list is emptied before the objects go, so nothing that runs meanwhile finds a destroyed
    // pomm in it.
    for (const Ref<PhotoPommModel>& pomm : std::exchange(models, {})) pomm->Object().Destroy();
    DirtyPommLabel();
}

void PhotoStudio::DeletePommModel(PhotoPommModel& pomm) {
    // The selection must end while the pomm still exists, since ending it changes the pomm's state
    // and closes its dialog.
    if (currentSelectPommModel == &pomm) OnChangePhotoState(State::Idle);
    std::erase(models, Ref(&pomm));
    pomm.Object().Destroy();
    DirtyPommLabel();
}

// ---- The one that is selected

void PhotoStudio::SelectPommModel(PhotoPommModel& pomm) {
    if (doubleTouch || currentPhotoStudio == State::decide) return;
    const bool wasSelected = currentSelectPommModel == &pomm;
    if (!wasSelected || selectMotionDialog->IsOpened()) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (!wasSelected) {
        // Idle lets go of the pomm selected before; going straight from Select to Select would do
        // nothing. The new one is stored after both changes, or the first would clear it.
        OnChangePhotoState(State::Idle);
        OnChangePhotoState(State::Select);
        currentSelectPommModel = pomm;
    }
    pomm.ChangeState(PhotoPommModel::State::Move);
    CloseDialogs();
    isActiveLightingFooter = false;
    menu->HideMenu();
}

// They lie just below it, as the player sees it.
void PhotoStudio::SelectPommUI() {
    const bool isFree = !selectPommDialog->IsOpen() && !menu->IsOpenMenu();
    // Hidden during a one-finger drag, and under the pomm dialog or the menu.
    const bool isShown = currentSelectPommModel && !(isDrag && isTouch) && isFree;
    selectPommUI->SetShowCheck(isShown);
    if (!isShown) return;
    const Transform& pomm = currentSelectPommModel->Object().Transform();
    // The distance grows with the pomm: 0.3 world units at scale 1, 0.6 at scale 2. Turn() makes
    // it point down in the turned layout as well.
    const Vec3 below = Turn() * Vec3(0, -SelectUISizeOffset * pomm.scale.x, 0);
    RectTransform& place = selectPommUI->Rectangle();
    place.rotation = Turn();
    // The viewport runs from 0 to 1, so 0.5 on a view 720 wide becomes 360 UI units.
    place.SetAnchoredPosition(Vec2(pommCamera->WorldToViewport(pomm.WorldPosition() + below)) *
                              CachedCanvas()->ViewSize());
    selectPommUI->SetFrameScale(pomm.scale.x);
    selectPommUI->SwapCharacterLayer(*currentSelectPommModel, true);
}

void PhotoStudio::OnSelectPommRotate() {
    if (currentSelectPommModel) currentSelectPommModel->ChangeState(PhotoPommModel::State::Rotate);
}

void PhotoStudio::OnSelectPommMove() {
    if (currentSelectPommModel) currentSelectPommModel->ChangeState(PhotoPommModel::State::Move);
}

void PhotoStudio::OnChangeCharacterDepth() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (currentSelectPommModel) selectPommUI->SwapCharacterLayer(*currentSelectPommModel, false);
}

void PhotoStudio::DeleteCurrentSelectPommModel() {
    if (currentSelectPommModel) DeletePommModel(*currentSelectPommModel);
}

void PhotoStudio::OnSelectPommSetting() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const Ref<PhotoPommModel> pomm = currentSelectPommModel;
    // Without a selection, or when the player's data has no such chara, the dialog stays shut.
    const auto chara = pomm ? Data<UserCharaData>().Get(pomm->CharaId()) : nullptr;
    if (!chara) return;
    // Both callbacks are bound to this pomm. That holds because the dialog is closed when the
    // selection ends, before the pomm can be destroyed.
    selectMotionDialog->Set(*chara, pomm->isShowShadow(), pomm->FaceIndex(), {pomm.Get(), &PhotoPommModel::ChangeFace},
                            {pomm.Get(), &PhotoPommModel::SetShadow});
    selectMotionDialog->OpenDialog();
}

// ---- All of them

void PhotoStudio::SetPommsPlaying(bool isPlaying) {
    for (const Ref<PhotoPommModel>& pomm : models) pomm->SetPlaying(isPlaying);
}

Zelkor::Net::List<int> PhotoStudio::PosedCharaIds() const {
    std::vector<int> ids;
    // Pomms of chara 5, 3 and 5 give 5, 3. With at most 10 of them a plain search is enough.
    for (const Ref<PhotoPommModel>& pomm : models)
        if (std::ranges::find(ids, pomm->CharaId()) == ids.end()) ids.push_back(pomm->CharaId());
    return ids;
}

}
