#pragma once
#include "assets/sprite/BuildingSprites.h"
#include "core/scene/ReadAhead.h"
#include "engine/template/Templates.h"
#include "town/street/building/StreetBuilding.h"
#include "town/street/building/StreetLandmarks.h"
#include "town/street/slot/StreetSlotRow.h"

namespace Orbwell::Net {
struct BuildingBuildResponse;
}

namespace Orbwell {

// The houses along the road, and the plots between them.
class StreetBuildingManager : public StreetSlotRow, public INeedsBundles {
public:
    std::vector<std::string> Needs(const Shared<SceneParam>& param) const override;

    // Ends when all are there. A house without a picture is left out.
    Routine CreateBuildings();

    std::vector<Ref<StreetBuilding>> GetBuildings() const;  // by slot
    Ref<StreetBuilding> GetBuildingById(int buildingId) const;

    // As it looks at its level.
    Ask<Ref<Sprite>> GetSprite(const Net::UserBuilding& building);

    bool IsTaken(int slot) const override;
    StreetSlotObject& CreateLandSign(int slot) override;
    void CreateSellSign();  // behind the last slot, unless the road can't get longer

    Ref<StreetParadeSign> ParadeSign() const { return paradeSign; }
    Ref<StreetSellSign> SellSign() const { return sellSign; }
    Ref<StreetAttractionSign> AttractionSign() const { return attractionSign; }
    Ref<StreetCollectionRoom> CollectionRoom() const { return collectionRoom; }

    Event<Ref<StreetSign>> onSelectSign;  // the player wants to know more of it

    // ---- Only other editions call these

    Ref<StreetBuilding> GetBuildingByPosition(int slot) const;

protected:
    Ask<> RequestPlace(std::uint64_t recordId, int location) override;
    Ask<Ref<StreetSlotObject>> Create(std::uint64_t recordId) override;
    Vec2 DragModePosLimits() const override;
    float MovePositionZ() const override;

private:
    template<class T>
    T& PutUp(const Template<T>& pattern, int slot);
    Routine LoadAndCreate(Shared<Net::UserBuilding> record, Reply<Ref<StreetSlotObject>> reply);
    void Save(const Net::BuildingBuildResponse& response);

    Template<StreetBuilding> buildingTemplate;
    Template<StreetLandSign> landSignTemplate;
    Template<StreetParadeSign> paradeSignTemplate;
    Template<StreetSellSign> sellSignTemplate;
    Template<StreetAttractionSign> attractionSignTemplate;
    Template<StreetCollectionRoom> collectionRoomTemplate;
    Template<StreetBrevantStore> brevantStoreTemplate;
    Ref<StreetParadeSign> paradeSign;
    Ref<StreetSellSign> sellSign;
    Ref<StreetAttractionSign> attractionSign;
    Ref<StreetCollectionRoom> collectionRoom;
    std::map<int, BuildingSprites> buildingSprites;  // by building

    REFLECT(StreetBuildingManager, StreetSlotRow, buildingTemplate, landSignTemplate, paradeSignTemplate,
            sellSignTemplate, attractionSignTemplate, collectionRoomTemplate, brevantStoreTemplate)
};

}
