#pragma once
#include "model/player/UserBuilding.h"
#include "town/street/deco/StreetDecoModel.h"
#include "town/street/slot/StreetSlotObject.h"

namespace Orbwell {

// One of the player's decorations. Each grade has a model of its own.
class StreetDeco : public StreetSlotObject {
public:
    // Without a model, it isn't there.
    Routine SetUp(Ref<StreetSlotRow> row, Shared<Net::UserDeco> record);
    bool IsThere() const { return bool(decoModel); }

    const Net::UserDeco& Param() const { return *param; }
    void SetParam(Shared<Net::UserDeco> record) { param = std::move(record); }
    void UpdatedByPresentReceive(Shared<Net::UserDeco> record);
    StreetDecoModel& DecoModel() const { return *decoModel; }

    bool IsMoveObject() const override { return true; }
    std::uint64_t RecordId() const override { return param->Id; }
    void SetColliderEnabled(bool enabled) override;
    bool CanGradeUp() const override;  // with another one of the same kind

protected:
    void OnSelect() override;
    void OnPutAway() override;
    void PlayBuildSound() override;
    void PlayBuildEffect() override;
    Ask<> RequestGradeUp() override;
    Routine ShowBetter() override;

private:
    Routine CreateNewModel(Reply<Ref<StreetDecoModel>> reply);
    Ask<Ref<StreetDecoModel>> NewModel();
    void Wear(StreetDecoModel& model);

    Shared<Net::UserDeco> param;
    Ref<StreetDecoModel> decoModel;

    REFLECT(StreetDeco, StreetSlotObject)
};

// A place for one.
class StreetDecoLandSign : public StreetSlotObject {
public:
    bool IsMoveObject() const override { return true; }

protected:
    void OnSelect() override;

    REFLECT(StreetDecoLandSign, StreetSlotObject)
};

}
