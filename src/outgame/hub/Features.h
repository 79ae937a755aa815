#pragma once
#include "core/Game.h"

namespace Orbwell {

// What header, footer and the dialog hub lead to without knowing it.
ENUM(Feature, int, None, Menu, News, PresentBox, GoldShop, TicketRequest, Missions, BattlePass, MainRanking, Egg,
     WeekTreasures, TimePacks, Friends, BestFriend, Profile, Street, ParadePoint, PommCall, CollectionRoom, Treasure,
     Gacha, Events, EventStandBy)

// What a feature is told when it is opened. Each takes what it has a use for.
struct Visit {
    Argument argument = {};
    Action<int> onResult = {};  // a count for a badge, or whether something was gained
    Action<> onClosed = {};
};

// The features that are there. Each adds itself when it wakes, and every entrance to it appears:
//
//     OutGameUI::I()->features.Add(Feature::Missions, *this, [this](const Visit& visit) { ... });
class Features {
public:
    // It is there for as long as its owner is.
    void Add(Feature feature, const Referable& owner, Action<const Visit&> open);
    bool Has(Feature feature) const;

    // False, and nothing is called, where it isn't there.
    bool Open(Feature feature, const Visit& visit = {}) const;

    Event<> onChange;

private:
    struct Entry {
        RefBase owner;
        Action<const Visit&> open;
    };
    std::map<Feature, Entry> entries;
};

// The same from anywhere: outside the out-game there are none.
bool HasFeature(Feature feature);
bool OpenFeature(Feature feature, const Visit& visit = {});

// An object that leads to a feature. It is shown while that is there and the screen wants it.
class Entrance : public Behaviour {
public:
    void SetWanted(bool wanted);
    bool IsWanted() const { return isWanted; }
    bool IsShown() const { return Object().IsActive(); }

private:
    void OnWake() override { Refresh(); }
    void Refresh();

    Feature feature = Feature::None;  // none: it needs none
    bool isWanted = true;
    bool isListening = false;

    REFLECT(Entrance, Behaviour, feature, isWanted)
};

}
