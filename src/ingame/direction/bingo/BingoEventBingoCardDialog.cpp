/*
 * Fills the card with resources, bonus and missions before the dialog opens, and closes card and
 * dialog together.
 */
#include "ingame/direction/bingo/BingoEventBingoCardDialog.h"
#include "events/bingo/card/UIBingoEventCardBase.h"
#include "model/event/EventPrepares.h"
#include "model/event/bingo/BingoEventResult.h"

namespace Orbwell {

// The resource data isn't part of what is renewed, so it stays as it was.
void BingoEventBingoCardDirectionData::Renew(const Net::BingoEventPrepare& prepared) {
    missions = prepared.Missions;
    requestMissions = prepared.RequestMissions;
    challengingMission = prepared.ChallengingMission;
    missionBonusPercentage = prepared.MissionBonusRate;
}

void BingoEventBingoCardDialog::SetUp(const BingoEventBingoCardDirectionData& data, Action<> onClosed) {
    bingoCard->SetAssetBundleUI(data.bingoCommonResourceData);
    bingoCard->SetMissionBonusPercentage(data.missionBonusPercentage);
    bingoCard->InitilizeMissions(data.missions, data.requestMissions, data.challengingMission);
    OpenDialog(true, {}, std::move(onClosed));
}

void BingoEventBingoCardDialog::OnClickBack() {
    // A click or an escape while the dialog isn't open ends here, so the sound and the closing
    // aren't set off again.
    if (!IsOpened()) return;
    PlayCloseSE();
    bingoCard->Close();
    CloseDialog();
}

}
