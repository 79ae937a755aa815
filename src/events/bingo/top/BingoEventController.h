/*
 * Declares the controller that the states of the top share: through it they reach the server's
 * answer, the screen and the pomms, and learn which state follows.
 */
#pragma once
#include "events/framework/controller/EventControllerBase.h"

namespace Orbwell {

namespace Net {
struct BingoEventTop;
}

class BingoEventCharaLocator;
class BingoEventOutGameData;
class UIBingoEventTop;

// The top of a bingo event. What comes when is told by its states (BingoTopStates.cpp).
class BingoEventController : public EventControllerBase {
public:
    // These numbers aren't the order of the show: Opening stands last and is yet tried first.
    // StateAfter keeps the order.
    MEMBER_ENUM(State, int, Invitation, BingoMissionAchieved, BingoCardChange, Expire, Normal, Ending, Opening)

    Net::BingoEventTop& Bingo() const;
    const BingoEventOutGameData& OutGameData() const { return *outGameData; }
    UIBingoEventTop& EventTopUI() const;
    BingoEventCharaLocator& Charas() const;

    State StateAfter(State state) const;  // the next one that has something to show

    // It is kept here because both Normal and Expire tell of such requests, and a state's own flag
    // wouldn't be known to the other.
    bool hasToldLapsedRequests = false;

private:
    Contents ReadContents(Ref<Asset> resource) override;
    Routine SetupEventTopUI() override;
    Routine SetupCharacters() override;
    void OnBackground(Ref<GameObject> background) override;
    void AddStates(EventTopStateMachine& states) override;
    int FirstState() const override;
    void OnUpdateMyChara(int charaId) override;

    bool IsDue(State state) const;
    Routine RequestBingoMissionList(int charaId);

    Ref<BingoEventOutGameData> outGameData;
    // Empty until SetupCharacters has run, so Charas() can't be used before.
    Ref<BingoEventCharaLocator> charaLocator;
    RoutineHandle refreshing;

    REFLECT(BingoEventController, EventControllerBase)
};

void AddBingoTopStates(BingoEventController& top, EventTopStateMachine& states);

}
