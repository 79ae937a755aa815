/*
 * Turns each frame's input into Script lines and writes them to a file, which opening empties.
 */
#include "engine/app/InputRecording.h"
#include <filesystem>
#include "engine/app/Script.h"
#include "engine/ui/control/InputField.h"

namespace Engine {

namespace fs = std::filesystem;

InputRecording::InputRecording(const std::string& path) : file(path) {
    std::error_code error;
    // The initializer has opened the file already, so it exists here; devices and pipes keep their
    // rights.
    if (fs::is_regular_file(path, error)) fs::permissions(path, fs::perms::owner_read | fs::perms::owner_write, error);
    if (!file || error) throw std::runtime_error("can't write " + path);
}

static bool IsWritingSecret() {
    return std::ranges::any_of(World::I().Root().FindComponents<InputField>(),
                               [](const auto& field) { return field->IsFocused() && field->IsSecret(); });
}

void InputRecording::Write(std::uint64_t frame, const Input& input) {
    // Only frames with keys need the search.
    file << Script::Describe(frame, input, !input.keys.empty() && IsWritingSecret());
}

}
