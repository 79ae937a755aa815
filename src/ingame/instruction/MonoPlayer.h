#pragma once
#include "core/Game.h"
#include "ingame/instruction/InstructionNote.h"

namespace Orbwell {

// Plays the script of one instruction item, note after note.
class MonoPlayer : public Behaviour {
public:
    void Play(std::string_view script);
    bool Running() const { return run.IsRunning(); }

    // Something is yet to come of it, even without another shot.
    bool IsActing() const { return (Running() && !waitsForAwards) || breaking.IsRunning(); }

private:
    using Arguments = std::vector<InstructionNote::Argument>;

    Routine Run(std::vector<InstructionNote> notes);
    Routine PlayNote(InstructionNote note);
    Routine ShowEffect(Arguments arguments);
    Routine ShowDescriptionUI(std::string bundle);

    RoutineHandle run;
    RoutineHandle breaking;  // which the script does not wait for
    bool waitsForAwards = false;
    std::vector<Guard> untilTheEnd;  // what notes have put into force for the rest of the script
    Ref<GameObject> currentUI;       // the first one that any use has shown
    Vec2 tapPos{0};                  // in the world; it stays from use to use

    REFLECT(MonoPlayer, Behaviour)
};

}
