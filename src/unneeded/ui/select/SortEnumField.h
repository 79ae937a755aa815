#pragma once
#include <string>
#include <vector>

namespace Orbwell::SortEnum {

// How a tool shows the members of a large enumeration: in groups, sorted, and narrowed down by a text.
struct SortEnumField {
    bool SortMode = false;
    std::vector<std::string> BaseNames;
    std::vector<std::string> SortedNames;
    int SortedIndex = -1;
    std::string Filter;
    int FirstColmunsCount = 3;
    bool SplitBackward = false;

    // The one that is chosen; empty where none is.
    std::string GetSortedValue() const {
        return SortedIndex >= 0 && SortedIndex < int(SortedNames.size()) ? SortedNames[SortedIndex] : "";
    }
};

}
