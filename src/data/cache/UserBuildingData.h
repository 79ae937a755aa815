#pragma once
#include "data/ServerDataModel.h"
#include "model/player/UserBuilding.h"

namespace Orbwell {

class UserBuildingData : public ServerDataModel<Net::UserBuilding, int> {
public:
    List GetBuildBuildings() const;  // on the street
    List GetStocks() const;
};

class UserDecoData : public ServerDataModel<Net::UserDeco, int> {
public:
    List GetBuildDecos() const;  // on the street or in the collection room
    List GetStreetBuildDecos() const;
    List GetStocks() const;

    // ---- Only other editions call these

    List GetCollectionRoomBuildDecos() const;
};

}
