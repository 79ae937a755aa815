#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct PartyEventResult;
}

class SlicedImageFillHorizon;

// The mission of a party as one gauge, which its members fill in turn, each by its share. The stars give it its scale.
class TotalResultGauge : public Behaviour {
public:
    struct TotalResultMissionBorderStar {
        float fillRateValue = 0;  // its place
        Ref<GameObject> lit;
        int BorderValue = 0;

        FIELDS(fillRateValue, lit)
    };

    void Prepare(const Net::PartyEventResult& result);
    Routine Progress();  // a touch completes it

    float ParseMissionValueToFillRate(int missionValue) const;

private:
    void ShowFill(std::size_t seat, float rate);

    std::vector<Ref<SlicedImageFillHorizon>> eachUserBars;  // by seat, all from the left end, the first on top
    std::vector<TotalResultMissionBorderStar> borderStars;

    std::vector<float> targets;  // where each bar ends
    int sum = 0;

    REFLECT(TotalResultGauge, Behaviour, eachUserBars, borderStars)
};

// With what they had to do.
class TotalResultWidget : public Behaviour {
public:
    struct Resource {
        Ref<Sprite> FrameSprite;
        Color MissionTextColor{0, 0, 0, 0}, MissionTextOutlineColor = WHITE;
        FIELDS(FrameSprite, MissionTextColor, MissionTextOutlineColor)
    };

    void Prepare(const Resource& resource, const Net::PartyEventResult& result);
    Routine ProgressGauge();

private:
    Ref<Image> frameImage;
    Ref<Label> missionText;
    Ref<TotalResultGauge> gauge;

    REFLECT(TotalResultWidget, Behaviour, frameImage, missionText, gauge)
};

}
