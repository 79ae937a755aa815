/*
 * Shows a portal page built from the server's answer and the portal's own look. SetUp fills in the
 * images, the countdown and the rows, and adds rows without removing old ones, so it is meant to
 * run once for each dialog. Taps on items go to UrlUtil, and each frame compares the time with the
 * page's reload time.
 */
#include "outgame/portal/UIPortalDialog.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/banner/MiniBanner.h"
#include "model/banner/PortalTop.h"
#include "outgame/portal/PortalSettings.h"
#include "outgame/web/UIWebView.h"
#include "outgame/web/UrlUtil.h"
#include "ui/appearance/OutlineAndShadow.h"

namespace Orbwell {

void UIPortalDialog::SetUp(const Net::PortalTopResponse& top, const PortalSettings& settings) {
    titleImage->sprite = settings.topImage;
    scrollBarBackground->sprite = settings.scrollBarBackImage;
    scrollBarHandle->sprite = settings.scrollBarHandleImage;
    LoadPicture(*backgroundImage, settings.backGroundImageAssetName, {.isOptional = true});
    ShowCountDown(top.StartAt, settings);
    CreateItems(top, settings);
    // CheckExpired compares the present time with this in each frame.
    expiredTime = top.Portal->ReloadAt;
}

// A day that has begun counts.
void UIPortalDialog::ShowCountDown(DateTime startAt, const PortalSettings& settings) {
    const TimeSpan left = startAt - GlobalDataManager::I()->Now();
    // Once the start is reached, nothing is left to count and the label is hidden.
    countDownText->Object().SetActive(left > TimeSpan());
    // With 2 days and 3 hours left, Days() is 2 and the text says 3; with 5 hours left it is 0 and
    // the text says 1.
    countDownText->text = Format(settings.countDownTextFormat, left.Days() + 1);
    countDownText->color = settings.countDownTextColor;
    countDownTextOutline->SetFromOutlineSettingAsset(settings.countDownTextOutlineShadowSetting);
}

void UIPortalDialog::CreateItems(const Net::PortalTopResponse& top, const PortalSettings& settings) {
    for (const Net::PortalCategory& category : top.Portal->PortalCategories) {
        // Headers and items share one root and are made in reading order, so each section's items
        // follow its header.
        portalHeaderItemResource.Instantiate(*listRoot).SetUp(category.Name, settings);
        for (const Net::PortalItem& item : category.PortalItems)
            portalListItemResource.Instantiate(*listRoot).SetUp(item, {this, &UIPortalDialog::OnClickItem});
    }
}

// ---- What the player does

void UIPortalDialog::OnClickItem(const std::string& urlAction) {
    // The same action serves both callbacks, so the page closes whichever of them is called.
    const Action<> close(this, [this] { CloseDialog(); });
    if (UrlUtil::DoUrlAction(urlAction, close, close)) PlaySE(SE_ID::APPEAR_MENU_WINDOW);
}

void UIPortalDialog::OnClickClose() {
    // Escape comes this way too. During the opening or closing motion neither does anything.
    if (!IsOpened()) return;
    PlayCloseSE();
    CloseDialog();
}

void UIPortalDialog::OnClose() {
    // The rows take no more taps while the page closes. The action after it lets the hub bring
    // back its view as the motion begins, not when it is over.
    CachedCanvasGroup()->isInteractable = false;
    onCloseStart();
}

// ---- What is shown here goes stale

void UIPortalDialog::CheckExpired() {
    const auto common = CommonUIManager::I();
    if (!IsOpened() || GlobalDataManager::I()->Now() < expiredTime) return;
    // The notice waits until no other dialog or web view is open. Once it is open itself, this
    // line keeps the next frames from opening it again.
    if (common->IsOpenDialog() || common->IsOpenWebView()) return;
    // The result doesn't matter: however the notice is answered, the outdated page closes.
    const auto close = [this](Dialog::Result) {
        PlaySE(SE_ID::APPEAR_MENU_WINDOW);
        CloseDialog();
    };
    common->OpenOKDialog(TextOf(Message::PORTAL_ITEM_EXPIRED), {this, close}, false);
}

}
