/*
 * Wraps comma-separated JSON instructions in the outer object of a script and reads them.
 */
#pragma once
#include "tutorial/instruction/TutorialInstruction.h"

namespace Orbwell {

// That says these instructions.
inline Instructions LessonOf(std::string_view json) {
    Instructions script;
    ReadFields(fmt::format(R"({{"instructions": [{}]}})", json), script);
    return script;
}

}
