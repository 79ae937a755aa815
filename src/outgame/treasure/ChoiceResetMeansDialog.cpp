/*
 * Lets the player pick one of two ways to reset, each with its own widget, and hands the pick back
 * through an Ask. Open clears the pick and fills the widgets; a button stores the pick and closes
 * the dialog. The reply is sent from the closing callback, so closing without a pick answers with
 * nothing. Meanwhile OnFrame keeps the waiting times current.
 */
#include "outgame/treasure/ChoiceResetMeansDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/InChinese.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/gacha/BubbleBox.h"
#include "model/mission/AdMission.h"
#include "model/treasure/TreasureBanner.h"

namespace Orbwell {

Ask<std::optional<ResetMeans>> ChoiceResetMeansDialog::Open(Shared<Net::TreasureDeleteAnytime> offer) {
    treasureDeleteAnytime = offer;
    // If the same dialog is opened again, an old pick would otherwise be the answer to a plain
    // close.
    chosen.reset();
    Setup(movieResetWidget, offer->AdMission);
    Setup(goldResetWidget, offer->GameAction);
    return Ask<std::optional<ResetMeans>>([this](Reply<std::optional<ResetMeans>> reply) {
        OpenDialog(true, {}, {this, [this, reply] { reply(chosen); }});
    });
}

template<class Terms>
void ChoiceResetMeansDialog::Setup(const ResetWidgetView& widget, const Shared<Terms>& terms) {
    widget.WidgetObject->SetActive(bool(terms));
    if (!terms) return;
    const auto text = [](const std::optional<std::string>& given) { return given.value_or(""); };
    widget.LimitCountText->text = text(terms->LimitText);
    widget.DescriptionText->text = text(terms->Name);
    widget.RemainingCountText->text = Format(InChinese("あと {0}回"), terms->RemainCount);
    // The button and the waiting time exclude each other: with 1 left the button works and the
    // time is hidden, with 0 it is the other way round.
    widget.ExecuteButton->isInteractable = terms->RemainCount > 0;
    widget.NextAvailableText->SetEnabled(terms->RemainCount < 1);
}

void ChoiceResetMeansDialog::OnFrame() {
    // The offer is first set by Open, so before that there is nothing to read below.
    if (!IsOpen()) return;
    const auto timeUntil = [](DateTime date) {
        return GlobalDataManager::I()->Time.GetRemainTimeText(date, false, false);
    };
    if (const auto& terms = treasureDeleteAnytime->AdMission)
        movieResetWidget.NextAvailableText->text = TextOf(Message::AD_MOVIE_NEXT_WATCHABLE, timeUntil(terms->ResetAt));
    if (const auto& terms = treasureDeleteAnytime->GameAction)
        goldResetWidget.NextAvailableText->text =
            TextOf(Message::TREASURE_RESET_BY_GOLD_NEXT_AVAILABLE, timeUntil(terms->ResetAt));
}

// ---- Its keys

void ChoiceResetMeansDialog::Choose(ResetMeans means) {
    // Stored before closing, because the closing callback replies with whatever chosen holds then.
    chosen = means;
    CloseDialog();
}

void ChoiceResetMeansDialog::OnClickResetByWatchingMovieButton() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    if (treasureDeleteAnytime->AdMission->RemainCount > 0) Choose(ResetMeans::WatchVideo);
}

void ChoiceResetMeansDialog::OnClickResetByUsingGoldButton() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    Choose(ResetMeans::UseGold);
}

void ChoiceResetMeansDialog::OnClickCloseButton() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CloseDialog();
}

}
