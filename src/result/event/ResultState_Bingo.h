#pragma once
#include "net/List.h"
#include "result/ResultState.h"

namespace Orbwell {

namespace Net {
struct BingoEventResult;
struct BingoEventReward;
}

class IBingoEventResultPanel;

// Leads the panel of a bingo event through its numbers, its card, and the rewards for lines and for a full card.
class ResultState_Bingo : public ResultState {
public:
    explicit ResultState_Bingo(UIResultControl& owner) : ResultState(owner, ResultStateId::BingoEvent) {}
    Routine Prepare() override;
    Shared<IState> Update() override;

private:
    Routine Proc() override;
    Routine CountUp();
    Routine PlayCard(Shared<Net::BingoEventResult> bingo);
    Routine GiveRewards(Zelkor::Net::List<Net::BingoEventReward> rewards, Action<Action<>> share);
    Routine LeaveCard();
    Routine RemoveLogoBeforeTreasures();
    static Action<Action<>> CreateKoloShareAction(Shared<Net::KoloTimeLine> post, std::string messageKey);

    Ref<IBingoEventResultPanel> panel;
};

}
