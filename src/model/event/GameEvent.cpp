/*
 * Compares an event's dates with the clock of GlobalDataManager and with the saved time at which
 * the list of events was last opened, and words the end date for display.
 */
#include "model/event/GameEvent.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/save/SaveData.h"
#include "engine/base/Text.h"

namespace Orbwell::Net {

SERIALIZER(GameEvent, Id, EventType, Name, Priority, BannerFontColor, BannerAsset, MiniBannerAsset, BgmId,
           BackgroundAsset, SwitchableAssets, LogoAsset, StartEffectAsset, StartEffectSound, StartAt, EndAt,
           AccessEndAt, IsEnded, NewsUrl, PlayableVersion, DialogMessage)
SERIALIZER(EventListRequest)
SERIALIZER(EventListResponse, Events)

bool GameEvent::IsExpire() const { return EndAt && GlobalDataManager::I()->IsOver(*EndAt); }
// The test for a date comes first, as an empty optional must not be dereferenced; without a date,
// access doesn't expire.
bool GameEvent::IsAccessExpire() const { return AccessEndAt && GlobalDataManager::I()->IsOver(*AccessEndAt); }

std::string GameEvent::GetExpireText() const {
    if (!EndAt) return "";
    // Only the minute is padded, to two digits: 5 becomes "05".
    return TextOf(Message::EVENT_LIOMIT_DATE, EndAt->Month(), EndAt->Day(), EndAt->Hour(),
                  ToText(EndAt->Minute(), "D2"));
}

// SceneOutGame::OpenEvent notes the moment, in Unix seconds.
bool GameEvent::NeedShowEventGateEffect() const {
    const auto seen = LeadingNumber<std::int64_t>(SaveData::GetString(SaveData::Key::LastOpenEventListTiming));
    // A saved time ahead of the clock would hide the start of newer events, so it then counts as
    // 0. With 2000 saved and a start at 1000, the answer is yes at 1500 but no at 2500.
    const bool wasAhead = seen > GlobalDataManager::I()->Now().UnixSeconds();  // the clock, since put right
    return StartAt && StartAt->UnixSeconds() > (wasAhead ? 0 : seen);
}

}
