/*
 * Reads the arguments of notes and turns each note into an action. Action classes register a maker
 * for their event type through KNOWN_ACTION, and Create looks it up. Create gives an action in any
 * case: an unknown type or an unreadable argument ends in one that only logs when played.
 */
#include "ingame/skill/sequence/Action.h"

namespace Orbwell::Skill {

// ---- Arguments

std::string Arguments::EffectPath(std::size_t index) const {
    // With the base path "fire" and the name "hit" this gives "fire_hit".
    const std::string name = Text(index);
    return name.empty() ? "" : effectBasePath + "_" + name;
}

float Arguments::Number(std::size_t index, float otherwise) const {
    return Text(index).empty() ? otherwise : NoteArguments::Number(index);
}

// Items that are no numbers are skipped here, while Integers compares the counts and throws. Of
// the items 3, x and 5, Ids gives 3 and 5.
std::vector<int> Arguments::Ids(std::size_t index) const {
    std::vector<int> ids;
    for (const std::string& item : Names(index))
        if (int id = 0; ReadValue(item, id)) ids.push_back(id);
    return ids;
}

std::vector<int> Arguments::Integers(std::size_t index) const {
    const std::vector<int> numbers = Ids(index);
    if (numbers.size() != Names(index).size()) throw std::invalid_argument(Text(index) + " is no list of numbers");
    return numbers;
}

std::vector<std::string> Arguments::Names(std::size_t index) const {
    return Text(index).empty() ? std::vector<std::string>() : Split(texts[index]);
}

// The default stands in only for a missing argument. One that is there but empty is passed on as
// it is, unlike in Number.
VersatileFloat Arguments::Float(std::size_t index, std::string_view otherwise) const {
    return VersatileFloat(index < texts.size() ? texts[index] : otherwise, skillLevel);
}

VersatileVector3 Arguments::Vector(std::size_t index, std::string_view otherwise) const {
    return VersatileVector3(index < texts.size() ? texts[index] : otherwise, skillLevel);
}

// ---- Making one

namespace {

class UndefinedAction : public Action {
    void Play(Player&) override { LogError("an Action that is never to be played"); }
};

// Only for who edits the skill.
class CommentAction : public Action {
public:
    explicit CommentAction(const Arguments&) {}
    void Play(Player&) override {}
};

}

// The map is made on first use, because the makers are added while static objects are set up, in
// no fixed order between source files.
static std::map<Note::EventType, Action::Maker>& Makers() {
    static std::map<Note::EventType, Action::Maker> makers;
    return makers;
}

bool Action::Add(Note::EventType type, Maker maker) { return Makers().emplace(type, maker).second; }

Shared<Action> Action::Create(Note::EventType type, const Arguments& arguments) {
    const auto maker = Makers().find(type);
    try {
        if (maker != Makers().end()) return maker->second(arguments);
    } catch (const std::invalid_argument& problem) {
        LogError(fmt::format("a note {} of a skill can't be read: {}", NameOf(type), problem.what()));
    }
    return std::make_shared<UndefinedAction>();
}

KNOWN_ACTION(Comment)

}
