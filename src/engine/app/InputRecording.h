#pragma once
#include <fstream>
#include <string>

namespace Engine {

class Input;

// Writes down what the player does, for a Script to play again. The file is for him alone, and passwords stay out of
// it.
class InputRecording {
public:
    explicit InputRecording(const std::string& path);  // throws where nothing can be written

    // Before the world hears of it.
    void Write(std::uint64_t frame, const Input& input);

private:
    std::ofstream file;
};

}
