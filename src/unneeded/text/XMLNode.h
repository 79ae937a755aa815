#pragma once
#include "unneeded/text/FlashCompatible.h"

namespace Zelkor {

// An element: a text, or children after a text. Nothing is escaped, either way.
struct XMLNode {
    std::string tag;
    std::string content = {};
    std::vector<std::pair<std::string, std::string>> attributes = {};  // in the order in which they were first set
    std::vector<std::shared_ptr<XMLNode>> children = {};

    void SetAttribute(const std::string& name, std::string value);
    std::string Serialize(bool newlines, int spacesNumber = 0) const;
};

namespace XMLParser {

// Skips prologs and comments. Null for an empty text and, with a line in the log, for one that is malformed.
std::shared_ptr<XMLNode> Parse(FlashCompatibleTextReader& reader);

}

}
