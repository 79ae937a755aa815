#pragma once
#include "events/framework/top/EventTopManagerBase.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventTopUiManagerBase.h"

// Places that are built like the top of an event, of a scenery, layouts and parts, and belong to none. All that the two
// have in common is the events' framework, which docs/event-tops.md tells of.
namespace Orbwell {

// What such a place is about. All of it reads this, where an event reads its answer.
struct SceneDataBase {
    virtual ~SceneDataBase() = default;
};

class SceneTopManagerBase : public EventTopManagerBase {
public:
    static Ref<SceneTopManagerBase> I() { return Current<SceneTopManagerBase>(); }

    Routine SetupScene(Ref<GameObject> root, Shared<SceneDataBase> newData, Ref<EventTopDataBase> resource);
    Routine OpenScene() { return Open(); }
    Routine ExitScene();  // it is gone at the end

    template<class T>
    T& DataAs() const {
        return static_cast<T&>(*data);
    }

private:
    Shared<SceneDataBase> data;

    REFLECT(SceneTopManagerBase, EventTopManagerBase)
};

// Header and footer stay away.
class SceneUiManagerBase : public EventTopUiManagerBase {
protected:
    bool ShouldShowHeaderFooterOnOpen() const override { return false; }
    void OpenAction(Action<> onComplete) override;

private:
    REFLECT(SceneUiManagerBase, EventTopUiManagerBase)
};

class SceneUiLayoutBase : public EventTopUiLayoutBase {
public:
    // Each of its parts hears it that listens for that event.
    void TellAll(const std::string& event, const Argument& argument = {}) const;

    virtual void OnAppear() {}  // while it fades in

private:
    REFLECT(SceneUiLayoutBase, EventTopUiLayoutBase)
};

// A part that hears clicks, and whatever it listens for.
class SceneUiPartsBase : public EventTopUiPartsBase {
public:
    Routine SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse>, Ref<EventTopDataBase>) override {
        return OnSetUp();
    }
    void Invoke(const UiEventNotification& notification) override;

protected:
    virtual Routine OnSetUp() { return {}; }
    void ListenFor(const std::string& event, Action<Argument> handler) { partsEventDic[event] = std::move(handler); }

private:
    std::map<std::string, Action<Argument>> partsEventDic;

    REFLECT(SceneUiPartsBase, EventTopUiPartsBase)
};

}
