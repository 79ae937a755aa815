/*
 * Makes state objects by id out of a table that fills itself while the static entries of the state
 * files are constructed.
 */
#include "town/pomm/state/TownPommState.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"

namespace Orbwell {

// Built on first use, so an entry in another source file finds the map ready, whichever file is
// initialised first.
std::map<TownPommState, TownPommStateBase::Maker>& TownPommStateBase::makers() {
    static std::map<TownPommState, Maker> all;
    return all;
}

Shared<TownPommStateBase> TownPommStateBase::Create(TownPommState state, TownPomm& owner) {
    const auto maker = makers().find(state);
    if (maker == makers().end()) {
        LogError("[Town]Not case Pomm State." + NameOf(state));
        return nullptr;
    }
    const Shared<TownPommStateBase> made = maker->second(owner);
    // A maker knows only the owner. Without this line GetStateID would answer MAX.
    made->id = state;
    return made;
}

void TownPommStateBase::OnTap() { PlaySE(SE_ID::APPEAR_MENU_WINDOW); }

}
