/*
 * Ties a list of themes and a list of series to a single answer from the server and shows one of
 * them at a time. Opening runs OnOpenRequest, which fills `book` and both lists; closing ends in
 * OnClose, which hands control back through `onLeave`. What asks the server in between shares
 * `request`.
 */
#pragma once
#include "model/edition/YbHandbook.h"
#include "ui/motion/SlideIn.h"
#include "ui/screen/UI_Base.h"

namespace Orbwell {

class PommMap;
class PommThemePavilion;
class UIPommPlusDialogHeader;
class WindowTab;

// The handbook of all pomms: their themes, which bring rewards, and the series that they come from.
class PommHandbook : public UI_Base {
public:
    void OpenHandbook(Action<> onLeave);

    void SwitchPommMap() { PlayOpenSE(), ShowTab(true); }
    void SwitchPommThemePavilion() { PlayOpenSE(), ShowTab(false); }
    void ReceiveAllThemePavilionReward();
    void OnClickSetMyPomm();
    // Takes the same way as the button, so the news is fetched before the screen closes.
    void EscapeClose() override { OnClickSetMyPomm(); }

protected:
    // The places must be known before OpenAction first slides the blocks in.
    void Init() override { RememberPlaces(blocks); }
    void OnOpen() override;
    Routine OnOpenRequest() override;
    void OpenAction(Action<> onComplete) override;
    void OnClose() override;
    void CloseAction(Action<> onComplete) override { FadeOut(std::move(onComplete)); }
    float CanvasGroupFadeOutDuration() const override { return 0.15f; }

private:
    void ShowTab(bool isMap);
    void ShowBadges();
    void Do(Routine deed);
    void OpenMapDetailDialog(const Net::YbIllustrate& series);

    Routine UnlockPomm(int charaId, Action<> onUnlocked);
    // Holds a share of the theme, as it is written to only after the answer and the message box.
    Routine ReceiveThemePavilionReward(Shared<Net::YbTheme> theme, Net::ThemeGoalType type);
    Routine ReceiveAll();
    Routine Leave();

    Ref<GameObject> root;  // all that the answer fills
    Ref<UIPommPlusDialogHeader> purse;
    Ref<WindowTab> mapTab, pavilionTab;
    Ref<GameObject> mapBadge, pavilionBadge;
    Ref<PommMap> pommMap;
    Ref<PommThemePavilion> pavilion;
    Ref<GameObject> receiveAllButton;
    std::vector<SlideInBlock> blocks;

    Net::YbHandbookListResponse book;
    // Emptied by OnClose as it is called.
    Action<> onLeave;
    RoutineHandle request;  // one at a time

    REFLECT(PommHandbook, UI_Base, root, purse, mapTab, pavilionTab, mapBadge, pavilionBadge, pommMap, pavilion,
            receiveAllButton, blocks)
    METHODS(SwitchPommMap, SwitchPommThemePavilion, ReceiveAllThemePavilionReward, OnClickSetMyPomm)
};

}
