#pragma once
#include "engine/tween/Tween.h"
#include "ingame/hud/progress/StarScale.h"
#include "ingame/stage/GameManager.h"

namespace Engine {
class Image;
class RectTransform;
}

namespace Orbwell {

namespace Net {
struct PartyLobbyInfo;
struct PartyProgress;
}

class MultiUserProgressComment;
class PartyMemberProgress;
class SlicedImageFillHorizon;

// How near a party is to its three stars: one bar, of which each member has filled a part.
class MultiUserClearConditionProgress : public Behaviour {
public:
    void Init(const Net::InGameData& ingameData, Shared<Net::PartyLobbyInfo> partyLobbyInfo);
    int PerformancedMissionCount() const;

protected:
    void OnFrame() override;

private:
    // It reaches from the start of the bar to the end of its member's part, below those of the members before.
    struct EachUserProgressBar {
        Ref<SlicedImageFillHorizon> slicedImageFill;
        int userId = 0;
        int ownMissionValue = 0;
        Tween filling;
        FIELDS(slicedImageFill)
    };

    struct MissionBorderStar {
        int orderInMission = 0;
        float borderRate = 0;
        Ref<Image> starImage;
        bool isPerformanced = false;
        FIELDS(orderInMission, borderRate, starImage)
    };

    void OnUpdateMyProgress(int missionValue);
    void OnUpdateMultiUserProgress(const Net::PartyProgress& progress);
    void UpdateFill();
    void UpdateIconPosition();
    void OnUpdateFillRate(float fillRate);
    void OnChangeMode(GameManager::Mode mode);
    Routine OnPlayGameEndPerformance();

    std::vector<EachUserProgressBar> eachUserProgressBars;
    Ref<RectTransform> icon;  // marks the player's part
    Ref<Image> iconImage;
    std::vector<MissionBorderStar> missionBorderStars;
    Ref<MultiUserProgressComment> progressComment;
    Template<PartyMemberProgress> partyMemberProgressTemplate;

    StarScale scale;
    Ref<PartyMemberProgress> partyMemberProgress;

    REFLECT(MultiUserClearConditionProgress, Behaviour, eachUserProgressBars, icon, iconImage, missionBorderStars,
            progressComment, partyMemberProgressTemplate)
};

}
