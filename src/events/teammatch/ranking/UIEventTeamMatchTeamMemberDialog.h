#pragma once
#include "events/framework/top/parts/UIEventOpenDialogButtonParts.h"
#include "events/teammatch/top/EventTeamMatchDialogBase.h"

namespace Orbwell {

class UIEventTeamMatchRankingListItem;

// The members of the team whose balloon the player has tapped, those first who are worth most to it.
class UIEventTeamMatchTeamMemberDialog : public EventTeamMatchDialogBase {
public:
    Routine SetUp(UiEventNotification balloon);

private:
    std::array<Ref<GameObject>, 2> captions;  // of the player's team first
    Ref<GameObject> listItemRoot;
    Template<UIEventTeamMatchRankingListItem> rowTemplate;

    REFLECT(UIEventTeamMatchTeamMemberDialog, EventTeamMatchDialogBase, captions, listItemRoot, rowTemplate)
};

// Nobody sees this part: the scenery tells it of the tap.
class UIEventTeamMatchTeamOpenMemberParts : public UIEventOpenDialogButtonParts<UIEventTeamMatchTeamMemberDialog> {
public:
    static constexpr const char* OpenMemberView = "OpenMemberView";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;

private:
    Routine SetUpDialog(UiEventNotification balloon) override { return dialog->SetUp(balloon); }

    REFLECT(UIEventTeamMatchTeamOpenMemberParts, UIEventOpenDialogButtonParts)
};

}
