#pragma once
#include "events/framework/top/IEventTop.h"

namespace Orbwell {

// A top that a class of its edition leads, in place of a manager with layouts. The event's data name the class, and it
// gets an object below the scene's.
class EventTopViewModelBase : public Behaviour, public IEventTop {
public:
    Routine Setup(Ref<GameObject> root, Shared<Net::EventTopResponse> response, Ref<Asset> resource) override;
    Routine Open() override { return {}; }
    void Close() override;
    void OnCloseTreasure() override;
    void SetInputEnabled(bool) override {}
    void SetEscapeEnabled(bool) override {}
    void EventPlayAnimation(Action<> onComplete) override { onComplete(); }
    void UpdateMissionBadge(int) override {}

    virtual bool IsPlayTopAnimation() const { return false; }
    virtual void OnClick(const std::string&) {}  // by the names that its layout gives its buttons

protected:
    virtual void OnUpdateCharacter(int) {}     // the player has another partner
    virtual Routine EventInviteCardProcess();  // the event's opening, where it is still due
    virtual Routine PlayTutorialProcess();
    Routine LoadSeAsync();

    std::vector<std::uint32_t> loadSeIds;  // they go with the top
    Ref<GameObject> uiRoot;
    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<Asset> outgameResource;

    REFLECT(EventTopViewModelBase, Behaviour)
    METHODS(OnClick)
};

}
