/*
 * Shares a message through the device, with a picture of the screen if a file name is given. Share
 * turns away timeline posts and starts PlayShare, which gets both photo permissions, takes and
 * labels the picture, saves it and passes on its address. Each refusal or failed save ends the
 * routine early, and a Guard then reports false to the caller.
 */
#include "core/sound/PlaySE.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/ui/CopyrightWriter.h"
#include "engine/device/Device.h"
#include "engine/draw/Drawing.h"
#include "model/player/ShareParam.h"
#include "platform/Native.h"
#include "ui/loading/UIDataLoading.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell {

// ---- Asking for the player's photos

void CommonUIManager::PhotoAccessPermission(Action<bool> resultHandler, bool canOpenSetting) {
    // A refusal isn't passed on at once: ExplainPhotoPermission shows a box first and answers
    // false when that is clicked.
    Native::CheckAccessPhotoLibraryPermission({this, [=, this](bool isGranted) {
                                                   if (isGranted) resultHandler(true);
                                                   else ExplainPhotoPermission(resultHandler, canOpenSetting);
                                               }});
}

void CommonUIManager::PhotoReadPermission(Action<bool> resultHandler, bool canOpenSetting) {
    Native::CheckReadPhotoLibraryPermission({this, [=, this](bool isGranted) {
                                                 if (isGranted) resultHandler(true);
                                                 else ExplainPhotoPermission(resultHandler, canOpenSetting);
                                             }});
}

// Once the phone doesn't ask any more, only its settings can change that.
void CommonUIManager::ExplainPhotoPermission(const Action<bool>& resultHandler, bool canOpenSetting) {
    // With canOpenSetting false the player is never sent to the settings and just gets the OK box.
    if (Native::CheckShouldShowAccessPhotoLibraryPermission() || !canOpenSetting)
        return OpenOKDialog(TextOf(Message::MYPOMM_PHOTO_AGREE_USE_ANDROID), [=](auto) { resultHandler(false); });

    const std::string question = TextOf(Message::MYPOMM_PHOTO_AGREE_USE_ANDROID_OPEN_SETTING);
    OpenDialog(Dialog::ButtonType::YesNo, "", question, [=](Dialog::Result result) {
        const bool isYes = result == Dialog::Result::Yes;
        PlaySE(isYes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (isYes) Native::OpenApplicationSettings();
        // The visit to the settings isn't awaited, so this attempt ends as refused whichever
        // button was pressed.
        resultHandler(false);
    });
}

// ---- Sharing

void CommonUIManager::Share(std::shared_ptr<Net::ShareParam> param, Action<bool> onCompleteShare,
                            Action<bool> photoAction, bool canOpenSetting) {
    // Posts on a timeline want an account of the messaging service, which this edition doesn't have.
    if (!param || param->KoloTimeLine) onCompleteShare(false);
    else StartRoutine(PlayShare(param, std::move(onCompleteShare), std::move(photoAction), canOpenSetting));
}

Routine CommonUIManager::PlayShare(std::shared_ptr<Net::ShareParam> param, Action<bool> onCompleteShare,
                                   Action<bool> photoAction, bool canOpenSetting) {
    bool isShared = false;
    // Runs however the routine ends, and reads isShared at that moment; hence the flag is set as
    // the very last step.
    const Guard tellsTheEnd([&] { onCompleteShare(isShared); });

    if (!(co_await Ask<bool>([&](auto reply) { PhotoAccessPermission(reply, canOpenSetting); })).value) co_return;
    ShowFade(0, 0, 0);  // nothing to see, but nothing can be touched
    co_await RealSeconds(0.1);
    HideFade();
    if (!(co_await Ask<bool>([&](auto reply) { PhotoReadPermission(reply, canOpenSetting); })).value) co_return;

    ShowFade(0, 0, 0);
    // Lifts the fade on each later way out, and before tellsTheEnd reports, because it was
    // declared after it.
    const Guard opensAgain(Action<>(this, [this] { HideFade(); }));
    std::string picture;
    // Without a file name the steps for the picture are skipped and an empty address is shared.
    if (!param->FileName.empty()) {
        photoAction(false);
        // If the routine ends during the waits below, these Guards still bring the loading
        // displays back.
        Guard first = simpleLoading->ForceHideCanvas();
        Guard second = dataLoading->ForceHideCanvas();
        co_await Seconds(0.1);
        // The screen is read once a frame without the loading displays has been drawn.
        co_await EndOfFrame();
        Picture screen = Drawing::I().Screen().Read();
        // Not left to the end of the block, which comes after saving.
        first.GiveBack();
        second.GiveBack();
        photoAction(true);

        CopyrightWriter::Write(screen);
        picture =
            (co_await Ask<std::string>([&](auto reply) { Native::SaveTexture(screen, param->FileName, reply); })).value;
        // An empty address means that nothing was saved, so nothing is shared and the caller hears
        // false.
        if (picture.empty()) co_return;
    }
    Device::I().share(param->Message, picture);
    isShared = true;
}

}
