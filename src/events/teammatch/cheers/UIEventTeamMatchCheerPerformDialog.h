#pragma once
#include "events/framework/standby/UIAutoDisplayFooterHeaderDialogBase.h"
#include "events/framework/top/EventTopUiPartsBase.h"

namespace Orbwell {

class EventPommController;

// The player's pomm cheers for that of a team mate, with a pom-pom in each hand.
class UIEventTeamMatchCheerPerformDialog : public UIAutoDisplayFooterHeaderDialogBase {
public:
    Routine Show(int charaId, std::string message);  // until the player has closed it
    void OnClickClose() override;

private:
    Routine Dress(int charaId);
    void HidePomms();
    Routine PlayStartDirection();

    Ref<Label> messageText;
    Ref<GameObject> okButton, effectRoot;
    Ref<EventPommController> myPomm, otherPomm;
    std::string pompomAbString;
    bool isInDirection = true;

    REFLECT(UIEventTeamMatchCheerPerformDialog, UIAutoDisplayFooterHeaderDialogBase, messageText, okButton, effectRoot,
            myPomm, otherPomm, pompomAbString)
};

// Opens that scene when a cheer has been sent. Nobody sees this part.
class UIEventTeamMatchCheerPerformParts : public EventTopUiPartsBase {
public:
    static constexpr const char* OpenCheerPerformKey = "OpenCheerPerform";
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override;

private:
    void OpenPerformDialog(const UiEventNotification& notification);

    Template<UIEventTeamMatchCheerPerformDialog> sceneTemplate;

    REFLECT(UIEventTeamMatchCheerPerformParts, EventTopUiPartsBase, sceneTemplate)
};

}
