#pragma once
#include "engine/base/DateTime.h"
#include "model/gacha/GachaLot.h"
#include "outgame/gacha/show/UIGachaDirection.h"

namespace Orbwell {

class GachaScenery;

// How a draw was paid, and what may follow it. The questions are those of whoever sells the draws.
struct GachaLotInfo {
    bool isUseTicket = false;
    bool isUseCoupon = false;
    bool isOneMore = false;  // the same can be drawn again, for gold
    DateTime reloadAt;       // until then
    UIGachaDirection::Replay replay;

    Action<int, Action<>> openConfirmDialog;    // whether to spend so much; calls for a yes
    Action<Action<bool>> openGoldChargeDialog;  // calls at the end of it, with whether the price may have changed

    bool IsExpire() const;
    bool IsRetryEnabled() const { return isOneMore && !isUseTicket && !isUseCoupon && !IsExpire(); }
};

// Shows what a draw has brought: fireworks, then each pomm as it comes through the gate, with its card, and at the end
// all of them.
//
//     co_await show->LoadAsync(response);
//     co_await show->Proc(info);  // opens the curtain, and closes it when the player has seen all
//     if (show->IsSelectRetry()) DrawAgain();
class GachaDirectionController : public Behaviour {
public:
    Routine LoadAsync(Net::GachaLotResponse response);
    Routine Proc(GachaLotInfo info);
    bool IsSelectRetry() const { return isSelectRetry; }

    Ref<UIGachaDirection> CurrentUIGachaDirection() const { return uiGachaDirection; }
    Ref<Camera> CharaCamera() const;  // none but during a show

    // Another dialog takes its place for a while.
    void HideShow() { SetShown(false); }
    void ShowShow() { SetShown(true); }

    // ---- Only other editions call these

    Vec3 GetScreenCharaGetEffectPos() const;  // where that camera sees the effects of a card

protected:
    void OnWake() override;

private:
    Routine Step(Routine routine);
    void GoForward();
    void Skip();

    Routine FireWorks();
    Routine AppearChara();
    void Jump(int index);
    Routine ShowCharaGet(int index);
    Routine ShowResult();
    Routine MoveCurtain(bool open);
    Routine ShowLotReward();
    void Release();

    void Replay();
    void SetShown(bool isShown);

    Ref<GachaScenery> directionRoot;
    Ref<Camera> directionCamera;
    Ref<UIGachaDirection> uiGachaDirection;

    Net::GachaLotResponse gachaLotResponse;
    GachaLotInfo gachaInfo;
    RoutineHandle step;
    bool fowardEnabled = false;  // a tap may end the step
    bool isSkip = false;
    bool isSelectRetry = false;

    REFLECT(GachaDirectionController, Behaviour, directionRoot, directionCamera, uiGachaDirection)
};

}
