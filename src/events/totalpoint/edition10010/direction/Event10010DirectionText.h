#pragma once
#include "engine/base/Text.h"
#include "events/totalpoint/edition10010/top/EventTotalPointTopManager10010.h"
#include "model/event/totalpoint/EventParadeApi.h"

namespace Orbwell {

// What the server says of the scenery: the direction, the stop that the parade has come to, and its float, as in
// "Noon_March|Progress3|NoonFloat2". What can't be read is the first of its kind.
class Event10010DirectionText {
public:
    MEMBER_ENUM(ProgressState, int, Progress1, Progress2, Progress3, Progress4, Progress5, Progress6)

    explicit Event10010DirectionText(const std::string& text) : fields(Split(text, '|')) {}

    bool HasFloat() const { return fields.size() > 1; }
    auto Direction() const { return Read<EventTotalPointTopModelManager10010::DirectionState>(0); }
    ProgressState Progress() const { return fields.size() > 2 ? Read<ProgressState>(1) : ProgressState::Progress1; }
    Net::VehicleState Vehicle() const { return Read<Net::VehicleState>(fields.size() - 1); }

private:
    template<class Enum>
    Enum Read(std::size_t field) const {
        return ValueOf<Enum>(fields[field]).value_or(Enum{});
    }

    std::vector<std::string> fields;
};

}
