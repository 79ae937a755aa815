#pragma once
#include "result/event/BattleResultPanelBase.h"

namespace Engine {
class CanvasGroup;
class Image;
}

namespace Orbwell {

class SlicedImageFillHorizon;

// One source of league points.
class UIBattleEventLeaguePointDetailElement : public Behaviour, public IBattlePointDetailElement {
public:
    void Setup(const std::string& caption, std::int64_t points, Ref<Sprite> icon) override;

private:
    Ref<Label> descriptionLabel, earnedPointLabel;
    Ref<Image> iconImage;

    REFLECT(UIBattleEventLeaguePointDetailElement, Behaviour, descriptionLabel, earnedPointLabel, Optional(iconImage))
};

// The result of a match: both scores with both pomms, who has won, and then the points on the way to the next league.
class UIBattleEventResultPanel : public BattleResultPanelBase {
public:
    Routine Setup(Battle battle) override;
    Routine LoadAllAnimationPlaySE() override;

    void SetActive(Part part, bool active) override;
    void ShowFinished(const std::string& text) override;
    void SwitchPommAnimation() override;
    Routine ShowFog(float seconds) override;
    Routine HideFog(float seconds) override;

    void InstantUpdate(int userPoint, int requirePoint, int totalRequirePoint) override;
    Routine TweenAsync(Figure figure, float from, float to, float seconds) override;
    Routine ShowDetailSequentialAsync(std::vector<Ref<GameObject>> elements, float interval) override;
    Routine PlayRankUpEffect() override;

    // ---- For its clips, which say how many seconds it takes

    void PlayActionCountUpWinBonus(int seconds) { battle.countUpWinBonusCoin(float(seconds)); }
    void PlayActionCountUpScoreBonus(int seconds) { battle.countUpScoreBonusCoin(float(seconds)); }

private:
    struct Emblem {
        Ref<CanvasGroup> root;
        Ref<Image> gradeIcon, leagueIcon;

        void Show(const LeagueSpritesDto& sprites) const;
        FIELDS(root, gradeIcon, leagueIcon)
    };

    void InitializeGraphics();
    void InitializeLeagueInfo();
    Routine PlacePomm(int charaId, bool isOwn);

    // Its own layout, where the event has nothing else for it.
    Ref<Image> bgScoreSelf, bgScoreRival, imgPommStandSelf, imgPommStandRival, imgVS, bgCoin, earnedPointDetailBg;
    Ref<RectTransform> rectSelfInfo;
    Ref<GameObject> myPommRoot, rivalPommRoot;
    Ref<Label> textScoreCaptionRival;
    Ref<Image> iconFriend, iconBestFriend;
    Ref<GameObject> winVerdict, loseVerdict;

    Ref<GameObject> objNextLeagueBuloon, objfinished;
    Ref<Label> textRequiredWinCount, textFinished;
    Ref<Image> bgLeagueFrag, fog;
    Emblem icnLeague;                             // beside the wins that are still required
    Emblem currentLeague, nextLeague, newLeague;  // the last one where the player is told of it
    Ref<Label> newLeagueName;

    Ref<Label> userPointLabel, requirePointLabel, earnedPointLabel;
    Ref<SlicedImageFillHorizon> gaugeFill;
    Ref<GameObject> detailRoot, rankUpEffect;
    std::array<Ref<GameObject>, 7> parts;  // by Part

    Battle battle;
    float fogAlpha = 0;

    REFLECT(UIBattleEventResultPanel, BattleResultPanelBase, bgScoreSelf, bgScoreRival, imgPommStandSelf,
            imgPommStandRival, imgVS, bgCoin, earnedPointDetailBg, rectSelfInfo, myPommRoot, rivalPommRoot,
            textScoreCaptionRival, iconFriend, iconBestFriend, winVerdict, loseVerdict, objNextLeagueBuloon,
            objfinished, textRequiredWinCount, textFinished, bgLeagueFrag, fog, icnLeague, currentLeague, nextLeague,
            newLeague, newLeagueName, userPointLabel, requirePointLabel, earnedPointLabel, gaugeFill, detailRoot,
            rankUpEffect, parts)
    METHODS(PlayActionCountUpWinBonus, PlayActionCountUpScoreBonus)
};

}
