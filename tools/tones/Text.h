#pragma once
#include <map>
#include <string>
#include <vector>
#include "Instrument.h"

// How recipes and scores are written down: lines of words and settings such as "level=-3". What belongs to a line is
// indented below it. "# " begins a remark.
namespace Tones {

struct Line {
    int number = 0;
    bool isIndented = false;
    std::vector<std::string> words;
    std::map<std::string, std::string> settings;

    [[noreturn]] void Complain(const std::string& problem) const;
    const std::string& Word(std::size_t index) const;
    float Number(const std::string& setting, float otherwise) const;
};

std::vector<Line> ReadLines(const std::string& text);

// "C5+E5" into its parts. There is always one, though it may be empty.
std::vector<std::string> Split(std::string_view text, char separator);

// "F#4", "Bb3"; C4 is the middle C, note 60. Nothing where it is no note.
bool ReadNote(std::string_view text, float& note);

class Band {
public:
    explicit Band(const std::string& text);

    // Takes what is about instruments, and tells whether it was.
    bool Read(const Line& line);
    const Instrument& Find(const Line& line, const std::string& name);

private:
    std::map<std::string, Instrument> instruments;
    std::string reading;  // the instrument to which indented lines belong
};

}
