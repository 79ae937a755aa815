#pragma once
#include <variant>
#include "unneeded/text/FlashCompatible.h"

namespace Zelkor {

struct JSONNode;
struct JSONList;

// The first is no value at all, which can't be written. Only the writer makes whole numbers.
using JSONValue = std::variant<std::monostate, std::nullptr_t, std::string, double, std::int64_t, bool,
                               std::shared_ptr<JSONList>, std::shared_ptr<JSONNode>>;

struct JSONField {
    std::string name;
    JSONValue value;
};

// An object: its fields in their order, those of the same name too.
struct JSONNode {
    std::vector<JSONField> fields;

    const JSONValue& GetField(std::string_view name) const;  // the first; no value where there is none
    const JSONValue& GetField(int index) const { return fields.at(std::size_t(index)).value; }

    // One that has only a field without a name is written as that value.
    std::string Serialize() const;
};

// The names of its fields don't count.
struct JSONList : JSONNode {};

namespace JSONParser {

// Either quote will do, names need none, and words are known by their first letter. Null for an empty text; throws
// where it is malformed or too deep.
std::shared_ptr<JSONNode> Parse(FlashCompatibleTextReader& reader);

}

}
