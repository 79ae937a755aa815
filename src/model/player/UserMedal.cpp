/*
 * Names the fields of a medal for the serializer and builds the names of its icons.
 */
#include "model/player/UserMedal.h"
#include "model/player/Item.h"

namespace Orbwell::Net {

SERIALIZER(UserMedal, Id, EventId, EventType, EventBgmId, EventCharaIds, MedalId, MedalOrder, Name, Rank, Description,
           DisplaySpriteAssetName, FramePrefabAssetName, LogoSpriteAssetName, EventRecord, IsNew)

std::string UserMedal::GetIconSpriteAssetName(int medalId, std::string_view suffix) {
    // Medal 12 with the suffix "_medium" gives a name that ends in "_12_medium".
    return fmt::format("itemiconsprite_{}_{}{}", int(ItemType::Medal), medalId, suffix);
}

}
