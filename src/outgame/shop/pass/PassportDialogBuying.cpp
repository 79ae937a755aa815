/*
 * Carries out one purchase of a better pass, from the check of the level to the order, and writes
 * the paid order's result into the season before redrawing what depends on it.
 */
#include "engine/base/Format.h"
#include "outgame/shop/order/PurchaseManager.h"
#include "outgame/shop/pass/PassportDialog.h"
#include "outgame/shop/pass/PassportPurchase.h"
#include "outgame/shop/pass/PassportRewards.h"
#include "ui/message/WaitForCommonDialog.h"

namespace Orbwell {

Routine PassportDialog::PurchasePassport(std::string productId) {
    Net::PassManage& manage = *season->PassManage;
    // With a CanPayLevel of 10, level 9 is turned away and level 10 may buy.
    if (manage.LevelNumUser < manage.CanPayLevel) {
        co_await WaitForCommonDialog("", Format("通行证等级要达到{0}级才可购买", manage.CanPayLevel));
        co_return;
    }
    const Purchase bought = (co_await PurchaseManager::I()->RequestPurchase(productId)).value;
    // The other failures have been explained by RequestPurchase; only this one is left to its
    // caller.
    if (bought.end == Purchase::End::Unconfirmed) {
        hasBought = true;  // maybe: the money may still arrive
        co_await WaitForCommonDialog("", "购买失败");
    }
    if (!bought) co_return;
    manage.LevelNumUser = bought.order.LevelNumUser;
    manage.ScoreUser = bought.order.ScoreUser;
    manage.PassRank = bought.order.PassRank;
    hasBought = true;
    ShowProgress();
    ShowBadges();
    // Reads the PassRank set above, so the new rank must be stored first.
    m_PassportPurchaseManager->SetProducts();
    m_PassportRewardManager->Refresh();
    co_await WaitForCommonDialog("", "购买成功");
}

}
