#pragma once
#include "core/Game.h"

namespace Orbwell {

class StreetDecoModel;

// The decoration that is looked at. The player may choose who acts in it, but for places that want somebody of their
// own.
class DecoViewerDecoManager : public Behaviour {
public:
    // Ends when all are there. The guest gets the first place that is free to choose.
    Routine Init(int decoId, int guestCharaId);
    Ref<StreetDecoModel> Model() const { return decoModel; }  // none, where it can't be had

    std::vector<int> CharaIds() const;          // in all places, 0 where there is nobody
    std::vector<int> ChangeablePlaces() const;  // those that the player may fill
    int CharaAt(int place) const;

    // Without a pause in what is going on. Whoever can't be had doesn't come.
    Routine ReplaceChara(int place, int charaId);

    void PlayRewardAnimation();

private:
    void OnLateFrame() override;
    static void Restart(GameObject& effect);

    Ref<GameObject> pommReplaceEffect, decoRewardEffect;

    Ref<StreetDecoModel> decoModel;
    Ref<GameObject> pommReplaceEffectFollowTarget;

    REFLECT(DecoViewerDecoManager, Behaviour, pommReplaceEffect, decoRewardEffect)
};

}
