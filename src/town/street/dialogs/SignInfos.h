#pragma once
#include "town/street/dialogs/UI_TownBuildingInfo.h"

// The windows beside what the town itself has put up.
namespace Orbwell {

class LoadingImage;

// Where the player has played last, and the way there.
class UI_TownAttraction : public UI_TownBuildingInfoBase {
public:
    void MoveToAttraction();

private:
    void SetUp(const StreetSlotObject& object) override;

    Ref<Label> volText;
    Ref<LoadingImage> nameImage;

    REFLECT(UI_TownAttraction, UI_TownBuildingInfoBase, volText, nameImage)
    METHODS(MoveToAttraction)
};

// Why the collection room can't be entered yet.
class UI_StreetCollectionRoomInfo : public UI_TownBuildingInfoBase {
    void SetUp(const StreetSlotObject& object) override;

    Ref<GameObject> underConstruction, getDeco;

    REFLECT(UI_StreetCollectionRoomInfo, UI_TownBuildingInfoBase, underConstruction, getDeco)
};

}
