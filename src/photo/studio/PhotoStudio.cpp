/*
 * Opens and closes the photo screen, moves it between its states and lays it out for the chosen
 * picture shape. SetUp prepares the picture and the first pomm before the screen opens; OnOpen
 * then borrows input and music from the out-game and keeps Guards, which OnClose drops to give
 * them back. Keys change the mode through OnChangePhotoState, which ends a selection before the
 * new state counts. ShowShape derives the layout from screenType and the screen's size, while
 * SetFooter works out from dialogs, menu and light switch which keys are seen.
 */
#include "photo/studio/PhotoStudio.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CameraFrameData.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "model/photo/CameraFrame.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameInput.h"
#include "outgame/hub/OutGameUI.h"
#include "photo/posing/PhotoPommModel.h"
#include "photo/posing/PhotoStudioMenu.h"
#include "photo/posing/PhotoStudioMotionSelectDialog.h"
#include "photo/posing/PhotoStudioPommButton.h"
#include "photo/posing/PhotoStudioPommSelectDialog.h"
#include "photo/posing/PhotoStudioPommSelectUI.h"
#include "photo/studio/PhotoCapture.h"
#include "photo/studio/PhotoStudioCam.h"
#include "photo/studio/PhotoStudioFrame.h"

namespace Orbwell {

constexpr float HeaderSize = 112, FooterSize = 145;
constexpr float POMM_HEIGHT = 200;  // at first, in UI units
constexpr float TO_BLINK = 0.1f, FROM_BLINK = 0.3f;

// ---- Opening

void PhotoStudio::SetUp(int charaId, Shared<Texture> albumPicture, std::string shareText) {
    stage->SetActive(true);
    // This has to come first: IsCamera() only asks whether album is null, and the lines below
    // choose objects and keys by it.
    album = std::move(albumPicture);
    albumImage->texture = album ? Ref<Texture>(*album) : nullptr;
    photo->shareText = std::move(shareText);
    Utility::SetActiveAllSceneObject(cameraObjects, IsCamera());
    Utility::SetActiveAllSceneObject(albumObjects, !IsCamera());
    reverseButton->SetActive(IsCamera() && PhotoStudioCam::IsSwitchableCamera());
    frameButton->SetActive(!Data<CameraFrameData>().empty());
    controls->SetActive(true);
    isActiveLightingFooter = false;
    // An orthographic size is half the height that a camera sees. With a view 1600 units high it
    // is 800 / 200 = 4, so 8 world units fill the height and each measures 200 UI units. Both
    // cameras get the same size, or a pomm would change its size between the layers.
    for (const Ref<Camera>& camera : {pommCamera, frontPommCamera})
        camera->orthographicSize = CachedCanvas()->ViewSize().y / 2 / POMM_HEIGHT;
    if (IsCamera()) deviceCamera->SetUp(false);
    // A square picture counts as upright, and so does the live camera.
    ShowShape(album && album->Width() > album->Height() ? PhotoShape::LandScape : PhotoShape::Portrait);
    menu->LoadAsset();
    selectPommDialog->BeginVisit();
    CreatePomm(charaId);
    DirtyPommLabel();
}

void PhotoStudio::OnOpen() {
    TakeOver();
    menu->ColorReset();
    photo->ShowShareCount();
    SetFooter();
}

// The out-game rests below.
void PhotoStudio::TakeOver() {
    const Ref<OutGameUI> hub = OutGameUI::I();
    taken.push_back(hub->CharaStage()->Take({.light = SceneLightType::UI}));
    hub->CharaCamera()->SetEnabled(false);
    for (const Ref<Behaviour>& part : {Ref<Behaviour>(hub->UiCamera()), Ref<Behaviour>(hub->OutGameInput())}) {
        part->SetEnabled(false);
        taken.push_back(Guard({part.Get(), [part] { part->SetEnabled(true); }}));
    }
    // The exchange turns multi-touch on at once and leaves the old value in the guard. Posing with
    // two fingers depends on it.
    taken.push_back(Guard([was = std::exchange(Input::I().isMultiTouch, true)] { Input::I().isMultiTouch = was; }));
    // The id of the music is read while the guard is built, so this must precede StopBGM.
    taken.push_back(Guard({this, [music = SoundManager::I()->CurrentBGMID()] { SoundManager::I()->PlayBGM(music); }}));
    SoundManager::I()->StopBGM();
}

// ---- Leaving

bool PhotoStudio::IsBusy() const { return leaving.IsRunning() || photo->IsBusy() || !IsOpened(); }

// Not while a photo is being taken or saved: that needs all this.
void PhotoStudio::EscapeClose() {
    if (!IsBusy()) leaving = StartRoutine(Leave());
}

// Ends what is going on, waits until the out-game's fade covers the screen, and closes behind it.
// EscapeClose keeps the handle, so IsBusy turns down a second attempt meanwhile.
Routine PhotoStudio::Leave() {
    PlayCloseSE();
    CloseDialogs();
    menu->HideMenu();
    photo->Discard();
    OnChangePhotoState(State::Idle);
    co_await Ask<>([](auto covered) { OutGameUI::I()->FadeOut(covered); });
    // CloseDialogs passes over a dialog that is not yet IsOpened, hence a new try in each frame.
    while (selectPommDialog->IsOpen()) {  // as he left it was on its way, maybe with a choice
        CloseDialogs();
        co_await NextFrame();
    }
    // A choice made during the wait has run CreatePomm and set Create again. Without one this
    // returns at once.
    OnChangePhotoState(State::Idle);
    Close();
    stage->SetActive(false);
}

void PhotoStudio::OnClose() {
    OnTapResetButton();
    frames->Clear();
    deviceCamera->Release();
    albumImage->texture = nullptr;
    album = nullptr;
    isTouch = isDrag = doubleTouch = isPreviewTapDown = false;
    selectPommUI->EndTurn();
    // If two fingers are still down, no end of their touch would unlock the keys later, as OnFrame
    // stops with the screen.
    DoLockRaycaster(false);
    taken.clear();
}

// ---- What the player is doing

void PhotoStudio::OnChangePhotoState(State state) {
    // As the same state is passed over, changing from one selected pomm to another takes a detour
    // through Idle.
    if (state == currentPhotoStudio) return;
    // IsSelectingPomm looks at the old state, so this must run before the new one is stored. It
    // also calls the pomm, so whoever destroys a selected one has to come here first.
    if (IsSelectingPomm()) {
        currentSelectPommModel->ChangeState(PhotoPommModel::State::None);
        currentSelectPommModel = nullptr;
        selectMotionDialog->CloseSilently();
    }
    currentPhotoStudio = state;
    SelectPommUI();

    // Where one is to be placed, a tap on the others is one on the picture.
    const bool isPlacing = state == State::Create;
    for (const Ref<PhotoPommModel>& pomm : models) pomm->SetColliderEnable(!isPlacing);
    dropText->SetActive(isPlacing);
    addButton->Set(isPlacing ? createPommCharaId : 0, true);
    frames->Object().SetActive(state == State::FrameSelect);
    header->SetActive(state != State::FrameSelect || !IsPortrait());  // it has the place of the frames
    menu->SetLightModelActive(state != State::decide);
}

bool PhotoStudio::IsFaceDialogOpen() const { return selectMotionDialog->IsOpen(); }

bool PhotoStudio::CloseDialogs() {
    // The result tells callers whether a closing sound is due.
    bool wasOpen = false;
    for (const Ref<ClosableDialog>& dialog :
         {Ref<ClosableDialog>(selectPommDialog), Ref<ClosableDialog>(selectMotionDialog)})
        if (dialog->IsOpened()) dialog->CloseSilently(), wasOpen = true;
    return wasOpen;
}

// Upright, the footer gives way to what lies over it. Turned, that lies beside it.
void PhotoStudio::SetFooter() {
    const bool isFree = !selectPommDialog->IsOpen() && !menu->IsOpenMenu();
    const bool isShown = isFree || !IsPortrait();
    const bool isLight = isActiveLightingFooter;
    // Upright with the light keys out, the footer gives way to the light footer and the small
    // button replaces the big one. With the pomm dialog or the menu open, isShown is false and
    // neither button is seen. Turned, the footer and the big button stay throughout.
    const bool isSmall = IsPortrait() && (isLight || IsFaceDialogOpen());
    SetActiveCheck(footer, (isFree && !isLight) || !IsPortrait());
    SetActiveCheck(footerKeys, isShown);
    SetActiveCheck(lightFooter, isLight && isShown && controls->IsActive());
    SetActiveCheck(lightHighlight, isLight);
    SetActiveCheck(addHighlight, selectPommDialog->IsOpen());
    SetActiveCheck(takeButton, isShown && !isSmall);
    SetActiveCheck(smallTakeButton, isShown && isSmall);
}

// ---- The shape of the picture

void PhotoStudio::OnChangeScreenROtate() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Wraps at the number of sprites, so shapeSprites needs one for each shape, in the order of
    // the enum.
    ShowShape(PhotoShape((int(screenType) + 1) % int(shapeSprites.size())));
    OnChangePhotoState(State::Idle);
}

