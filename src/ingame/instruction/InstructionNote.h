#pragma once
#include <string>
#include <vector>
#include "engine/reflect/Enum.h"

namespace Orbwell {

// One step of an instruction item's script. "17,1;13;15,7001" has three: no more shots, wait for a touch, a bomb there.
struct InstructionNote {
    MEMBER_ENUM(NoteType, int, UnDefined, ShowEffect, BGMEffect, SeEffect, ScoreMul, ScoreAdd, SkillEnable, ComboAdd,
                InitEffectPool, BreakItem, ComoboNotSub, ShowDescriptionUI, CloseDescriptionUI, WaitTap, ShotBuff,
                AddItemAtTapPos, WaitForScoreMulEnd, LockShot)

    struct Argument {
        std::string text;
        int whole = 0;
        float decimal = 0;
    };

    NoteType Type{};
    std::vector<Argument> arguments;  // all that its type takes, each of the right kind

    // Those that can't be read are logged and left out.
    static std::vector<InstructionNote> ReadScript(std::string_view script);

    static std::vector<std::string> BundlesOf(std::string_view script);  // that it opens
};

}
