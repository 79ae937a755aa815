#pragma once
#include "ingame/skill/sequence/Sequence.h"
#include "model/puzzle/BubbleCharaData.h"

namespace Orbwell {
class BubbleObject;
class SkillMovie;
}

namespace Orbwell::Skill {

class VersatileFloat;
class VersatileVector3;

// Plays the notes of one skill after the other, and keeps the bubbles that they select in groups, which later notes
// name. It is enabled while it plays.
class Player : public Behaviour {
public:
    using Bubbles = std::vector<Ref<BubbleObject>>;

    Ref<SkillMovie> movie;

    void Play(Ref<Sequence> playedSequence);
    void Pause(bool pause);
    bool IsPaused() const { return isPause; }

    // Lets go of all groups, and ends with all routines that actions have started on it.
    void Clear();

    // ---- For actions

    // Random numbers are others in each use of the skill.
    float Calc(const VersatileFloat& value) const;
    int CalcCount(const VersatileFloat& value) const;
    Vec3 Calc(const VersatileVector3& value) const;

    // Nothing, where no note has selected anything under that name. Those that have left the field are not among them:
    // their bubbles may have another life by now.
    Bubbles Selected(const std::string& groupName) const;

    // The same, and from now on there is such a group: some notes act only where there is one, though it be empty.
    Bubbles OpenGroup(const std::string& groupName);
    bool HasGroup(const std::string& groupName) const { return groups.count(groupName) > 0; }
    bool HasAnyMember(const std::string& groupName) const;  // whatever has become of it

    // Selects all of them, in their order.
    void Add(const std::string& groupName, const Bubbles& bubbles);

    // So many of them, by chance; 0: all.
    void Select(const std::string& groupName, Bubbles candidates, int count);

    // What has taken the place of the selected ones, in their order.
    void Replace(const std::string& groupName, const Bubbles& replacements);

    // Of all characters in the stage. None has an id below 1, and an index beyond the last is the last one.
    static Shared<const BubbleCharaData> FindChara(int charaId);
    static Shared<const BubbleCharaData> CharaAt(int index);

    // Shuffles these places of the deck, and gives the characters that then stand at the indexes. The same seed gives
    // the same ones throughout one use of the skill; 0 is none. Nothing, where any of the numbers is out of range.
    CharaList DrawCharas(int randomSeed, std::vector<int> deckIndexes, const std::vector<int>& targetIndexes) const;

    // Goes on behind that label.
    void JumpTo(const std::string& label);
    Event<const std::string&> OnJumpSkillAction;

    Ref<Action> FindComing(Note::EventType type) const;  // the next of that type, if any
    bool IsWaitingFor(const Action& action) const;

private:
    // The movie is the clock until the first note has played. At Stop an action holds it.
    enum class Status { Stop, PlayingBeforeMovie, PlayingMovie, PlayingAfterMovie };

    struct MovieWatch {
        std::int64_t lastTime = 0;
        int stillFrames = 0;
        int restarts = 0;
    };

    void OnFrame() override;
    void AdvanceClock();
    void FollowMovie();
    void PlayDueNotes();
    void OnReleaseBubble(Ref<BubbleObject> bubble);

    Ref<Sequence> sequence;
    Status status = Status::Stop;
    MovieWatch movieWatch;
    float elapsedTime = 0;
    std::size_t nextNote = 0;
    bool isPause = false;
    int seed = 0;
    std::map<std::string, Bubbles> groups;  // who has left the field leaves an empty place

    REFLECT(Player, Behaviour)
};

}
