#pragma once
#include <string_view>
#include <vector>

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

    // False, with `value` as it was, where no such number stands.
    bool Read(std::size_t index, int& value) const;
    bool Read(std::size_t index, float& value) const;
    bool Read(std::size_t index, bool& value) const;  // true or false, in any letter case

private:
    std::vector<std::string_view> pieces;
};

}
