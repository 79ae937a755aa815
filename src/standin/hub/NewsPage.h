#pragma once

namespace Orbwell {

// A part of the park's news that is there only while its feature has something to offer. In the page it stands between
// two marks, such as "{campaign}", each on a line of its own.
struct NewsPart {
    NewsPart(std::string_view name, bool (*isOffered)());
};

}
