/*
 * Leads the player from a pomm's window into the photo studio, with either the live camera or an
 * album picture behind the pomm. One visit runs as a single routine: a welcome if it is still due,
 * the choice of mode, the permission, and then the studio until it closes. Guards give back the
 * shield, the waiting sign and the faded screen at every early return. The studio is built on
 * first use and kept for later visits.
 */
#include "photo/studio/PhotoModeSelect.h"
#include "assets/AssetBundleLoader.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/android/JavaObject.h"
#include "engine/device/Files.h"
#include "engine/draw/TextureFile.h"
#include "model/photo/CameraApi.h"
#include "model/player/UserChara.h"
#include "net/call/WaitForApi.h"
#include "outgame/chara/view/UICharaInfo.h"
#include "outgame/chara/window/UIDeckOrganize.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "photo/studio/PhotoStudio.h"
#include "tutorial/LocalTutorials.h"
#include "tutorial/PommFaceTutorial.h"
#include "ui/loading/UIShield.h"
#include "ui/loading/Waiting.h"
#include "ui/message/CameraPermission.h"

namespace Orbwell {

constexpr const char* LAYOUTS = "photo_mode";
constexpr const char* WELCOME_IMAGE = "photostudio/welcome_image";
constexpr const char* CAMERA_LESSON = "outgame_pommcamera";

// ---- The two dialogs, before the pomm of the window below

void SelectPhotoModeDialog::OnInit() { CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera(); }

void SelectPhotoModeDialog::Choose(Mode mode) {
    if (!TakeTap()) return;
    // Stored before closing, because Visit reads it as soon as the dialog has ended.
    chosen = mode;
    CloseSilently();
}

void UIPhotoModeInstruction::Init() { CachedCanvas()->camera = OutGameUI::I()->FrontUiCamera(); }
void UIPhotoModeInstruction::SetImage(Ref<Sprite> sprite) { welcomeImage->sprite = sprite; }

void UIPhotoModeInstruction::OnClickStartCamera() {
    if (!IsOpened()) return;
    PlayOpenSE();
    Close();
}

// ---- The choice

void PhotoModeSelect::OpenPhotoModeSelect(Shared<Net::UserChara> chara, Action<> onClosed) {
    // Without a pomm nothing opens, and onClosed isn't called either.
    if (!chara) return;
    GameObject& hub = OutGameUI::I()->Object();
    const std::string name(StaticClass().name);  // by which the phone finds it
    const auto made = hub.Find(name);
    // One component on the hub serves all visits, so the studio it built is found again.
    PhotoModeSelect& way =
        made ? *made->GetComponent<PhotoModeSelect>() : hub.AddChild(name).AddComponent<PhotoModeSelect>();
    // A second call during a visit does nothing, and its onClosed is dropped.
    if (!way.visit.IsRunning()) way.visit = way.StartRoutine(way.Visit(chara->CharaId, std::move(onClosed)));
}

Routine PhotoModeSelect::Visit(int charaId, Action<> onClosed) {
    // Calls onClosed on every way out of the routine, also when the dialog couldn't be brought.
    const Guard closed(std::move(onClosed));
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<SelectPhotoModeDialog>(LAYOUTS);
    if (!dialog) co_return;
    if (!PommFaceTutorial::CheckCameraInstruction()) co_await Welcome();
    co_await Ask<>([&](auto onEnd) { dialog.value->OpenDialog(true, {}, onEnd); });
    using Mode = SelectPhotoModeDialog::Mode;
    if (dialog.value->Chosen() == Mode::Camera) co_await PhotographLive(charaId);
    if (dialog.value->Chosen() == Mode::Album) co_await PhotographOnPicture(charaId);
}

// Without its picture there is nothing to see.
Routine PhotoModeSelect::Welcome() {
    Answer<Ref<Sprite>> image;
    {
        const Guard waiting = Waiting::Shielded();
        image = co_await LoadOptional<Sprite>(WELCOME_IMAGE);
    }
    if (!image.value) co_return;
    // Saved only once the image is there, so a failed load leaves the welcome for the next visit.
    PommFaceTutorial::SaveCameraInstruction(true);
    UIOutGameDialog& hub = *OutGameUI::I()->OutgameDialog();
    hub.Kept<UIPhotoModeInstruction>().SetImage(image.value);
    co_await Ask<>([&](auto closed) { hub.Kept<UIPhotoModeInstruction>().Open(Action<>(closed), Action<>()); });
    hub.Release<UIPhotoModeInstruction>();
}

Routine PhotoModeSelect::PhotographLive(int charaId) {
    Answer<bool> allowed;
    {
        // The shield covers only the question for the camera; PhotoMode takes its own.
        const Guard shield = OutGameUI::I()->Shield()->Hold();
        allowed = co_await Ask<bool>([](auto reply) { AskForCamera(reply); });
    }
    if (allowed.value) co_await PhotoMode(charaId, nullptr);
}

// ---- The album

Routine PhotoModeSelect::PhotographOnPicture(int charaId) {
    Shared<Texture> picture;
    {
        const Guard shield = OutGameUI::I()->Shield()->Hold();
        const auto mayRead =
            co_await Ask<bool>([](auto reply) { CommonUIManager::I()->PhotoAccessPermission(reply, true); });
        if (!mayRead.value) co_return;
        const auto path = co_await Ask<std::string>([this](auto reply) {
            // Kept in a member because the gallery answers later, from outside this routine.
            onPicked = reply;
            CurrentActivity().Call("OpenGallery");
        });
        // No path means no picture was picked, so it ends quietly. A picture that can't be read
        // gets a message instead.
        if (path.value.empty()) co_return;
        // The file is read in the background and looked for once a frame, so the game keeps
        // drawing meanwhile.
        auto reading = Files::ReadLater(path.value);
        while (reading.wait_for(std::chrono::seconds(0)) != std::future_status::ready) co_await NextFrame();
        // A file that couldn't be read becomes empty bytes, so both kinds of failure end in the
        // one check below.
        picture = (co_await ReadTexture(reading.get().value_or(std::vector<std::uint8_t>()))).value;
    }
    if (picture) co_await PhotoMode(charaId, picture);
    else MessageBox::Tell("读取相册失败", {.buttons = Dialog::ButtonType::OK});
}

// ---- The studio

// The window that shows the pomm, if it is still open.
static Ref<UIDeckOrganize> PommWindow() {
    for (const auto& window : OutGameUI::I()->Object().FindComponents<UIDeckOrganize>())
        if (window->IsOpened()) return window;
    return nullptr;
}

Routine PhotoModeSelect::PhotoMode(int charaId, Shared<Texture> albumPicture) {
    const Ref<OutGameUI> hub = OutGameUI::I();
    Guard shield = hub->Shield()->Hold();
    co_await Ask<>([&](auto covered) { hub->FadeOut(covered); });
    // Without this, a failed request or a missing studio would leave the screen covered.
    const Guard uncovers(Action<>(hub.Get(), [hub] { hub->FadeIn(); }));  // however it ends

    Net::CameraTopApi api;
    const auto top = co_await Net::WaitForApi(api, &Waiting::Plain);
    // An already built studio is used again, whatever bundle name the server sends this time.
    if (top && !studio) co_await BuildStudio(top.value.AssetName.value_or(""));
    if (!top || !studio) co_return;

    const Ref<UIDeckOrganize> window = PommWindow();
    // The window's own model is removed while the screen is covered; ReOpen at the end brings the
    // window back.
    if (window) window->Object().FindComponent<UICharaInfo>(Inactive::Include)->DestroyModel();
    studio->SetUp(charaId, albumPicture, top.value.ShareText.value_or(""));
    LocalTutorials::SaveInstructionFlag(CAMERA_LESSON);
    // The studio opens while still covered. Its closing is awaited only further down, so the fade
    // and the shield can be dealt with first.
    Ask<> closed([&](auto reply) { studio->Open(Action<>(reply), Action<>()); });
    co_await Ask<>([&](auto uncovered) { hub->FadeIn(uncovered); });
    // Given back by hand, since otherwise it would lie over the studio until the routine ends.
    shield.GiveBack();
    co_await closed;
    if (window) window->ReOpen();
}

Routine PhotoModeSelect::BuildStudio(std::string bundle) {
    const Guard busy = Waiting::Plain();
    const auto layout = co_await AssetBundleLoader::I()->LoadSync(bundle, {.isOptional = true});
    const auto original = co_await LoadOptional<GameObject>(bundle);
    // Leaves studio null, which PhotoMode takes as its sign to stop.
    if (!layout.value || !original.value) co_return LogError("there is no photo studio in " + bundle);
    GameObject& stage = Utility::InstantiateSceneObject(*original.value, OutGameUI::I()->Object());
    studio = stage.FindComponent<PhotoStudio>(Inactive::Include);
    studio->layout = layout.value;
}

}
