#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"
#include "town/street/deco/DecoSequence.h"

namespace Orbwell {

class StreetDecoModel;

// A small game that a decoration offers now and then. Each kind has a class of its own.
class MiniGame : public Behaviour {
public:
    void SetUp(StreetDecoModel& owner);
    void Play(Action<> onFinish);
    bool IsPlay() const { return isPlay; }
    virtual void SetEnableObjects(bool) {}  // what can be tapped

protected:
    virtual void OnSetUp() {}
    virtual void OnPlay() {}
    virtual Vec3 ParadePointWorldOffset() const;  // where its points appear: above the decoration

    StreetDecoModel& Owner() const { return *owner; }
    void PlayAction(int index);  // one of its own notes, on the decoration

    // Tells the server, which gives points for a parade. The decoration goes on after the answer, whatever that is.
    Routine FinishRequest(int score);

private:
    std::vector<Ref<AudioData>> audioData;
    std::vector<DecoAction::Note> actions;

    Ref<StreetDecoModel> owner;
    std::vector<HeldSE> sounds;
    Action<> onFinish;
    bool isPlay = false;

    REFLECT(MiniGame, Behaviour, audioData, actions)
};

}
