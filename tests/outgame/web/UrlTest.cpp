/*
 * Covers how texts from content become actions and how web pages become blocks. DoUrlAction is
 * tested in a world, because a running tutorial can lock the way to a place; ReadPage and
 * AddressOf are tested on plain strings, with bounds on block length, memory and time, since a
 * page may be of any size.
 */
#include "TestWorld.h"
#include "engine/base/Utf8.h"
#include "engine/device/Device.h"
#include "outgame/web/PageReader.h"
#include "outgame/web/UrlUtil.h"
#include "tutorial/TutorialManager.h"

using namespace Orbwell;

namespace {

using UrlTest = TestWorld;

TEST_F(UrlTest, TextsOfContentLeadToTheirPlaces) {
    std::string story;
    // The handlers and the close callback write into one story, so it tells the order too: "close
    // map()" means that closing came before the place was opened.
    const auto tell = [&](const std::string& what) {
        return [&story, what](const std::string& argument) { story += what + "(" + argument + ")"; };
    };
    UrlUtil::I().places["map"] = {tell("map")};
    // The true makes DoUrlAction return false for this place; its argument is what follows the
    // second colon, here 12.
    UrlUtil::I().places["premium"] = {tell("premium"), true};
    UrlUtil::I().places["title"] = {tell("title")};
    Device::I().openAddress = [&](const std::string& address) { story += address; };
    TutorialManager& tutorials = scene.AddComponent<TutorialManager>();
    tutorials.IsTutorialPlaying = true;

    // A lock keeps goto:map from its place but still closes, while goto:title gets through and
    // doesn't close. An unknown place closes as well, and a text of no known form does nothing.
    const struct {
        std::string text, story;
        bool hasSound = true;
        bool isLocked = false;  // by a lesson
    } cases[] = {
        {"close:", "close "},
        {"goto:map", "close map()"},
        {"goto:map", "close ", true, true},
        {"goto:premium:12", "close premium(12)", false},
        {"goto:title", "title()", true, true},
        {"goto:nowhere", "close "},
        {"browser:browser:https://a.example", "https://a.example"},
        {"something else", ""},
    };
    for (const auto& test : cases) {
        story.clear();
        if (test.isLocked) tutorials.AddAllLockList();
        EXPECT_EQ(UrlUtil::DoUrlAction(test.text, [&] { story += "close "; }), test.hasSound) << test.text;
        EXPECT_EQ(story, test.story);
        if (test.isLocked) tutorials.RemoveAllLockList();
    }
}

TEST(PageReaderTest, GivesTheTextsAndLinksOfAPage) {
    // Blocks are written down as # for a heading, the picture in brackets, -> before the link and
    // | at the end. A link around a picture and a text gives two blocks with the same address.
    // Line breaks in the source become one space, while br stays a line break; title, comment,
    // script and the unfinished tag at the end leave nothing.
    std::string found;
    for (const PageBlock& block :
         ReadPage("<head><title>x</title></head><!-- > --><H1>News &amp; more</h1>\n"
                  "<p>Two<br>lines, <b>one</b>\n  block</p><script>if (a<b) x</script>"
                  "<a class=x href='goto:map'><img src=map.png>Map</a><a href=/help>Help</a>&lt;3 <p"))
        found += (block.isHeading ? "#" : "") + block.text + (block.picture.empty() ? "" : "[" + block.picture + "]") +
                 (block.link.empty() ? "" : "->" + block.link) + "|";
    EXPECT_EQ(found, "#News & more|Two\nlines, one block|[map.png]->goto:map|Map->goto:map|Help->/help|<3|");
}

TEST(PageReaderTest, PartsALongText) {
    std::string words, characters, found;
    // That makes 4500 characters of words, which need at least three blocks, and 1800 Chinese
    // characters, which take 5400 bytes. The limit of 2000 counts characters, not bytes.
    for (int i = 0; i < 900; ++i) words += "word ", characters += "噗噗";
    for (const PageBlock& block : ReadPage("<a href=x>" + words + "</a>" + characters)) {
        EXPECT_LE(Utf8::Length(block.text), 2000);
        // The words lose the space at which a block ends, so it is put back; the Chinese text has
        // none to lose.
        found += block.text + (block.link.empty() ? "" : " ");
    }
    EXPECT_EQ(found, words + characters);
}

TEST(PageReaderTest, KeepsAnAddressThatAllPartsOfALinkShareFromFillingTheMemory) {
    for (const std::size_t size : {1'900, 150'000}) {
        std::string page = "<a href='" + std::string(size, 'x') + "'>";
        // 105,263 pictures share the shorter address and 1,333 the longer one, so a copy in each
        // block would take about 200 MB either way.
        for (std::size_t pictures = 200'000'000 / size; pictures > 0; --pictures) page += "<img src=a>";
        std::size_t bytes = 0;
        for (const PageBlock& block : ReadPage(page)) bytes += block.link.size();
        EXPECT_LT(bytes, 40'000'000);
        EXPECT_EQ(bytes > 0, size == 1'900);  // no address is as long as the other
    }
}

TEST(PageReaderTest, LinksLeadOnFromTheirPage) {
    const std::string page = "https://a.example/web/help?type=1";
    // The page lies in /web/, so a plain name lands there and ../ leads to the root. A query alone
    // replaces that of the page. The colon in size=2:1 stands behind a question mark and starts no
    // scheme, whereas goto: and mailto: give no address.
    const std::pair<const char*, const char*> CASES[] = {
        {"https://b.example/x", "https://b.example/x"},
        {"//b.example/x", "https://b.example/x"},
        {"/news", "https://a.example/news"},
        {"help/trouble", "https://a.example/web/help/trouble"},
        {"../logo.png?size=2:1", "https://a.example/logo.png?size=2:1"},
        {"?type=2", "https://a.example/web/help?type=2"},
        {"goto:event:7", ""},
        {"mailto:a@b.example?body=", ""},
    };
    for (const auto& [link, address] : CASES) EXPECT_EQ(AddressOf(link, page).value_or(""), address) << link;
    // A page without a path still gets a slash before the name.
    EXPECT_EQ(AddressOf("x", "https://a.example"), "https://a.example/x");
}

TEST(PageReaderTest, TakesNoLongerForEachScript) {
    std::string page;
    // These are 340,000 characters. A reader that went over the rest of the page for each script,
    // say to find the end tag in capitals, would look at more than three billion.
    for (int i = 0; i < 20'000; ++i) page += "<script></SCRIPT>";
    const auto start = std::chrono::steady_clock::now();
    EXPECT_EQ(ReadPage(page + "end").size(), 1u);
    EXPECT_LT(std::chrono::steady_clock::now() - start, std::chrono::seconds(1));
}

}
