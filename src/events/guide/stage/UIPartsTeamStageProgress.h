#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Animator;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct StageClearMission;
}

class SlicedImageFillHorizon;

// How far a team is on its way to the three stars of a stage. Each member has a bar of his own, which reaches as far as
// the team was after his turn; the later ones lie behind.
class UIPartsTeamStageProgress : public Behaviour {
public:
    void SetStageTargetSprite(Ref<Sprite> sprite);
    void SetClearStarSprite(Ref<Sprite> off, Ref<Sprite> on);
    void SetNextClearStarText(const std::string& text, Color color);

    // All at once, with the turns up to that one, or none below 0. Tells how full the gauge is.
    float SetupProgress(const Net::StageClearMission& mission, const std::vector<int>& points, int currentIndex);

    // On the way there. Without a value it is worked out from the position.
    void UpdateProgress(int currentIndex, float position, int currentValue, std::uint32_t starSEId);

private:
    struct ClearStar {
        Ref<Image> offImage, onImage;
        Ref<Animator> animator;
        FIELDS(offImage, onImage, Optional(animator))
    };

    float CalcMissionProgress(int value);
    int CalcMissionValue(float position) const;
    void ShowMissing(int value) const;

    std::array<ClearStar, 3> clearStars;
    Ref<Label> nextStarLabel, scoreProgress;
    std::vector<Ref<SlicedImageFillHorizon>> gaugeFills;
    Ref<Image> stageTargetImage;
    std::string pointTextFormat = "<color=#fafa77>{0:#,0}</color>";

    std::array<int, 3> targets{};
    int prevClearedMissionCount = 0, clearedMissionCount = 0;

    REFLECT(UIPartsTeamStageProgress, Behaviour, clearStars, Optional(nextStarLabel), Optional(scoreProgress),
            gaugeFills, Optional(stageTargetImage), pointTextFormat)
};

}
