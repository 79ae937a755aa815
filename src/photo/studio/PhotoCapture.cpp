/*
 * Takes a picture of the studio from the screen, shows it on a paper frame and lets the player
 * save or share it. Taking, saving and sending run as one routine at a time, and the taps check
 * that before they start. A photo on show is marked by a non-null texture, which blocks taking
 * another until Discard clears it. Saving keeps two results apart: the written file, and the
 * address that other apps need, which may arrive later. Sending saves first if needed and then
 * waits for that address.
 */
#include "photo/studio/PhotoCapture.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/SceneObjects.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/save/SaveData.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/PictureParts.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "model/photo/CameraApi.h"
#include "model/player/Badge.h"
#include "net/NetworkManager.h"
#include "photo/studio/PhotoStudio.h"
#include "platform/native/Native.h"
#include "platform/share/ShareManager.h"
#include "platform/share/ShareUtility.h"
#include "ui/loading/UIDataLoading.h"
#include "ui/loading/UISimpleLoadingControl.h"
#include "ui/loading/Waiting.h"
#include "ui/message/MessageBox.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

// 544 units wide; the height follows from the picture's own sides.
constexpr float PHOTO_WIDTH = 640 * 0.85f;
constexpr float PAPER = 90;  // around it
constexpr Vec2 ROOM_FOR_KEYS{30, 260};
constexpr const char* NO_PHOTO = "没有可以分享的照片";

// ---- Taking it

void PhotoCapture::OnTapTakePhoto() {
    if (!IsBusy() && !texture && studio->IsOpened()) work = StartRoutine(TakePhoto());
}

Routine PhotoCapture::TakePhoto() {
    if (studio->IsCamera()) studio->HoldPicture(true);
    else PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    studio->OnChangePhotoState(PhotoStudio::State::decide);
    // An open face dialog would be in the picture, so the shot waits until it has gone.
    co_await Until([this] { return !studio->IsFaceDialogOpen(); });
    {
        // The three guards keep everything but the picture hidden until the end of this block, so
        // they must outlive the reading of the screen.
        const Guard alone = studio->ShowPictureAlone();
        const Guard first = CommonUIManager::I()->SimpleLoading()->ForceHideCanvas();
        const Guard second = CommonUIManager::I()->DataLoading()->ForceHideCanvas();
        // The screen is read only after a frame has been drawn with the rest hidden.
        co_await EndOfFrame();
        const Picture screen = Drawing::I().Screen().Read();
        // The picture is cut from the middle and is never larger than the screen. On a screen of
        // 1080 by 1920, a picture of 1080 by 1440 starts at x 0 and y 240.
        const glm::ivec2 size = glm::min(studio->PictureSize(), {screen.width, screen.height});
        Show(CutOut(screen, (screen.width - size.x) / 2, (screen.height - size.y) / 2, size.x, size.y));
    }
    if (studio->IsCamera()) co_await studio->Blink(WHITE, {});
}

static Shared<Texture> TextureOf(Picture picture) {
    const auto texture = std::make_shared<Texture>();
    texture->Set(std::move(picture));
    return texture;
}

void PhotoCapture::Show(Picture screen) {
    // Four bytes make a pixel and the fourth is alpha. Setting it to 255 makes the photo opaque
    // whatever the screen held there.
    for (std::size_t alpha = 3; alpha < screen.pixels.size(); alpha += 4) screen.pixels[alpha] = 255;
    const Vec2 size = Vec2(1, float(screen.height) / float(screen.width)) * PHOTO_WIDTH;
    photo = studio->IsPortrait() ? screen : TurnedLeft(screen);
    texture = TextureOf(photo);
    // In portrait both are one texture. Otherwise the screen's pixels are moved away here, which
    // is why the turned copy is made earlier.
    seen = studio->IsPortrait() ? texture : TextureOf(std::move(screen));
    picture = Sprite::Of(*seen);
    photoImage->sprite = *picture;
    photoImage->OwnMaterial().texture = *texture;

    RectTransform& paper = RectOf(*photoImage->Object().Parent());
    photoImage->Rectangle().sizeDelta = size;
    paper.sizeDelta = size + PAPER;
    const Vec2 fit = (photoImage->Canvas()->Outermost().ViewSize() - ROOM_FOR_KEYS) / paper.sizeDelta;
    // Only shrinks, never enlarges. A photo of 1080 by 1440 makes a paper of 634 by about 815; in
    // a view of 640 by 1136 the width allows 610 / 634, about 0.96, and the height more, so 0.96
    // is taken.
    paper.scale = Vec3(std::min({fit.x, fit.y, 1.f}));
    photoConfirmRoot->SetActive(true);
}

// ---- Leaving it

void PhotoCapture::Discard() {
    photoConfirmRoot->SetActive(false);
    // The image and its material let go of the picture before the members that own it are cleared.
    photoImage->sprite = nullptr;
    photoImage->OwnMaterial().texture = nullptr;
    picture = nullptr;
    texture = seen = nullptr;
    photo = {};
    isCurrentPhotoSaved = false;
    address.reset();
}

