#pragma once
#include <functional>
#include <map>
#include "core/Game.h"
#include "result/UIResultControl.h"
#include "result/event/EventResultParts.h"

namespace Orbwell {

namespace Net {
struct AttractionResult;
}

class EventResultDataBase;
class EventResultManagerStateBase;

// Leads through the result of an event, state by state, as the graph in the event's data says. A kind of event names
// its states, in an enumeration that begins with 0, and answers the questions of its graphs:
//
//     class EventPicnicResultManager : public EventResultManagerBase {
//         ENUM names: ShowScore, ShowPointCharge, GetReward
//         const EnumInfo& EventResultManagerStateType() const override { return InfoOf(State()); }
//         bool IsChargeOver();
//
//         REFLECT(EventPicnicResultManager, EventResultManagerBase)
//         CONDITIONS(IsChargeOver)
//     };
class EventResultManagerBase : public Behaviour, public IEventResultManager {
public:
    // What can't be loaded is passed over.
    Routine SetUp(Ref<UIResultControl> screen, Ref<Asset> data) override;
    bool IsLoadedOver() const override { return isSeLoaded; }
    Routine Proc() override;
    void Update() override;
    void Release() override;

    // ---- What the states need

    UIResultControl& Owner() const { return *owner; }
    const Net::AttractionResult& ResultData() const;
    Ref<EventResultDataBase> ResultResource() const { return resultResource; }

    bool CheckSkip() const;  // a touch has asked for the end of what is under way
    void SetSkip(bool isSkip);

    Ref<EventResultManagerStateBase> GetTargetState(int index) const;
    template<class State>
    Ref<State> GetTargetState() const {
        for (const auto& state : states)
            if (const auto match = Ref<State>::From(state)) return match;
        return nullptr;
    }

protected:
    using Conditions = std::map<std::string, std::function<bool()>, std::less<>>;

    virtual const EnumInfo& EventResultManagerStateType() const = 0;
    virtual void ListConditions(Conditions&) {}

    virtual void Prepare() {}                 // before the states come
    virtual Routine OnSetUp() { return {}; }  // once they are there
    virtual void OnUpdate() {}
    virtual void OnUnsetAssets() {}

private:
    static constexpr int END = -1;

    Routine LoadStates();
    Routine LoadSe();

    void ChangeState(int index);
    int FindNext(int index) const;
    bool Answer(const std::string& condition) const;

    Ref<UIResultControl> owner;
    Ref<EventResultDataBase> resultResource;
    Conditions conditions;
    std::vector<Ref<EventResultManagerStateBase>> states;  // by their values
    int currentIndex = END, nextIndex = END;
    Guard sounds;
    bool isSeLoaded = false;

    REFLECT(EventResultManagerBase, Behaviour)
};

}

// The methods without arguments that a graph may ask. Stands behind REFLECT.
#define CONDITIONS(...)                               \
protected:                                            \
    void ListConditions(Conditions& known) override { \
        FOR_EACH(CONDITION_ENTRY, __VA_ARGS__)        \
        BaseClass::ListConditions(known);             \
    }                                                 \
                                                      \
private:

#define CONDITION_ENTRY(Name) known.try_emplace(#Name, [this] { return Name(); });
