#pragma once
#include "ingame/mission/MultiProgressRecorder.h"

namespace Orbwell {

// Chooses the mission that the stage is judged by.
class MissionManager : public Singleton<MissionManager>, public IStagePart {
public:
    Routine PrepareStage(Shared<InGameParam> param) override;

    bool IsClearStage() const { return progressRecorder->IsClearStage(); }
    bool IsCompleteStage() const { return progressRecorder->IsCompleteStage(); }

    Orbwell::ProgressRecorder& ProgressRecorder() const { return *progressRecorder; }
    Ref<MultiProgressRecorder> multiProgressRecorder() const { return party; }  // the same, in a party only

    const Shared<Net::StageClearMission>& StageClearMission() const { return stageClearMission; }
    Event<Shared<Net::StageClearMission>> onUpdateMission;  // none where nothing can be reached
    LISTENERS(UpdateMission, stageClearMission)

private:
    Shared<Net::StageClearMission> stageClearMission;
    std::unique_ptr<Orbwell::ProgressRecorder> progressRecorder = std::make_unique<Orbwell::ProgressRecorder>();
    Ref<MultiProgressRecorder> party;

    REFLECT(MissionManager, Behaviour)
};

}
