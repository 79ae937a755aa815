/*
 * Sorts the player's buildings and decorations by Location, where a negative number means in stock
 * and zero or more means placed. Each call filters the whole cache again, so a changed Location
 * shows in the next list.
 */
#include "data/cache/UserBuildingData.h"

namespace Orbwell {

using Net::UserBuilding;
using Net::UserDeco;

UserBuildingData::List UserBuildingData::GetBuildBuildings() const {
    return GetAll([](const UserBuilding& building) { return building.Location >= 0; });
}

UserBuildingData::List UserBuildingData::GetStocks() const {
    return GetAll([](const UserBuilding& building) { return building.Location < 0; });
}

UserDecoData::List UserDecoData::GetBuildDecos() const {
    return GetAll([](const UserDeco& deco) { return deco.Location >= 0; });
}

UserDecoData::List UserDecoData::GetStreetBuildDecos() const {
    // CollectionRoomAddLocation is the first location of the collection room, so the street ends
    // just below it. This list and GetCollectionRoomBuildDecos share no decoration.
    return GetAll(
        [](const UserDeco& deco) { return deco.Location >= 0 && deco.Location < UserDeco::CollectionRoomAddLocation; });
}

UserDecoData::List UserDecoData::GetCollectionRoomBuildDecos() const {
    return GetAll([](const UserDeco& deco) { return deco.Location >= UserDeco::CollectionRoomAddLocation; });
}

UserDecoData::List UserDecoData::GetStocks() const {
    return GetAll([](const UserDeco& deco) { return deco.Location < 0; });
}

}
