#pragma once
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct UserChara;
}

class PhotoStudio;

// Whether the photo is to have a live picture behind the pomms, or one of the album.
class SelectPhotoModeDialog : public ClosableDialog {
public:
    MEMBER_ENUM(Mode, int, None, Album, Camera)

    void OnAlbum() { Choose(Mode::Album); }
    void OnCamera() { Choose(Mode::Camera); }
    Mode Chosen() const { return chosen; }

protected:
    void OnInit() override;
    void OnOpen() override { chosen = Mode::None; }

private:
    void Choose(Mode mode);

    Mode chosen = Mode::None;

    REFLECT(SelectPhotoModeDialog, ClosableDialog)
    METHODS(OnAlbum, OnCamera)
};

// Welcomes the player at his first visit.
class UIPhotoModeInstruction : public UI_Base {
public:
    void SetImage(Ref<Sprite> sprite);

    void OnClickStartCamera();
    void EscapeClose() override {}  // he is to read it

protected:
    void Init() override;
    void OpenAction(Action<> onComplete) override { FadeIn(std::move(onComplete)); }
    void CloseAction(Action<> onComplete) override { FadeOut(std::move(onComplete)); }

private:
    Ref<Image> welcomeImage;

    REFLECT(UIPhotoModeInstruction, UI_Base, welcomeImage)
    METHODS(OnClickStartCamera)
};

// The way from a pomm to its photo and back: the choice, the phone's permission, and the studio. There is one, below
// the out-game.
class PhotoModeSelect : public Behaviour {
public:
    static void OpenPhotoModeSelect(Shared<Net::UserChara> chara, Action<> onClosed);

    // ---- The phone's album answers with one of these

    void GetImagePath(std::string path) { std::exchange(onPicked, {})(std::move(path)); }
    void CancelOpenAlbum(std::string) { GetImagePath(""); }

private:
    Routine Visit(int charaId, Action<> onClosed);
    Routine Welcome();
    Routine PhotographLive(int charaId);
    Routine PhotographOnPicture(int charaId);
    Routine PhotoMode(int charaId, Shared<Texture> albumPicture);
    Routine BuildStudio(std::string bundle);

    Action<std::string> onPicked;
    Ref<PhotoStudio> studio;
    RoutineHandle visit;

    REFLECT(PhotoModeSelect, Behaviour)
    METHODS(GetImagePath, CancelOpenAlbum)
};

}
