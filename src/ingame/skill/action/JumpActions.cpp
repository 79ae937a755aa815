/*
 * Picks the label a skill goes on from and hands it to the player, which does the jump itself.
 * Labels, weights and thresholds are read once from the arguments at construction, so Play only
 * has to choose: a fixed label, one by lot, or one by the current combo. The two that choose log
 * an error and stay where they are when the choice has no label.
 */
#include "engine/base/Random.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"
#include "ingame/stage/GameManager.h"

// What leads a skill to another of its notes.
namespace Orbwell::Skill {

namespace {

class LabelAction : public Action {
public:
    explicit LabelAction(const Arguments&) {}
    void Play(Player&) override {}
};

class JumpAction : public Action {
public:
    explicit JumpAction(const Arguments& arguments) : label(arguments.Text(0)) {}
    void Play(Player& player) override { player.JumpTo(label); }

private:
    std::string label;
};

// To any of the labels, each as often as its weight says.
class JumpRandomAction : public Action {
public:
    explicit JumpRandomAction(const Arguments& arguments) {
        const std::vector<std::string> labels = arguments.Names(0);
        std::vector<int> weights = arguments.Integers(1);
        if (weights.empty()) weights.assign(labels.size(), 1);
        // Weights 3 and 1 for A and B give the lots A, A, A, B. The shorter of the two lists ends
        // the loop, and a negative weight counts as 0, since insert would take it for a huge
        // number.
        for (std::size_t i = 0; i < std::min(labels.size(), weights.size()); ++i)
            lots.insert(lots.end(), std::max(0, weights[i]), labels[i]);
    }

    void Play(Player& player) override {
        if (lots.empty()) return LogError("a jump of a skill has no label to go to");
        player.JumpTo(lots[GameRandom().Range(0, int(lots.size()))]);
    }

private:
    std::vector<std::string> lots;
};

// To the label with the highest threshold that the combo has reached, else to the first.
class JumpComboAction : public Action {
public:
    explicit JumpComboAction(const Arguments& arguments)
        : labels(arguments.Names(0)), lowerThreshold(arguments.Integers(1)) {}

    void Play(Player& player) override {
        const int combo = GameManager::I()->CurrentCombo();
        std::size_t index = 0;
        // With thresholds 0, 10 and 30 and a combo of 12, index goes to 1 and stays there.
        for (std::size_t i = 0; i < lowerThreshold.size(); ++i)
            if (combo >= lowerThreshold[i] && lowerThreshold[index] <= lowerThreshold[i]) index = i;
        if (index >= labels.size()) return LogError("a jump of a skill has no label to go to");
        player.JumpTo(labels[index]);
    }

private:
    std::vector<std::string> labels;
    std::vector<int> lowerThreshold;
};

}

KNOWN_ACTION(Label)
KNOWN_ACTION(Jump)
KNOWN_ACTION(JumpRandom)
KNOWN_ACTION(JumpCombo)

}
