#pragma once
#include "Files.h"

namespace Pack {

// An asset, template or scene on its way into a bundle.
struct Item {
    std::string type;
    std::string name;
    std::string fields = "{}";
    Bytes content;  // squeezed
};

}
