#pragma once
#include "model/event/jigsaw/JigsawEventTop.h"

namespace Orbwell::Net {

// A picture as the game's lists and boards find it, by its id. It is made here and never sent.
struct Jigsaw {
    int EventId = 0;
    int Id = 0;
    std::string Path;  // of its bundle
    bool IsCompleted = false;
    bool IsSharable = false;
    Shared<Net::ShareParam> ShareParam;
    std::string shareCampaignBalloonAssetName;  // what a campaign shows beside the button that shares it

    int GetKey() const { return Id; }
    bool IsShareCampaignEnabled() const { return !shareCampaignBalloonAssetName.empty() && IsSharable; }
};

}
