#pragma once
#include "ingame/skill/Sequence.h"
#include "ingame/skill/Versatile.h"

namespace Orbwell::Skill {

class Player;

// The arguments of a note, for the action that is made of them. What is missing is as if it were empty.
struct Arguments {
    const std::vector<std::string>& texts;
    int skillLevel = 1;
    const std::string& effectBasePath;

    std::string Text(std::size_t index) const { return index < texts.size() ? texts[index] : ""; }
    std::string EffectPath(std::size_t index) const;             // empty: none
    int Int(std::size_t index, int otherwise = 0) const;         // 0 where something else stands
    float Number(std::size_t index, float otherwise = 0) const;  // that also for an empty text
    std::vector<int> Ids(std::size_t index) const;
    std::vector<std::string> Names(std::size_t index) const;
    VersatileFloat Float(std::size_t index, std::string_view otherwise = "") const;
    VersatileVector3 Vector(std::size_t index, std::string_view otherwise = "") const;
};

// What a note does when its time has come. Each kind is a class of its own, which reads its arguments when it is made
// and says at the end of its file that it is there: KNOWN_ACTION(BreakSelected)
class Action {
public:
    virtual ~Action() = default;

    virtual void Play(Player& player) = 0;

    // The clock of the skill stands still before.
    virtual bool HasFinished() const { return true; }

    using Maker = std::shared_ptr<Action> (*)(const Arguments&);
    static bool Add(Note::EventType type, Maker maker);
    static std::shared_ptr<Action> Create(Note::EventType type, const Arguments& arguments);
};

#define KNOWN_ACTION(Type)                                                                             \
    static const bool isKnown##Type =                                                                  \
        Action::Add(Note::EventType::Type, [](const Arguments& arguments) -> std::shared_ptr<Action> { \
            return std::make_shared<Type##Action>(arguments);                                          \
        });

}
