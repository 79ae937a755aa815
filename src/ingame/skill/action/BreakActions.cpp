/*
 * Breaks or resizes the bubbles of a group and feeds the combo, its time and the spawn check.
 * Breaking gathers score and place from each bubble first, then awards them together through the
 * GameManager, and last reports to its recorder. The smaller actions each pass one worked-out
 * value on.
 */
#include "ingame/bubble/BubbleObject.h"
#include "ingame/field/FieldManager.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/skill/Powers.h"
#include "ingame/skill/sequence/Action.h"
#include "ingame/skill/sequence/Player.h"

// What breaks and changes selected bubbles, and what a skill gives to the combo.
namespace Orbwell::Skill {

namespace {

class BreakSelectedAction : public Action {
public:
    explicit BreakSelectedAction(const Arguments& arguments)
        : groupName(arguments.Text(0)),
          extendComboExpireTimeRate(arguments.Float(1)),
          addComboRate(arguments.Float(2)),
          skillPointRate(arguments.Float(3, "0,1")) {}

    void Play(Player& player) override {
        // Something else may have broken some of them since they were selected.
        Player::Bubbles bubbles = player.Selected(groupName);
        // Drops those that no longer count in the field, so they bring neither score nor combo.
        // The test for empty that follows also keeps the mean position from dividing by zero.
        std::erase_if(bubbles, [](const auto& bubble) { return !bubble->IsCountingInField(); });
        if (bubbles.empty()) return;
        GameManager& game = *GameManager::I();
        const float pointRate = player.Calc(skillPointRate);
        int score = 0;
        Vec3 positions(0);
        for (const auto& bubble : bubbles) {
            // Score, place and point rate have to be dealt with before the break on the last line
            // of the loop.
            score += bubble->Score();
            positions += bubble->CachedTransform().WorldPosition();
            bubble->SetPointRate(pointRate);
            bubble->BreakBySkill();
        }
        const auto count = float(bubbles.size());
        // Awarded once, at the middle of the broken bubbles. The returned value replaces the sum
        // and is what the recorder gets.
        if (score > 0) score = game.AwardScore(score, positions / count);

        // A rate of 0.5, a repair time of 2 seconds and four bubbles give 4 seconds.
        const float comboSeconds = player.Calc(extendComboExpireTimeRate) * game.RepairComboExpireTime * count;
        const int combos = player.CalcCount(addComboRate) * int(bubbles.size());
        // Has to be read before AddCombo, which may raise the current combo.
        const bool beginsCombo = combos > 0 && game.CurrentCombo() < 1;  // which has a time of its own
        Powers::AddCombo(combos);
        if (!beginsCombo) game.ExtendComboExpireTime(comboSeconds);
        if (score > 0 || combos > 0) game.Recorder().ReceiveSkillInfo(score);
    }

private:
    std::string groupName;
    VersatileFloat extendComboExpireTimeRate, addComboRate;  // for each bubble
    VersatileFloat skillPointRate;
};

// Or down, to a single pomm at most.
class SizeUpSelectedAction : public Action {
public:
    explicit SizeUpSelectedAction(const Arguments& arguments)
        : groupName(arguments.Text(0)), upSize(arguments.Int(1)) {}

    void Play(Player& player) override {
        // Shrinking stops at one: a bubble of 3 with a size of -5 gets max(-5, -2) = -2.
        for (const auto& bubble : player.Selected(groupName))
            bubble->AddCount(std::max(upSize, 1 - bubble->InnerCount()));
    }

private:
    std::string groupName;
    int upSize;
};

class AddComboAction : public Action {
public:
    explicit AddComboAction(const Arguments& arguments) : count(arguments.Float(0)) {}

    void Play(Player& player) override {
        Powers::AddCombo(player.CalcCount(count));
        // Reports a score of 0, since this action brings combos alone.
        GameManager::I()->Recorder().ReceiveSkillInfo(0);
    }

private:
    VersatileFloat count;
};

class ExtendComboExpireTimeAction : public Action {
public:
    explicit ExtendComboExpireTimeAction(const Arguments& arguments) : repairTime(arguments.Float(0)) {}
    void Play(Player& player) override { GameManager::I()->ExtendComboExpireTime(player.Calc(repairTime)); }

private:
    VersatileFloat repairTime;
};

class CheckSpawnAction : public Action {
public:
    explicit CheckSpawnAction(const Arguments&) {}
    void Play(Player&) override { FieldManager::I()->CheckSpawn(); }
};

}

KNOWN_ACTION(BreakSelected)
KNOWN_ACTION(SizeUpSelected)
KNOWN_ACTION(AddCombo)
KNOWN_ACTION(ExtendComboExpireTime)
KNOWN_ACTION(CheckSpawn)

}
