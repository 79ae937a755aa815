/*
 * Names the fields for changing the pomm, with its favourite marks, and for fetching characters by
 * id.
 */
#include "model/chara/CharaChange.h"

namespace Orbwell::Net {

SERIALIZER(CharaChangeRequest, UserCharaId, CharaFavoriteStateAppliers)
SERIALIZER(CharaFavoriteStateApplier, UserCharaId, FavoriteAtTimestamp, IsFavorite)
SERIALIZER(CharaChangeResponse, User, UserCharas)
SERIALIZER(CharaGetsRequest, CharaIds)
SERIALIZER(CharaGetsResponse, Charas, CharaAppearances)

}
