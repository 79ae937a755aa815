/*
 * Decides whether an event's opening scene is due, plays it, opens the event's news and tells the
 * player why an event is closed. The opening is found in the server's cached data by the event's
 * id. The check and the routine each look it up, so the routine can also run without the check and
 * then ends at once if there is none.
 */
#include "events/framework/scenes/EventUtil.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "model/event/GameEvent.h"
#include "model/map/OpeningDirection.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"
#include "outgame/map/info/OpeningDirectionSequence.h"
#include "outgame/web/UIWebView.h"
#include "tutorial/TutorialManager.h"

namespace Orbwell::EventUtil {

// ---- How an event opens

Shared<Net::OpeningDirection> GetChachedEventOpeningDirection(const Shared<Net::GameEvent>& event) {
    if (!event) return nullptr;
    return Find(Data().OpeningDirections,
                [&](const Net::OpeningDirection& direction) { return int(direction.EventId) == event->Id; });
}

bool IsOpenEventStartEffect(const Shared<Net::GameEvent>& event) {
    // The event's own state and a running tutorial are ruled out before the opening is looked up.
    if (!event || event->IsEnded || TutorialManager::I()->IsTutorialPlaying) return false;
    const auto direction = GetChachedEventOpeningDirection(event);
    return direction && OpeningDirectionSequence::IsPlayOpeningDirection(*direction);
}

Routine EventStartEffectRoutine(Shared<Net::GameEvent> event, bool isShowWebNews) {
    const auto direction = GetChachedEventOpeningDirection(event);
    if (!direction) co_return;
    // The scene manager's own: the event's screen may close meanwhile.
    co_await SceneManager::I()->StartRoutine(
        OpeningDirectionSequence::PlayOpeningDirectionProc(direction, isShowWebNews));
}

void OpenNewsPage(const Net::GameEvent& event) {
    if (event.HasUrl()) CommonUIManager::I()->OpenWebViewCommon(Net::NetworkManager::I()->EventNewsUrl(event.NewsUrl));
}

// ---- The way in

bool TellWhyClosed(const Net::GameEvent& event) {
    const auto common = CommonUIManager::I();
    // The version goes before the message: an event with both an unplayable version and a
    // DialogMessage shows only its news page, or the version text if it has no page.
    if (event.PlayableVersion && !event.PlayableVersion->IsPlayable()) {
        if (event.HasUrl()) OpenNewsPage(event);
        else common->OpenOKDialog(TextOf(Message::VERSION_UPDATE_MESSAGE));
        return true;
    }
    // An empty message on a playable event means that the player may enter: no dialog opens, and
    // the result is false.
    if (!event.DialogMessage.empty()) common->OpenOKDialog(event.DialogMessage);
    return !event.DialogMessage.empty();
}

}
