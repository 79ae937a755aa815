#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Orbwell {

// As the server and content write values: with blanks around, a sign, and true or false in any letter case. False, with
// `value` as it was, where something else stands.
bool ReadValue(std::string_view text, int& value);
bool ReadValue(std::string_view text, float& value);
bool ReadValue(std::string_view text, bool& value);

// What content tells a note to do, by position. What is missing is as the caller says, and what can't be read is 0 or
// false.
struct NoteArguments {
    const std::vector<std::string>& texts;

    bool Has(std::size_t index) const { return index < texts.size(); }
    std::string Text(std::size_t index) const { return Has(index) ? texts[index] : ""; }
    int Int(std::size_t index, int otherwise = 0) const { return Read(index, otherwise); }
    float Number(std::size_t index, float otherwise = 0) const { return Read(index, otherwise); }
    bool Flag(std::size_t index, bool otherwise = false) const { return Read(index, otherwise); }

private:
    template<class T>
    T Read(std::size_t index, T otherwise) const {
        if (!Has(index)) return otherwise;
        T value{};
        ReadValue(texts[index], value);
        return value;
    }
};

}
