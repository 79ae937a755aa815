/*
 * Opens pages in the web view against a web held in maps, and compares what was asked for and what
 * the links did. The tests pin down which requests carry the player's token, what links on foreign
 * pages may do, how the way back works, and how pictures and long pages are kept within bounds.
 * Requests are answered while frames pass, so a test first opens or taps, then runs frames, then
 * looks at the records.
 */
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
        // The https addresses begin with this too, so one handler sees both kinds.
        Http::I().SetServer("http", [this](const HttpRequest& request) {
            const bool isTold =
                std::ranges::any_of(request.headers, [](auto& it) { return it.first == "Authorization"; });
            // Noted before it is answered, so steps of a redirection and pages that end in a 404
            // are in the list as well.
            asked.push_back((isTold ? "told " : "") + request.url);
            if (isTold) EXPECT_TRUE(request.verify && !request.verify({})) << "a stranger gets the token";
            // Goes before pages: an address that is in both maps is redirected.
            if (const auto next = redirections.find(request.url); next != redirections.end())
                return HttpAnswer{.status = 302, .headers = {{"location", next->second}}};
            const auto page = pages.find(request.url);
            if (page == pages.end()) return HttpAnswer{.status = 404};
            return HttpAnswer{.status = 200, .body = {page->second.begin(), page->second.end()}};
        });
        Device::I().openAddress = [this](const std::string& address) { story += "browser " + address; };
        for (const char* place : {"clearCache", "map"})
            UrlUtil::I().places[place] = {[this, place](const std::string&) { story += place; }};
    }

    void Open(const std::string& url, const std::string& html) {
        pages[url] = html;
        Open(url);
    }

    void Open(const std::string& url) {
        // An open view would keep its way back. It is closed first, and the records are cleared
        // after it has gone, so nothing of the last page counts for this one.
        if (common.IsOpenWebView()) View().Close();
        Frames(60);
        asked.clear();
        story.clear();
        common.OpenWebViewNews(url);
        Frames(30);
    }

    // What the only link of the page does.
    std::string Follow() {
        // Looked for below the WebPage, which leaves out the view's own buttons. The story isn't
        // cleared here and goes on from the last Open.
        View().Object().FindComponent<WebPage>()->Object().FindComponent<Button>()->onClick();
        Frames(30);
        return story;
    }

    UIWebView& View() { return *common.Object().FindComponent<UIWebView>(); }

    std::map<std::string, std::string> pages, redirections;
    std::vector<std::string> asked;
    std::string story;
};

TEST_F(WebViewTest, OnlyOurPagesHearWhoThePlayerIs) {
    const std::string ours = "https://game.example/web/news", others = "https://other.example/news";
    // Capitals in the host and the usual port 443 still mean our server. Another port, a host that
    // merely begins like ours, or our name before an @, where it is a user name, do not. On our
    // own host the token stays within /web/, and a foreign page doesn't get it sent along even for
    // our pictures.
    const struct {
        std::string page, picture, asked;
    } CASES[] = {
        {ours, "pictures/a.png", "told https://game.example/web/pictures/a.png"},
        {ours, "https://GAME.example:443/web/a.png", "told https://GAME.example:443/web/a.png"},
        {ours, "/api/use", "https://game.example/api/use"},
        {ours, "https://game.example.other.example/web/a", "https://game.example.other.example/web/a"},
        {ours, "https://game.example@other.example/web/a", "https://game.example@other.example/web/a"},
        {ours, "https://game.example:444/web/a", "https://game.example:444/web/a"},
        {others, "https://game.example/web/a.png", "https://game.example/web/a.png"},
    };
    for (const auto& test : CASES) {
        Open(test.page, "<img src='" + test.picture + "'>");
        const std::string page = (test.page == ours ? "told " : "") + test.page;
        EXPECT_EQ(asked, (std::vector<std::string>{page, test.asked}));
    }
}

// Any page may lead on to an order, without a tap.
TEST_F(WebViewTest, NoOrderPassesForAPage) {
    const std::string ours = "https://game.example", others = "https://other.example/news";
    // What counts is where the path ends up: /web/help/../news stays in /web/, /web/../api/use
    // leaves it. Dots or slashes that are encoded, even twice, and backslashes or semicolons after
    // the dots cost the token too. Behind the question mark ../ and %20 do no harm. The request
    // itself is still made, with the address unchanged.
    const std::pair<std::string, bool> CASES[] = {
        {ours + "/web/news/show/2", true},         {ours + "/web/news?from=../a%20b", true},
        {ours + "/web/help/../news", true},        {ours + "/api/instruction-item/use?itemId=3", false},
        {ours + "/api/use?at=/web/", false},       {ours + "/webs/use", false},
        {ours + "/web/../api/use", false},         {ours + "/web/%2e%2E/api/use", false},
        {ours + "/web/..%2fapi/use", false},       {ours + "/web/%252e%252e/api/use", false},
        {ours + "/web/..;/api/use", false},        {ours + "/web/..\\api/use", false},
        {"http://game.example/web/news", false},   {ours + ":8443/web/news", false},
        {ours + "@other.example/web/news", false}, {ours + "\\@other.example/web/news", false},
        {"https://other.example/web/news", false},
    };
    for (const auto& [address, isTold] : CASES) {
        // The foreign page redirects at once, so two requests are expected: the foreign one
        // without the token, then the address under test.
        redirections[others] = address;
        Open(others);
        EXPECT_EQ(asked, (std::vector{others, (isTold ? "told " : "") + address}));
    }
}