void PhotoCapture::TapPhotoBackButton() {
    if (IsBusy()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    Discard();
    if (studio->IsCamera()) studio->HoldPicture(false);
    studio->OnChangePhotoState(PhotoStudio::State::Idle);
}

// ---- Saving it

void PhotoCapture::OnTapPhotoSaveButton() {
    if (!IsBusy() && texture) work = StartRoutine(SavePhoto());
}

static Action<bool, std::string> KeepingAddress(Reply<std::string> found) {
    return [found](bool isScanned, const std::string& address) {
        // Answered before the check, so that a sender waiting for the address goes on even when
        // the scan failed.
        found(address);
        if (!isScanned) return LogError("the photo has got no Uri");
        SaveData::SetString(SaveData::Key::LatestTakePommCameraPhotoUri, {}, address);
        SaveData::Save();
    };
}

Routine PhotoCapture::SavePhoto() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto mayWrite =
        co_await Ask<bool>([](auto reply) { CommonUIManager::I()->PhotoAccessPermission(reply, true); });
    if (!mayWrite.value) co_return;

    const auto path = co_await Ask<std::string>([&](Reply<std::string> reply) {
        // Only a successful write replies with a path. Below, an answer without one counts as a
        // failed save.
        const auto onWritten = [reply](bool isWritten, std::string file) {
            if (isWritten) reply(std::move(file));
        };
        // The request is kept in a member because the address may come after this routine has
        // ended; SendPhoto waits for it there.
        address.emplace([&](auto found) { Native::SaveTexture(photo, onWritten, KeepingAddress(found)); });
    });
    if (path) Report();
    const Message result = path ? Message::MYPOMM_PHOTO_SAVE_SUCCESS : Message::MYPOMM_PHOTO_SAVE_FAILED;
    const std::uint32_t sound = path ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE;
    co_await Ask<>([&](auto closed) { MessageBox::Tell(TextOf(result), {.sound = sound, .onClosed = closed}); });
    if (!path) co_return;
    // Set only after a successful write, so a later send doesn't save the same photo twice.
    isCurrentPhotoSaved = true;
    SaveData::SetString(SaveData::Key::LatestTakePommCameraPhoto, {}, path.value);
    SaveData::Save();
}

void PhotoCapture::Report() {
    Net::CameraExecApi api;
    api.Param.CharaIds = studio->PosedCharaIds();
    api.Param.FrameId = studio->FrameId();
    api.onSuccess.Add([](Net::CameraExecResponse& response) {
        if (response.Badge) Badges().SetMissionClearCount(response.Badge->MissionClearCount);
    });
    Net::NetworkManager::I()->Request(api);
}

// ---- Giving it to other apps

void PhotoCapture::OnTapPhotoSendButton() {
    if (!IsBusy() && texture) work = StartRoutine(SendPhoto());
}

Routine PhotoCapture::SendPhoto() {
    WaitForCommonDialog question("", "是否要分享照片？");
    question.DialogYesNo().EnableSE(SE_ID::APPEAR_MENU_WINDOW, {}, SE_ID::APPEAR_MENU_WINDOW, SE_ID::TAP_CLOSE);
    co_await question;
    if (question.Result() != Dialog::Result::Yes) co_return;
    // Awaited inside this routine, so IsBusy stays true throughout and the photo can't be
    // discarded in between.
    if (!isCurrentPhotoSaved) co_await SavePhoto();
    if (!address) co_return;  // he was asked for access, and maybe gives it in the phone's settings
    std::string picture;
    // After a failed save the address isn't waited for, and the empty string leads to the message
    // below.
    if (isCurrentPhotoSaved) {
        const Guard busy = Waiting::Plain();
        picture = (co_await *address).value;
    }
    if (picture.empty()) co_return MessageBox::Tell(NO_PHOTO, {.sound = SE_ID::APPEAR_MENU_WINDOW});

    const auto mayRead = co_await Ask<bool>([](auto reply) { CommonUIManager::I()->PhotoReadPermission(reply, true); });
    if (!mayRead.value) co_return;
    using Zelkor::Plugins::ShareUtility;
    const Ref<ShareUtility> sheet = AddComponentIfNotExists<ShareUtility>(Object());
    sheet->SetTag(TextOf(Message::DOZIVEZO_LAND));
    sheet->Share(shareText.empty() ? TextOf(Message::MYPOMM_PHOTO_POMM_SHARE_MESSAGE) : shareText,
                 TextOf(Message::OFFICIAL_HOMEPAGE_URL), picture);
}

// ---- Sharing it by the publisher

void PhotoCapture::ShowShareCount() {
    const int left = Data().RemainShareCount;
    shareButton->SetActive(ShareManager::IsOffered());
    shareTip->SetActive(left > 0);
    shareTextCount->text = std::to_string(left);
}

void PhotoCapture::OnClickShare() {
    if (IsBusy() || !texture) return;
    // Set before sharing starts, so that the count on show is refreshed when the reward comes.
    ShareManager::Instance()->SetRewardedShare({this, &PhotoCapture::ShowShareCount});
    ShareManager::Instance()->PhotoShare(photoImage);
}

}
