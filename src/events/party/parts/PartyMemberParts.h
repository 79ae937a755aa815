#pragma once
#include "engine/base/Math.h"
#include "events/framework/top/parts/UIEventPommParts.h"
#include "events/party/PartyPeople.h"
#include "events/party/parts/UIEventPartyPartsBase.h"

namespace Engine {
class Label;
}

// What stands over and beside the pomms of a lobby.
namespace Orbwell {

class UIFollowTransformObject;

// The members' names, each in the color of his seat.
class UIEventPartyPlayerNameParts : public UIEventPartyPartsBase {
public:
    struct Sign {
        Ref<UIFollowTransformObject> root;
        Ref<Label> name;
        Ref<Image> mark;
        FIELDS(root, name, Optional(mark))
    };

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    void OnChangeLobbyInfo(Lobby lobby) override;
    void OnFrame() override { UpdatePlayerNameTextPos(); }
    void UpdatePlayerNameTextPos();
    Routine ShowName(int role, Shared<Net::PartyEventUser> user, int seat);

    std::vector<Sign> signs;  // by the roles of the pomms: the player's first
    PartyFriendMark friendMark;

    std::vector<Color> playerColors;
    Lobby lastPartyLobbyInfo;

    REFLECT(UIEventPartyPlayerNameParts, UIEventPartyPartsBase, signs, friendMark)
};

// A sign at each seat whose pomm the event expects.
class UIEventPartyStandByBonusParts : public UIEventPartyPartsBase {
public:
    void Invoke(const UiEventNotification& notification) override;

private:
    void OnChangeLobbyInfo(Lobby lobby) override;
    void SetStandByBonus(int role, bool isActive, bool isReplay);

    std::vector<Ref<UIFollowTransformObject>> standByBonusEffectAnimatorList;  // by seat
    int myPommBaseIndex = -1;

    REFLECT(UIEventPartyStandByBonusParts, UIEventPartyPartsBase, standByBonusEffectAnimatorList)
};

// The list of those whom the event expects. It is closed while the mission is told, and when the stage begins.
class UIEventPartyStandbyPommParts : public UIEventPartyPartsOf<UIEventStandbyPommParts> {
public:
    static constexpr const char *EnableKey = "EnableStandbyPommEvent", *DisableKey = "DisableStandbyPommEvent";

    Routine SetUp(Ref<RectTransform> root, Shared<Net::EventTopResponse> response,
                  Ref<EventTopDataBase> resource) override;

private:
    void OnClick(const UiEventNotification& notification) override;
    void OnChangeLobbyInfo(Lobby lobby) override;
    void EnableStandby(const UiEventNotification&) { enableStandby = true; }
    void DisableStandby(const UiEventNotification&);
    static void CloseStandbyDialog();

    bool enableStandby = true;

    REFLECT(UIEventPartyStandbyPommParts, UIEventPartyPartsOf)
};

}
