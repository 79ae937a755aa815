#pragma once
#include "core/Game.h"
#include "engine/draw/Picture.h"
#include "engine/flow/Answer.h"
#include "engine/ui/Graphic.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class PhotoStudio;

// Takes a photo of what is seen in the studio, and shows it: the player saves it, gives it to other apps, or goes back
// to posing.
class PhotoCapture : public UiBehaviour {
public:
    // One thing at a time: taking, saving and sending. None may lose the picture meanwhile.
    bool IsBusy() const { return work.IsRunning(); }
    void Discard();
    void ShowShareCount();

    std::string shareText;  // what the server wants to be said; may be none

    void OnTapTakePhoto();
    void TapPhotoBackButton();
    void OnTapPhotoSaveButton();
    void OnTapPhotoSendButton();
    void OnClickShare();

private:
    Routine TakePhoto();
    void Show(Picture screen);
    Routine SavePhoto();
    void Report();
    Routine SendPhoto();

    Ref<PhotoStudio> studio;
    Ref<GameObject> photoConfirmRoot;
    Ref<Image> photoImage;
    Ref<GameObject> shareButton, shareTip;
    Ref<Label> shareTextCount;

    Picture photo;  // upright, as others get it
    Shared<Texture> texture;
    Shared<Texture> seen;  // as it was on the screen, which the player may hold on its side
    Shared<Sprite> picture;
    bool isCurrentPhotoSaved = false;
    std::optional<Ask<std::string>> address;  // of its file, for other apps; the phone may take a while
    RoutineHandle work;

    REFLECT(PhotoCapture, UiBehaviour, Optional(studio), photoConfirmRoot, photoImage, shareButton, shareTip,
            shareTextCount)
    METHODS(OnTapTakePhoto, TapPhotoBackButton, OnTapPhotoSaveButton, OnTapPhotoSendButton, OnClickShare)
};

}
