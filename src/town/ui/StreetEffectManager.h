#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"

namespace Orbwell {

class EffectControl;

// The effects of the street. Each has a few copies that play in turn: one too many restarts the oldest.
class StreetEffectManager : public Behaviour {
public:
    void PlayPommLevelUpEffect(Vec3 place, int layer);
    void PlayBuildingGradeUpEffect(Vec3 place);  // sharp, while the street is blurred
    void PlayBuildingBuildEffect(Vec3 place);
    void PlayDecoBuildEffect(Vec3 place);  // sharp, too
    void PlayStreetExtendEffect(Vec3 place);
    void PlayHideTobbinEffect(Vec3 place);  // stays over him while the view moves

    // For a pomm to be copied to, who likes what he gets.
    Ref<GameObject> GoodEffect() const { return goodEffect; }
    Ref<GameObject> GreatEffect() const { return greatEffect; }

protected:
    void OnWake() override;

private:
    class EffectInfo {
    public:
        void Make(const Template<EffectControl>& pattern, GameObject& root, int maxId);
        EffectControl& GetEffect();

    private:
        std::vector<Ref<EffectControl>> effectList;
        std::size_t currentId = 0;
    };

    static EffectControl& PlayAt(EffectInfo& info, Vec3 place, int layer);

    Ref<GameObject> effectRoot;
    Ref<GameObject> widgetRoot;  // for those in front of the street
    Template<EffectControl> pommLevelUpEffect, buildingGradeUpEffect, buildingBuildEffect, streetExtendEffect,
        hideTobbinEffect;
    Template<GameObject> goodEffect, greatEffect;
    EffectInfo pommLevelUpEffectInfo, buildingGradeUpEffectInfo, buildingBuildEffectInfo, streetExtendEffectInfo,
        hideTobbinEffectInfo;

    REFLECT(StreetEffectManager, Behaviour, effectRoot, widgetRoot, pommLevelUpEffect, buildingGradeUpEffect,
            buildingBuildEffect, streetExtendEffect, hideTobbinEffect, goodEffect, greatEffect)
};

}
