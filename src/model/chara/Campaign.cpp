#include "model/chara/Campaign.h"

namespace Orbwell::Net {

SERIALIZER(Campaign, Id, Type, Name, BgmId, OutGameAsset, StartAt, EndAt, NewsUrl, PlayableVersion)
SERIALIZER(CampaignTopRequest, CampaignId)
SERIALIZER(CampaignTopResponse, Campaign, CharaPresentCampaign)
SERIALIZER(CampaignActionRequest, CampaignId, ActionType, ActionParams)
SERIALIZER(CampaignActionParams, CharaId)
SERIALIZER(CampaignActionResponse, ActionResult)
SERIALIZER(CampaignActionResult, RewardData)

}
