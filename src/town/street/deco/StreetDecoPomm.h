#pragma once
#include "core/Game.h"

namespace Engine {
class Animator;
class AnimatorController;
}

namespace Orbwell {

class TownCharaModel;
class TownPommParts;

// A place for a pomm in a decoration, and who may have it.
struct StreetDecoPomm {
    // ID: one of the arguments, where its place says so, and else anybody. RandomOrID: the first argument in as many of
    // a hundred cases as the second one says.
    MEMBER_ENUM(CreateType, int, Random, Appearance, ID, RandomOrID)

    CreateType createType = CreateType::Random;
    std::vector<int> createArgs;
    bool createHasOnly = false;  // only whom the player has
    bool createWithShadow = true;
    bool keepInStreet = false;
    bool keepInCorrection = false;  // where the player looks at what he has
    Ref<GameObject> rootTrans;
    Ref<AnimatorController> animatorController;
    FIELDS(createType, createArgs, createHasOnly, createWithShadow, keepInStreet, keepInCorrection, rootTrans,
           animatorController)

    int GetCreateCharaId(const std::vector<int>& chosen) const;  // 0: there is nobody
    bool IsKeepPommInStreet() const { return keepInStreet && HasIds(); }
    bool IsKeepPommInCorrection() const { return keepInCorrection && HasIds(); }
    int KeptPommIDInCorrection() const;  // -1: none

    // ---- Who has it. Nobody, while his model is on its way or can't be had.

    int charaId = 0;
    int comingId = 0;  // who was asked for last
    Ref<TownCharaModel> model;
    Ref<TownPommParts> parts;
    Ref<Animator> GetAnimator() const;
    void Remove();
    void GoOnAs(const StreetDecoPomm& before);  // in his motion and at his place

private:
    bool HasIds() const { return createType == CreateType::ID && !createArgs.empty(); }
};

}
