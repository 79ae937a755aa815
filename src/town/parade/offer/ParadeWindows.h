/*
 * Declares the windows that offer a parade and the checks for what it would waste. Each window is
 * opened with SetUpOpen, whose ask yields the chosen number: a ParadeWish from the window for both
 * kinds, and 1 for a yes from the others. The two that show a gauge remember the points they drew,
 * so that they can follow it while open; the two that confirm are filled once.
 */
#pragma once
#include "engine/base/DateTime.h"
#include "town/street/dialogs/TownChoiceDialog.h"

namespace Orbwell {

namespace Net {
struct UserChara;
struct UserParadePoint;
}

class LoadingImage;

// What of a parade would be lost.
namespace ParadeCaution {

// The partner already has as many copies as he can stack.
bool HasMostCopies(const Shared<Net::UserChara>& partner);
// The partner is at his highest level, so he can't learn more.
bool KnowsAll(const Shared<Net::UserChara>& partner);
// No more treasures fit on the player's shelf.
bool IsShelfFull();

}

// A parade for points, or how many are missing.
class UI_StreetParade : public TownChoiceDialog {
public:
    // Answers 1 when the start button is tapped.
    Ask<std::uint64_t> SetUpOpen(const Net::UserParadePoint& points);
    void OnStartButton();

protected:
    void OnFrame() override;
    void OnOpen() override;
    void CloseAction(Action<> onComplete) override;

private:
    // Safe to repeat: it derives the whole look from the points given.
    void SetUp(const Net::UserParadePoint& points);

    Ref<Label> title, paradePoint;
    Ref<LoadingImage> keyVisual;
    Ref<GameObject> prepareGroup, readyGroup, closeButton;
    Ref<GameObject> fullStackMessageText, levelMaxMessageText, treasureFullMessageText;
    Ref<RectTransform> windowTrans;
    // The points drawn last. OnFrame redraws only when the street's number differs from it.
    int shownPoint = 0;

    REFLECT(UI_StreetParade, TownChoiceDialog, title, paradePoint, keyVisual, prepareGroup, readyGroup, closeButton,
            fullStackMessageText, levelMaxMessageText, treasureFullMessageText, windowTrans)
    METHODS(OnStartButton)
};

// Where the window for both kinds leads.
ENUM(ParadeWish, int, None, Normal, Special, Tickets)

// A parade for points, or a special one for a ticket.
class HoldParadeDialog : public TownChoiceDialog {
public:
    // Answers with the number of a ParadeWish, to be cast back by whoever awaits it.
    Ask<std::uint64_t> SetUpOpen(const Net::UserParadePoint& points);
    void OnClickHoldNormal() { Wish(ParadeWish::Normal); }
    void OnClickHoldSpecial() { Wish(ParadeWish::Special); }
    void OnClickTickets();

    // In the largest unit that there is one of.
    static std::string RemainText(TimeSpan left);

protected:
    void OnFrame() override;

private:
    void Wish(ParadeWish wish);
    void ShowPoints(const Net::UserParadePoint& points);
    // Needs isReady from ShowPoints, so that one goes first.
    void ShowTickets();

    Ref<Label> title, possessPointText, requiredPointText, possessTicketText, requiredTicketText, timeLimitText;
    Ref<LoadingImage> keyVisual;
    Ref<GameObject> adviceText, buttonEffectRoot, timeLimitBalloonRoot;
    Ref<Button> holdNormalButton, holdSpecialButton;
    // Opaque red by default. It is reflected along with the widgets, and both price labels use it.
    Color TextColorOfPointLacking{1, 0, 0, 1};
    int shownPoint = 0;
    bool isReady = false;  // for the one that takes points
    // The time from which OnFrame reads the tickets again; ShowTickets moves it one second ahead.
    double nextLook = 0;

    REFLECT(HoldParadeDialog, TownChoiceDialog, title, possessPointText, requiredPointText, possessTicketText,
            requiredTicketText, timeLimitText, keyVisual, adviceText, buttonEffectRoot, timeLimitBalloonRoot,
            holdNormalButton, holdSpecialButton, TextColorOfPointLacking)
    METHODS(OnClickHoldNormal, OnClickHoldSpecial, OnClickTickets)
};

// Asks again before points are spent, and warns if the partner's level or the shelf is already
// full.
class HoldNormalParadeConfirmDialog : public TownChoiceDialog {
public:
    Ask<std::uint64_t> SetUpOpen(const Net::UserParadePoint& points);
    void OnClickYes();

private:
    Ref<Label> confirmText, possessParadePointText;
    Ref<GameObject> maxLevelCaution, shelfFilledCaution;

    REFLECT(HoldNormalParadeConfirmDialog, TownChoiceDialog, confirmText, possessParadePointText, maxLevelCaution,
            shelfFilledCaution)
    METHODS(OnClickYes)
};

// Asks again before a ticket is spent, with the partner's picture and the number of usable
// tickets.
class HoldSpecialParadeConfirmDialog : public TownChoiceDialog {
public:
    Ask<std::uint64_t> SetUpOpen();
    void OnClickYes();

private:
    Ref<Label> confirmText, possessTicketCountText;
    Ref<Image> myCharaIcon;

    REFLECT(HoldSpecialParadeConfirmDialog, TownChoiceDialog, confirmText, possessTicketCountText, myCharaIcon)
    METHODS(OnClickYes)
};

}
