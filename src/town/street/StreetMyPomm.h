#pragma once
#include "town/pomm/TownPomm.h"

namespace Orbwell {

// The player's partner, at the beginning of the road.
class StreetMyPomm : public TownPomm {
public:
    PommType pommType() const override { return PommType::MyPomm; }
    std::string DisplayName() const override;  // that he is the player's, whoever he is
    TownPommWish Wish() const override;
    TownPommState ShoppingedAction() override { return TownPommState::QUEST_WALK; }  // he stays

    void OnStrollTap() override;

    void GoHome();                   // at once, from wherever a window has put him
    void ChangeMyPomm(int charaId);  // another one is the partner now
    RoutineHandle Changing() const { return changing; }

protected:
    void OnWake() override;
    void OnUpdate() override;

private:
    Routine Change(int newCharaId);
    void UpdateRewardTime();
    Routine GetCharaReward();

    RoutineHandle receiving, changing;
    bool hasCalledForParade = false;  // each partner does it once

    REFLECT(StreetMyPomm, TownPomm)
};

}
