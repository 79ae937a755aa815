#pragma once
#include "engine/flow/Guard.h"
#include "events/framework/controller/EventTopStates.h"
#include "events/framework/top/IEventTop.h"

namespace Orbwell {

class EventOpeningDirection;
class UIEventTopScreen;

// The top of an event that is one screen before a scenery with pomms. What happens there is told by its states, one
// after the other.
class EventControllerBase : public Behaviour, public IEventTop {
public:
    // ---- As the scene sees it

    Routine Setup(Ref<GameObject> uiRoot, Shared<Net::EventTopResponse> response, Ref<Asset> resource) final;
    Routine Open() final;
    void Close() final;
    void OnCloseTreasure() override {}
    void SetInputEnabled(bool) override {}
    void SetEscapeEnabled(bool enabled) override;
    void EventPlayAnimation(Action<> onComplete) override;
    void UpdateMissionBadge(int count) override;

    // ---- For its states

    const Shared<Net::EventTopResponse>& EventTopResponse() const { return eventTopResponse; }
    int EventId() const;
    bool IsExpired() const;
    EventTopStateMachine& States() { return states; }
    Ref<EventOpeningDirection> EventOpeningDirection() const { return eventOpeningDirection; }  // while it is due

    // Leaves only the scenery, until this is given back. What has keys of its own needs the taps.
    Guard HideEventTopAllUIObjects(bool takesTaps = true);

protected:
    // What the event's data name. What is empty is left out, but for the screen.
    struct Contents {
        std::string screen, opening, background;
        std::vector<std::uint32_t> sounds;  // that the top may play; they go with it
    };

    // ---- What a kind says, in this order

    virtual Contents ReadContents(Ref<Asset> resource) = 0;  // without a screen the player goes back to the map
    virtual Routine SetupEventTopUI() = 0;
    virtual Routine SetupCharacters() = 0;
    virtual void OnBackground(Ref<GameObject>) {}  // none where it can't be had
    virtual void AddStates(EventTopStateMachine& states) = 0;
    virtual int FirstState() const = 0;

    virtual void OnUpdateMyChara(int /*charaId*/) {}  // the player has another partner

    template<class T>
    Ref<T> Screen() const {
        return Ref<T>::From(screen);
    }

private:
    bool ShouldPlayOpening() const;
    Routine SetupEventOpening();
    void RemoveOpening();
    void OnFrame() override { states.Update(); }
    void OnDestroy() override;
    Routine PlayStart(Action<> onComplete);

    Shared<Net::EventTopResponse> eventTopResponse;
    Contents contents;
    Ref<UIEventTopScreen> screen;
    Ref<Orbwell::EventOpeningDirection> eventOpeningDirection;
    EventTopStateMachine states;

    REFLECT(EventControllerBase, Behaviour)
};

}
