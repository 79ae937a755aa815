#include "engine/draw/Picture.h"
#include "net/NetworkWorld.h"
#include "outgame/web/UIWebView.h"
#include "outgame/web/UrlUtil.h"
#include "outgame/web/WebPage.h"

using namespace Orbwell;

namespace {

// A player who has logged in, and a web that answers with what the test puts into it.
class WebViewTest : public NetworkWorld {
protected:
    WebViewTest() {
        network->SetAuthToken("token");
        Http::I().SetServer("https://", [this](const HttpRequest& request) {
            const bool isTold =
                std::ranges::any_of(request.headers, [](auto& it) { return it.first == "Authorization"; });
            asked.push_back((isTold ? "told " : "") + request.url);
            if (isTold) EXPECT_TRUE(request.verify && !request.verify({})) << "a stranger gets the token";
            const auto page = pages.find(request.url);
            if (page == pages.end()) return HttpAnswer{.status = 404};
            return HttpAnswer{.status = 200, .body = {page->second.begin(), page->second.end()}};
        });
        Device::I().openAddress = [this](const std::string& address) { story += "browser " + address; };
        for (const char* place : {"clearCache", "map"})
            UrlUtil::I().places[place] = {[this, place](const std::string&) { story += place; }};
    }

    void Open(const std::string& url, const std::string& html) {
        if (common.IsOpenWebView()) View().Close();
        Frames(60);
        pages[url] = html;
        asked.clear();
        story.clear();
        common.OpenWebViewNews(url);
        Frames(30);
    }

    // What the only link of the page does.
    std::string Follow() {
        View().Object().FindComponent<WebPage>()->Object().FindComponent<Button>()->onClick();
        Frames(30);
        return story;
    }

    UIWebView& View() { return *common.Object().FindComponent<UIWebView>(); }

    std::map<std::string, std::string> pages;
    std::vector<std::string> asked;
    std::string story;
};

TEST_F(WebViewTest, OnlyOurPagesHearWhoThePlayerIs) {
    const std::string ours = "https://game.example/web/news", others = "https://other.example/news";
    const struct {
        std::string page, picture, asked;
    } CASES[] = {
        {ours, "pictures/a.png", "told https://game.example/web/pictures/a.png"},
        {ours, "https://GAME.example:443/web/a.png", "told https://GAME.example:443/web/a.png"},
        {ours, "/api/instruction-item/use?itemId=1", "https://game.example/api/instruction-item/use?itemId=1"},
        {ours, "/web/%2e%2e/api/use", "https://game.example/web/%2e%2e/api/use"},
        {ours, "/web/..%2Fapi/use", "https://game.example/web/..%2Fapi/use"},
        {ours, "https://game.example.other.example/web/a", "https://game.example.other.example/web/a"},
        {ours, "https://game.example@other.example/web/a", "https://game.example@other.example/web/a"},
        {ours, "https://game.example:444/web/a", "https://game.example:444/web/a"},
        {others, "https://game.example/web/a.png", "https://game.example/web/a.png"},
        {others, "https://game.example/api/use", "https://game.example/api/use"},
    };
    for (const auto& test : CASES) {
        Open(test.page, "<img src='" + test.picture + "'>");
        const std::string page = (test.page == ours ? "told " : "") + test.page;
        EXPECT_EQ(asked, (std::vector<std::string>{page, test.asked}));
    }
}

TEST_F(WebViewTest, OthersPagesGiveNoOrders) {
    const std::string ours = "https://game.example/web/news", others = "https://other.example/news";
    const struct {
        std::string page, link, story;
    } CASES[] = {
        {ours, "goto:map", "map"},
        {ours, "clearCache:", "clearCache"},
        {ours, "https://other.example/x", "browser https://other.example/x"},
        {others, "clearCache:", ""},
        {others, "goto:map", ""},
        {others, "next", "browser https://other.example/next"},
        {others, "https://game.example/web/news", "browser https://game.example/web/news"},
    };
    for (const auto& test : CASES) {
        Open(test.page, "<a href='" + test.link + "'>next page</a>");
        EXPECT_EQ(Follow(), test.story) << test.page << " " << test.link;
        EXPECT_EQ(asked.size(), 1u);
    }
    Open(ours, "<a href='/web/help'>help</a>");
    Follow();
    EXPECT_EQ(asked.back(), "told https://game.example/web/help");
}

TEST_F(WebViewTest, ShowsPicturesAndLeavesNoGapForOthers) {
    const auto png = Picture{2, 1, {9, 9, 9, 255, 9, 9, 9, 255}}.ToPng();
    pages["https://game.example/web/a.png"] = {png.begin(), png.end()};
    pages["https://game.example/web/b.png"] = "no picture";
    Open("https://game.example/web/news", "<img src='a.png'><img src='b.png'><img src='c.png'>");
    const auto shown = View().Object().FindComponent<WebPage>()->Object().FindComponents<RawImage>();
    ASSERT_EQ(shown.size(), 1u);
    EXPECT_TRUE(shown[0]->texture);
    EXPECT_TRUE(TakeError().starts_with("this is no picture"));
}

}
