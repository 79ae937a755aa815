/*
 * Asks the player whether to post, sends the post to the server and shows the result in a second
 * dialog. A yes in Open leads to Post, whose request ends by opening that dialog, and closing it
 * calls `onComplete`. Where a dialog can't open, `onComplete` is called directly, so that the
 * caller isn't left waiting.
 */
#include "platform/share/KOLOShareDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "model/social/KoloTimeline.h"
#include "net/NetworkManager.h"
#include "platform/kolo/KoloManager.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

bool KOLOShareDialog::CanPost(const Shared<Net::KoloTimeLine>& post) {
    return post && post->Type != Net::KoloTimelineType::None && KoloManager::IsLinked();
}

void KOLOShareDialog::Post(Net::KoloTimelineType timelineType, const Net::List<std::string>& param,
                           Action<bool> onComplete, std::uint32_t soundOfOk) {
    Net::ExternalServiceTimelineKoloTimelineApi api;
    // Without a manager the request still goes out, with an empty token.
    api.Param.ExternalServiceToken = KoloManager::I() ? KoloManager::I()->AccessToken : "";
    api.Param.TimelineType = timelineType;
    api.Param.TextParams = param;
    api.HoldWhileSent(&Waiting::Covered);
    // The values are copied into the closure, because the parameters are references that may be
    // gone when the answer comes.
    api.onEnd.Add([onComplete, soundOfOk](Outcome outcome) {
        const bool hasFailed = outcome != Outcome::Done;
        const Message text =
            hasFailed ? Message::EXTERNAL_SERVICE_SHARE_FAILED : Message::EXTERNAL_SERVICE_SHARE_SUCCEEDED;
        const auto end = [=](Dialog::Result) {
            PlaySE(soundOfOk);
            onComplete(hasFailed);
        };
        const Ref<CommonUIManager> common = CommonUIManager::I();
        // No dialog means no press of OK, so the result is passed on at once and without the
        // sound.
        if (!common || !common->OpenDialog(Dialog::ButtonType::OK, "", TextOf(text), end)) onComplete(hasFailed);
    });
    Net::NetworkManager::I()->Request(api);
}

void KOLOShareDialog::Open(Net::KoloTimelineType timelineType, const Net::List<std::string>& param,
                           const std::string& body, Action<bool> onComplete) {
    const bool isOpen = Dialog::Open(ButtonType::YesNo, "", body, [=](Result result) {
        PlaySE(result == Result::Yes ? SE_ID::APPEAR_MENU_WINDOW : SE_ID::TAP_CLOSE);
        if (result == Result::Yes) Post(timelineType, param, onComplete);
        else onComplete(false);
    });
    // A question that couldn't be shown counts as a no: nothing was posted, so nothing has failed.
    if (!isOpen) onComplete(false);
}

}
