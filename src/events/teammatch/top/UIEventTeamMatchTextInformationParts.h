#pragma once
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Engine {
class Animator;
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct TeamMatchEventRankUser;
struct TeamMatchEventTop;
}

class EventTeamMatchOutGameData;
class EventTeamMatchTopUiManager;

// News since the last visit, a ribbon each: who has a new high score, those first whom the player has cheered, and
// which team mate is about to overtake a rival.
class UIEventTeamMatchTextInformationParts : public EventTopUiPartsBase {
public:
    static constexpr const char* PerformHighScoreKey = "EventTeamMatchTextInformationParts_Perform";
    MEMBER_ENUM(IconType, int, None, Cheered, Hot)

    struct TextInformationView {
        std::string Text;
        Ref<Sprite> BackgroundSprite;
        IconType IconEnum = IconType::None;
        int Priority = 0;
    };

    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase> resource) override;

private:
    using Views = std::multimap<int, TextInformationView, std::greater<>>;  // by priority

    void OnDestroy() override { performing.Stop(); }
    void PerformInformation(const UiEventNotification& notification);
    std::vector<TextInformationView> CreateHighScoreView(const Net::TeamMatchEventTop& event,
                                                         EventTeamMatchTopUiManager& visits) const;
    std::vector<TextInformationView> CreateCloseScoreUserView(const Net::TeamMatchEventTop& event,
                                                              const EventTeamMatchTopUiManager& visits) const;
    std::string ColoredName(const Net::TeamMatchEventRankUser& user) const;
    Routine PerformInformationAsync(Views views);

    Ref<GameObject> ribbon;
    Ref<Image> ribbonImage;
    Ref<Label> ribbonText;
    std::array<Ref<GameObject>, 3> iconObjects;  // by their types; the first one is empty
    Ref<Animator> ribbonAnimator;                // its state "Perform"
    bool enableCheeredMemberHighScore = true;

    Ref<EventTeamMatchOutGameData> look;
    RoutineHandle performing;

    REFLECT(UIEventTeamMatchTextInformationParts, EventTopUiPartsBase, ribbon, ribbonImage, ribbonText, iconObjects,
            ribbonAnimator, enableCheeredMemberHighScore)
};

}
