#pragma once
#include "data/cache/UserTreasureData.h"
#include "outgame/treasure/UITreasureWindowBase.h"

namespace Orbwell {

namespace Net {
struct OpenTreasure;
}

class DizuDadDialog;
class PommShooter;

// The shelf as the end of a stage has left it. What was won is hidden on it until it has flown in.
class UIResultTreasureWindow : public UITreasureWindowBase {
public:
    using Treasures = Net::List<Net::UserTreasure>;

    bool OpenTreasureWindow(const Treasures& getTreasures, const Treasures& drawingTreasures);
    Routine LoadLaunchPad();
    void ShowItemsNew();

    // ---- Opening one: a pomm is shot at it, and a dialog shows what was inside

    struct Opening {
        std::function<bool()> canGetOff;  // whether the shot may begin
        bool skipAim = false;
        bool offersRetry = false;
        int shooterCharaId = 0;
        Action<DizuDadDialog&> decorateRetry;
    };
    // Ends when the player has closed that.
    Routine Lottery(Shared<Net::OpenTreasure> treasure, Opening opening);

    void OnSkipButtonClicked() { skip = true; }  // no more shots
    void SetOkButtonActive(bool active, bool withRetry);
    Action<> onRetry, onTreasure;

    void RemoveHidedTreasures() { RemoveTreasure(std::exchange(toRemoveTreasureId, {})); }

    bool HasEscapeClose() const override { return false; }

protected:
    int MaxCount() const override { return 52; }
    UserTreasureData& TreasureData() override { return drawUserTreasureData; }
    bool CheckTreasureStatusAccepted() const override { return false; }
    bool CheckTreasureRemainTime() const override { return false; }
    bool SetItem(TreasureBubbleItem& item, Shared<Net::UserTreasure> treasure, int index) override;
    void OnDisable() override;

private:
    DizuDadDialog& CreateDialog(const Net::OpenTreasure& treasure);
    Routine Shoot(Shared<Net::OpenTreasure> treasure, Vec3 target, Opening opening);

    UserTreasureData drawUserTreasureData;
    std::set<std::uint64_t> getTreasureIds;
    Ref<GameObject> launchPadTemplate;
    Ref<PommShooter> pommShooter;
    Ref<DizuDadDialog> dizuDadDialog;
    bool skip = false;

    REFLECT(UIResultTreasureWindow, UITreasureWindowBase)
};

}
