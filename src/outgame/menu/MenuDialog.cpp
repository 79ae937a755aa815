/*
 * Leads from the menu to other screens, by its buttons or by named places that links can call.
 * OnInit ties those names to the same methods that the buttons use. A screen that shall bring the
 * menu back is given `this`, and null where there is nothing to return to. Where the menu closes
 * itself, it does so silently and after the other screen has been told to open.
 */
#include "outgame/menu/MenuDialog.h"
#include "assets/AssetBundleLoader.h"
#include "core/BuildSettings.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "engine/device/Device.h"
#include "model/player/Badge.h"
#include "model/player/User.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/hub/bar/CountBadge.h"
#include "outgame/inbox/UIMessageBoxWindow.h"
#include "outgame/inbox/UIPresentWindow.h"
#include "outgame/menu/UIUserOpinionWindow.h"
#include "outgame/option/UIOptionDialog.h"
#include "outgame/web/UIWebView.h"
#include "outgame/web/UrlUtil.h"
#include "platform/native/Native.h"
#include "platform/sdk/YbSdkManager.h"
#include "ui/message/MessageBox.h"

namespace Orbwell {

// Links in news and help lead here, too.
void MenuDialog::OnInit() {
    auto& places = UrlUtil::I().places;
    // The arguments decide what comes afterwards: presents opened by a link return to the menu,
    // the opinion window doesn't.
    places["present"] = {{this, [this](const std::string&) { OnClickPresent(true); }}};
    places["messageList"] = {{this, [this](const std::string&) { OnClickMailWindow(); }}};
    places["title"] = {{this, [this](const std::string&) { OnClickGoTitle(); }}};
    places["opinionBox"] = {{this, [this](const std::string&) { OnClickUserOpinionWindow(false); }}};
    places["accountSetting"] = {
        {this, [this](const std::string&) { OptionWindow().OnClickAccountSettingButton(false); }}};
    places["clearCache"] = {[](const std::string&) { AssetBundleLoader::ClearCache(); }};
}

void MenuDialog::UpdateBadge() {
    // Read anew on each opening, so the numbers don't follow changes while the menu is open.
    const Net::Badge& badges = Badges();
    presentBadge->Show(badges.PresentCount);
    mailBadge->Show(badges.UnreadMessageCount);
}

// ---- What takes its place

void MenuDialog::OnClickPresent(bool isShowPrevMenu) {
    PlayOpenSE();
    StartRoutine(OpenPresents(isShowPrevMenu ? this : nullptr));
}

// Unlike the button, this plays no sound and names no dialog to replace.
void MenuDialog::OpenPresentFromTicketCheckDialog() { StartRoutine(OpenPresents({})); }

Routine MenuDialog::OpenPresents(Ref<DialogBase> inPlaceOf) {
    const auto window = co_await OutGameUI::I()->OutgameDialog()->Brought<UIPresentWindow>("inbox");
    // The window has to be brought first. If that fails nothing is opened, and the menu isn't
    // asked to give way.
    if (window) window.value->OpenPresentWindow(inPlaceOf);
}

void MenuDialog::OnClickMailWindow() { StartRoutine(OpenMails()); }

Routine MenuDialog::OpenMails() {
    const auto window = co_await OutGameUI::I()->OutgameDialog()->Brought<UIMessageBoxWindow>("inbox");
    if (window) window.value->OpenMailBoxWindow(this);
}

void MenuDialog::OnClickStatus() {
    PlayOpenSE();
    OutGameUI::I()->OutgameDialog()->OpenOwnProfile();
    CloseSilently();
}

void MenuDialog::OnClickNews() {
    PlayOpenSE();
    CommonUIManager::I()->OpenWebViewNews(Net::NetworkManager::I()->NewsUrl(), {}, this);
    CloseSilently();
}

void MenuDialog::OnClickHelp() {
    PlayOpenSE();
    // The help address is a pattern into which the purchase type is put.
    CommonUIManager::I()->OpenWebViewCommon(Format(Net::NetworkManager::I()->HelpUrl(), Native::GetPurchaseType()), {},
                                            "帮助", this);
    CloseSilently();
}

// The button for options and the link to the account settings both come through here, so they
// share one window.
UIOptionDialog& MenuDialog::OptionWindow() { return Kept(optionWindow); }

void MenuDialog::OnClickOption() {
    if (TakeTap()) OptionWindow().OpenInPlaceOf(*this);
}

void MenuDialog::OnClickUserOpinionWindow(bool isFromMenu) {
    // The previous screen is set on each opening, also to null, so that one from an earlier visit
    // doesn't come back.
    Kept(userOpinionWindow).SetPrevUI(isFromMenu ? this : nullptr);
    userOpinionWindow->OpenDialog();
    CloseSilently();
}

// ---- What leaves it open

void MenuDialog::OnClickGoTitle() {
    PlayOpenSE();
    // The menu stays open behind the question, and nothing happens unless the player confirms.
    MessageBox::Confirm(TextOf(Message::MENU_BTN_TO_TITLE_CONFIRMATION), [] { SceneManager::I()->BackToTitleForce(); });
}

void MenuDialog::OnClickService() { YbSdkManager::Instance().ShowUserCenter(); }
void MenuDialog::OnClickPart() { Device::I().openAddress(BuildSettings::I().Get("community")); }

}
