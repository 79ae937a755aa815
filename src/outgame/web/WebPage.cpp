/*
 * Fetches a page, follows its redirections and builds its texts, links and pictures into a
 * scrolled list. Load and GoBack change the list of visited addresses and restart Visit, which
 * fetches first and replaces the shown page only when the answer is there. The blocks are then
 * added in portions by Grow, again from OnFrame as the reader nears the end. Pictures arrive later
 * in routines of their own, which share limits on files in memory, decoding and pixels.
 */
#include "outgame/web/WebPage.h"
#include "core/util/Utility.h"
#include "engine/draw/TextureFile.h"
#include "engine/flow/Answer.h"
#include "engine/flow/Guard.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "outgame/web/OurServer.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr std::string_view UNREACHABLE = "暂时无法打开此页面。";
constexpr int MOST_REDIRECTIONS = 10;
constexpr std::size_t MOST_PAGE_BYTES = 1 << 20;
constexpr std::size_t MOST_PICTURE_BYTES = 4 << 20;    // of a file
// At four bytes each this makes 64 MiB.
constexpr std::size_t MOST_PICTURE_PIXELS = 16 << 20;  // of all pictures together, each of four bytes
constexpr int PICTURES_AT_ONCE = 4;
constexpr std::size_t BLOCKS_AT_ONCE = 60;

// ---- Going to a page

void WebPage::Load(const std::string& url) {
    // Drops an address that is still on its way: with two pages reached and a third loading, the
    // new address takes the third place.
    visited.resize(reached);
    visited.push_back(url);
    RestartRoutine(visit, Visit());
}

void WebPage::GoBack() {
    // Needs at least two addresses, since Visit reads the last of those that remain.
    visited.pop_back();
    reached = visited.size();
    RestartRoutine(visit, Visit());
}

void WebPage::Clear() {
    // Comes first, or a late answer would fill the emptied page again.
    visit.Stop();
    visited.clear();
    reached = 0;
    shownPage.clear();
    Empty();
}

// Others' pages can close themselves, but give the game no other orders.
void WebPage::Follow(const std::string& link) {
    // Links are read against shownPage and not the last visited address, because the old page
    // stays in sight while the next one is fetched.
    if (const auto address = AddressOf(link, shownPage)) Load(*address);
    else if (link.starts_with("close:") || IsOnOurServer(shownPage)) onMessage(link);
}

Routine WebPage::Visit() {
    const Guard busy = Waiting::Plain();
    const auto page = std::make_shared<File>(visited.back());
    co_await Fetch(page, true);
    // Fetch has put the final address here, so going back doesn't repeat the redirections.
    visited.back() = page->url;
    reached = visited.size();

    Empty();
    shownPage = page->url;
    scrollView->SetNormalizedPosition({0, 1});
    const auto& html = page->answer.body;
    if (page->answer.IsSuccess()) blocks = ReadPage({reinterpret_cast<const char*>(html.data()), html.size()});
    else blocks = {{.text = std::string(UNREACHABLE)}};
    Grow();
}

// ---- Asking

static bool IsRedirection(const HttpAnswer& answer) {
    constexpr int STATUSES[] = {301, 302, 303, 307, 308};
    return std::ranges::find(STATUSES, answer.status) != std::end(STATUSES);
}

// Each place that an answer leads on to is judged like a new address. We ask for every page ourselves; but a picture
// that another site has had a hand in is never ours again.
Routine WebPage::Fetch(Shared<File> file, bool isPage) {
    auto& [url, answer] = *file;
    bool isAskedByUs = isPage || IsOnOurServer(shownPage);
    HttpCall call;
    // Declared after call, so it is destroyed before it and can still cancel it.
    const Guard untilLeft({this, [&call] { call.Cancel(); }});  // nobody waits for it any more
    for (int redirections = 0;; ++redirections) {
        HttpRequest request{.url = url, .maxBytes = isPage ? MOST_PAGE_BYTES : MOST_PICTURE_BYTES};
        onBeforeSend(request, isAskedByUs);
        const auto send = [&](auto reply) { call = Http::I().Send(std::move(request), reply); };
        answer = (co_await Ask<HttpAnswer>(send)).value;
        const auto next = IsRedirection(answer) ? AddressOf(answer.Header("location"), url) : std::nullopt;
        // Ten redirections are followed, which makes eleven requests at most. If the last answer
        // leads on as well, it stands as it is and counts as a failure.
        if (!next || redirections == MOST_REDIRECTIONS) co_return;
        // Has to look at url before it changes, for it judges the site that redirects. On a
        // picture's way from us to another site and back, the third request has false.
        isAskedByUs = isPage || (isAskedByUs && IsOnOurServer(url));
        url = *next;
    }
}

