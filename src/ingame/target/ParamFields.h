#pragma once
#include "core/text/NoteArguments.h"

namespace Orbwell {

// A text that holds several values: "1,45,2". In those of the server empty pieces don't count.
class ParamFields {
public:
    enum class Empty { Skip, Count };
    ParamFields(std::string_view text, char separator, Empty empty = Empty::Skip);

    // The first value is the version of the format. There are no values in one that is newer than what we know.
    static ParamFields Versioned(std::string_view text, char separator, int newest = 1);

    std::size_t Count() const { return pieces.size(); }
    std::string_view operator[](std::size_t index) const { return index < Count() ? pieces[index] : ""; }
    auto begin() const { return pieces.begin(); }
    auto end() const { return pieces.end(); }

    bool Read(std::size_t index, auto& value) const { return ReadValue((*this)[index], value); }

private:
    std::vector<std::string_view> pieces;
};

}
