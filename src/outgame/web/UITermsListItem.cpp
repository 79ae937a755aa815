/*
 * Opens one of four pages about buying in the common web view, with the sound of a menu window.
 * Each address is asked of the network manager at the click, so that manager has to exist by then.
 */
#include "outgame/web/UITermsListItem.h"
#include "core/sound/PlaySE.h"
#include "core/ui/CommonUIManager.h"
#include "net/NetworkManager.h"
#include "outgame/web/UIWebView.h"

namespace Orbwell {

static void OpenTerms(const std::string& url) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    CommonUIManager::I()->OpenWebViewCommon(url);
}

void UITermsListItem::OnClickCurrency() { OpenTerms(Net::NetworkManager::I()->CurrencyUrl()); }
void UITermsListItem::OnClickCommercialTransaction() { OpenTerms(Net::NetworkManager::I()->CommercialUrl()); }
void UITermsListItem::OnClickPaymentServiceButton() { OpenTerms(Net::NetworkManager::I()->PaymentUrl()); }
void UITermsListItem::OnClickShopTerms() { OpenTerms(Net::NetworkManager::I()->ShopTermsUrl()); }

}
