/*
 * After the base class's own activation, waits a moment and toggles Android's soft keyboard
 * through the input method service; activating again restarts the wait.
 */
#include "unneeded/ui/input/CustomInputField.h"
#include "engine/android/JavaObject.h"

namespace Orbwell {

constexpr float KEYBOARD_DELAY = 0.3f;

void CustomInputField::Activate() {
    InputField::Activate();
    RestartRoutine(showing, ShowKeyboard());
}

Routine CustomInputField::ShowKeyboard() {
    co_await Seconds(KEYBOARD_DELAY);
    CurrentActivity().Call<JavaObject>("getSystemService", "input_method").Call("toggleSoftInput", 1, 1);
}

}
