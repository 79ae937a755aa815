#include "model/gacha/GachaCabinet.h"
#include "model/player/UserGachaTicket.h"

namespace Orbwell::Net {

SERIALIZER(GachaCabinet, GachaRefId, Gachas, GachaDiscountInfos, CabinetName, CabinetTitleImage, GachaAds, EndAt,
           BannerImage, ListBannerImage, ListBannerDiscountDescription, ListEndAt, RedirectUrl, GachaRatioUrl,
           UserGachaTickets, OrderNo, ListTextOutlineAsset, IsPickup, GachaAttributeId, GachaOnceLeftTimes,
           GachaTenLeftTimes, GachaMaxTimes)
SERIALIZER(Gacha, Id, Name, UseGold, DrawCount, IsOneMore, HeaderImage, UserGachaCoupons, BalloonMessage, TextImage,
           UserGachaDrawCountCoupons)
SERIALIZER(GachaAd, CharaId, MovieName, MovieVersion, CharaName, MovieImage, RedirectUrl)
SERIALIZER(GachaDiscountInfo, Gacha, Enabled, Description)

}
