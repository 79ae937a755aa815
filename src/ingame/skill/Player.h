#pragma once
#include "ingame/skill/Sequence.h"
#include "ingame/stage/BubbleCharaData.h"

namespace Orbwell {
class BubbleObject;
}

namespace Orbwell::Skill {

class VersatileFloat;
class VersatileVector3;

// Plays the notes of one skill after the other, and keeps the bubbles that they select in groups, which later notes
// name. It is enabled while it plays.
class Player : public Behaviour {
public:
    using Bubbles = std::vector<Ref<BubbleObject>>;

    void Play(Ref<Sequence> playedSequence);
    void Pause(bool pause) { isPause = pause; }

    // Lets go of all groups, and ends.
    void Clear();

    // ---- For actions

    // Random numbers are others in each use of the skill.
    float Calc(const VersatileFloat& value) const;
    int CalcCount(const VersatileFloat& value) const;
    Vec3 Calc(const VersatileVector3& value) const;

    // Nothing, where no note has selected anything under that name.
    Bubbles Selected(const std::string& groupName) const;
    bool HasGroup(const std::string& groupName) const { return groups.count(groupName) > 0; }

    // So many of them, by chance; 0: all.
    void Select(const std::string& groupName, Bubbles candidates, int count);

    // What has taken the place of the selected ones, in their order.
    void Replace(const std::string& groupName, const Bubbles& replacements);

    // Of all characters in the stage. None has an id below 1, and an index beyond the last is the last one.
    static std::shared_ptr<const BubbleCharaData> FindChara(int charaId);
    static std::shared_ptr<const BubbleCharaData> CharaAt(int index);

    // Shuffles these places of the deck, and gives the characters that then stand at the indexes. The same seed gives
    // the same ones throughout one use of the skill; 0 is none. Nothing, where any of the numbers is out of range.
    CharaList DrawCharas(int randomSeed, std::vector<int> deckIndexes, const std::vector<int>& targetIndexes) const;

    // Goes on behind that label.
    void JumpTo(const std::string& label);

private:
    void OnFrame() override;

    Ref<Sequence> sequence;
    float elapsedTime = 0;
    std::size_t nextNote = 0;
    bool isWaitingForAction = false;
    bool isPause = false;
    int seed = 0;
    std::map<std::string, Bubbles> groups;

    REFLECT(Player, Behaviour)
};

}
