/*
 * Leaves the label to the common clock's countdown, ends the former one first, and writes the
 * closing words when the date comes.
 */
#include "ui/text/TimeLeft.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void TimeLeft::Show(std::optional<DateTime> end, Words words, Action<> onOver) {
    StopCounting();
    Object().SetActive(end.has_value());
    if (!end) return;
    const Action<> finish(this, [this, over = words.over, onOver] {
        // Ends first, so that `onOver` may call Show() and keep the new countdown.
        StopCounting();
        text->text = over;
        onOver();
    });
    countDown = GlobalDataManager::I()->Time.SetCountDown(*text, *end, finish, words.before, words.after);
}

// Else it would go on to act with every tick.
void TimeLeft::StopCounting() {
    if (countDown) GlobalDataManager::I()->Time.UnsetOnCountDown(countDown);
}

}
