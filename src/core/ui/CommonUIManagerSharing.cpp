/*
 * Shares a message, with or without a picture of the screen, or posts it on the Kolo timeline.
 * Share starts the routine Play, which first asks for both photo permissions, then either posts
 * and ends, or takes, labels and saves the picture and passes its address to ShareUtility. A Guard
 * reports the result to onCompleteShare on each way out of Play, so an early co_return needs no
 * call of its own.
 */
#include "core/sound/PlaySE.h"
#include "core/text/Message.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/ui/CopyrightWriter.h"
#include "core/util/SceneObjects.h"
#include "engine/draw/Drawing.h"
#include "model/player/ShareParam.h"
#include "model/social/KoloTimeline.h"
#include "net/call/WaitForApi.h"
#include "platform/kolo/KoloManager.h"
#include "platform/native/Native.h"
#include "platform/share/ShareUtility.h"
#include "ui/loading/UIDataLoading.h"
#include "ui/loading/UISimpleLoadingControl.h"

namespace Orbwell {

struct CommonUIManager::Sharing {
    static void ExplainPhotoPermission(const Action<bool>& resultHandler, bool canOpenSetting);
    static Routine Play(CommonUIManager& common, Shared<Net::ShareParam> param, Action<bool> onCompleteShare,
                        Action<bool> photoAction, bool canOpenSetting);
};

// ---- Asking for the player's photos

void CommonUIManager::PhotoAccessPermission(Action<bool> resultHandler, bool canOpenSetting) {
    // The handler gets true right away when access is granted; otherwise it gets false, but not
    // before the player has answered the explaining box.
    Native::CheckAccessPhotoLibraryPermission({this, [=](bool isGranted) {
                                                   if (isGranted) resultHandler(true);
                                                   else Sharing::ExplainPhotoPermission(resultHandler, canOpenSetting);
                                               }});
}

void CommonUIManager::PhotoReadPermission(Action<bool> resultHandler, bool canOpenSetting) {
    Native::CheckReadPhotoLibraryPermission({this, [=](bool isGranted) {
                                                 if (isGranted) resultHandler(true);
                                                 else Sharing::ExplainPhotoPermission(resultHandler, canOpenSetting);
                                             }});
}

// Once the phone doesn't ask any more, only its settings can change that.
void CommonUIManager::Sharing::ExplainPhotoPermission(const Action<bool>& resultHandler, bool canOpenSetting) {
    // The question about the settings comes up if the phone wouldn't explain any more and
    // canOpenSetting is true. In the other cases there is just an OK box.
    if (Native::CheckShouldShowAccessPhotoLibraryPermission() || !canOpenSetting)
        return CommonUIManager::I()->OpenOKDialog(TextOf(Message::MYPOMM_PHOTO_AGREE_USE_ANDROID),
                                                  [=](auto) { resultHandler(false); });

    const std::string question = TextOf(Message::MYPOMM_PHOTO_AGREE_USE_ANDROID_OPEN_SETTING);
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "", question, [=](Dialog::Result result) {
        const bool isYes = result == Dialog::Result::Yes;
        PlaySE(isYes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (isYes) Native::OpenApplicationSettings();
        // False even after Yes: opening the settings doesn't tell what the player changes there,
        // so sharing has to be started again.
        resultHandler(false);
    });
}

// ---- Sharing

// Gives the address by which other apps can read it. Where it can't be written, the question is abandoned.
static Ask<std::string> SavePicture(const Picture& picture) {
    // The picture is captured by reference and must outlive the question, as screen in Play does.
    // The success flag is dropped; Play goes by whether the address is empty.
    return Ask<std::string>([&](Reply<std::string> reply) {
        Native::SaveTexture(picture, {}, [reply](bool, std::string address) { reply(std::move(address)); });
    });
}

static Ask<Net::ExternalServiceTimelineKoloTimelineResponse> PostOnTimeline(const Net::KoloTimeLine& post) {
    Net::ExternalServiceTimelineKoloTimelineApi api;
    // Play gets here for a logged-in player, whose token goes with the post.
    api.Param.ExternalServiceToken = KoloManager::I()->AccessToken;
    api.Param.TimelineType = post.Type;
    api.Param.TextParams = post.TextParams;
    return Net::WaitForApi(api);
}

void CommonUIManager::Share(Shared<Net::ShareParam> param, Action<bool> onCompleteShare, Action<bool> photoAction,
                            bool canOpenSetting) {
    // Without a param no routine starts, and photoAction isn't called.
    if (!param) onCompleteShare(false);
    else StartRoutine(Sharing::Play(*this, param, std::move(onCompleteShare), std::move(photoAction), canOpenSetting));
}

Routine CommonUIManager::Sharing::Play(CommonUIManager& common, Shared<Net::ShareParam> param,
                                       Action<bool> onCompleteShare, Action<bool> photoAction, bool canOpenSetting) {
    bool isShared = false;
    // Declared after isShared, which it reads by reference, and before opensAgain. Locals end in
    // reverse order, so the fade is lifted before the caller hears the result.
    const Guard tellsTheEnd([&] { onCompleteShare(isShared); });

    if (!(co_await Ask<bool>([&](auto reply) { common.PhotoAccessPermission(reply, canOpenSetting); })).value)
        co_return;
    common.ShowFade(0, 0, 0);  // nothing to see, but nothing can be touched
    co_await RealSeconds(0.1);
    common.HideFade();
    if (!(co_await Ask<bool>([&](auto reply) { common.PhotoReadPermission(reply, canOpenSetting); })).value) co_return;

    // Ends with isShared still false, before the fade is shown again.
    if (param->KoloTimeLine && !KoloManager::IsLinked()) co_return;
    common.ShowFade(0.5f, 0, 0.1f);
    const Guard opensAgain(Action<>(&common, [&common] { common.HideFade(); }));
    if (param->KoloTimeLine) {
        // Where nobody is logged in, there is nothing to post and nothing that could fail.
        isShared = !KoloManager::I()->IsLoggedIn || bool(co_await PostOnTimeline(*param->KoloTimeLine));
        co_return;
    }
    std::string picture;
    // The name serves here as a switch: when it is empty, the message goes out without a picture.
    // SavePicture doesn't receive it.
    if (!param->FileName.empty()) {
        // False before the shot and true after it, so that the caller can change what is on the
        // screen for that time.
        photoAction(false);
        // Keeps the loading displays out of the picture.
        Guard first = common.simpleLoading->ForceHideCanvas();
        Guard second = common.dataLoading->ForceHideCanvas();
        // The hidden canvases must be gone from a drawn frame before the screen is read at the end
        // of one.
        co_await Seconds(0.1);
        co_await EndOfFrame();
        Picture screen = Drawing::I().Screen().Read();
        // Given back by hand, since the Guards would otherwise hold until the picture has been
        // saved.
        first.GiveBack();
        second.GiveBack();
        co_await Seconds(0.1);
        photoAction(true);

        CopyrightWriter::Write(screen);
        // Each pixel has four bytes with alpha last, so this visits 3, 7, 11 and so on. Label ink
        // of alpha 128 over 255 would leave 192.
        for (std::size_t i = 3; i < screen.pixels.size(); i += 4) screen.pixels[i] = 255;  // the label leaves holes
        picture = (co_await SavePicture(screen)).value;
        if (picture.empty()) co_return;
    }
    // The component stays on the manager's object for later shares until ClearShareUtility removes
    // it.
    AddComponentIfNotExists<Zelkor::Plugins::ShareUtility>(common.Object())->Share(param->Message, "", picture);
    // Says that the message was handed over, not what the player then did with it.
    isShared = true;
}

void CommonUIManager::ClearShareUtility() {
    if (const auto utility = Object().GetComponent<Zelkor::Plugins::ShareUtility>()) utility->RemoveFromObject();
}

}
