/*
 * Opens a Yes/No dialog with an added warning, then starts a routine that makes the texts fit.
 * Each round sets the fonts, waits for the layout, measures what is missing and takes more steps,
 * until all fits or the limit is reached.
 */
#include "ui/message/WarningDialog.h"
#include "core/util/Utility.h"

namespace Orbwell {

constexpr float WarningTitleHeight = 60;
constexpr int MaxBodyFont = 26;
constexpr int MaxWarningFont = 20;
// At this limit the body has size 16 and the warning 10.
constexpr int MOST_FONT_STEPS = 10;  // the texts are still readable then

constexpr float MISSING_HEIGHT_PER_STEP = 10;
constexpr float TITLE_HEIGHT_PER_STEP = 3;

bool WarningDialog::Open(const std::string& title, const std::string& body, const std::string& warning,
                         Action<Result> onClick, Action<> onOpen, Action<> onClose) {
    if (!Dialog::Open(ButtonType::YesNo, title, body, std::move(onClick), std::move(onOpen), std::move(onClose)))
        return false;
    SetWarring(warning);
    RestartRoutine(fitting, FitTexts());
    return true;
}

// Called on its own it doesn't start a new fit; Open does that after it.
void WarningDialog::SetWarring(const std::string& warning) { warningText->text = Utility::ReplaceNewLine(warning); }

Routine WarningDialog::FitTexts() {
    for (int steps = 0;;) {
        SetFontSteps(steps);
        co_await EndOfFrame();  // the texts are laid out by then
        // The title is estimated, not measured: 60 at full size, 54 after two steps.
        const float titleHeight = WarningTitleHeight - TITLE_HEIGHT_PER_STEP * float(steps);
        const float bodyHeight = bodyTrans->Size().y;
        const float spare = textAreaTrans->Size().y - (bodyHeight + warningTrans->Size().y + titleHeight);
        if (spare >= 0 || steps == MOST_FONT_STEPS) {
            // Shares the spare height evenly: a body of 100 with 40 to spare goes to -70. A
            // negative spare counts as 0, which gives -50.
            bodyTrans->position.y = -(std::max(spare, 0.0f) + bodyHeight) / 2;
            co_return;
        }
        // With 35 missing it takes int(3.5) = 3 more steps. With less than 10 missing it still
        // takes one, so the loop can't stand still.
        steps = std::min(steps + std::max(1, int(-spare / MISSING_HEIGHT_PER_STEP)), MOST_FONT_STEPS);
    }
}

void WarningDialog::SetFontSteps(int steps) {
    SetBodyTextFontSize(MaxBodyFont - steps);
    warningTitleText->fontSize = warningText->fontSize = MaxWarningFont - steps;
}

}
