#pragma once
#include <string>
#include <string_view>
#include <vector>

namespace Orbwell {

// A paragraph, a heading or a link of a web page.
struct PageBlock {
    std::string text;
    std::string link;  // where it leads
    bool isHeading = false;
};

// The texts and links of an HTML page, in their order. What it can't show it leaves out.
std::vector<PageBlock> ReadPage(std::string_view html);

}
