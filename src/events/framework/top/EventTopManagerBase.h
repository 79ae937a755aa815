#pragma once
#include "events/framework/top/EventTopDataBase.h"
#include "events/framework/top/IEventTop.h"

namespace Orbwell {

class EventSoundManager;
class EventTopModelManagerBase;
class EventTopUiManagerBase;

// The top of an event that is made of a scenery and layouts: all that the event's data name. It stands on the template
// of the kind, which may need no class of its own.
class EventTopManagerBase : public Singleton<EventTopManagerBase>, public IEventTop {
public:
    // The top that is shown, for those of its kind; null while another one is.
    template<class T>
    static Ref<T> Current() {
        return Ref<T>::From(I());
    }

    // ---- As the scene sees it

    Routine Setup(Ref<GameObject> uiRoot, Shared<Net::EventTopResponse> response, Ref<Asset> resource) override;
    Routine Open() override;
    void Close() override;
    void OnCloseTreasure() override;
    void SetInputEnabled(bool enabled) override;
    void SetEscapeEnabled(bool enabled) override { canEscape = enabled; }
    void EventPlayAnimation(Action<> onComplete) override;
    void UpdateMissionBadge(int count) override;

    // Builds all anew behind a fade, also while it still opens: for when the event stands differently than the top
    // shows. The fade is one of the top's masks, or below 0 black.
    void ReloadAll(bool resendsRequest, int fadeType = 0);

    // ---- What it is made of

    Ref<EventTopModelManagerBase> EventTopModelManager() const { return eventTopModelManager; }
    Ref<EventTopUiManagerBase> EventTopUiManager() const { return eventTopUiManager; }
    Ref<EventSoundManager> EventTopSoundManager() const { return eventTopSoundManager; }
    const Shared<Net::EventTopResponse>& EventTopResponse() const { return eventTopResponse; }

    // As its kind's own class: null for another one.
    template<class T = EventTopDataBase>
    Ref<T> EventTopResource() const {
        return Ref<T>::From(eventTopResource);
    }

    int EventID() const;         // -1 without an event
    int EventMyCharaId() const;  // in a team event the player's member, else his partner
    bool CanEscape() const { return canEscape; }
    bool IsInputEnabled() const;

    // The player has another partner, or another team.
    void OnUpdateCharacter();

    static void LeaveForMap();  // for whatever can't be shown

protected:
    // ---- For the kinds

    virtual Routine Prepare() { return {}; }  // before anything is made
    virtual Routine OnSetup() { return {}; }  // when all is there
    virtual Routine OnOpen();
    virtual void OnClose() {}  // also before a reload
    virtual Routine EventInviteCardProcess();
    virtual Routine EventTutorialProcess() { return {}; }      // its lessons, each with EventTutorial::Boot
    static Routine RemindOfLessons(bool alsoOfShelf = false);  // those that wait on the map, to which the player may go

private:
    void Init() override;
    Routine PlayOpen();
    Routine PlayStart(Action<> onComplete);
    Routine ReloadManager(bool resendsRequest, int fadeType);
    void ReleaseAll(bool showsHeaderFooter);

    Ref<EventTopModelManagerBase> eventTopModelManager;
    Ref<EventTopUiManagerBase> eventTopUiManager;
    Ref<EventSoundManager> eventTopSoundManager;

    Ref<GameObject> mainRoot;
    Shared<Net::EventTopResponse> eventTopResponse;
    Ref<EventTopDataBase> eventTopResource;
    bool canEscape = false;
    bool isClosed = false;
    RoutineHandle opening, reloading;

    REFLECT(EventTopManagerBase, Behaviour, eventTopModelManager, eventTopUiManager, eventTopSoundManager)
};

}
