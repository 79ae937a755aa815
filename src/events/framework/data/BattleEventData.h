#pragma once
#include "core/Game.h"
#include "engine/content/Assets.h"
#include "events/framework/data/EditionBundle.h"
#include "ui/appearance/Appearance.h"

namespace Engine {
class AnimatorController;
class Sprite;
}

// What one edition of the battle league looks and sounds like.
namespace Orbwell {

// How somebody is shown who stands to the player in that way.
struct BattleEventUserLook {
    Ref<Sprite> background, relationIcon;
    Color outlineColor = WHITE;  // of his name
    FIELDS(background, Optional(relationIcon), outlineColor)
};

class BattleEventOutGameData : public Asset {
public:
    static std::string OpeningDirectionPath(int eventId) { return EditionBundle("battle_event_op", eventId); }

    std::string eventTopAbString = "uibattleeventtop";
    Template<Transform> EventCharaLocator, EventCharaLocatorExpiredEvent;  // where its pomms stand, now and afterwards
    Ref<Sprite> vsSprite;
    std::vector<std::uint32_t> audioIds;
    bool IsShowOP = false;
    std::vector<int> EventCharaIds;                       // who are there afterwards
    std::vector<BattleEventUserLook> userInfoDefinition;  // by BattleEventRelation
    std::vector<BattleEventUserLook> leagueListItemBackgroundDefinition;

    REFLECT(BattleEventOutGameData, Asset, eventTopAbString, EventCharaLocator, vsSprite, audioIds, IsShowOP,
            EventCharaLocatorExpiredEvent, EventCharaIds, userInfoDefinition, leagueListItemBackgroundDefinition)
};

// Of its result. What it leaves out stays as the panel has it.
class EventBattleResultUIData : public Asset {
public:
    std::string BattleEventResultPanelAbString = "battleeventresult40000";
    ImageConfig scoreBgSelf, scoreBgRival, pommStandSelf, pommStandRival, vs;
    Ref<Sprite> spriteCoinBg, spriteEarnedPointDetailBg, spriteItemGetDialogHeader;
    TextConfig ComboTextConfig, CoinTextConfig, RivalScoreCaptionConfig;
    Ref<AnimatorController> animatorBattlePanel, animatorPanelRoot, animatorLeagueDirection;
    std::string pommMotions = "league_pomm_result_ctrl";  // with the states "Win" and "Lose"

    REFLECT(EventBattleResultUIData, Asset, BattleEventResultPanelAbString, scoreBgSelf, scoreBgRival, pommStandSelf,
            pommStandRival, vs, Optional(spriteCoinBg), Optional(spriteEarnedPointDetailBg),
            Optional(spriteItemGetDialogHeader), ComboTextConfig, CoinTextConfig, RivalScoreCaptionConfig,
            Optional(animatorBattlePanel), Optional(animatorPanelRoot), Optional(animatorLeagueDirection), pommMotions)
};

}
