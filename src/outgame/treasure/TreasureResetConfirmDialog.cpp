/*
 * Asks the player to agree before the shelf is emptied or a ticket is used. Each Open goes through
 * OpenFor, which fills the table and returns an answer that is given on closing. Agree notes the
 * yes and closes, whereas OnClickBack just closes, which leaves the answer at no. What is read
 * from the table, such as HasPrecious, is right only after OpenFor has filled it.
 */
#include "outgame/treasure/TreasureResetConfirmDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/treasure/UserTreasure.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

using Net::TreasureRarity;
using Net::TreasureType;

constexpr std::size_t FEW_KINDS = 5;
constexpr float HEIGHT_FOR_FEW = 730, HEIGHT_FOR_MANY = 850;

// ---- What all questions share

Ask<bool> TreasureQuestionDialog::OpenFor(const Treasures& treasures) {
    // The dialog can be opened again, and an earlier yes must not answer the new question.
    hasAgreed = false;
    table->SetupTreasureAmount(treasures);
    return Ask<bool>([this](Reply<bool> reply) { OpenDialog(true, {}, {this, [this, reply] { reply(hasAgreed); }}); });
}

void TreasureQuestionDialog::Agree() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Set before closing, because the reply reads it when the dialog closes.
    hasAgreed = true;
    CloseDialog();
}

void TreasureQuestionDialog::OnClickBack() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::TAP_CLOSE);
    CloseDialog();
}

// ---- Emptying the shelf

static std::string QuestionFor(ResetMeans means, int gold) {
    switch (means) {
        case ResetMeans::WatchVideo: return "播放视频广告\n将持有的全部宝藏消除。\n是否确定？";
        case ResetMeans::UseGold:
            // The amount matters for this question alone; the others ignore it.
            return Format("<color=red>消费钻石{0}</color>\n将持有的全部宝藏消除。\n是否确定？", gold);
        case ResetMeans::FillShelf: return "将清除<color=red>拥有</color>的所有宝物，\n是否确定？";
    }
    return "";
}

static bool HasMostPrecious(const TreasureCountTable& table) {
    // A Chara bubble has to be of Rarity3, but a DefinedChara one counts whatever its rarity.
    return table.CountOf(TreasureType::Chara, TreasureRarity::Rarity3) + table.CountOf(TreasureType::DefinedChara) > 0;
}

Ask<bool> TreasureResetConfirmDialog::Open(const Treasures& treasures, ResetMeans means, int gold) {
    confirmText->text = QuestionFor(means, gold);
    return OpenFor(treasures);
}

bool TreasureResetConfirmDialog::HasPrecious() const {
    // Wider than what calls for a tick: a single Chara bubble of Rarity2 is precious, yet the
    // warning shows no box for it.
    return HasMostPrecious(*table) || table->CountOf(TreasureType::Chara, TreasureRarity::Rarity2) > 0 ||
           table->CountOf(TreasureType::PickupChara) > 0;
}

// ---- The warning

Ask<bool> TreasureResetConfirmWarningDialog::Open(const Treasures& treasures) {
    headerText->text = TextOf(Message::TREASURE_RESET_WARNING_TITLE);
    bodyText->text = TextOf(Message::TREASURE_BUBBLE_RESET_CONFIRMATION);
    agreeText->text = TextOf(Message::TREASURE_RESET_WARNING_AGREE_MSG);
    Ask<bool> answer = OpenFor(treasures);
    // Has to follow OpenFor, or it would judge the counts of the previous list.
    const bool mustTick = HasMostPrecious(*table);
    checkGroup->SetActive(mustTick);
    // With no box to tick, consent starts as given and yes works at once. With a box it starts
    // unticked, whatever was chosen last time.
    ToggleCheck(!mustTick);
    return answer;
}

void TreasureResetConfirmWarningDialog::ToggleCheck(bool enable) {
    checkAgree = enable;
    checkMark->SetActive(enable);
    yesButton->alpha = enable ? 1 : 0.5f;  // it can still be pressed, and says why not
}

void TreasureResetConfirmWarningDialog::OnClickCheck() {
    if (!IsOpened()) return;
    // Picked by the state before the change: unticking sounds like closing.
    PlaySE(checkAgree ? SE_ID::TAP_CLOSE : SE_ID::APPEAR_MENU_WINDOW);
    ToggleCheck(!checkAgree);
}

void TreasureResetConfirmWarningDialog::OnClickYes() {
    if (checkAgree) return Agree();
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    MessageBox::Tell(TextOf(Message::TREASURE_RESET_WARNING_WANT_INPUT, agreeText->text),
                     {.sound = SE_ID::APPEAR_MENU_WINDOW, .buttons = Dialog::ButtonType::OK});
}

// ---- Opening one with a ticket

Ask<bool> TreasureOpenTicketConfirmDialog::Open(const Treasures& treasures, int ticketAmount) {
    ticketTitleText->text = TextOf(Message::TREASURE_TICKET_USE_NUM, 1);
    ticketInfoText->text = TextOf(Message::TREASURE_TICKET_INFOMATION);
    ticketAmountText->text = std::to_string(ticketAmount);
    Ask<bool> answer = OpenFor(treasures);
    // Items with a count of 0 are inactive and not found here, so this is the number of kinds on
    // show. Five give a height of 730, six give 850.
    const std::size_t kinds = table->Object().FindComponents<TreasureCountItem>().size();
    bgTransform->sizeDelta.y = kinds > FEW_KINDS ? HEIGHT_FOR_MANY : HEIGHT_FOR_FEW;
    return answer;
}

}
