#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
}

namespace Orbwell {

class EventRankMark;
class MiniCharaIcon;

// The event points that a day has brought to the player, and how he has played.
class UIEventTeamMatchDailyEventPointDetail : public Behaviour {
public:
    struct Points {
        int challengeBonus = 0, teamBonus = 0, rankBonus = 0;
    };
    void Setup(Points points, int rank, int charaId = 0, int highScore = -1);  // those that aren't given aren't shown
    void SetUpNoRecord() { Object().SetActive(false); }

    // By themselves, for whoever shows one after the other.
    Ref<Label> charangeBonusPointText, teamBonusPointText, rankBonusPointText;

private:
    Ref<EventRankMark> rankMark;
    Ref<MiniCharaIcon> charaImage;
    Ref<Label> highScoreText;

    REFLECT(UIEventTeamMatchDailyEventPointDetail, Behaviour, charangeBonusPointText, teamBonusPointText,
            rankBonusPointText, rankMark, Optional(charaImage), Optional(highScoreText))
};

}
