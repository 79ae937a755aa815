#pragma once
#include "net/List.h"
#include "outgame/gacha/GachaOffer.h"
#include "ui/screen/OutGamePanel.h"

namespace Zelkor::AssetBundles {
class Holder;
}

namespace Engine {
class ScrollView;
}

namespace Orbwell {

class GoldPurchasePackBannerController;
class UIGachaCabinetListItem;
class UIGachaListItem;
class UIGachaRenderModel;
class UIUserItemCounter;

struct GachaLotInfo;

namespace Net {
struct GachaLotResponse;
struct Item;
struct TreasureTopResponse;
}

// The draws: the list of cabinets, the page of one, and the way from a draw over its show back to here. All of it
// changes behind the curtain.
class UIGacha : public OutGamePanel {
public:
    MEMBER_ENUM(Status, int, Prepare, Ready, Request, Process, Finish, Reload, Busy, End)

    bool OpenPanel(Action<> onOpend, int gachaCabinetId) override;
    void OnLeavePanels() override { currentSelectedGachaCabinet = nullptr; }
    void EscapeClose() override;
    Status CurrentStatus() const { return busyHolds > 0 ? Status::Busy : currentStatus; }

    // ---- Draws. A yes to the question, and it begins

    void CheckAndRequestLot(GachaOrder order);

    // Asks whether to buy gold. Calls once the shop has closed, with whether the coupons have changed.
    void OpenGoldChargeDialog(Action<bool> onComplete);

    // ---- Its keys

    void OnClickBack();
    void OnClickGoToTreasure();

protected:
    void Init() override;
    void OnClose() override;
    void OnFrame() override;

private:
    using Cabinet = Shared<Net::GachaCabinet>;

    // ---- Opening
    Routine OpneGachaImpl(Action<> onOpend, int gachaCabinetId, bool noDelayPickup);
    Routine RequestTreasureTopAsync(bool noDelayGachaPickup);
    static void SaveTickets(const Net::TreasureTopResponse& top);
    Routine LoadResourcesAsync();
    Routine LoadGachaButtonImages(Cabinet cabinet);
    Routine Reload();
    void Play(RoutineHandle& handle, Routine way);  // in place of what that plays
    void SetShown(bool shown) { viewRoot->SetActive(shown); }

    // ---- The views
    void ShowGachaUI(int gachaCabinetId);
    Cabinet Find(int gachaRefId) const;
    void ShowGachaCabinetUI();
    void ShowGachaDetailUI(Cabinet cabinet);
    void ClearViews();

    // ---- What the player can pay with
    void UpdateUserItem();
    int GachaTicketCount() const;
    void ShowTickets();
    Routine ShowTicketList();
    void OpenGiftBoxes();
    Action<> RefreshingAfterShop(Action<bool> onComplete);
    Routine CheckUpdateCabinet(Action<bool> onComplete);
    Routine PlayPassportEffectActivateSequence(Zelkor::Net::List<Net::Item> items);
    Guard BeBusy();

    // ---- A draw
    Routine Draw(GachaOrder order);
    void Save(const GachaOrder& order, const Net::GachaLotResponse& response);
    GachaLotInfo InfoOf(const GachaOrder& order);

    Ref<GameObject> viewRoot;  // all that isn't there during a show
    Ref<GameObject> bgLocatorRoot;
    Ref<GameObject> gachaCabinetRoot, gachaCabinetContent, cabinetListScrollBar;
    Ref<GameObject> detailRoot, detailContent;
    Ref<ScrollView> detailScroll;
    Ref<UIUserItemCounter> userItem;
    Ref<GameObject> campaignRoot;  // packs are on sale
    Ref<GoldPurchasePackBannerController> cabinetBanner, detailBanner;

    Status currentStatus = Status::End;
    int busyHolds = 0;                                     // other dialogs have the player's attention
    Shared<Net::TreasureTopResponse> treasureTopResponse;  // none before it is there, and while this is closed
    Cabinet currentSelectedGachaCabinet;                   // none while the list is shown
    bool initTicket = false;                               // the tickets of this visit are known
    RoutineHandle opening, drawing;
    Guard light, shopping;

    Shared<Zelkor::AssetBundles::Holder> layouts;
    Ref<GameObject> bgObject;
    std::vector<Ref<UIGachaCabinetListItem>> gachaCabinetListItems;
    Ref<UIGachaListItem> gachaListItem;
    Ref<UIGachaRenderModel> gachaCharaRender;

    REFLECT(UIGacha, OutGamePanel, viewRoot, bgLocatorRoot, gachaCabinetRoot, gachaCabinetContent, cabinetListScrollBar,
            detailRoot, detailContent, detailScroll, userItem, campaignRoot, cabinetBanner, detailBanner)
    METHODS(OnClickBack, OnClickGoToTreasure)
};

}
