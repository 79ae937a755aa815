/*
 * Adapts the common top screen to a cart that can take several roads. The overrides add the cart's
 * steps to those of the base, and the chosen road lives in the save data, not in a member.
 */
#pragma once
#include "events/totalpoint/top/TotalPointTopBase.h"
#include "model/event/totalpoint/ProgressValue.h"

namespace Orbwell {

class EventTopBackGroundManager10006;
class UIEventRootChangeDialog;

// The caravan: the team is on its way, and whoever plays next stands in front.
class EventTop10006 : public TotalPointTopBase {
public:
    void OnClick(const std::string& name) override;

protected:
    Routine OnSetup() override;
    Routine OnOpen() override;
    Routine OnStart() override;
    Routine SetupCharacter(int charaId) override;
    std::vector<int> Companions() const override;

private:
    Ref<EventTopBackGroundManager10006> Cart() const;
    Net::TotalPointEventRewardType NextType() const;
    int SavedRoad() const;
    void OpenRootChange();
    void TakeRoad(int road);

    // Empty until OpenRootChange first needs it.
    Ref<UIEventRootChangeDialog> rootDialog;

    REFLECT(EventTop10006, TotalPointTopBase)
};

}
