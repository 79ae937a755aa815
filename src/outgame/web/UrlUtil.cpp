/*
 * Carries out short text orders from content by their prefix. DoUrlAction takes the first prefix
 * that fits and handles device, store and news orders itself; a "goto:" and the shortcuts end in
 * GoTo, which looks up the places that their owners have registered. The result travels back to
 * the caller and says whether it should play the opening sound. A text that nobody knows does
 * nothing and gives true.
 */
#include "outgame/web/UrlUtil.h"
#include "core/text/InChinese.h"
#include "core/ui/CommonUIManager.h"
#include "core/ui/Lessons.h"
#include "engine/base/Text.h"
#include "engine/device/Device.h"
#include "engine/http/Http.h"
#include "net/NetworkManager.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/web/UIWebView.h"
#include "platform/native/Native.h"

namespace Orbwell {

namespace {

// Removes the text wherever it stands.
std::string Without(std::string text, std::string_view removed) {
    // The search goes on at the cut, where the next match may now begin. An empty removed would
    // keep the loop going for ever.
    for (auto place = text.find(removed); place != text.npos; place = text.find(removed, place))
        text.erase(place, removed.size());
    return text;
}

void OpenNews(const std::string& article, Action<> onWebViewEvent) {
    const auto network = Net::NetworkManager::I();
    const auto common = CommonUIManager::I();
    // Without an article the news open at their start, and onWebViewEvent isn't passed on.
    if (article.empty()) common->OpenWebViewNews(network->NewsUrl());
    else common->OpenWebViewNews(network->NewsIDUrl(article), {}, {}, std::move(onWebViewEvent));
}

// These lead to a place whatever else goes on.
constexpr struct {
    std::string_view text, place;
    bool closes;
} SHORTCUTS[] = {
    {"clearCache:", "clearCache", false},
    {"goto:title", "title", false},
    {"openOpinionBox:", "opinionBox", true},
    {"openMessageList:", "messageList", true},
};

}

bool UrlUtil::DoUrlAction(const std::string& msg, Action<> closeAction, Action<> onWebViewEvent) {
    const auto begins = [&](std::string_view prefix) { return msg.starts_with(prefix); };
    if (begins("close:")) {
        closeAction();
    } else if (begins("mailto:")) {
        // Encoded, since it starts with a line break and has Chinese letters. It lands at the very
        // end of the address, behind whatever msg has last.
        Device::I().openAddress(msg + UrlEncode(InChinese("\n 機種情報：") + Device::I().model));
    } else if (begins("browser:")) {
        Device::I().openAddress(Without(msg, "browser:"));
    } else if (begins("news:")) {
        OpenNews(msg.substr(5), std::move(onWebViewEvent));
    } else if (begins("checkPurchase:")) {
        // What is no number does nothing; 1 gives true and other numbers give false.
        if (const auto mode = ReadNumber<int>(Without(msg, "checkPurchase:"))) Native::RestorePurchasedItem(*mode == 1);
    } else if (begins("openStore:")) {
        Native::launchMyselfMarket();
    } else if (begins("copy:")) {
        Native::CopyToClipboard(UrlDecode(msg.substr(5)));
    } else {
        // Comes before the test for "goto:", so that "goto:title" also works while lessons lock.
        for (const auto& shortcut : SHORTCUTS)
            if (begins(shortcut.text)) {
                if (shortcut.closes) closeAction();
                return I().GoTo(shortcut.place);
            }
        if (!begins("goto:")) return true;
        closeAction();
        // While lessons lock, the source of the text has closed but no place opens.
        if (!Lessons::AreLocking()) return I().GoTo(Without(msg, "goto:"));
    }
    return true;
}

// The footer is back at once, for many a link presses one of its keys. False where a lesson has waited for the scene.
static bool LeavePanels() {
    // Read before the treasure closes, to tell a lesson that was already playing from one that
    // plays only afterwards.
    const bool wasTaught = Lessons::ArePlaying();
    const auto hub = OutGameUI::I();
    if (!hub || hub->CurrentPanelType() == OutGameUI::Panel::None) return true;
    hub->CloseTreasure();
    if (hub->Footer()->IsShow()) hub->Footer()->ShowImmediate();
    return wasTaught || !Lessons::ArePlaying();
}

// "event:10006" has its end at 5, so the place is "event" and open gets "10006". For "map" the end
// is 3 and open gets an empty text.
bool UrlUtil::GoTo(std::string_view target) const {
    const auto end = std::min(target.find(':'), target.size());
    const auto place = places.find(target.substr(0, end));
    if (place == places.end() || place->second.open.HasLostOwner()) return true;
    if (place->second.isBelowPanels && !LeavePanels()) return true;
    place->second.open(std::string(target.substr(std::min(end + 1, target.size()))));
    return !place->second.hasOwnSound;
}

}
