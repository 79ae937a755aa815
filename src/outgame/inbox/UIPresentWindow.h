#pragma once
#include "data/ServerDataModel.h"
#include "model/inbox/UserPresent.h"
#include "outgame/inbox/UIPresentNode.h"
#include "ui/screen/ListDialogBase.h"

namespace Orbwell {

class UIPresentList : public ScrollViewBase<UIPresentNode> {
    REFLECT(UIPresentList, ScrollViewBase)
};

// The present box: what the server keeps for the player until he takes it, one by one or together.
class UIPresentWindow : public ListDialogBase<UIPresentNode> {
public:
    static constexpr int OnePagePresentCount = 10;  // as many as the server sends for sure

    // Asks for the presents first. Then the other dialog steps aside, and comes back when the box is closed.
    void OpenPresentWindow(Ref<DialogBase> inPlaceOf = {});

    void OnClickReceiveAll() { OnClickReceiveMultiple(ReceiveMode::All); }
    void OnClickReceiveAllCoinsAndGolds() { OnClickReceiveMultiple(ReceiveMode::AllCoinsAndGolds); }
    void OnClickReceiveWithoutTicketAndTreasure() { OnClickReceiveMultiple(ReceiveMode::AllWithoutTicketAndTreasure); }
    void OnClickClose();
    void EscapeClose() override { OnClickClose(); }

protected:
    void OnInit() override;

private:
    MEMBER_ENUM(ReceiveMode, int, All, AllCoinsAndGolds, AllWithoutTicketAndTreasure)
    using Ids = std::vector<std::uint64_t>;

    Routine RequestAndOpen(Ref<DialogBase> inPlaceOf);
    Routine RequestPresentList();
    bool UpdateView(int index, UIPresentNode& row);
    void ShowCount();

    void OnClickReceive(const Net::UserPresent& present);
    void OnClickReceiveMultiple(ReceiveMode mode);
    void Receive(Ids ids);
    Routine RequestReceive(Ids ids);
    Routine RefreshListView(Ids receivedIds);

    std::vector<PoolItem> GetPoolItemList() const override { return presentList->PoolItems(); }

    Ref<UIPresentList> presentList;
    Ref<Label> presentCountText;
    Ref<GameObject> nonePresentRoot;

    ServerDataModel<Net::UserPresent, std::uint64_t> userPresents;
    RoutineHandle request;

    REFLECT(UIPresentWindow, ListDialogBase, presentList, presentCountText, nonePresentRoot)
    METHODS(OnClickReceiveAll, OnClickReceiveAllCoinsAndGolds, OnClickReceiveWithoutTicketAndTreasure, OnClickClose)
};

}
