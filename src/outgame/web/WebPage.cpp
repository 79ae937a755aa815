#include "outgame/web/WebPage.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "outgame/web/PageReader.h"

namespace Orbwell {

constexpr std::string_view UNREACHABLE = "暂时无法打开此页面。";

// ---- Going to a page

void WebPage::Load(const std::string& url) {
    if (call.state) call.Cancel();
    visited.push_back(url);
    HttpRequest request{.url = url};
    onBeforeSend(request);
    call = Http::I().Send(std::move(request), {this, &WebPage::Show});
}

void WebPage::GoBack() {
    visited.pop_back();
    const std::string url = visited.back();
    visited.pop_back();
    Load(url);
}

void WebPage::Clear() {
    if (call.state) call.Cancel();
    visited.clear();
    Utility::DestroyChildren(scrollView->content->Object());
}

static std::string OriginOf(const std::string& url) { return url.substr(0, url.find('/', url.find("://") + 3)); }

void WebPage::Follow(const std::string& link) {
    if (link.starts_with("https://") || link.starts_with("http://")) Load(link);
    else if (link.starts_with("/")) Load(OriginOf(visited.back()) + link);
    else onMessage(link);
}

// ---- Showing it

void WebPage::Show(const HttpAnswer& answer) {
    Utility::DestroyChildren(scrollView->content->Object());
    scrollView->SetNormalizedPosition({0, 1});
    if (!answer.IsSuccess()) return Add({.text = std::string(UNREACHABLE)});
    const std::string html(answer.body.begin(), answer.body.end());
    for (const PageBlock& block : ReadPage(html)) Add(block);
}

void WebPage::Add(const PageBlock& block) {
    GameObject& list = scrollView->content->Object();
    if (block.link.empty()) {
        (block.isHeading ? headingTemplate : textTemplate).Instantiate(list).text = block.text;
        return;
    }
    Button& button = linkTemplate.Instantiate(list);
    button.Object().FindComponent<Label>()->text = block.text;
    button.onClick.Add({this, [this, link = block.link] { Follow(link); }});
}

}
