#pragma once
#include "model/player/UserBuilding.h"
#include "town/street/building/StreetBuildObject.h"

namespace Orbwell {

class TownPomm;

// One of the player's houses.
class StreetBuilding : public StreetBuildObject {
public:
    void SetUp(StreetSlotRow& row, Shared<Net::UserBuilding> record, Ref<Sprite> sprite);

    const Net::UserBuilding& Param() const { return *param; }
    void SetParam(Shared<Net::UserBuilding> record) { param = std::move(record); }
    void UpdatedByPresentReceive(Shared<Net::UserBuilding> record);

    bool IsMoveObject() const override { return true; }
    std::uint64_t RecordId() const override { return param->Id; }

    bool CanGradeUp() const override;

    // ---- Who is shopping here, in the order in which they came

    void PommShoppingStart(TownPomm& pomm);
    void PommShoppingEnd(TownPomm& pomm);
    int ShoppingWaitNum(TownPomm& pomm) const;  // how many are before him
    bool IsEnableOpenUI() const;                // nobody

protected:
    void OnSelect() override;
    Ask<> RequestGradeUp() override;
    Routine ShowBetter() override;

private:
    Ref<SpriteRenderer> fadeRenderer;  // the old picture, while the new one comes
    Shared<Net::UserBuilding> param;
    std::vector<Ref<TownPomm>> shoppingPomms;

    REFLECT(StreetBuilding, StreetBuildObject, fadeRenderer)
};

}
