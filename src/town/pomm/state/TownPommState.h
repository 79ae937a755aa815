#pragma once
#include "core/time/Time.h"
#include "town/pomm/TownCharaModel.h"
#include "town/pomm/TownPomm.h"
#include "town/pomm/TownPommEmotion.h"
#include "town/pomm/TownPommManager.h"

namespace Orbwell {

// What a pomm in the town is doing. Each state puts itself on the list, from which the controller makes it:
//
//     static const TownPommStateBase::Entry<TownPommStateIdle> IDLE(TownPommState::IDLE);
class TownPommStateBase : public ObjectStateBase<TownPomm> {
public:
    using ObjectStateBase::ObjectStateBase;
    using Point = StreetField::Point;

    static Shared<TownPommStateBase> Create(TownPommState state, TownPomm& owner);
    int GetStateID() const override { return int(id); }
    virtual void OnTap();

    template<class T>
    struct Entry {
        explicit Entry(TownPommState state) {
            makers()[state] = [](TownPomm& owner) { return std::make_shared<T>(owner); };
        }
    };

protected:
    TownPommController& Controller() const { return Owner().Controller(); }
    TownPommManager& Manager() const { return Owner().Owner(); }
    TownCharaModel& Model() const { return Owner().Model(); }
    TownPommEmotion& Emotion() const { return Owner().PommEmotion(); }

private:
    using Maker = std::function<Shared<TownPommStateBase>(TownPomm&)>;
    static std::map<TownPommState, Maker>& makers();

    TownPommState id = TownPommState::MAX;
};

}
