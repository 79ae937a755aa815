/*
 * Reads the adventure task from the first string of the event, shows progress and target, and lets
 * the derived counter take over from there. If the task is absent, unreadable or of another type,
 * the counter is switched off.
 */
#include "ingame/direction/counter/TargetCounter.h"
#include "core/util/Utility.h"
#include "engine/base/Text.h"
#include "engine/ui/Label.h"
#include "ingame/stage/InGameEventParam.h"
#include "model/event/EventPrepares.h"

namespace Orbwell {

constexpr Color CLEAR_COLOR = Rgb(0xfff604);

static void LogFormatError(const std::string& text) {
    LogError(fmt::format("EventParam.totalPointEventPrepare.StringParams format error! → '{}'", text));
}

void TargetCounter::OnStartDirectionEventStart() {
    if (!SetUpCommonData()) SwitchOff();
}

bool TargetCounter::SetUpCommonData() {
    const auto& prepare = EventParam().adventureEventPrepare;
    if (!prepare || prepare->StringParams.empty()) return false;
    const std::string& task = prepare->StringParams[0];
    // A string with another number of colons is turned down without a log line, unlike a field
    // that is no number.
    if (std::ranges::count(task, ':') != 3) return false;

    std::string_view fields = task;
    // The cuts must follow the order of the fields, as each takes one off the front. What is left
    // after three is the target.
    const auto type = ReadNumber<int>(CutItem(fields, ':'));
    const std::string data(CutItem(fields, ':'));
    const auto progress = ReadNumber<int>(CutItem(fields, ':'));
    const auto target = ReadNumber<int>(fields);
    if (!type || !progress || !target) {
        LogFormatError(task);
        return false;
    }
    // Set before SetUpData, whose overrides already read and add to the progress.
    progressCount = *progress;
    targetCount = *target;
    progressCountText->text = Utility::FormatNumber(progressCount);
    targetCountText->text = Utility::FormatNumber(targetCount);
    return SetUpData(Type(*type), data);
}

std::optional<std::vector<int>> TargetCounter::ReadIds(const std::string& data) {
    std::vector<int> ids;
    // The first round runs even for empty data, so that it fails as no number instead of giving an
    // empty list.
    for (std::string_view list = data; ids.empty() || !list.empty();) {
        const auto id = ReadNumber<int>(CutItem(list));
        if (!id) {
            LogFormatError(data);
            return std::nullopt;
        }
        ids.push_back(*id);
    }
    return ids;
}

void TargetCounter::SetProgressCount(int count) {
    progressCount = count;
    progressCountText->text = Utility::FormatNumber(count);
    if (count >= targetCount) progressCountText->color = CLEAR_COLOR;
}

}