glm::ivec2 PhotoStudio::PictureSize() const {
    std::optional<float> aspect;
    if (album) {
        // The ratio is at least 1 whichever way the picture lies: 4000 x 3000 and 3000 x 4000 both
        // give 1.33. The braces make minmax return values; with two temporaries it would return
        // references that dangle.
        const auto [shorter, longer] = std::minmax({float(album->Width()), float(album->Height())});
        aspect = longer / shorter;
    }
    return PictureSizeOn(Device::I().screenSize, screenType, aspect);
}

void PhotoStudio::ShowShape(PhotoShape shape) {
    screenType = shape;
    shownOn = Device::I().screenSize;
    shapeSign->sprite = shapeSprites.at(std::size_t(shape));
    // From pixels to UI units: with a view 720 wide on a screen of 1440 pixels, a picture of 1440
    // x 1920 becomes 720 x 960.
    const Vec2 seen = Vec2(PictureSize()) * (CachedCanvas()->ViewSize().x / Device::I().screenSize.x);
    // What turns with the layout needs its sides swapped: 1280 x 720, turned by a quarter, covers
    // the 720 x 1280 that is seen.
    const Vec2 upright = IsPortrait() ? seen : Vec2(seen.y, seen.x);
    pictureMask->sizeDelta = seen;
    for (const Ref<RectTransform>& turning : {pictureArea, Ref<RectTransform>(RectOf(albumImage->Object()))}) {
        turning->sizeDelta = upright;
        turning->rotation = Turn();
    }
    for (const Ref<Transform>& sign : rotateButtons) sign->rotation = Turn();

    const Vec2 free = room->Size();
    // Header and footer do not turn, so the turned panels fit between them. Of a room of 720 x
    // 1280 they get 1280 - 112 - 145 = 1023 by 720, and their middle shifts by (145 - 112) / 2 =
    // 16.5 because the footer is the larger.
    panels->sizeDelta = IsPortrait() ? free : Vec2(free.y - HeaderSize - FooterSize, free.x);
    panels->position = {0, IsPortrait() ? 0 : (FooterSize - HeaderSize) / 2, 0};
    panels->rotation = Turn();
    // Turned, the panels already leave the footer out.
    shelf->SetOffsets({0, IsPortrait() ? FooterSize : 0}, {0, 0});
    menu->SyncLightRotate();
    for (const Ref<PhotoPommModel>& pomm : models) pomm->UpdateRotate(IsPortrait());
}

