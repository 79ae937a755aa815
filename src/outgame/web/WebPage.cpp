#include "outgame/web/WebPage.h"
#include "core/util/Utility.h"
#include "engine/device/Device.h"
#include "engine/draw/TextureFile.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "outgame/web/OurServer.h"
#include "outgame/web/PageReader.h"

namespace Orbwell {

constexpr std::string_view UNREACHABLE = "暂时无法打开此页面。";

// ---- Going to a page

void WebPage::Load(const std::string& url) {
    if (call.state) call.Cancel();
    visited.push_back(url);
    HttpRequest request{.url = url};
    onBeforeSend(request, url);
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

// Others' pages can neither give the game orders nor open ours in the player's name.
void WebPage::Follow(const std::string& link) {
    const bool isOurs = IsOnOurServer(visited.back());
    const auto address = AddressOf(link, visited.back());
    if (!address && isOurs) onMessage(link);
    else if (address && isOurs && IsOnOurServer(*address)) Load(*address);
    else if (address) Device::I().openAddress(*address);
}

// ---- Showing it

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
    onBeforeSend(request, visited.back());
    Http::I().Send(std::move(request), {&place, [this, &place](const HttpAnswer& answer) {
                                            if (answer.IsSuccess()) place.StartRoutine(ShowPicture(place, answer.body));
                                            else place.Object().Destroy();
                                        }});
}

// As wide as the page.
Routine WebPage::ShowPicture(Ref<RawImage> place, std::vector<std::uint8_t> file) {
    const Shared<Texture> texture = (co_await ReadTexture(std::move(file))).value;
    if (!texture) co_return place->Object().Destroy();
    const float shape = float(texture->Height()) / float(texture->Width());
    place->texture = *texture;
    place->SetEnabled(true);
    place->Object().GetComponent<LayoutElement>()->preferredSize.y = place->Rectangle().Size().x * shape;
    pictures.push_back(texture);
}

}
