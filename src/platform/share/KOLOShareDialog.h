#pragma once
#include "core/sound/SE_ID.h"
#include "model/player/ShareParam.h"
#include "ui/message/Dialog.h"

namespace Orbwell {

// Asks whether to post on the player's timeline at the messaging service, and does so.
class KOLOShareDialog : public Dialog {
public:
    static bool CanPost(const Shared<Net::KoloTimeLine>& post);  // there is one, and his account there is linked

    // `onComplete` hears true only when the post has failed.
    void Open(Net::KoloTimelineType timelineType, const Net::List<std::string>& param, const std::string& body,
              Action<bool> onComplete);

    // Without a question. The player reads how it went, and `onComplete` hears when he has.
    static void Post(Net::KoloTimelineType timelineType, const Net::List<std::string>& param, Action<bool> onComplete,
                     std::uint32_t soundOfOk = SE_ID::APPEAR_MENU_WINDOW);

    REFLECT(KOLOShareDialog, Dialog)
};

}
