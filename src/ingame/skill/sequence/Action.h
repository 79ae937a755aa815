#pragma once
#include "core/text/NoteArguments.h"
#include "engine/base/Text.h"
#include "ingame/skill/sequence/Sequence.h"
#include "ingame/skill/sequence/Versatile.h"

namespace Orbwell::Skill {

class Player;

// The arguments of a note, for the action that is made of them. What is missing is as if it were empty.
struct Arguments : NoteArguments {
    int skillLevel = 1;
    const std::string& effectBasePath;

    std::string EffectPath(std::size_t index) const;             // empty: none
    float Number(std::size_t index, float otherwise = 0) const;  // that also for an empty text
    std::vector<int> Ids(std::size_t index) const;
    std::vector<int> Integers(std::size_t index) const;       // throws where one is something else
    std::vector<std::string> Names(std::size_t index) const;  // an empty one keeps its place
    VersatileFloat Float(std::size_t index, std::string_view otherwise = "") const;
    VersatileVector3 Vector(std::size_t index, std::string_view otherwise = "") const;

    // By its name or its number.
    template<class Enum>
    Enum Member(std::size_t index, Enum otherwise) const {
        const std::string text(Trim(Text(index)));
        return ValueOf<Enum>(text).value_or(Enum(ReadNumber<int>(text).value_or(int(otherwise))));
    }
};

// What a note does when its time has come. Each kind is a class of its own, which reads its arguments when it is made
// and says at the end of its file that it is there: KNOWN_ACTION(BreakSelected). One that throws there is left out.
class Action : public Referable {
public:
    // What it needs, so that it can be there before the stage begins.
    virtual Routine LoadAsset() { return {}; }
    virtual std::string EffectPath() const { return ""; }

    virtual void Play(Player& player) = 0;

    // The clock of the skill stands still before.
    virtual bool HasFinished() const { return true; }

    using Maker = Shared<Action> (*)(const Arguments&);
    static bool Add(Note::EventType type, Maker maker);
    static Shared<Action> Create(Note::EventType type, const Arguments& arguments);
};

#define KNOWN_ACTION(Type)                         \
    static const bool isKnown##Type = Action::Add( \
        Note::EventType::Type,                     \
        [](const Arguments& arguments) -> Shared<Action> { return std::make_shared<Type##Action>(arguments); });

}
