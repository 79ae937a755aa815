#pragma once
#include "engine/template/Templates.h"
#include "net/List.h"
#include "photo/studio/PictureSize.h"
#include "ui/screen/UI_Base.h"

namespace Engine {
class TouchReceiver;
struct Touch;
}

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Orbwell {

class PhotoCapture;
class PhotoPommModel;
class PhotoStudioCam;
class PhotoStudioFrame;
class PhotoStudioMenu;
class PhotoStudioMotionSelectDialog;
class PhotoStudioPommButton;
class PhotoStudioPommSelectDialog;
class PhotoStudioPommSelectUI;

// The screen in which the player poses pomms over a picture and takes photos of them. From back to front it has the
// picture, the pomms, the frame, more pomms, and the keys: a camera for each.
class PhotoStudio : public UI_Base {
public:
    MEMBER_ENUM(State, int, Idle, Create, Select, FrameSelect, decide)
    static constexpr std::size_t MaxPommModelNum = 10;
    static constexpr float modelScreenZ = 10;  // how far from the camera the pomms stand

    // Before it opens, with the pomm that he places first. Without a picture from the album he sees what the phone's
    // camera sees.
    void SetUp(int charaId, Shared<Texture> albumPicture, std::string shareText);

    Shared<Zelkor::AssetBundles::Holder> layout;  // stays open for it

    bool IsCamera() const { return !album; }
    bool IsPortrait() const { return screenType != PhotoShape::LandScape; }
    Quat Turn() const { return Turned(IsPortrait() ? 0 : -90); }  // of the layout
    glm::ivec2 PictureSize() const;                               // in pixels, in the middle of the screen

    State PhotoState() const { return currentPhotoStudio; }
    void OnChangePhotoState(State state);
    void EscapeClose() override;

    // ---- For a photo

    // Nothing else is on the screen, and his copyright is on the picture.
    Guard ShowPictureAlone();
    void HoldPicture(bool isHeld);  // what the camera sees
    bool IsFaceDialogOpen() const;
    Routine Blink(Color color, Action<> inTheMiddle);
    Zelkor::Net::List<int> PosedCharaIds() const;  // each once, in the order in which they came
    int FrameId() const;

    // ---- Posing: PhotoStudioPosing.cpp

    Ref<Camera> PommCamera() const { return pommCamera; }
    void CreatePomm(int charaId);  // the next tap on the picture places it
    void SelectPommModel(PhotoPommModel& pomm);
    void DeletePommModel(PhotoPommModel& pomm);
    void OnSelectPommRotate();
    void OnSelectPommMove();
    void OnSelectPommSetting();
    void OnChangeCharacterDepth();
    void DeleteCurrentSelectPommModel();

    // ---- Its keys

    void OnTapBackButton() { EscapeClose(); }
    void OnChangeScreenROtate();
    void OnTapCameraReverseButton();
    void OnCameraFrame();
    void OnSelectPommButton();
    void OnLight();
    void OnLightDetail();
    void AllPommPause() { PlayOpenSE(), SetPommsPlaying(false); }
    void AllPommPlay() { PlayOpenSE(), SetPommsPlaying(true); }
    void OnTapResetButton();
    void OnDownPreviewImage() { isPreviewTapDown = true; }
    void OnTapPreviewImage();

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    void TakeOver();
    Routine Leave();
    bool IsBusy() const;
    void ShowShape(PhotoShape shape);
    void SetFooter();
    bool CloseDialogs();

    void OnFrame() override;
    void TouchInput();
    void SingleTouch(const Touch& touch);
    void DoubleTouch(const Touch& first, const Touch& second);
    void DragStep(Vec2 position);
    void TouchEnd(const Touch& touch);
    void DoLockRaycaster(bool isLocked);
    void AddPomm(Vec2 position);
    bool IsSelectingPomm() const { return currentPhotoStudio == State::Select && currentSelectPommModel; }
    void SelectPommUI();
    void DirtyPommLabel();
    void SetPommsPlaying(bool isPlaying);

    Ref<GameObject> stage;                                     // all of it
    std::vector<Ref<GameObject>> cameraObjects, albumObjects;  // of the two kinds of pictures
    Ref<PhotoStudioCam> deviceCamera;
    Ref<RawImage> albumImage;
    Ref<RectTransform> pictureMask, pictureArea;  // what is seen of the picture, and the same turned with the layout
    Ref<GameObject> preview;                      // takes the touches on the picture
    Ref<Image> copyright;

    Ref<Camera> pommCamera, frontPommCamera;
    Ref<GameObject> pommRoot;
    Template<PhotoPommModel> pommTemplate;
    Ref<PhotoStudioPommSelectUI> selectPommUI;

    Ref<GameObject> controls;  // which a tap on the picture hides
    Ref<RectTransform> room;   // what notches leave of the screen
    Ref<RectTransform> panels, shelf;
    std::vector<Ref<Transform>> rotateButtons;  // signs that turn with the phone
    Ref<GameObject> header, reverseButton, frameButton;
    Ref<GameObject> footer, footerKeys, lightFooter, lightHighlight, addHighlight;
    Ref<GameObject> takeButton, smallTakeButton, dropText;
    Ref<Image> shapeSign;
    std::vector<Ref<Sprite>> shapeSprites;
    Ref<PhotoStudioPommButton> addButton;  // shows who waits to be placed
    Ref<Label> pommCountText;
    Ref<Image> fadeImage;

    Ref<PhotoCapture> photo;
    Ref<PhotoStudioFrame> frames;
    Ref<PhotoStudioMenu> menu;
    Ref<PhotoStudioPommSelectDialog> selectPommDialog;
    Ref<PhotoStudioMotionSelectDialog> selectMotionDialog;

    State currentPhotoStudio = State::Idle;
    PhotoShape screenType = PhotoShape::Portrait;
    Vec2 shownOn{0};  // the screen's size
    bool isActiveLightingFooter = false;
    Shared<Texture> album;
    std::vector<Guard> taken;  // of the out-game
    RoutineHandle leaving, reversing;

    std::vector<Ref<PhotoPommModel>> models;
    Ref<PhotoPommModel> currentSelectPommModel;
    int createPommCharaId = 0;
    bool isTouch = false, isDrag = false, doubleTouch = false, isPreviewTapDown = false;
    Vec2 beforePosition{0};

    REFLECT(PhotoStudio, UI_Base, stage, cameraObjects, albumObjects, deviceCamera, albumImage, pictureMask,
            pictureArea, preview, copyright, pommCamera, frontPommCamera, pommRoot, pommTemplate, selectPommUI,
            controls, room, panels, shelf, rotateButtons, header, reverseButton, frameButton, footer, footerKeys,
            lightFooter, lightHighlight, addHighlight, takeButton, smallTakeButton, dropText, shapeSign, shapeSprites,
            addButton, pommCountText, fadeImage, photo, frames, menu, selectPommDialog, selectMotionDialog)
    METHODS(OnTapBackButton, OnChangeScreenROtate, OnTapCameraReverseButton, OnCameraFrame, OnSelectPommButton, OnLight,
            OnLightDetail, AllPommPause, AllPommPlay, OnTapResetButton, OnDownPreviewImage, OnTapPreviewImage)
};

}
