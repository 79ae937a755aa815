/*
 * Carries the two calls of a campaign: one fetches its page by id, the other sends what the player
 * did there and brings back the reward. The page's answer also tells whether the campaign runs,
 * from its own Campaign record.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct CampaignActionParams;
struct CampaignActionResult;
struct CharaPresentCampaign;
struct PlayableVersion;
struct RewardData;

ENUM(CampaignType, int, CharaPresent = 1)

ENUM(CampaignActionType, int, CharaSelect = 1)

struct Campaign : Model<Campaign> {
    int Id = 0;
    // Starts as 0, which is none of the listed types, until the record is read.
    CampaignType Type{};
    std::string Name;
    int BgmId = 0;
    std::string OutGameAsset;
    DateTime StartAt;
    DateTime EndAt;
    std::string NewsUrl;
    Shared<Net::PlayableVersion> PlayableVersion;
};

struct CampaignTopRequest : Model<CampaignTopRequest> {
    int CampaignId = 0;
};

struct CampaignTopResponse : Model<CampaignTopResponse> {
    // The date checks below follow this pointer without testing it, so look whether it is set
    // before calling them.
    Shared<Net::Campaign> Campaign;
    Shared<Net::CharaPresentCampaign> CharaPresentCampaign;

    // By whole seconds of the server's clock.
    bool IsCampainNotStart() const;  // true once it has begun: the name is older than the rule
    // Still false at EndAt itself and for less than a second after it, so the campaign counts as
    // running for that moment too.
    bool IsCampainExpire() const;

    // ---- Only other editions call these

    bool IsCampainValid() const { return IsCampainNotStart() && !IsCampainExpire(); }
};

ENDPOINT(CampaignTopApi, CampaignTopRequest, CampaignTopResponse, Get, "/api/campaign/top", authorize)

struct CampaignActionRequest : Model<CampaignActionRequest> {
    int CampaignId = 0;
    CampaignActionType ActionType{};
    // A record of its own, so that the parameters stay apart from the kind of action; a
    // character's id is all it holds.
    Shared<CampaignActionParams> ActionParams;
};

struct CampaignActionParams : Model<CampaignActionParams> {
    int CharaId = 0;
};

struct CampaignActionResponse : Model<CampaignActionResponse> {
    Shared<CampaignActionResult> ActionResult;
};

struct CampaignActionResult : Model<CampaignActionResult> {
    Shared<Net::RewardData> RewardData;
};

ENDPOINT(CampaignActionApi, CampaignActionRequest, CampaignActionResponse, Post, "/api/campaign/action", authorize)

}
