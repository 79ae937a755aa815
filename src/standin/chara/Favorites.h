#pragma once
#include "net/List.h"

namespace Orbwell {

namespace Net {
struct CharaFavoriteStateApplier;
}

// The player has marked some of his pomms, or taken the mark off. He tells so with his next partner or team.
void MarkFavorites(const Zelkor::Net::List<Net::CharaFavoriteStateApplier>& marks);

}
