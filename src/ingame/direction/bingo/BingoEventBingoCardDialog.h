#pragma once
#include "net/Model.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

namespace Net {
struct BingoEventPrepare;
struct BingoEventMission;
struct BingoEventRequestMission;
}

class BingoEventCommonData;
class UIBingoEventCardBase;

// The bingo card that comes along into a stage.
struct BingoEventBingoCardDirectionData {
    Ref<BingoEventCommonData> bingoCommonResourceData;
    Net::List<Net::BingoEventMission> missions;
    Net::List<Net::BingoEventRequestMission> requestMissions;  // that friends were asked to do
    Shared<Net::BingoEventRequestMission> challengingMission;  // that the player does for a friend
    int missionBonusPercentage = 0;

    void Renew(const Net::BingoEventPrepare& prepared);  // as the server tells it for the next play
};

// Shows it over the paused stage.
class BingoEventBingoCardDialog : public DialogBase {
public:
    void SetUp(const BingoEventBingoCardDirectionData& data, Action<> onClosed);
    void EscapeClose() override { OnClickBack(); }
    void OnClickBack();

private:
    Ref<UIBingoEventCardBase> bingoCard;

    REFLECT(BingoEventBingoCardDialog, DialogBase, bingoCard)
    METHODS(OnClickBack)
};

}
