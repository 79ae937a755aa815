/*
 * Splits a text at a separator into pieces that are read by index. The pieces are views, so the
 * text must outlive them.
 */
#include "ingame/target/ParamFields.h"
#include <algorithm>

namespace Orbwell {

ParamFields::ParamFields(std::string_view text, char separator, Empty empty) {
    // The end itself is a valid start, so "1,2," has three pieces with Count and two with Skip.
    for (std::size_t start = 0; start <= text.size();) {
        const std::size_t end = std::min(text.find(separator, start), text.size());
        if (end > start || empty == Empty::Count) pieces.push_back(text.substr(start, end - start));
        start = end + 1;
    }
}

ParamFields ParamFields::Versioned(std::string_view text, char separator, int newest) {
    ParamFields fields(text, separator);
    int version = 0;
    // A missing, unreadable or unknown version leaves no pieces, so all later reads find nothing.
    if (!fields.Read(0, version) || version < 1 || version > newest) fields.pieces.clear();
    return fields;
}

}
