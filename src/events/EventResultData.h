#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "ui/appearance/Appearance.h"

namespace Engine {
class Sprite;
}

// What the content of an event tells the result screen.
namespace Orbwell {

// A result that a manager plays by itself.
class EventResultDataBase : public Asset {
public:
    Template<Transform> EventResultManager;

    REFLECT(EventResultDataBase, Asset, Optional(EventResultManager))
};

// A result that an edition's own step plays in its panel.
class EventTotalPointInGameData : public Asset {
public:
    std::string ResultStateType;  // the name of that step's class
    Template<Transform> UIResultPanel;

    REFLECT(EventTotalPointInGameData, Asset, ResultStateType, Optional(UIResultPanel))
};

class EventGlobalRankingInGameData : public Asset {
public:
    std::string UIResultPanelAbString;
    std::vector<std::uint32_t> seIds;

    REFLECT(EventGlobalRankingInGameData, Asset, UIResultPanelAbString, seIds)
};

class BingoEventResultGameData : public Asset {
public:
    std::string BingoEventResultPanelAbString;
    std::vector<std::uint32_t> AudioIds;

    REFLECT(BingoEventResultGameData, Asset, BingoEventResultPanelAbString, AudioIds)
};

class EventBattleResultUIData : public Asset {
public:
    std::string BattleEventResultPanelAbString;

    REFLECT(EventBattleResultUIData, Asset, BattleEventResultPanelAbString)
};

class EventRankingResultResource : public Asset {
public:
    std::string DailyRankingEventResultPanelAbString;
    Ref<Sprite> ScoreFrameWholeSprite;
    float ScoreFrameOffsetY = 0;
    float WholeOffsetY = 0;
    RichTextConfig ScoreTextConfig, ComboTextConfig, CoinTextConfig;

    REFLECT(EventRankingResultResource, Asset, DailyRankingEventResultPanelAbString, Optional(ScoreFrameWholeSprite),
            ScoreFrameOffsetY, WholeOffsetY, ScoreTextConfig, ComboTextConfig, CoinTextConfig)
};

}