TEST_F(WebViewTest, ARedirectionIsJudgedLikeANewAddress) {
    const std::string ours = "https://game.example/web/", others = "https://other.example/";
    // A relative target is taken from the address that redirects: "news/" from /web/news becomes
    // /web/news/.
    redirections = {{ours + "news", "news/"},  {others + "home", ours + "news/"}, {ours + "away", others + "x"},
                    {ours + "round", "round"}, {others + "a.png", ours + "use"},  {ours + "b.png", "c.png"}};
    pages[ours + "news/"] = "<img src='" + others + "a.png'><img src='../b.png'>";
    pages[others + "x"] = "<img src='" + ours + "b.png'>";
    // Both pictures are asked for first and their redirections after them. A picture that came by
    // way of a foreign address goes without the token even when it leads to our server, whereas
    // b.png, which stays on ours, keeps it.
    const std::vector<std::string> news = {"told " + ours + "news/", others + "a.png", "told " + ours + "b.png",
                                           ours + "use", "told " + ours + "c.png"};
    // A page that ends on our server is ours even if it was reached from a foreign one, so two
    // starts share one list. The third begins on ours but ends elsewhere, and its pictures go
    // without the token.
    const struct {
        std::string page;
        std::vector<std::string> asked;
    } CASES[] = {{ours + "news", news},
                 {others + "home", news},
                 {ours + "away", {others + "x", ours + "b.png", ours + "c.png"}}};
    for (const auto& test : CASES) {
        Open(test.page);
        // The first request is the start itself, which differs between the cases, and is left out.
        EXPECT_EQ(std::vector(asked.begin() + 1, asked.end()), test.asked) << test.page;
    }
    // It redirects to itself, so the view has to give up after some steps; 20 is just a generous
    // bound.
    Open(ours + "round");
    EXPECT_LT(asked.size(), 20u);
}

TEST_F(WebViewTest, APageThatIsLeftIsNoLongerAskedFor) {
    Open("https://game.example/", "<p>news</p>");
    WebPage& page = *View().Object().FindComponent<WebPage>();
    asked.clear();
    // No frame passes between the two, so the first has to be dropped before it is sent.
    page.Load("https://other.example/left");
    page.Load("https://other.example/next");
    Frames(30);
    EXPECT_EQ(asked, std::vector<std::string>{"https://other.example/next"});
}

TEST_F(WebViewTest, TheBackKeyLeadsToThePageBefore) {
    const std::string home = "https://game.example/web/news";
    pages["https://game.example/web/a"] = "<a href=b>next page</a>";
    // Unlike Follow, it lets no frame pass, so the next tap still meets the old page.
    const auto tap = [this] { View().Object().FindComponent<WebPage>()->Object().FindComponent<Button>()->onClick(); };
    Open(home, "<a href=a>next page</a>");
    tap();
    // The link is tapped a second time before the page has come. One step back has to lead home
    // all the same, so both taps may count as one step.
    Follow();
    View().EscapeClose();
    Frames(30);
    EXPECT_EQ(asked.back(), "told " + home);

    // From page a the way back has begun, but a is still shown and its link still works. It leads
    // to b, and since a had been left already, the next step back from b leads home.
    Follow();
    View().EscapeClose();
    Follow();  // before he is back
    EXPECT_EQ(asked.back(), "told https://game.example/web/b");
    View().EscapeClose();
    Frames(30);
    EXPECT_EQ(asked.back(), "told " + home);
    // Nothing lies before the first page, so the key closes the view.
    View().EscapeClose();
    Frames(30);
    EXPECT_FALSE(common.IsOpenWebView());
}

