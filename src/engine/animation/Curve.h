#pragma once
#include <vector>
#include "engine/reflect/Field.h"

namespace Engine {

struct CurveKey {
    float time = 0;
    float value = 0;
    float inSlope = 0;
    float outSlope = 0;
    FIELDS(time, value, inSlope, outSlope)
};

// A value over time, smooth between its keys, which stand in order. In files it is the list of them: [[0, 1], [2, 5]]
// goes from 1 to 5 in two seconds.
struct Curve {
    std::vector<CurveKey> keys;
    float At(float time) const;
};

constexpr FieldType DescribeField(TypeTag<Curve>) {
    FieldType type = DescribeAs<Curve>(FieldKind::List);
    type.resize = [](void* value, std::size_t size) { static_cast<Curve*>(value)->keys.resize(size); };
    type.listParts = [](void* value, Fields& parts) {
        for (CurveKey& key : static_cast<Curve*>(value)->keys) parts.Add({}, {key});
    };
    return type;
}

}
