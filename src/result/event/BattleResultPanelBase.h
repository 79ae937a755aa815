#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
struct BattleEventResult;
}

class EventBattleResultUIData;

// The emblem of a league.
struct LeagueSpritesDto {
    Ref<Sprite> LeagueFlag, LeagueIcon, GradeIcon;
};

// One source of league points. Only that of the stand-by bonus has an icon.
class IBattlePointDetailElement {
public:
    virtual ~IBattlePointDetailElement() = default;
    virtual void Setup(const std::string& caption, std::int64_t points, Ref<Sprite> icon) = 0;
};

// What the result screen asks of the panel of a battle league.
class BattleResultPanelBase : public Behaviour {
public:
    struct Battle {
        Shared<Net::BattleEventResult> result;
        Ref<EventBattleResultUIData> data;
        LeagueSpritesDto currentLeague, nextLeague;
        Ref<GameObject> ownPomm, rivalPomm;
        Action<float> countUpWinBonusCoin, countUpScoreBonusCoin;  // for its animations, which say for how long
    };
    virtual Routine Setup(Battle battle) = 0;
    virtual Routine LoadAllAnimationPlaySE() = 0;

    Ref<Label> TextScoreSelf, TextComboCountSelf, TextCoin, TextScoreRival;
    Ref<Animator> AnimatorPanelRoot, AnimatorBattleEventPanel, AnimatorLeagueDirectionRoot;
    Ref<Sprite> SpriteItemGetDialogHeader;

    // ---- What comes and goes

    MEMBER_ENUM(Part, int, RivalInfo, VS, Pomms, Win, LeagueDialog, PointLayout, PointDetailLayout)
    virtual void SetActive(Part part, bool active) = 0;
    virtual void ShowFinished(const std::string& text) = 0;
    virtual void SwitchPommAnimation() = 0;
    virtual Routine ShowFog(float seconds) = 0;
    virtual Routine HideFog(float seconds) = 0;

    // ---- League points

    MEMBER_ENUM(Figure, int, EarnedPoint, UserPoint, RequirePoint, GaugeFill)
    virtual void InstantUpdate(int userPoint, int requirePoint, int totalRequirePoint) = 0;  // and none earned yet
    virtual Routine TweenAsync(Figure figure, float from, float to, float seconds) = 0;
    virtual Routine ShowDetailSequentialAsync(std::vector<Ref<GameObject>> elements, float interval) = 0;
    virtual Routine PlayRankUpEffect() = 0;

    REFLECT(BattleResultPanelBase, Behaviour, TextScoreSelf, TextComboCountSelf, TextCoin, TextScoreRival,
            Optional(AnimatorPanelRoot), Optional(AnimatorBattleEventPanel), Optional(AnimatorLeagueDirectionRoot),
            Optional(SpriteItemGetDialogHeader))
};

}
