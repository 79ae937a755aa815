#pragma once
#include "result/event/EventResultParts.h"

namespace Engine {
class Label;
}

namespace Orbwell {

namespace Net {
struct StageClearMission;
}

class MiniCharaIcon;
class UIPartsTeamStageProgress;

// What the members of a team have won on their stage so far: the turn that is just over counts up, and carries the
// gauge towards the next star.
class UITeamStageResult : public Behaviour, public ITeamStageResult {
public:
    void Setup(UIResultControl& screen) override;
    Ref<GameObject> PartsProgress() const override;
    Routine LoadNeedSE() override;
    Routine ScoreCountUp() override;
    Routine ShowSpRewardDescription() override;
    void HideMemberScore() override;

private:
    struct Member {
        Ref<GameObject> root, unsetIcon;  // the second until he has come
        Ref<MiniCharaIcon> charaIcon;
        Ref<Label> score;
        FIELDS(root, unsetIcon, charaIcon, score)
    };

    std::string Points(int value) const;
    void ShowMembers(const std::vector<int>& charaIds);
    void ShowExtraStage();
    Routine WaitForTween();

    Ref<GameObject> memberScoreRoot, scoreProgressRoot;
    Ref<Label> totalScoreText, comboText, totalCaption, memberCaption;
    std::string exTotalCaptionText, exMemberCaptionText;
    Ref<UIPartsTeamStageProgress> progress;
    std::vector<Member> members;
    std::uint32_t progressStarGetSEId = 0;
    std::string spRewardDescription;  // told once, with the first of them

    Ref<UIResultControl> owner;
    std::string unit;
    std::vector<int> teamPoints;
    int currentIndex = 0;
    int prevScore = 0, currentScore = 0;
    float startProgress = 0, endProgress = 0;
    Guard sounds;

    REFLECT(UITeamStageResult, Behaviour, memberScoreRoot, scoreProgressRoot, totalScoreText, comboText, totalCaption,
            memberCaption, exTotalCaptionText, exMemberCaptionText, progress, members, progressStarGetSEId,
            spRewardDescription)
};

}
