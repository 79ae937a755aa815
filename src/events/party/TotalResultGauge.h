#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct PartyEventResult;
}

class SlicedImageFillHorizon;

// The mission of a party as one gauge, which its members fill in turn, each by its share. The stars give it its scale.
class TotalResultGauge : public Behaviour {
public:
    struct BorderStar {
        float fillRateValue = 0;  // its place
        Ref<GameObject> lit;
        int BorderValue = 0;

        FIELDS(fillRateValue, lit)
    };

    void Prepare(const Net::PartyEventResult& result, const std::vector<Color>& seatColors);
    Routine Progress();  // a touch completes it

    float ParseMissionValueToFillRate(int missionValue) const;

private:
    void ShowFill(std::size_t seat, float rate);

    Ref<Label> missionText, totalText;
    std::vector<Ref<SlicedImageFillHorizon>> eachUserBars;  // all from the left end, the first on top
    std::vector<BorderStar> borderStars;

    std::vector<float> targets;  // where each bar ends
    int sum = 0;

    REFLECT(TotalResultGauge, Behaviour, missionText, totalText, eachUserBars, borderStars)
};

}
