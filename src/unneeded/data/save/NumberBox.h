#pragma once
#include "engine/reflect/Field.h"

// A number where only a record can be saved.
namespace Zelkor {

template<class Number>
struct NumberBox {
    Number n = 0;
    FIELDS(n)
};

using sInt = NumberBox<std::int32_t>;
using uInt = NumberBox<std::uint32_t>;
using sLong = NumberBox<std::int64_t>;
using uLong = NumberBox<std::uint64_t>;

}
