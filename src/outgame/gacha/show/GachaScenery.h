#pragma once
#include "core/util/OutGameUtil.h"
#include "model/gacha/GachaLot.h"
#include "ui/model/CharaFigure.h"

namespace Engine {
class Animator;
class Camera;
class SpriteRenderer;
}

namespace Orbwell {

class AudioObject;

// Where a draw is shown: fireworks over a castle, a trail of light for each pomm, and the gate that they come from. The
// animations of a background give the cues, so that each can tell the story in its own way.
class GachaScenery : public Behaviour {
public:
    // All that the show of this draw needs, its pomms included. What can't be had is left out; without a background
    // there is nothing to show.
    Routine LoadAsync(Net::GachaLotResponse response);
    void Release();
    Ref<GameObject> BgObject() const { return bgObject; }
    Ref<Camera> CharaCamera() const { return charaCamera; }

    // ---- The fireworks, in which the trails rise

    void PlayFireWorks();
    void FinishTrails();

    // ---- The gate opens for one of the pomms. For the first one, the view has to get there

    void OpenGate(int index);
    bool HasAppeared() const { return hasAppeared; }
    void Appear();                                                 // where the background doesn't say when
    Ref<Animator> CharaAnimator() const { return charaAnimator; }  // none, where that pomm has no model
    void RevertLightSettings();                                    // it is white with light at first
    void DestroyChara();

    // ---- How the background moves

    void Play(std::string_view state);
    bool HasPlayed() const;
    void Hurry();   // to the end of it
    void Freeze();  // for good
    void StopAllLoopSE();

private:
    enum Effect { Release_, FallLine, AppearFlash, FireWorks, EffectCount };  // each in two forms: usual and rare
    enum TypeEffect { RisingStar, Burst, TypeEffectCount };                   // those of the cabinet

    Routine LoadEffects(Net::List<std::string> paths);
    void SetupBG();
    Ref<GameObject> Place(Ref<GameObject> effect, const std::string& path);

    void OnReceiveAnimationEvent(std::string event);
    void PlaySound(std::uint32_t id, bool loops);
    Routine ConditionTrail(int index, float delay);
    void CreateTrail(int index);
    void ChangeCastleSpriteImage(bool fades);

    bool IsShown(int index) const { return index >= 0 && index < int(results.size()); }
    bool IsDirectionRare(int index) const;
    bool IsDirectionPickup(int index) const;
    bool IsSpecial(int index) const { return IsDirectionPickup(index) || IsDirectionRare(index); }

    Net::List<Net::GachaResult> results;
    std::vector<std::shared_ptr<CharaFigure>> figures;
    std::array<std::array<Ref<GameObject>, 2>, EffectCount> effects;
    std::array<Ref<GameObject>, TypeEffectCount> typeEffects;

    Ref<GameObject> bgObject;
    Ref<Animator> bgAnimator;
    std::string played;  // the state that was asked for last
    Ref<Camera> charaCamera;
    std::array<Ref<GameObject>, 2> gateEffects;  // usual and rare
    std::array<Ref<SpriteRenderer>, 2> normalCastle, pickupCastle;

    int currentIndex = 0;
    bool hasAppeared = false;
    Ref<GameObject> charaObject;
    Ref<Animator> charaAnimator;
    std::shared_ptr<OutGameUtil::SoundIds> loadSeIds;
    std::vector<Ref<AudioObject>> playingLoopSes;

    REFLECT(GachaScenery, Behaviour)
};

}
