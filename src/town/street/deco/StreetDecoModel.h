#pragma once
#include "core/Game.h"
#include "town/street/deco/DecoActions.h"
#include "town/street/deco/DecoSequence.h"
#include "town/street/deco/DecoSounds.h"
#include "town/street/deco/StreetDecoPomm.h"

namespace Engine {
class BoxCollider3D;
}

namespace Orbwell {

class MiniGame;

namespace Net {
struct UserDeco;
}

// What stands at a place for decorations.
class StreetDecoModelBase : public Behaviour {
public:
    Ref<Engine::BoxCollider3D> BoxCollider() const { return boxCollider; }
    virtual void OnPutAway() {}  // it begins to go

protected:
    Ref<BoxCollider3D> boxCollider;  // what a finger meets

    REFLECT(StreetDecoModelBase, Behaviour, boxCollider)
};

// A decoration that lives: it carries pomms, and plays the notes of a sequence one after the other until one of them
// waits. Its place mustn't have a scale of 0 while it is set up.
class StreetDecoModel : public StreetDecoModelBase, public DecoAction::IAction {
public:
    // Whoever owns it says whether decorations are being moved about, and whether they can be tapped otherwise.
    std::function<bool()> isDecoMove = [] { return false; };
    std::function<bool()> isColliderEnable = [] { return true; };

    // Who comes to a place, given those who are there already.
    std::function<int(const StreetDecoPomm&, const std::vector<int>&)> choosePomm = &StreetDecoPomm::GetCreateCharaId;

    // Ends when its pomms are there. It plays its small game first, if it has one, and then the usual sequence.
    Routine SetUp(Shared<Net::UserDeco> userDeco, Ref<DecoSequence> normal, Ref<DecoSequence> miniGame = {},
                  Ref<GameObject> miniGameTemplate = {});
    const Shared<Net::UserDeco>& UserDeco() const { return userDeco; }
    void SetForceColliderOff(bool off);  // whatever others want
    void OnPutAway() override;

    // ---- Its pomms

    int PommCount() const { return int(pomms.size()); }
    StreetDecoPomm* GetPomm(int index);          // null, where there is no such place
    Routine CreatePomm(int index, int charaId);  // in place of who is there

    // The same in mid-motion: who is there stays until the other one has come, who goes on exactly where he was. Where
    // several are asked for at a time, only the last one comes.
    Routine ReplacePomm(int index, int charaId);
    void ShowPomms();
    void HidePomms();
    void SetMiniGameObjectsEnabled(bool enabled);  // of a game that is being played

    // ---- Its notes

    void PlaySequence();  // from its beginning
    void SequencePause() { isPause = true; }
    void SequenceResume() { isPause = false; }
    float GetDistanceVolumeRate() const;  // 1 nearby, 0 far away

    void Wait(const DecoAction::WaitAction& action) override;
    void PlayMotion(const DecoAction::PlayMotionAction& action) override;
    void SetAnimationParam(const DecoAction::SetAnimationParamAction& action) override;
    void PlayPommMotion(const DecoAction::PlayPommMotionAction& action) override;
    void SetPommAnimationParam(const DecoAction::SetPommAnimationParamAction& action) override;
    void PommChangeParent(const DecoAction::PommChangeParentAction& action) override;
    void PommChangeParentEnd(const DecoAction::PommChangeParentEndAction& action) override;
    void PlaySE(const DecoAction::PlaySEAction& action) override;
    void PlayJingle(const DecoAction::PlayJingleAction& action) override;
    void MiniGameStartWait(const DecoAction::MiniGameStartWaitAction& action) override;
    void MiniGameStart(const DecoAction::MiniGameStartAction& action) override;
    void SetAnimationSpeed(const DecoAction::SetAnimationSpeedAction& action) override;
    void SetPommAnimationSpeed(const DecoAction::SetPommAnimationSpeedAction& action) override;
    void GoToEvent(const DecoAction::GoToEventAction& action) override;
    void RandomGoToEvent(const DecoAction::RandomGoToEventAction& action) override;
    void RandomWait(const DecoAction::RandomWaitAction& action) override;
    void ChangeParent(const DecoAction::ChangeParentAction& action) override;
    void ChangeParentToPomm(const DecoAction::ChangeParentToPommAction& action) override;
    void StopLoopAudio(const DecoAction::StopLoopAudioAction& action) override;
    void SetObjectActive(const DecoAction::SetObjectActiveAction& action) override;

    // ---- Only other editions call these

    int CurrentEvent() const { return currentEvent; }

protected:
    void OnFrame() override;
    void OnLateFrame() override;
    void OnDestroy() override;

private:
    Routine CreatePomms();
    void TakePlace(StreetDecoPomm& pomm, GameObject& original);
    void HandOver(Ref<GameObject> from, Ref<GameObject> to) const;
    Routine SequenceLoop();
    Routine PauseFor(float seconds);
    Routine PauseForMotion(Ref<Animator> animator);
    void Play(Ref<Animator> animator, const std::string& motion, bool isWaitEnd);
    void PlaySound(const DecoAction::PlaySEAction& action, bool isJingle);

    std::vector<Ref<GameObject>> transforms;
    std::vector<Ref<Animator>> animators;
    std::vector<StreetDecoPomm> pomms;

    Shared<Net::UserDeco> userDeco;
    Ref<DecoSequence> normalSequence, miniGameSequence, currentSequence;
    Ref<MiniGame> miniGame;
    int currentEvent = 0;
    bool isPause = false;
    bool forceColliderOff = false;
    bool isPutAwayStart = false;
    DecoSounds sounds;
    std::vector<HeldSE> heldSounds;

    REFLECT(StreetDecoModel, StreetDecoModelBase, transforms, animators, pomms)
    METHODS(SequencePause, SequenceResume)
};

}
