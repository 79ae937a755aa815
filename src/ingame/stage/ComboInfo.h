#pragma once
#include <vector>
#include "engine/object/Ref.h"

namespace Orbwell {

class BubbleChara;

// What one chain is worth, by the kinds of bubbles in it: a character, and how many of it are in one bubble.
struct ComboInfo {
    struct ComboInfoElement {
        int BaseScore = 0;
        int BonusScore = 0;
        int CharaIndex = 0;
        int InnerCount = 0;
        int BubbleCount = 0;
        int TotalScore() const { return BaseScore + BonusScore; }
    };

    int Combo = 0;
    int ComboSerialNumber = 0;
    std::vector<ComboInfoElement> elements;

    int BaseScore() const;  // without the bonuses
};

// Ten per cent more for each step of the combo. Exact 32-bit floats: the server counts the same way.
float GetComboScoreRate(int combo);

ComboInfo BuildComboInfo(int combo, int comboSerialNumber,
                         const std::vector<Engine::Ref<BubbleChara>>& connectedCharas);

}
