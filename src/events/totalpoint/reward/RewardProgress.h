#pragma once
#include <algorithm>

namespace Orbwell {

namespace Net {
struct EventTopResponse;
struct ProgressValue;
}

// How far it is to the next reward, where the answer says so.
struct RewardProgress {
    bool isKnown = false;
    int gained = 0, wanted = 0;

    static RewardProgress Of(const Net::EventTopResponse& response);
    static RewardProgress Of(const Net::ProgressValue& value);
    int Missing() const { return std::max(wanted - gained, 0); }
    float Fill() const { return wanted > 0 ? float(gained) / float(wanted) : 1; }
};

}
