/*
 * Caches friends and friend campaigns in two separate models, each by an int key.
 */
#pragma once
#include "data/ServerDataModel.h"
#include "model/social/Friend.h"
#include "model/social/FriendCampaign.h"

namespace Orbwell {

class FriendData : public ServerDataModel<Net::Friend, int> {};
class FriendCampaignData : public ServerDataModel<Net::FriendCampaign, int> {};

}
