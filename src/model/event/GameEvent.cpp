#include "model/event/GameEvent.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(GameEvent, Id, EventType, Name, Priority, BannerFontColor, BannerAsset, MiniBannerAsset, BgmId,
           BackgroundAsset, SwitchableAssets, LogoAsset, StartEffectAsset, StartEffectSound, StartAt, EndAt,
           AccessEndAt, IsEnded, NewsUrl, PlayableVersion, DialogMessage)

bool GameEvent::IsExpire() const { return EndAt && (GlobalDataManager::I()->Now() - *EndAt).TotalSeconds() >= 1; }

}
