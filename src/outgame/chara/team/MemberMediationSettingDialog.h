#pragma once
#include "engine/template/Templates.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

// A place of the team.
class MemberMediationListItem : public Behaviour {
public:
    void Setup(const std::string& text, bool interactable, Action<> action);
    void OnClick() { cachedAction(); }

private:
    Ref<Label> buttonText;
    Ref<Button> button;
    Action<> cachedAction;

    REFLECT(MemberMediationListItem, Behaviour, buttonText, button)
    METHODS(OnClick)
};

// Asks into which place of the event's team a pomm shall go, and sends the team. With a single place there is nothing
// to ask: UpdateTeamMember does it.
class MemberMediationSettingDialog : public ClosableDialog {
public:
    bool Open(int charaId, Action<> onSuccess);

    // Here at once, and at the server, which may refuse it.
    void UpdateTeamMember(int targetIndex, int charaId, Action<> onSuccess);

protected:
    void OnInit() override;

private:
    static constexpr int LengthCapacity = 5;

    void Choose(int index, int charaId, Action<> onSuccess);

    Ref<Label> headerCaption;
    Template<MemberMediationListItem> listItemResource;
    Ref<GameObject> contentRoot;
    std::vector<Ref<MemberMediationListItem>> items;

    REFLECT(MemberMediationSettingDialog, ClosableDialog, headerCaption, listItemResource, contentRoot)
};

}
