#pragma once
#include "town/ui/WorldWidget.h"

namespace Engine {
class Animator;
class Label;
}

namespace Orbwell {

namespace Net {
struct CharaQuestAddExp;
struct UserChara;
}

class CollectExp;
class TownPommStatus;

// A pomm who has learned something, before and after.
struct LearnedExp {
    Ref<TownPomm> pomm;
    Shared<const Net::UserChara> before, after;
    Shared<const Net::CharaQuestAddExp> exp;
    Ref<TownPommStatus> status;  // it flies into its gauge
};

// What a pomm has learned with a friend rises above him. Each bonus shows what it is for and is counted in; then all of
// it flies into his gauge, and he may reach a new level. A tap shortens each of these steps.
class ExpCollection : public PommWidget {
public:
    Routine Collect(LearnedExp learned);  // whoever can't learn any more is done at once

private:
    struct Bonus {
        Ref<Animator> sign;
        int exp = 0;
    };

    std::vector<Bonus> SetUpBonuses(const Net::CharaQuestAddExp& exp) const;
    Routine CountIn(std::vector<Bonus> bonuses, float pause);
    Routine CountOne(Bonus bonus, int from);
    Routine FillGauge(LearnedExp learned);

    Ref<CollectExp> count;
    Ref<Animator> countAnim;
    bool isChoiceApart = false;  // the player has chosen the goods himself: he sees what the right ones have brought
    Ref<Animator> goodChoiceBonusAnim, bestFriendBonusIconAnim, friendPointBonusIconAnim;
    Ref<Label> bestFriendBonusText, friendPointBonusText;

    int counted = 0;
    int heard = 0;  // of the bonuses that are being counted in

    REFLECT(ExpCollection, PommWidget, count, countAnim, isChoiceApart, Optional(goodChoiceBonusAnim),
            bestFriendBonusIconAnim, friendPointBonusIconAnim, bestFriendBonusText, friendPointBonusText)
};

}
