/*
 * Keeps a table of what can be opened, each entry tied to an owner, and shows or hides the
 * entrances by it. Add raises onChange, on which listening entrances ask HasFeature again.
 * OpenFeature reaches the same table from anywhere and fails without the hub.
 */
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"

namespace Orbwell {

void Features::Add(Feature feature, const Referable& owner, Action<const Visit&> open) {
    entries[feature] = {&owner, std::move(open)};
    onChange();
}

bool Features::Has(Feature feature) const {
    const auto found = entries.find(feature);
    // An entry stays in the table when its owner has gone, so finding it is not enough.
    return found != entries.end() && found->second.owner;
}

bool Features::Open(Feature feature, const Visit& visit) const {
    if (!Has(feature)) return false;
    entries.at(feature).open(visit);
    return true;
}

bool HasFeature(Feature feature) { return OutGameUI::IsValid() && OutGameUI::I()->features.Has(feature); }

bool OpenFeature(Feature feature, const Visit& visit) {
    return OutGameUI::IsValid() && OutGameUI::I()->features.Open(feature, visit);
}

// ---- Entrances

void Entrance::SetWanted(bool wanted) {
    isWanted = wanted;
    Refresh();
}

void Entrance::SetPlace(HeaderPlace place) {
    // An entrance that names no places keeps its state.
    if (!places.empty()) SetWanted(std::ranges::count(places, place) > 0);
}

// A screen may hide it before it has woken, so it begins to listen at whichever comes first.
void Entrance::Refresh() {
    // Without a hub the exchange is not reached, so a later refresh can still subscribe, and just
    // once.
    if (const auto hub = OutGameUI::I(); hub && !std::exchange(isListening, true))
        hub->features.onChange.Add(this, &Entrance::Refresh);
    Object().SetActive(isWanted && (feature == Feature::None || HasFeature(feature)) && (!isDue || isDue()));
}

}
