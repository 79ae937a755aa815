#include "outgame/treasure/TreasureResetConfirmDialog.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/treasure/UserTreasure.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"

namespace Orbwell {

using Net::TreasureRarity;
using Net::TreasureType;

// ---- What all questions share

Ask<bool> TreasureQuestionDialog::OpenFor(const Treasures& treasures) {
    hasAgreed = false;
    table->SetupTreasureAmount(treasures);
    return Ask<bool>([this](Reply<bool> reply) { OpenDialog(true, {}, {this, [this, reply] { reply(hasAgreed); }}); });
}

void TreasureQuestionDialog::Agree() {
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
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
            return Format("<color=red>消费钻石{0}</color>\n将持有的全部宝藏消除。\n是否确定？", gold);
        case ResetMeans::FillShelf: return "将清除<color=red>拥有</color>的所有宝物，\n是否确定？";
    }
    return "";
}

Ask<bool> TreasureResetConfirmDialog::Open(Treasures treasures, ResetMeans means, int gold) {
    confirmText->text = QuestionFor(means, gold);
    userTreasure = std::move(treasures);
    return OpenFor(userTreasure);
}

void TreasureResetConfirmDialog::OnClickDo() {
    if (!IsOpened()) return;
    if (TreasureResetConfirmWarningDialog::PreciousIn(*table) < 1) return Agree();
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    StartRoutine(AskAgain());
}

Routine TreasureResetConfirmDialog::AskAgain() {
    FadeOut();
    auto& warning = OutGameUI::I()->OutgameDialog()->Kept<TreasureResetConfirmWarningDialog>();
    const auto answer = co_await warning.Open(userTreasure);
    if (answer && answer.value) co_return Agree();
    FadeIn();
}

// ---- The warning

int TreasureResetConfirmWarningDialog::MostPreciousIn(const TreasureCountTable& table) {
    return table.CountOf(TreasureType::Chara, TreasureRarity::Rarity3) + table.CountOf(TreasureType::DefinedChara);
}

int TreasureResetConfirmWarningDialog::PreciousIn(const TreasureCountTable& table) {
    return table.CountOf(TreasureType::Chara, TreasureRarity::Rarity2) + MostPreciousIn(table);
}

Ask<bool> TreasureResetConfirmWarningDialog::Open(const Treasures& treasures) {
    headerText->text = TextOf(Message::TREASURE_RESET_WARNING_TITLE);
    bodyText->text = TextOf(Message::TREASURE_BUBBLE_RESET_CONFIRMATION);
    agreeText->text = TextOf(Message::TREASURE_RESET_WARNING_AGREE_MSG);
    Ask<bool> answer = OpenFor(treasures);
    const bool mustTick = MostPreciousIn(*table) > 0;
    checkGroup->SetActive(mustTick);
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
    PlaySE(checkAgree ? SE_ID::TAP_CLOSE : SE_ID::APPEAR_MENU_WINDOW);
    ToggleCheck(!checkAgree);
}

void TreasureResetConfirmWarningDialog::OnClickYes() {
    if (checkAgree) return Agree();
    if (!IsOpened()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenOKDialog(TextOf(Message::TREASURE_RESET_WARNING_WANT_INPUT, agreeText->text));
}

// ---- Opening one with a ticket

Ask<bool> TreasureOpenTicketConfirmDialog::Open(const Treasures& treasures, int ticketAmount) {
    ticketTitleText->text = TextOf(Message::TREASURE_TICKET_USE_NUM, 1);
    ticketInfoText->text = TextOf(Message::TREASURE_TICKET_INFOMATION);
    ticketAmountText->text = std::to_string(ticketAmount);
    return OpenFor(treasures);
}

}
