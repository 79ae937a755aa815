#pragma once
#include "engine/flow/Answer.h"
#include "engine/flow/Guard.h"
#include "net/List.h"
#include "net/Model.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

namespace Net {
struct UserBuilding;
}

class StockScrollView;
class TownPomm;
class TownPommStatus;
class UI_TownPommQuestItemDetail;

// Somebody on the street would like something. The view closes in on him; what he is and wants stands above him, and
// below are the player's shops. However the window closes, the street comes back, and the pomm goes on.
class UI_TownPommQuestBase : public UI_Base {
public:
    bool SetUpOpen(TownPomm& newPomm);  // false, unless the window is closed
    bool IsExecurtableQuest() const;    // something can be bought now
    void EscapeClose() override;

protected:
    // What differs between the player's own pomms and a friend's.
    virtual void SetQuestInfo() {}
    virtual Routine OnExecuteQuest(Shared<const Net::UserBuilding>, int) { return {}; }

    // The closer to the ground the view looks, the more room there is below the pomm.
    static constexpr float ModeSelectTilt = 5, ShopSelectTilt = 9;
    virtual float DefaultTilt() const { return ModeSelectTilt; }
    Ask<> Look(float tilt, float seconds);

    void ShowShops(bool shown);  // with the player's coins
    Ask<> UseCoin();             // down to what he has left

    void Init() override;
    Routine OnOpenRequest() override;
    void OnClose() override;
    void OpenAction(Action<> onComplete) override;
    void CloseAction(Action<> onComplete) override;
    void OnFrame() override;

    Ref<TownPomm> pomm;
    Ref<TownPommStatus> status;
    Ref<UI_TownPommQuestItemDetail> itemDetail;

private:
    void SelectOnList(int index);
    void Present(int count);
    void Slide(float to, float seconds, Ease ease, Action<> onComplete);
    void Place(float newShown);

    Ref<RectTransform> inventoryRoot;  // slides up from below
    Ref<GameObject> shopRoot, itemRoot, itemNoneRoot;
    Ref<StockScrollView> buildingList;
    Ref<Label> coinText;
    Vec3 cameraOffset{0, 1, -9};

    Guard taken;  // of the street
    Net::List<Net::UserBuilding> shops;
    RoutineHandle presenting;
    float inventoryMovedY = 0;
    float shown = 0;  // of the window, 0 to 1
    int shownCoins = 0;
    Tween sliding;

    REFLECT(UI_TownPommQuestBase, UI_Base, status, itemDetail, inventoryRoot, shopRoot, itemRoot, itemNoneRoot,
            buildingList, coinText, cameraOffset)
};

}
