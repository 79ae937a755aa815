#pragma once
#include "core/Game.h"
#include "engine/ui/control/InputField.h"

namespace Orbwell {

// Asks once more for the keyboard, which some phones don't show at the first time.
class CustomInputField : public InputField {
public:
    void Activate() override;

private:
    Routine ShowKeyboard();

    RoutineHandle showing;

    REFLECT(CustomInputField, InputField)
};

}
