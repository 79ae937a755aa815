/*
 * Turns records into JSON text and back by way of MessagePack, the form in which Serializer packs
 * them. On the way out, Show rebuilds the unpacked tree field by field with readable names and
 * dates; on the way in, Restore undoes that before the tree is packed again for Unpack. Show and
 * ShowValue call each other for nested records, as do Restore and RestoreValue, while EachValue
 * spreads either conversion over lists.
 */
#include "unneeded/local/ForceJson.h"
#include <nlohmann/json.hpp>
#include "engine/base/Text.h"

// Both ways lead over what travels, so that records need no second reader or writer.
namespace Orbwell::Serialization::ForceJson {

using namespace Zelkor::Net;
using Json = nlohmann::ordered_json;

constexpr int MAX_DEPTH = 200;

// Calls for each value in a field: the field's own, or those of its list.
template<class Convert>
static Json EachValue(const WireType& type, const Json& value, const Convert& convert) {
    if (type.kind != WireKind::List && type.kind != WireKind::RecordList) return convert(type, value);
    Json items = Json::array();
    // get_ref throws for a value that is no array. Where the type has no list description, its
    // items are converted by the field's own type.
    for (const Json& item : value.get_ref<const Json::array_t&>())
        items.push_back(convert(type.list ? *type.list->item : type, item));
    return items;
}

static bool IsDate(const WireType& type) { return type.kind == WireKind::Date || type.kind == WireKind::OptionalDate; }

// ---- Writing

static Json Show(const Serializer& record, const Json& wire);

static Json ShowValue(const WireType& type, const Json& wire) {
    if (type.record) return Show(Known(*type.record), wire);
    if (IsDate(type))
        return DateTime::FromUnixSeconds(wire.get<std::int64_t>()).ToLocal().ToText("yyyy/MM/dd HH:mm:ss");
    if (type.kind == WireKind::Float) return std::stod(fmt::to_string(wire.get<float>()));  // 0.1, not 0.10000000149
    return wire;
}

static Json Show(const Serializer& record, const Json& wire) {
    Json members = Json::object();
    for (const Serializer::Field& field : record.Fields()) {
        const std::string name = char(std::toupper(field.key[0])) + field.key.substr(1);
        // The key "itemId" shows as "ItemId". The check comes first because operator[] on a const
        // object must not be given a missing key; an absent member shows as null.
        members[name] = wire.contains(field.key) ? EachValue(*field.type, wire[field.key], &ShowValue) : Json();
    }
    return members;
}

std::string Serialize(const Serializer& type, const void* record) {
    const std::vector<std::uint8_t> bytes = type.Pack(record);
    // from_msgpack would reject an empty input, so a record without bytes counts as an empty
    // object and shows each member as null. The last argument of dump escapes non-ASCII
    // characters.
    return Show(type, bytes.empty() ? Json::object() : Json::from_msgpack(bytes)).dump(2, ' ', true);
}

// ---- Reading

static Json Restore(const Serializer& record, const Json& members);

static Json RestoreValue(const WireType& type, const Json& value) {
    if (type.record && !value.is_null()) return Restore(Known(*type.record), value);
    if (!IsDate(type) || !value.is_string()) return value;
    // The time may be left out: "2024/5/1" fills three numbers and means midnight, while "2024/5"
    // fills two and throws. The numbers are local time, as ShowValue writes them.
    int year, month, day, hour = 0, minute = 0, second = 0;
    if (std::sscanf(value.get<std::string>().c_str(), "%d/%d/%d %d:%d:%d", &year, &month, &day, &hour, &minute,
                    &second) < 3)
        throw std::invalid_argument(value.dump() + " is no date");
    return DateTime(year, month, day, hour, minute, second, DateTime::Kind::Local).UnixSeconds();
}

static Json Restore(const Serializer& record, const Json& members) {
    Json wire = Json::object();
    // Null members and names that match no field are dropped. Of two names that differ only in
    // case, the later one wins.
    for (const auto& [name, value] : members.get_ref<const Json::object_t&>())
        for (const Serializer::Field& field : record.Fields())
            if (!value.is_null() && Engine::ToLower(name) == Engine::ToLower(field.key))
                wire[field.key] = EachValue(*field.type, value, &RestoreValue);
    return wire;
}

void Deserialize(std::string_view json, const Serializer& type, void* record) {
    // Throwing ends the parse, whereas returning false would only drop the value and go on. The
    // limit also bounds how deep Restore can recurse.
    const Json members = Json::parse(json, [](int depth, auto, auto&) {
        return depth < MAX_DEPTH ? true : throw std::invalid_argument("the JSON text is too deep");
    });
    type.Unpack(record, Json::to_msgpack(Restore(type, members)));
}

}
