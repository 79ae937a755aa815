/*
 * Shows web pages in a window with a frame to suit them, and acts on what they say. The ways to
 * open it share one path: the frame is chosen, the window opens, the caller's actions are stored,
 * and then the page loads. Introduce adds to each request what its receiver may learn. Messages go
 * through OnWebViewEvent to UrlUtil, and OnClose clears the page before it tells the caller.
 */
#include "outgame/web/UIWebView.h"
#include "core/sound/SE_ID.h"
#include "core/sound/SoundManager.h"
#include "core/util/Utility.h"
#include "engine/device/Device.h"
#include "net/NetworkManager.h"
#include "net/request/SslVerifyer.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/web/OurServer.h"
#include "outgame/web/UrlUtil.h"
#include "outgame/web/WebPage.h"

namespace Orbwell {

// Only the pages of the game's own server may know who the player is, and it has to prove that it is that server. It
// doesn't learn it where somebody else's page asks for a picture.
static void Introduce(HttpRequest& request, bool isAskedByUs) {
    request.headers.emplace_back("App-Version", Device::I().appVersion);
    if (!request.url.starts_with("https://") || !IsOnOurServer(request.url)) return;
    Zelkor::Net::VerifyServer(request, Net::VerifyerOfOurServer());
    // There is a network manager at this point: without one, IsOnOurServer would have said no.
    const auto network = Net::NetworkManager::I();
    if (network->IsAuthenticated() && isAskedByUs && IsPageOfOurServer(request.url))
        request.headers.emplace_back("Authorization", network->UserAuth().AuthToken());
}

void UIWebView::Init() {
    // The top edge moves from where it stands, so a second run would lower it again.
    rootTrans->SetOffsets(rootTrans->OffsetMin(), rootTrans->OffsetMax() - Vec2(0, Utility::SafeArea().top));
    page->onBeforeSend = &Introduce;
    page->onMessage = {this, &UIWebView::OnWebViewEvent};
}

// ---- Opening

void UIWebView::OpenNews(const std::string& url, Action<> whenClosed, Action<> onEvent) {
    Open(url, Frame::News, std::move(whenClosed), std::move(onEvent));
}

void UIWebView::OpenBStore(const std::string& url, Action<> whenClosed) {
    Open(url, Frame::Store, std::move(whenClosed));
}

void UIWebView::OpenCommon(const std::string& url, Action<> whenClosed, const std::string& title) {
    // Must be set before Open, which shows no frame for an empty title.
    titleText->text = title;
    Open(url, Frame::Common, std::move(whenClosed));
}

void UIWebView::Open(const std::string& url, Frame frame, Action<> whenClosed, Action<> onEvent) {
    titleText->SetEnabled(frame == Frame::Common);
    newsImage->SetEnabled(frame == Frame::News);
    const bool isNameless = frame == Frame::Common && titleText->text.empty();
    commonFrameObject->SetActive(frame != Frame::Store && !isNameless);
    bStoreFrameObject->SetActive(frame == Frame::Store);
    // If the base doesn't open, the new actions are dropped uncalled and the earlier ones stay.
    if (!UI_Base::Open()) return;
    hushedPlace = OutGameUI::HushPlace();
    onClose = std::move(whenClosed);
    onWebViewEvent = std::move(onEvent);
    page->Load(url);
}

// ---- What the page says

void UIWebView::OnWebViewEvent(const std::string& message) {
    if (message.empty()) return;
    onWebViewEvent();
    const bool hasSound = UrlUtil::DoUrlAction(message, {this, [this] { CloseAll(); }}, onWebViewEvent);
    // The message may have closed this window, and then no opening sound is due.
    if (hasSound && IsOpened()) PlayOpenSE(SE_ID::APPEAR_MENU_WINDOW);
}

// ---- Closing

void UIWebView::EscapeClose() {
    if (page->CanGoBack()) page->GoBack();
    else Close();
}

void UIWebView::OnClickClose() {
    if (IsOpened()) Close();
}

void UIWebView::OnClose() {
    page->Clear();
    PlayCloseSE(SE_ID::TAP_CLOSE);
    hushedPlace.GiveBack();
    // Taken out before it runs, so it runs once, and may itself open the window again with a new
    // action.
    std::exchange(onClose, {})();
}

}
