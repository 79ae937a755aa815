#pragma once
#include <algorithm>
#include "engine/reflect/Field.h"
#include "unneeded/core/time/DateTimeUtil.h"

// Dates and lengths of time as fields of what is saved: whole seconds, as far as 32 bits reach.
namespace Orbwell {

inline std::int32_t ToSavedSeconds(Engine::TimeSpan span) {
    return std::int32_t(std::clamp<std::int64_t>(span.ticks / span.TICKS_PER_SECOND, INT32_MIN, INT32_MAX));
}

// Since 1970. 0 for one that isn't set.
struct SavedDateTime {
    std::int32_t seconds = 0;

    SavedDateTime() = default;
    SavedDateTime(Engine::DateTime time)
        : seconds(DateTimeUtil::IsValid(time) ? ToSavedSeconds(time - DateTimeUtil::NotStarted) : 0) {}
    operator Engine::DateTime() const { return DateTimeUtil::FromUnixTimeStamp(seconds); }
};

struct SavedTimeSpan {
    std::int32_t seconds = 0;

    SavedTimeSpan() = default;
    SavedTimeSpan(Engine::TimeSpan span) : seconds(ToSavedSeconds(span)) {}
    operator Engine::TimeSpan() const { return Engine::TimeSpan::FromSeconds(seconds); }
};

constexpr Engine::FieldType DescribeField(Engine::TypeTag<SavedDateTime>) {
    return Engine::DescribeAs<SavedDateTime>(Engine::FieldKind::Whole);
}
constexpr Engine::FieldType DescribeField(Engine::TypeTag<SavedTimeSpan>) {
    return Engine::DescribeAs<SavedTimeSpan>(Engine::FieldKind::Whole);
}

}
