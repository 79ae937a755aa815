#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Camera;
}

namespace Orbwell {

namespace Net {
struct EventTopResponse;
}

class EventDirectionBase;
class EventDirectionInputManager;
class EventTopDataBase;

// Those of an event that needs no more. The opening is told by the event's data.
ENUM(EventTopDirectionType, int, Normal, End)

// How one direction follows another, behind a fade.
struct DirectionChange {
    Color fadeColor{0, 0, 0, 1};
    int maskFadeType = -1;  // of the top's masks, in place of the color
    bool hidesUI = true;
    Action<> onComplete;  // when it has played
    Action<> onFading;    // while it is being loaded
};

// The scenery behind a top's UI: one direction at a time, of those that the event's data name. Without any, the top has
// only its UI.
class EventTopModelManagerBase : public Behaviour {
public:
    // Leaves the first direction loaded and hidden.
    Routine SetUp(Shared<Net::EventTopResponse> response, Ref<EventTopDataBase> resource);
    void Release();
    bool IsDirectionMissing() const;  // it should be there

    // Where all directions are, for what stays while they change.
    GameObject& EventTopModelRoot();

    // ---- The direction

    Ref<EventDirectionBase> CurrentDirection() const { return currentDirection; }
    int CurrentDirectionEnumIndex() const;  // -1 without one
    Ref<Camera> CurrentDirectionCamera() const;
    bool CurrentDirectionPlayed() const { return currentDirectionPlayed; }
    Ref<EventDirectionInputManager> Input() const { return inputManager; }

    Routine PlayCurrentDirection();  // also ends when one that it leads on to has played
    void PlayGameStartAnimation(Action<> onComplete);
    void OnUpdateCharacter();
    void ShowDirection();

    // Another one. One that isn't among the event's data changes nothing, but calls.
    RoutineHandle ChangeDirection(int index, DirectionChange change = {});
    Event<> OnChangeDirectionAction;  // before it plays

    // ---- Only other editions call these

    bool CurrentDirectionLoaded() const;
    void HideDirection();
    void ReloadDirection() { ChangeDirection(CurrentDirectionEnumIndex()); }
    bool IsDirectionShow() const;

protected:
    // ---- For the kinds

    virtual const EnumInfo& EventTopDirectionEnumType() const { return InfoOf(EventTopDirectionType()); }
    virtual void Prepare() {}

    // Which comes first, and which that leads on to, if any.
    struct DirectionOrder {
        int first = 0, next = -1;
    };

    // The opening comes first, as long as the player hasn't seen it and the event runs. Afterwards, or without it: the
    // one that the answer names, or that of an event that has ended, or the first. Kinds whose directions tell what has
    // changed since the last visit say all of it themselves.
    virtual bool IsOpeningDue() const;
    virtual int PrepareDirectionData() const;
    virtual DirectionOrder PrepareDirectionOrder() const;

    virtual Routine OnSetUp() { return {}; }  // the first one is loaded, but not set up
    virtual void OnClose() {}

    const Shared<Net::EventTopResponse>& EventTopResponse() const { return eventTopResponse; }
    Ref<EventTopDataBase> EventTopResource() const { return eventTopResource; }

    void OnDestroy() override;

private:
    bool HasDirection(int index) const;
    Routine FetchDirection(int index) const;
    Ask<Ref<EventDirectionBase>> LoadDirection(int index);
    void UnsetAssets();
    Routine ChangeDirectionAsync(int index, DirectionChange change);

    Ref<EventDirectionInputManager> inputManager;
    Ref<GameObject> eventTopModelRoot;
    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<EventTopDataBase> eventTopResource;
    Ref<EventDirectionBase> currentDirection;
    bool currentDirectionPlayed = false;
    RoutineHandle changing;

    REFLECT(EventTopModelManagerBase, Behaviour)
};

}
