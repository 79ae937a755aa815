#pragma once
#include "core/scene/ReadAhead.h"
#include "engine/template/Templates.h"
#include "town/street/deco/StreetDeco.h"
#include "town/street/slot/StreetSlotRow.h"

namespace Orbwell {

// The decorations beside the road, and the places for more. They are counted to the left.
class StreetDecoManager : public StreetSlotRow, public INeedsBundles {
public:
    std::vector<std::string> Needs(const Shared<SceneParam>& param) const override;

    // Ends when all are there.
    Routine CreateDecos();

    std::vector<Ref<StreetDeco>> GetDecos() const;

    bool IsTaken(int slot) const override;
    StreetSlotObject& CreateLandSign(int slot) override;

    // ---- Only other editions call these

    Ref<StreetDeco> GetDecoById(int decoId) const;

protected:
    void OnWake() override;
    Ask<> RequestPlace(std::uint64_t recordId, int location) override;
    Ask<Ref<StreetSlotObject>> Create(std::uint64_t recordId) override;
    Vec2 DragModePosLimits() const override;
    float MovePositionZ() const override;

private:
    Routine LoadAndCreate(Shared<Net::UserDeco> record, Reply<Ref<StreetSlotObject>> reply);

    Template<StreetDeco> decoTemplate;
    Template<StreetDecoLandSign> landSignTemplate;

    REFLECT(StreetDecoManager, StreetSlotRow, decoTemplate, landSignTemplate)
};

}
