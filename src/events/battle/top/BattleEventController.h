/*
 * Declares the controller that ties the battle league's data, screen and stage to the framework's
 * event top. The private overrides are called by the base class, while the public part is what the
 * states work with.
 */
#pragma once
#include "events/framework/controller/EventControllerBase.h"

namespace Orbwell {

namespace Net {
struct BattleEventLeague;
struct BattleEventTop;
}

class BattleEventCharaLocator;
class BattleEventOutGameData;
class UIBattleEventTop;

// The battle league, on whose top the player meets his next rival.
class BattleEventController : public EventControllerBase {
public:
    // FirstState and the registered states share these numbers. AppearRival is the entrance
    // itself, and AppearingRival is what follows when he stands there.
    MEMBER_ENUM(State, int, Opening, Invitation, AppearRival, AppearingRival, Expire)

    const Net::BattleEventTop& BattleEventTop() const;
    Ref<UIBattleEventTop> EventTopUI() const { return Screen<UIBattleEventTop>(); }
    Ref<BattleEventCharaLocator> EventTopCharaLocator() const { return eventTopCharaLocator; }

    Guard HideEventTopAllObjects(bool takesTaps = true);  // the pomms, too
    void ShowLeagueReleaseDialog();

private:
    Contents ReadContents(Ref<Asset> resource) override;
    Routine SetupEventTopUI() override;
    Routine SetupCharacters() override;
    Routine SetupCharacter();
    Routine SetupCharacterExpiredEvent();
    void AddStates(EventTopStateMachine& states) override;
    int FirstState() const override;
    void OnUpdateMyChara(int charaId) override;
    Routine ChangeMyChara(int charaId);
    // Though const, it writes the league it finds to the save data, so a second call returns none
    // until another league opens.
    Shared<Net::BattleEventLeague> GetLatestReleaseLeague() const;

    // Set in ReadContents, which must therefore run before the Setup methods.
    Ref<BattleEventOutGameData> outgameData;
    Ref<BattleEventCharaLocator> eventTopCharaLocator;  // none when the event is over

    REFLECT(BattleEventController, EventControllerBase)
};

}
