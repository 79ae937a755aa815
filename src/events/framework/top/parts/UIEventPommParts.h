#pragma once
#include "engine/template/Templates.h"
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Engine {
class Button;
class Sprite;
}

// Pomms on the buttons of a top.
namespace Orbwell {

namespace Net {
struct UserEventTeam;
}

class MiniCharaIcon;
class OutGameUI;
class TeamUIData;
class UIFooterTeamButton;

class UIEventStandByPommItem : public UiBehaviour {
public:
    void SetCharaImage(int charaId);  // once; those that the player owns sparkle

private:
    Ref<MiniCharaIcon> charaImage;
    Ref<GameObject> activeRoot;

    REFLECT(UIEventStandByPommItem, UiBehaviour, charaImage, activeRoot)
};

// Those whom the event expects. They lead to the list that tells what each brings.
class UIEventStandbyPommParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform> partsRoot, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

protected:
    void OnClick(const UiEventNotification& notification) override;

private:
    Template<UIEventStandByPommItem> standByPommListItem;
    Ref<GameObject> itemRoot;

    REFLECT(UIEventStandbyPommParts, EventTopUiPartsBase, standByPommListItem, itemRoot)
};

// ---- The team of an event

// The answer then has the one that the player's data know, with who rests now and the pictures of its screens.
Routine PrepareEventTeam(Shared<Net::EventTopResponse> response);

// The window in which the player chooses it. The server hears of a change when that has closed.
RoutineHandle ChooseEventTeam(std::uint32_t eventId);

// A button that shows the event's team.
class EventTopTeamButton : public Behaviour {
public:
    void SetupTeamButton(Ref<TeamUIData> look, std::uint32_t eventId);  // 0: the team that was saved last
    void SetMembersEnable(bool isShowMember);
    void ShowTeam(const Net::UserEventTeam& team);  // as tops do: only who is next

private:
    Ref<Button> teamButton;
    Ref<GameObject> teamButtonRoot;

    Ref<UIFooterTeamButton> footerTeamButton;

    REFLECT(EventTopTeamButton, Behaviour, teamButton, teamButtonRoot)
};

// The window in which the player fills that place of a team anew. A team that is another one then is sent, which the
// second one hears.
Routine ChangeTeamMember(Ref<OutGameUI> hub, std::uint32_t eventId, int place, Action<bool> onClosed = {});

// Leads to the team.
class UIEventMyPommCoolButtonParts : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response, Ref<EventTopDataBase>) override;

protected:
    void OnClick(const UiEventNotification& notification) override;

private:
    Ref<EventTopTeamButton> mypommCoolButton;
    RoutineHandle choosing;

    REFLECT(UIEventMyPommCoolButtonParts, EventTopUiPartsBase, mypommCoolButton)
};

}
