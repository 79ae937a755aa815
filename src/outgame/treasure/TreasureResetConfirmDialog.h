#pragma once
#include "engine/flow/Answer.h"
#include "outgame/treasure/TreasureCountTable.h"
#include "ui/screen/DialogBase.h"

namespace Orbwell {

// Why the shelf can be emptied.
ENUM(ResetMeans, int, FillShelf = 0, UseGold = 1, WatchVideo = 2)

// A question about what lies on the shelf. It answers when it has closed, with whether the player has agreed.
class TreasureQuestionDialog : public DialogBase {
public:
    using Treasures = TreasureCountTable::Treasures;

    void OnClickBack();
    void EscapeClose() override { OnClickBack(); }

protected:
    Ask<bool> OpenFor(const Treasures& treasures);
    void Agree();

    Ref<TreasureCountTable> table;

private:
    bool hasAgreed = false;

    REFLECT(TreasureQuestionDialog, DialogBase, table)
    METHODS(OnClickBack)
};

// Whether the shelf is to be emptied. Where something precious would go, the warning below comes after it.
class TreasureResetConfirmDialog : public TreasureQuestionDialog {
public:
    Ask<bool> Open(const Treasures& treasures, ResetMeans means, int gold);
    bool HasPrecious() const;
    void OnClickDo() { Agree(); }

private:
    Ref<Label> confirmText;

    REFLECT(TreasureResetConfirmDialog, TreasureQuestionDialog, confirmText)
    METHODS(OnClickDo)
};

// The second question. For the most precious ones he has to tick a box first.
class TreasureResetConfirmWarningDialog : public TreasureQuestionDialog {
public:
    Ask<bool> Open(const Treasures& treasures);
    void OnClickYes();
    void OnClickCheck();

private:
    void ToggleCheck(bool enable);

    Ref<Label> headerText, bodyText, agreeText;
    Ref<CanvasGroup> yesButton;
    Ref<GameObject> checkGroup, checkMark;
    bool checkAgree = false;

    REFLECT(TreasureResetConfirmWarningDialog, TreasureQuestionDialog, headerText, bodyText, agreeText, yesButton,
            checkGroup, checkMark)
    METHODS(OnClickYes, OnClickCheck)
};

// Whether one bubble is to be opened with a ticket.
class TreasureOpenTicketConfirmDialog : public TreasureQuestionDialog {
public:
    Ask<bool> Open(const Treasures& treasures, int ticketAmount);
    void OnClickDo() { Agree(); }

private:
    Ref<RectTransform> bgTransform;  // higher for many kinds
    Ref<Label> ticketAmountText, ticketTitleText, ticketInfoText;

    REFLECT(TreasureOpenTicketConfirmDialog, TreasureQuestionDialog, bgTransform, ticketAmountText, ticketTitleText,
            ticketInfoText)
    METHODS(OnClickDo)
};

}
