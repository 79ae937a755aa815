#include "ingame/instruction/InstructionNote.h"
#include "engine/base/Log.h"
#include "ingame/target/ParamFields.h"

namespace Orbwell {

// The arguments of each type: t is a text, i a whole number, u one that isn't negative, d a decimal one.
constexpr std::string_view SIGNATURES[] = {
    "",        // UnDefined
    "tdiddd",  // ShowEffect: its pool, seconds, 1 for the camera of the UI, x, y, z
    "i",       // BGMEffect: the music
    "u",       // SeEffect: the sound
    "ii",      // ScoreMul: by how much, how often
    "i",       // ScoreAdd: points
    "",        // SkillEnable
    "i",       // ComboAdd: steps
    "tt",      // InitEffectPool: a bundle, the effect in it
    "iiit",    // BreakItem: which, 0 for a number or else a percentage, that, the pool of an effect
    "",        // ComoboNotSub
    "t",       // ShowDescriptionUI: its bundle
    "",        // CloseDescriptionUI
    "",        // WaitTap
    "ii",      // ShotBuff: which, for how many shots
    "i",       // AddItemAtTapPos: which
    "",        // WaitForScoreMulEnd
    "i",       // LockShot: 1 locks
};

static std::optional<InstructionNote> ReadNote(std::string_view text) {
    const ParamFields fields(text, ',', ParamFields::Empty::Count);
    int type = 0;
    if (!fields.Read(0, type) || std::size_t(type) >= std::size(SIGNATURES)) return std::nullopt;
    if (fields.Count() <= SIGNATURES[type].size()) return std::nullopt;
    InstructionNote note{InstructionNote::NoteType(type), {}};
    for (const char kind : SIGNATURES[type]) {
        const std::size_t index = note.arguments.size() + 1;
        InstructionNote::Argument argument{std::string(fields[index])};
        const bool isRead =
            kind == 't' || (kind == 'd' ? fields.Read(index, argument.decimal) : fields.Read(index, argument.whole));
        if (!isRead || (kind == 'u' && argument.whole < 0)) return std::nullopt;
        note.arguments.push_back(std::move(argument));
    }
    return note;
}

std::vector<InstructionNote> InstructionNote::ReadScript(std::string_view script) {
    std::vector<InstructionNote> notes;
    for (const std::string_view text : ParamFields(script, ';', ParamFields::Empty::Count)) {
        if (auto note = ReadNote(text)) notes.push_back(std::move(*note));
        else Engine::LogError(" error:" + std::string(text) + " no action ");
    }
    return notes;
}

std::vector<std::string> InstructionNote::BundlesOf(std::string_view script) {
    std::vector<std::string> bundles;
    for (const std::string_view text : ParamFields(script, ';', ParamFields::Empty::Count)) {
        const auto note = ReadNote(text);
        if (note && (note->Type == NoteType::InitEffectPool || note->Type == NoteType::ShowDescriptionUI))
            bundles.push_back(note->arguments[0].text);
    }
    return bundles;
}

}
