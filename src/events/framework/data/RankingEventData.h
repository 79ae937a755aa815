/*
 * Holds what ranking events look and sound like: one asset for the top, one for sounds and the
 * result panel's bundle, and one that restyles a result's score, combo and coins. They don't refer
 * to each other.
 */
#pragma once
#include "core/Game.h"
#include "events/framework/top/EventTopDataBase.h"
#include "ui/appearance/Appearance.h"

// Events that rank their players, each day or over all of their time.
namespace Orbwell {

class EventGlobalRankingOutGameData : public EventTopDataBase {
public:
    Ref<Sprite> EventLogo;  // as the event opens and ends
    std::string EventTopTutorial = "outgame_top_tips";
    std::vector<int> OpenningCharaId;

    REFLECT(EventGlobalRankingOutGameData, EventTopDataBase, EventLogo, EventTopTutorial, OpenningCharaId)
};

// Built on the plain asset and not on EventResultDataBase, so it brings no graph of states.
class EventGlobalRankingInGameData : public Asset {
public:
    std::string UIResultPanelAbString;
    std::vector<std::uint32_t> seIds;

    REFLECT(EventGlobalRankingInGameData, Asset, UIResultPanelAbString, seIds)
};

class EventRankingResultResource : public Asset {
public:
    std::string DailyRankingEventResultPanelAbString;
    Ref<Sprite> ScoreFrameWholeSprite;
    float ScoreFrameOffsetY = 0;
    float WholeOffsetY = 0;
    RichTextConfig ScoreTextConfig, ComboTextConfig, CoinTextConfig;

    // Only the frame's sprite is marked optional, so code that uses it must be ready for null.
    REFLECT(EventRankingResultResource, Asset, DailyRankingEventResultPanelAbString, Optional(ScoreFrameWholeSprite),
            ScoreFrameOffsetY, WholeOffsetY, ScoreTextConfig, ComboTextConfig, CoinTextConfig)
};

}
