#pragma once
#include "events/party/directions/EventPartyTopModelDirections.h"

namespace Orbwell {

namespace Net {
struct PartyLobbyInfo;
}

class EventPartyDirectionStateController;
class EventPartyTopPommBaseCommonLocator;

// The lobby: the player's pomm among those of the other members, each on the table of its seat. Who comes, goes or
// takes another pomm is seen to do so. What all of them do together is told by the state controller.
class EventPartyTopModelDirectionCommon_Normal : public EventPartyTopModelDirectionBase {
public:
    // Who a pomm is. The others are counted by their seats.
    MEMBER_ENUM(CharaEnum, int, MyPomm, OtherPlayerPomm1, OtherPlayerPomm2, OtherPlayerPomm3, Max)
    static int SeatOf(int role, int ownSeat);  // -1: the player has none

    Routine PlayDirection() override;
    void OnClick(int role) override;
    Ref<Transform> GetPlayerCharaRoot(int role) const override;

    const Shared<Net::PartyLobbyInfo>& LastPartyLobbyInfo() const { return lastPartyLobbyInfo; }
    Ref<EventPartyTopPommBaseCommonLocator> PommBaseLocator() const { return pommBaseLocator; }
    Ref<EventPartyDirectionStateController> DirectionStateController() const { return directionStateController; }

    // ---- What the state controller lets them do

    Ref<EventPommController> Pomm(int role) const;
    void Play(int role, const std::string& state) const;  // from this frame on
    void PlayAll(const std::string& state) const;
    void SetAllPommUsePommBaseLocatorPosition();
    void UpdateLobbyCharas();  // as the lobby says
    void ShowOwnBonus();

    // ---- Where they stand before anybody sits down

    void InitPommOriginPosition();

    // ---- Only other editions call these

    void ResetPommPositionToStart();

protected:
    void Prepare() override;
    void PrepareCharaIdsData() override;
    void OnUpdateCharacterId() override { StartRoutine(ChangeOwnPomm()); }
    Routine OnSetUp() override { return SetupLocator(); }
    Routine OnDirectionBgStateChanged(int) override { return SetupLocator(); }
    bool isSwitchBackGround() const override;

private:
    void OnChangePartyLobbyInfo(Shared<Net::PartyLobbyInfo> info);
    Routine SetupLocator();
    Routine ChangeOwnPomm();
    Routine SetCharaJoinGame(int role, int charaId);
    Routine SetCharaExitGame(int role);
    bool ShouldShowStandByBonusEffect() const;
    void SetStandByBonusEffect(int role, bool isActive, bool isReplay);
    bool IsExpected(int charaId) const;

    Shared<Net::PartyLobbyInfo> lastPartyLobbyInfo;
    Ref<EventPartyTopPommBaseCommonLocator> pommBaseLocator;
    Ref<EventPartyDirectionStateController> directionStateController;
    std::vector<std::pair<Ref<Transform>, Placement>> originPommPositionSet;

    REFLECT(EventPartyTopModelDirectionCommon_Normal, EventPartyTopModelDirectionBase)
};

}
