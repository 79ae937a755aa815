#pragma once
#include "core/Game.h"
#include "outgame/hub/header/HeaderPlace.h"

namespace Orbwell {

// What header, footer and the dialog hub lead to without knowing it, and what a visit to each brings along.
// clang-format off
ENUM(Feature, int, None,
     Menu,            // onClosed
     News,
     PresentBox,
     Missions,        // from the header; others use the dialog hub
     Friends,         // from the footer: argument, a state; onClosed, which brings the footer back
     Profile,         // the player's own
     TicketRequest,   // argument: a shared AdMission; onResult: whether he has a ticket now
     GoldShop,        // onClosed
     TimePacks,       // onClosed, which brings header and footer back
     WeekTreasures,   // argument: the state of its icon
     Egg,             // onResult: a badge
     BattlePass, MainRanking,
     Treasure, Gacha,  // added by OutGameUI::AddPanel
     Street,           // never opened: the footer loads its scene
     ParadePoint,      // argument: whether the full gauge has been celebrated
     PommCall, CollectionRoom,
     Events,           // never opened: the gate loads their list
     EventStandBy,    // argument: a shared Stage
     PommFaces,       // argument: a shared UserChara
     PommPhoto,       // the same; onClosed
     PommHandbook,    // onClosed
     ThemeBonus)      // argument: a character's id
// clang-format on

// What a feature is told when it is opened by an entrance that knows nothing of it. Who has more to say calls the
// feature's own operation of the dialog hub.
struct Visit {
    Argument argument = {};
    Action<int> onResult = {};  // a count for a badge, or whether something was gained
    Action<> onClosed = {};
};

// The features that are there. Every entrance to one appears when it is added, in FeatureList.cpp.
class Features {
public:
    // It is there for as long as its owner is.
    void Add(Feature feature, const Referable& owner, Action<const Visit&> open = {});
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

    // For those of the header that name their places.
    void SetPlace(HeaderPlace place);

    std::function<bool()> isDue;  // what it waits for besides; none: nothing

private:
    void OnWake() override { Refresh(); }
    void Refresh();

    Feature feature = Feature::None;  // none: it needs none
    std::vector<HeaderPlace> places;
    bool isWanted = true;
    bool isListening = false;

    REFLECT(Entrance, Behaviour, feature, places, isWanted)
};

}