// ---- Showing it

void WebPage::Empty() {
    // The counts of coming pictures and of those in memory aren't reset here: the guards in
    // ShowPicture lower them as each routine ends.
    Utility::DestroyChildren(scrollView->content->Object());
    blocks.clear();
    shownBlocks = 0;
    pictures.clear();
    picturePixels = 0;
}

// A long page grows while it is read: what nobody has seen yet costs nothing.
void WebPage::OnFrame() {
    if (shownBlocks == blocks.size() || comingPictures > 0) return;
    const float view = scrollView->Rectangle().Size().y;
    // The position is 1 at the top and 0 at the bottom. With a content of 3000 and a view of 800,
    // 0.5 leaves 1100 below and nothing happens; 0.3 leaves 660, and the page grows.
    const float below = (scrollView->content->Size().y - view) * scrollView->NormalizedPosition().y;
    if (below < view) Grow();
}

void WebPage::Grow() {
    const std::size_t end = std::min(shownBlocks + BLOCKS_AT_ONCE, blocks.size());
    while (shownBlocks < end) Add(blocks[shownBlocks++]);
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

void WebPage::AddPicture(const PageBlock& block) {
    const auto address = AddressOf(block.picture, shownPage);
    if (!address || picturePixels > MOST_PICTURE_PIXELS) return;
    RawImage& place = pictureTemplate.Instantiate(scrollView->content->Object());
    // Without a link it takes no touch, for Follow would read an empty link as the page itself and
    // load it again.
    place.isTouchTarget = !block.link.empty();
    place.Object().GetComponent<Button>()->onClick.Add({this, [this, link = block.link] { Follow(link); }});
    place.StartRoutine(ShowPicture(place, *address));
}

// It comes after the texts, as wide as the page. One that doesn't come leaves no gap.
Routine WebPage::ShowPicture(Ref<RawImage> place, std::string url) {
    const Guard busy = Waiting::Plain();
    ++comingPictures;
    const Guard coming({this, [this] { --comingPictures; }});
    while (picturesInMemory == PICTURES_AT_ONCE) co_await NextFrame();
    // Nothing waits between the test above and this step, so two pictures can't take the same
    // slot.
    ++picturesInMemory;
    const Guard inMemory({this, [this] { --picturesInMemory; }});
    const auto file = std::make_shared<File>(url);
    co_await Fetch(file, false);
    if (!file->answer.IsSuccess()) co_return place->Object().Destroy();

    while (isDecoding) co_await NextFrame();  // a small file may need much memory
    isDecoding = true;
    const Guard decoded({this, [this] { isDecoding = false; }});
    // Tested again, as others may have filled the limit meanwhile. Four pictures of 2048 x 2048
    // reach it exactly and stay; a fifth is decoded, goes over and is dropped, but remains
    // counted, so a sixth isn't decoded.
    const bool isFull = picturePixels > MOST_PICTURE_PIXELS;
    const Shared<Texture> texture = isFull ? nullptr : (co_await ReadTexture(std::move(file->answer.body))).value;
    if (texture) picturePixels += std::size_t(texture->Width()) * texture->Height();
    if (!texture || picturePixels > MOST_PICTURE_PIXELS) co_return place->Object().Destroy();

    const float shape = float(texture->Height()) / float(texture->Width());
    place->texture = *texture;
    place->SetEnabled(true);
    // A picture of 600 x 400 in a place 300 wide gets a height of 200.
    place->Object().GetComponent<LayoutElement>()->preferredSize.y = place->Rectangle().Size().x * shape;
    pictures.push_back(texture);
}

}
