#include <filesystem>
#include <fstream>
#include <gtest/gtest.h>
#include <iconv.h>
#include <iterator>
#include <regex>
#include "engine/base/Utf8.h"

// Players read Simplified Chinese. Where the code has a text in Japanese, that is only its name in a table, which says
// it in Chinese.
namespace {

constexpr const char* TABLE = "content/resources/text/in_chinese.MessageData.json";

std::string ReadText(const std::string& path) {
    std::ifstream stream(path);
    return {std::istreambuf_iterator<char>(stream), {}};
}

template<class Look>
void ForEachFile(const char* folder, const std::set<std::string>& endings, Look look) {
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (endings.contains(file.path().extension())) look(file.path().string(), ReadText(file.path()));
}

// ---- What stands between quotes, as it is written

struct Quote {
    std::string text;
    std::size_t begin, end;
};

// One that goes on in further quotes is one text.
std::vector<Quote> QuotesIn(const std::string& code) {
    std::vector<Quote> quotes;
    for (std::size_t at = 0; at < code.size(); ++at) {
        if (code.compare(at, 2, "//") == 0) at = code.find('\n', at);
        else if (code.compare(at, 3, "'\"'") == 0) at += 2;
        else if (code.compare(at, 3, "R\"(") == 0) at = code.find(")\"", at) + 1;
        else if (code[at] == '"') {
            const std::size_t begin = at++;
            while (code[at] != '"') at += code[at] == '\\' ? 2 : 1;
            const bool goesOn = !quotes.empty() && code.find_first_not_of(" \n", quotes.back().end) == begin;
            if (!goesOn) quotes.push_back({"", begin, 0});
            quotes.back().text += code.substr(begin + 1, at - begin - 1);
            quotes.back().end = at + 1;
        }
    }
    return quotes;
}

// ---- Whether it is Japanese

// The first Chinese set of letters has all that are written today, and no traditional one.
bool IsSimplified(char32_t letter) {
    static const iconv_t toSimplified = iconv_open("GB2312", "UTF-8");
    std::string from = Engine::Utf8::Encode({&letter, 1}), to(8, ' ');
    char *in = from.data(), *out = to.data();
    std::size_t inLeft = from.size(), outLeft = to.size();
    return iconv(toSimplified, &in, &inLeft, &out, &outLeft) != std::size_t(-1);
}

bool IsJapanese(char32_t letter) {
    const bool isKana = letter >= U'ぁ' && letter <= U'ヿ' && letter != U'・';
    return isKana || (letter >= U'一' && letter <= U'鿿' && !IsSimplified(letter));
}

// Some of its words have only letters that Chinese has, too: there it is 休息, 第1名, 1次, 1张.
bool IsJapanese(const std::string& text) {
    static const std::regex WORDS("休憩|\\}(位|回|枚)$");
    const auto isJapanese = [](char32_t letter) { return IsJapanese(letter); };
    return std::ranges::any_of(Engine::Utf8::Decode(text), isJapanese) || std::regex_search(text, WORDS);
}

// ---- Whether players read it in Chinese: it is looked up at once, or wherever the constant is used that holds it

bool IsLookedUp(const std::string& code, const Quote& quote) {
    const std::string before = code.substr(0, code.find_last_not_of(" \n", quote.begin - 1) + 1);
    if (before.ends_with("InChinese(")) return true;
    const std::string line = before.substr(before.rfind('\n') + 1);
    std::smatch constant;
    if (!std::regex_search(line, constant, std::regex("(\\w+) =$"))) return false;
    const auto count = [&](const std::string& pattern) {
        const std::regex regex(pattern + constant.str(1) + "\\b");
        return std::distance(std::sregex_iterator(code.begin(), code.end(), regex), {});
    };
    return count("\\b") == 1 + count("\\bInChinese\\(");
}

TEST(LanguageTest, TheTableSaysInChineseWhatTheCodeHasInJapanese) {
    const std::vector<Quote> table = QuotesIn(ReadText(TABLE));
    std::set<std::string> names, used;
    for (std::size_t i = 1; i < table.size(); i += 2) {  // behind that of the whole
        names.insert(table[i].text);
        EXPECT_FALSE(IsJapanese(table[i + 1].text)) << table[i + 1].text;
    }
    ForEachFile("src", {".cpp", ".h"}, [&](const std::string& file, const std::string& code) {
        if (file.starts_with("src/engine/")) return;  // it knows how each language breaks lines and names days
        for (const Quote& quote : QuotesIn(code)) {
            if (names.contains(quote.text)) used.insert(quote.text);
            if (!IsJapanese(quote.text)) continue;
            EXPECT_TRUE(names.contains(quote.text)) << file << ": " << quote.text;
            EXPECT_TRUE(IsLookedUp(code, quote)) << file << ": " << quote.text;
        }
    });
    EXPECT_EQ(used, names);
}

TEST(LanguageTest, LayoutsNameTextsThatThereAre) {
    const std::string table = ReadText("content/resources/text/messagedata_cn.MessageData.json");
    ForEachFile("content", {".json"}, [&](const std::string& file, const std::string& text) {
        for (const Quote& quote : QuotesIn(text))
            if (quote.text.starts_with("@"))
                EXPECT_TRUE(table.find('"' + quote.text.substr(1) + "\": ") != std::string::npos)
                    << file << ": " << quote.text;
    });
}

// The screen is 640 wide, and a phone about 7 cm. A small word may stand beside a large number.
TEST(LanguageTest, NoLayoutAsksForTextTooSmallToRead) {
    static const std::regex SMALL(
        R"re("(fontSize|smallestSize|largestSize)": (\d|1[0-7])\b.*|<size=(\d|1[0-3])>(?![^"]*":).*)re");
    ForEachFile("content", {".json"}, [](const std::string& file, const std::string& text) {
        if (file.ends_with("/UICharaListPageSlider.json")) return;  // the number is written larger than its word
        std::smatch found;
        EXPECT_FALSE(std::regex_search(text, found, SMALL)) << file << ": " << found.str();
    });
}

TEST(LanguageTest, ContentIsInChinese) {
    ForEachFile("content", {".json"}, [](const std::string& file, const std::string& text) {
        for (const Quote& quote : QuotesIn(text))
            EXPECT_FALSE(file != TABLE && IsJapanese(quote.text)) << file << ": " << quote.text;
    });
    ForEachFile("content", {".svg"},
                [](const std::string& file, const std::string& text) { EXPECT_FALSE(IsJapanese(text)) << file; });
}

}
