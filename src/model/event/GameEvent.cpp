#include "model/event/GameEvent.h"

namespace Orbwell::Net {

SERIALIZER(GameEvent, Id, EventType, Name, Priority, BannerFontColor, BannerAsset, MiniBannerAsset, BgmId,
           BackgroundAsset, SwitchableAssets, LogoAsset, StartEffectAsset, StartEffectSound, StartAt, EndAt,
           AccessEndAt, IsEnded, NewsUrl, PlayableVersion, DialogMessage)

}
