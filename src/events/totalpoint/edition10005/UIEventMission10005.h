#pragma once
#include "core/Game.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

namespace Net {
struct StageClearMission;
struct StageMission;
struct TotalPointEventReward;
}

class SlicedImageFillBase;

// One of the targets of a mission, and the star for it.
class UIEventMissionItem10005 : public Behaviour {
public:
    void Set(const std::string& text);
    void SetClearStarEnabled(bool enabled);
    void PlayClearStarTween();

private:
    Ref<Label> missionDiscription;
    Ref<GameObject> clearStarImage;

    REFLECT(UIEventMissionItem10005, Behaviour, missionDiscription, clearStarImage)
};

// What stands between the player and the next reward: points, or a mission with its targets. It has a face for each.
class UIEventMission10005 : public Behaviour {
public:
    void SetNormalMission(const Net::TotalPointEventReward& reward);
    void SetSpecialMission(const std::string& title, Shared<Net::StageMission> mission,
                           Shared<Net::StageClearMission> condition);
    void Hide();

    // ---- Of the face that is shown

    void SetPoints(double now, int next);
    void SetCanvasAlpha(float alpha);

    // ---- Stars. There may be fewer than the server counts

    void SetClearStars(int count);
    void PlayClearStar(int index);

private:
    struct Face {
        Ref<CanvasGroup> canvasGroup;
        Ref<Label> titleText, progressTitleText, nowPointText, nextPointText;
        Ref<SlicedImageFillBase> gauge;
        FIELDS(canvasGroup, titleText, Optional(progressTitleText), nowPointText, nextPointText, gauge)
    };
    const Face& Shown() const;

    Face normalMission, specialMission;
    std::vector<Ref<UIEventMissionItem10005>> specialMissionDescriptions;

    REFLECT(UIEventMission10005, Behaviour, normalMission, specialMission, specialMissionDescriptions)
};

}
