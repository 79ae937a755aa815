#pragma once
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Engine {
class Animator;
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
enum class TeamMatchEventDailyResultType : int;
}

class UIFollowTransformObject;

// What is said over the balloons: the points that a team has gained, and how the player's team stands then.
class UIEventTeamMatchResultTextParts : public EventTopUiPartsBase {
public:
    static constexpr const char* SetResultTextKey = "SetResultTextKey";  // both of the player's team
    static constexpr const char* SetUpPointTextKey = "SetUpPointTextKey";
    static constexpr const char* ShowUpPointTextKey = "ShowUpPointTextKey";
    static constexpr const char* ShowTeamStateTextKey = "ShowTeamStateTextKey";

    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;
    std::vector<std::uint32_t> UseSeArray() const override;

    // The first lead that is too high for these points, or the number of all leads.
    int GetTeamStateIndex(int myPoints, int rivalPoints) const;

private:
    void SetupUpPointText(int points);
    void SetResultText(const UiEventNotification& notification);
    void SetUpPointText(const UiEventNotification& notification);
    Routine ShowUpPointText(UiEventNotification notification);
    Routine ShowTeamStateText(UiEventNotification notification);

    Ref<UIFollowTransformObject> upPointFollowController, teamStateFollowController;
    Ref<Label> upPointText;
    Ref<Animator> upPointAnimator;  // its state "Show"
    Ref<Transform> teamStateRoot;
    std::vector<Ref<GameObject>> teamStateSprites;  // from the worst on: one more than there are leads
    std::vector<float> leadPointDiffs;

    REFLECT(UIEventTeamMatchResultTextParts, EventTopUiPartsBase, upPointFollowController, teamStateFollowController,
            upPointText, upPointAnimator, teamStateRoot, teamStateSprites, leadPointDiffs)
};

// How a past day has ended, over each balloon.
class UIEventTeamMatchRecordResultImage : public Behaviour {
public:
    void SetResultType(Net::TeamMatchEventDailyResultType type);
    Ref<UIFollowTransformObject> FollowController() const { return followController; }

private:
    Ref<UIFollowTransformObject> followController;
    std::array<Ref<GameObject>, 3> images;  // a win, a loss and a draw

    REFLECT(UIEventTeamMatchRecordResultImage, Behaviour, followController, images)
};

class UIEventTeamMatchRecordResultImageControlParts : public EventTopUiPartsBase {
public:
    static constexpr const char* SetRecordResultImageKey = "TeamMatchRecordResultImage_Set";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;

private:
    void SetResultImage(const UiEventNotification& notification);

    std::array<Ref<UIEventTeamMatchRecordResultImage>, 2> teamResultImages;  // that of the player's team first

    REFLECT(UIEventTeamMatchRecordResultImageControlParts, EventTopUiPartsBase, teamResultImages)
};

}
