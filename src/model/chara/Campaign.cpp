/*
 * Names the fields of the campaign calls and answers whether a campaign has begun or ended, by the
 * clock of GlobalDataManager.
 */
#include "model/chara/Campaign.h"
#include "data/GlobalDataManager.h"

namespace Orbwell::Net {

SERIALIZER(Campaign, Id, Type, Name, BgmId, OutGameAsset, StartAt, EndAt, NewsUrl, PlayableVersion)
SERIALIZER(CampaignTopRequest, CampaignId)
SERIALIZER(CampaignTopResponse, Campaign, CharaPresentCampaign)
SERIALIZER(CampaignActionRequest, CampaignId, ActionType, ActionParams)
SERIALIZER(CampaignActionParams, CharaId)
SERIALIZER(CampaignActionResponse, ActionResult)
SERIALIZER(CampaignActionResult, RewardData)

static bool HasPassed(DateTime date) { return int((date - GlobalDataManager::I()->Now()).TotalSeconds()) < 0; }

// The difference is cut to whole seconds towards zero: half a second after StartAt gives -0.5, cut
// to 0, so still false; one second after gives -1, so true. Campaign must be set.
bool CampaignTopResponse::IsCampainNotStart() const { return HasPassed(Campaign->StartAt); }
bool CampaignTopResponse::IsCampainExpire() const { return HasPassed(Campaign->EndAt); }

}
