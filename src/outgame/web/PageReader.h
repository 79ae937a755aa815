#pragma once
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Orbwell {

// A paragraph, a heading, a link or a picture of a web page.
struct PageBlock {
    std::string text;
    std::string link;     // where it leads
    std::string picture;  // shown in place of a text
    bool isHeading = false;
};

// The texts and links of an HTML page, in their order. What it can't show it leaves out.
std::vector<PageBlock> ReadPage(std::string_view html);

// Where a link or a picture of a page is to be had, as a browser finds it: "/help", "show/2", "../help". Nothing for
// what leads to no page, as "goto:map".
std::optional<std::string> AddressOf(std::string_view link, const std::string& page);

}