// ---- The camera

void PhotoStudio::OnTapCameraReverseButton() {
    if (reversing.IsRunning() || IsBusy()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OnChangePhotoState(State::Idle);
    // The switch happens while black covers the picture, so the gap until the other camera
    // delivers does not begin in plain sight.
    reversing = StartRoutine(Blink({0, 0, 0, 1}, {deviceCamera.Get(), &PhotoStudioCam::SwitchCamera}));
}

Routine PhotoStudio::Blink(Color color, Action<> inTheMiddle) {
    fadeImage->color = Color(Vec3(color), 0);
    fadeImage->SetEnabled(true);
    co_await FadeTo(fadeImage->color, *fadeImage, 1, TO_BLINK);
    inTheMiddle();
    co_await FadeTo(fadeImage->color, *fadeImage, 0, FROM_BLINK);
    fadeImage->SetEnabled(false);
}

void PhotoStudio::HoldPicture(bool isHeld) {
    // Over an album picture there is no camera view, and neither call has an effect.
    if (isHeld) deviceCamera->Pause();
    else deviceCamera->Play();
}

Guard PhotoStudio::ShowPictureAlone() {
    // The caller must hold the Guard until the photo is captured, since dropping it brings the
    // keys back.
    CachedCanvas()->SetEnabled(false);
    copyright->SetEnabled(true);
    return Guard({this, [this] {
                      CachedCanvas()->SetEnabled(true);
                      copyright->SetEnabled(false);
                  }});
}

// ---- The frame

void PhotoStudio::OnCameraFrame() {
    if (currentPhotoStudio == State::FrameSelect) {
        PlaySE(SE_ID::TAP_CLOSE);
        return OnChangePhotoState(State::Idle);
    }
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (CloseDialogs()) PlaySE(SE_ID::TAP_CLOSE);
    if (!IsPortrait()) menu->HideMenu();  // there is no room for both
    OnChangePhotoState(State::FrameSelect);
    frames->Init();
}

int PhotoStudio::FrameId() const { return frames->CurrentFrame() ? frames->CurrentFrame()->Id : 0; }

// ---- The light

void PhotoStudio::OnLight() {
    OnChangePhotoState(State::Idle);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CloseDialogs();
    menu->HideMenu();
    // A second tap puts the light keys away again. OnFrame shows the change through SetFooter.
    isActiveLightingFooter = !isActiveLightingFooter;
}

void PhotoStudio::OnLightDetail() {
    OnChangePhotoState(State::Idle);
    isActiveLightingFooter = false;
    menu->OpenMenu();
}

}