TEST_F(WebViewTest, OthersPagesAreShownButOnlyCloseThemselves) {
    const std::string ours = "https://game.example/web/news", others = "https://other.example/news";
    const struct {
        std::string page, link, story;
    } CASES[] = {
        {ours, "goto:map", "map"},
        {ours, "clearCache:", "clearCache"},
        {ours, "browser:https://other.example/x", "browser https://other.example/x"},
        {others, "clearCache:", ""},
        {others, "goto:map", ""},
        {others, "browser:https://game.example/x", ""},
    };
    for (const auto& test : CASES) {
        Open(test.page, "<a href='" + test.link + "'>next page</a>");
        EXPECT_EQ(Follow(), test.story) << test.page << " " << test.link;
        // The page alone has been asked for: none of these links may be loaded as an address.
        EXPECT_EQ(asked.size(), 1u);
    }
    // Set anew, because the loop has put other links into this page.
    pages[others] = "<a href='close:'>close</a>";
    Open(ours, "<a href='" + others + "'>next page</a>");
    Follow();
    EXPECT_EQ(asked.back(), others);
    View().EscapeClose();
    Frames(30);
    EXPECT_EQ(asked.back(), "told " + ours);
    // Leads to the foreign page again, whose close: link is then tapped; closing is the one action
    // it may cause.
    Follow();
    Follow();
    EXPECT_FALSE(common.IsOpenWebView());
}

TEST_F(WebViewTest, APageThatStaysUntilTheNextOneComesIsStillJudgedByItsOwnAddress) {
    const std::string ours = "https://game.example/", others = "https://other.example/";
    std::string page = "<a href='clearCache:'>next page</a>";
    // The paragraphs keep the picture far below, so it is asked for when the page grows on
    // scrolling, which happens after the way back has begun.
    for (int i = 0; i < 100; ++i) page += "<p>text</p>";
    pages[others] = page + "<img src='" + ours + "use'>";
    Open(ours, "<a href='" + others + "'>next page</a>");
    Follow();
    redirections[ours] = ours;  // which takes its time
    View().EscapeClose();
    View().Object().FindComponent<ScrollView>()->SetNormalizedPosition({0, 0});
    // Few enough that the redirections are still going on and the foreign page is still up.
    Frames(6);
    // The view is on its way to our page, but the link belongs to the foreign one and must not
    // clear the cache.
    EXPECT_EQ(Follow(), "");
    EXPECT_TRUE(std::ranges::count(asked, ours + "use"));
}

TEST_F(WebViewTest, AsksForAFewPicturesAtATime) {
    std::string page;
    for (int i = 0; i < 20; ++i) page += "<img src=/none.png>";
    pages["https://game.example/"] = page;
    // Opened without the helper, whose 30 frames would pass uncounted.
    common.OpenWebViewNews("https://game.example/");
    std::size_t most = 0;
    for (int frame = 0; frame < 60; ++frame) {
        const std::size_t before = asked.size();
        Frames(1);
        most = std::max(most, asked.size() - before);
    }
    // One page and 20 pictures. The pictures share an address that gives a 404, and are still
    // asked for one by one.
    EXPECT_EQ(asked.size(), 21u);
    EXPECT_LT(most, 10u);
}

// Many small files could fill the memory, and many texts every frame.
TEST_F(WebViewTest, ALongPageGrowsWhileItIsRead) {
    // Unpacked it takes 4096 x 2048 x 4 bytes, which is 32 MiB, though the file is tiny. Four of
    // them would take 128 MiB, and two are let through, so the bound can't go by the size of the
    // files.
    const auto png = Picture{4096, 2048, std::vector<std::uint8_t>(4 * 4096 * 2048)}.ToPng();
    pages["https://game.example/a.png"] = {png.begin(), png.end()};
    std::string page;
    for (int i = 0; i < 4; ++i) page += "<img src=/a.png>";
    for (int i = 0; i < 5000; ++i) page += "<p>text</p>";
    Open("https://game.example/web/news", page + "<p>end</p>");
    const WebPage& shown = *View().Object().FindComponent<WebPage>();
    EXPECT_EQ(shown.Object().FindComponents<RawImage>().size(), 2u);

    const auto texts = [&] { return shown.Object().FindComponents<Label>(); };
    EXPECT_LT(texts().size(), 500u);
    // The end of the page moves away as texts are added, so it is scrolled to again and again; 200
    // rounds keep a page that stops growing from hanging the test.
    for (int i = 0; i < 200 && texts().back()->text != "end"; ++i) {
        shown.Object().FindComponent<ScrollView>()->SetNormalizedPosition({0, 0});
        Frames(2);
    }
    EXPECT_EQ(texts().back()->text, "end");
}

TEST_F(WebViewTest, ShowsPicturesAndLeavesNoGapForOthers) {
    const auto png = Picture{2, 1, {9, 9, 9, 255, 9, 9, 9, 255}}.ToPng();
    pages["https://game.example/web/a.png"] = {png.begin(), png.end()};
    // It arrives with status 200 but can't be decoded, whereas c.png isn't there at all. Neither
    // may leave a RawImage behind, as that would be a gap.
    pages["https://game.example/web/b.png"] = "no picture";
    Open("https://game.example/web/news", "<img src='a.png'><img src='b.png'><img src='c.png'>");
    const auto shown = View().Object().FindComponent<WebPage>()->Object().FindComponents<RawImage>();
    ASSERT_EQ(shown.size(), 1u);
    EXPECT_TRUE(shown[0]->texture);
    EXPECT_TRUE(TakeError().starts_with("this is no picture"));
}

}
