#pragma once
#include "engine/flow/Answer.h"
#include "ui/screen/ClosableDialog.h"

namespace Engine {
class InputField;
}

namespace Orbwell {

// Asks for the year and the month of the player's birth, as the law wants it before he may pay.
class AgeInputDialog : public ClosableDialog {
public:
    struct Typed {
        std::string year, month;
    };

    // Ends when the dialog has closed. It fails where the player didn't want to say.
    Ask<Typed> AskForBirthDay();

    // In any month but one that is over.
    static bool IsErrorBirthDay(int year, int month);
    static std::string GetDialogText(int year, int month);

    void OnTapOK();

private:
    Ref<InputField> yearText, monthText;
    bool isConfirmed = false;

    REFLECT(AgeInputDialog, ClosableDialog, yearText, monthText)
    METHODS(OnTapOK)
};

// The birth date, once, and then the gold shop. `onClosed` runs when the player is back.
void OpenAgeInputDialog(Action<> onClosed);

// From a dialog, which comes back afterwards: to the gold shop, by way of that question while it is open.
void OpenGoldShopByAge(DialogBase& from, Action<> onBack);

}
