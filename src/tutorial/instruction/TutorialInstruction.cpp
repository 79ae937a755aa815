/*
 * Turns the text of a script asset into its instructions, and an instruction's type into its
 * class.
 */
#include "tutorial/instruction/TutorialInstruction.h"
#include "engine/content/Bundle.h"

namespace Orbwell {

const ClassInfo* TutorialInstruction::ClassFor(InstructionType type) {
    const auto place = std::size_t(type);
    // The type is the index, so entry n must belong to type n. A number past the end gives null.
    return place < std::size(INSTRUCTIONS) ? FindClass(INSTRUCTIONS[place].className) : nullptr;
}

std::optional<Instructions> ReadScript(const std::string& path, const Ref<TextAsset>& asset) {
    try {
        // Thrown so that a missing asset ends like unreadable text: logged with its path, and
        // nullopt.
        if (!asset) throw std::invalid_argument("holds no script");
        Instructions script;
        UnpackFields({reinterpret_cast<const std::uint8_t*>(asset->text.data()), asset->text.size()}, script);
        return script;
    } catch (const std::exception& error) {
        LogError(path + ": " + error.what());
        return std::nullopt;
    }
}

}
