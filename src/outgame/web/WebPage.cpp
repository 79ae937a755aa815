#include "outgame/web/WebPage.h"
#include "core/util/Utility.h"
#include "engine/draw/Texture.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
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
    Empty();
}

void WebPage::Follow(const std::string& link) {
    if (const auto address = AddressOf(link, visited.back())) Load(*address);
    else onMessage(link);
}

// ---- Showing it

void WebPage::OnWake() { mostHeight = window->sizeDelta.y; }

void WebPage::OnLateFrame() {
    const float frame = window->Size().y - scrollView->Rectangle().Size().y;
    window->sizeDelta.y = std::clamp(scrollView->content->Size().y + frame, leastHeight, mostHeight);
}

void WebPage::Empty() {
    Utility::DestroyChildren(scrollView->content->Object());
    pictures.clear();
}

void WebPage::Show(const HttpAnswer& answer) {
    Empty();
    scrollView->SetNormalizedPosition({0, 1});
    if (!answer.IsSuccess()) return Add({.text = std::string(UNREACHABLE)});
    const std::string html(answer.body.begin(), answer.body.end());
    for (const PageBlock& block : ReadPage(html)) Add(block);
}

void WebPage::Add(const PageBlock& block) {
    if (!block.picture.empty()) return AddPicture(block);
    GameObject& list = scrollView->content->Object();
    if (block.link.empty()) {
        (block.isHeading ? headingTemplate : textTemplate).Instantiate(list).text = block.text;
        return;
    }
    Button& button = linkTemplate.Instantiate(list);
    button.Object().FindComponent<Label>()->text = block.text;
    button.onClick.Add({this, [this, link = block.link] { Follow(link); }});
}

// It comes after the texts. One that doesn't come leaves no gap.
void WebPage::AddPicture(const PageBlock& block) {
    const auto address = AddressOf(block.picture, visited.back());
    if (!address) return;
    RawImage& place = pictureTemplate.Instantiate(scrollView->content->Object());
    place.isTouchTarget = !block.link.empty();
    place.Object().GetComponent<Button>()->onClick.Add({this, [this, link = block.link] { Follow(link); }});
    HttpRequest request{.url = *address};
    onBeforeSend(request);
    Http::I().Send(std::move(request),
                   {&place, [this, &place](const HttpAnswer& answer) { ShowPicture(place, answer); }});
}

// As wide as the page.
void WebPage::ShowPicture(RawImage& place, const HttpAnswer& answer) {
    const auto texture = std::make_shared<Texture>();
    try {
        texture->Set(Picture::Decode(answer.body));
    } catch (const std::exception&) {
        return place.Object().Destroy();
    }
    const float shape = float(texture->Height()) / float(texture->Width());
    place.texture = *texture;
    place.SetEnabled(true);
    place.Object().GetComponent<LayoutElement>()->preferredSize.y = place.Rectangle().Size().x * shape;
    pictures.push_back(texture);
}

}
