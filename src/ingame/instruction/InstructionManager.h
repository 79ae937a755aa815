#pragma once
#include "ingame/stage/GameManager.h"

namespace Orbwell {

class MonoPlayer;
struct YbInstructionItem_SaveData;

// Runs the instruction items that the player spends in a stage, and holds what their scripts put into force. Scripts of
// different items may run side by side: then the last one to set something counts.
class InstructionManager : public Singleton<InstructionManager>, public IScoreMultiplier {
public:
    // In the order of the server. None before it has told them.
    static const std::vector<YbInstructionItem_SaveData>& Definitions();

    bool CanUseItem(int itemId) const;  // not while its script runs
    void UseItem(int itemId);
    MonoPlayer& GetPlayer(int itemId);

    void LockShotState(bool locks);
    void ChangeComboState(bool isHeld) { comboNotSub = isHeld; }  // shots cost the combo nothing

    // ---- The next awards of points count several times. That outlasts the script.

    void InitScoreMul(int multiplier, int count);
    int ScoreMulTime() const { return scoreMulTime; }
    void SubScoreTime() { SetScoreMulTime(scoreMulTime - 1); }
    Event<int> onScoreChangeEvent;
    LISTENERS(ScoreChangeEvent, scoreMulTime)
    int MultiplyScore(int score) override;

protected:
    void Init() override;

private:
    void SetScoreMulTime(int count);

    std::map<int, Ref<MonoPlayer>> monoPlayersDic;
    Guard shotLock;
    bool comboNotSub = false;
    int scoreMul = 0;
    int scoreMulTime = 0;

    REFLECT(InstructionManager, Behaviour)
};

}
