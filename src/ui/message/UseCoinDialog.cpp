/*
 * Shows a message and the player's coins, then closes and runs the callback of the chosen button.
 * Both callbacks serve a single answer.
 */
#include "ui/message/UseCoinDialog.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"

namespace Orbwell {

constexpr const char* AttentionColor = "<color=#FE3C93>{0}</color>";
constexpr const char* NegativeColor = "<color=#FF3E55>{0}</color>";

std::string UseCoinDialog::FormatCoin(int coin) { return Format(AttentionColor, Utility::FormatNumber(coin) + "金币"); }

void UseCoinDialog::Open(int useCount, const std::string& doMsg) {
    if (!OpenDialog()) return;
    const auto coins = GlobalDataManager::I()->User().Coin;
    body->text = doMsg;
    userAmount->text = Utility::FormatNumber(coins);
    // Having just the price is enough: with a price of 100, 100 coins stay plain and 99 are
    // coloured.
    if (coins < useCount) userAmount->text = Format(NegativeColor, userAmount->text);
}

void UseCoinDialog::Answer(Action<>& chosen) {
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog();
    // Taken out and both cleared before the call, so the action may open this dialog again and set
    // new callbacks without losing them.
    const Action<> action = std::move(chosen);
    onClickYes = onClickNo = {};
    action();
}

}
