#pragma once
#include "core/Game.h"
#include "core/sound/HoldSE.h"
#include "engine/content/Assets.h"

namespace Orbwell {

namespace DecoAction {

class IAction;

// One thing that a decoration does. DecoActions.h has the arguments of each kind.
struct Note {
    MEMBER_ENUM(EventType, int, Wait, PlayMotion, SetAnimationParam, PlayPommMotion, SetPommAnimationParam,
                PommChangeParent, PommChangeParentEnd, PlaySE, PlayJingle, MiniGameStartWait, MiniGameStart,
                SetAnimationSpeed, SetPommAnimationSpeed, GoToEvent, RandomGoToEvent, RandomWait, ChangeParent,
                ChangeParentToPomm, StopLoopAudio, SetObjectActive)

    std::string label;  // only for its author
    EventType type = EventType(-1);
    std::vector<std::string> args;
    std::function<void(IAction&)> action;  // made of the others by DecodeAction
    FIELDS(label, type, args)

    bool DecodeAction();  // false where there is no such kind
    void PlayAction(IAction& deco) const {
        if (action) action(deco);
    }
};

}

// What a decoration does, note by note. The place of a note, from 0, is the id by which others jump to it.
class DecoSequence : public Engine::Asset {
public:
    bool isLoopSequence = false;
    std::vector<Ref<AudioData>> audioData;
    std::vector<DecoAction::Note> notes;

    bool SetUp();  // false where a note is of no known kind
    int EventCount() const { return int(notes.size()); }
    std::vector<HeldSE> HoldAudio() const;

    REFLECT(DecoSequence, Asset, isLoopSequence, audioData, notes)
};

}
