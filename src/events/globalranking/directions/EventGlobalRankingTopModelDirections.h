#pragma once
#include "events/framework/direction/EventPerformanceDirectionBase.h"

namespace Engine {
class Material;
class Renderer;
class SpriteRenderer;
}

// The sceneries of the global ranking. A template's states of its pomms are the player's tiers, the best one first,
// behind the one for no tier.
namespace Orbwell {

namespace Net {
struct FixedTermRankingEventTop;
}
enum class SceneLightType : int;

// The player's best pomms drive over a turning drum, with rivals behind them. The cars have the colours of the tiers.
class EventGlobalRankingTopModelDirectionCommon_Day : public EventDirectionBase {
public:
    MEMBER_ENUM(CharaEnum, int, OwnMemberScoreTop1, OwnMemberScoreTop2, OwnMemberScoreTop3, OwnMemberScoreTop4,
                OwnMemberScoreTop5, BackCarDriver)
    MEMBER_ENUM(CarType, int, MyCar, BehindCar1, BehindCar2)

    Routine PlayDirection() override;
    void OnClick(int tapObject) override;

protected:
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override;
    DirectionStateInfo PrepareStateData() const override;
    Routine OnSetUp() override;
    Routine OnDirectionCharaStateChanged(int state, bool isResetAnimator) override;

private:
    std::vector<int> EnemyCarDriverRandomIds;
    std::vector<std::string> otherBackgroundAnimatorStateName;
    std::vector<Ref<Material>> carMaterials;
    std::vector<Ref<Renderer>> carRenderers;  // by their types
    std::string RoundBgPlantABName;
    SceneLightType light{};
    Guard lit;

    REFLECT(EventGlobalRankingTopModelDirectionCommon_Day, EventDirectionBase, EnemyCarDriverRandomIds,
            otherBackgroundAnimatorStateName, carMaterials, carRenderers, RoundBgPlantABName, light)
};

// The race begins.
class EventGlobalRankingTopModelDirectionCommon_OP : public EventPerformanceDirectionBase {
protected:
    void PrepareCharaIdsData() override;
    Routine OnSetUp() override;

private:
    Ref<SpriteRenderer> logoSprite;
    std::string RoundBgPlantABName;

    REFLECT(EventGlobalRankingTopModelDirectionCommon_OP, EventPerformanceDirectionBase, logoSprite, RoundBgPlantABName)
};

// An audience waits before an empty podium. Once the places are told, the player's best pomms stand there, before
// reporters.
class EventGlobalRankingTopModelDirectionCommon_ED : public EventDirectionBase {
public:
    MEMBER_ENUM(CharaEnum, int, OwnMemberScoreTop1, OwnMemberScoreTop2, OwnMemberScoreTop3, OwnMemberScoreTop4,
                OwnMemberScoreTop5, Reporters, Audience1, Audience2, Audience3)
    MEMBER_ENUM(BgEnum, int, PrepareState, PlayedEndingState, NotPlayedEndingState)

    Routine PlayDirection() override;

protected:
    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override {}
    DirectionStateInfo PrepareStateData() const override;
    Routine OnSetUp() override;

private:
    std::vector<Ref<SpriteRenderer>> logoSprites;  // one may be the shadow
    std::vector<Ref<Material>> carMaterials;
    Ref<Renderer> carRenderer;
    Ref<GameObject> car, reporters;
    SceneLightType light{};

    bool isPublished = false;
    Guard lit;

    REFLECT(EventGlobalRankingTopModelDirectionCommon_ED, EventDirectionBase, logoSprites, carMaterials, carRenderer,
            car, reporters, light)
};

}
