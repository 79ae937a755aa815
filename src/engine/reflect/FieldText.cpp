/*
 * Converts fields to JSON and back, as text or as MessagePack bytes. Both forms share one path:
 * ToJson() walks a field and its parts into a JSON tree, and FromJson() walks the fields and picks
 * what it needs from such a tree. The field types decide, so entries in the data that no field
 * asks for are ignored. Reading writes straight into the object: when something throws, the fields
 * read before it keep their new values.
 */
#include "engine/reflect/FieldText.h"
#include <cmath>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include "engine/base/Text.h"

namespace Engine {

using Json = nlohmann::ordered_json;

// ---- Writing

// All of its bits, where a double has only 53.
static std::int64_t GetWhole(const Field& field) {
    return field.type->size == 8 ? field.As<std::int64_t>() : std::int64_t(field.GetNumber());
}

static Json ToJson(const Field& field) {
    switch (field.type->kind) {
        case FieldKind::Bool: return field.As<bool>();
        case FieldKind::Whole: return GetWhole(field);
        case FieldKind::Float: return field.As<float>();
        case FieldKind::Double: return field.As<double>();
        case FieldKind::Text: return field.As<std::string>();
        case FieldKind::Enumeration: return field.type->names().NameOf(GetWhole(field));
        case FieldKind::List: {
            Json list = Json::array();
            for (const Field& part : field.Parts().all) list.push_back(ToJson(part));
            return list;
        }
        case FieldKind::Record: {
            Json record = Json::object();
            for (const Field& part : field.Parts().all) record[part.name] = ToJson(part);
            return record;
        }
        default: throw std::invalid_argument("can't be kept: " + std::string(field.name));
    }
}

// ---- Reading

static double ReadNumber(const Json& json) {
    // True counts as 1 and the text "2.5" as 2.5; null, lists and objects make get() throw.
    if (json.is_boolean()) return json.get<bool>();
    if (!json.is_string()) return json.get<double>();
    if (const auto number = ReadNumber<double>(json.get_ref<const std::string&>())) return *number;
    throw std::invalid_argument("is no number: " + json.dump());
}

static std::int64_t ReadWhole(const Json& json) {
    if (json.is_number_integer()) return json.get<std::int64_t>();
    const double number = std::nearbyint(ReadNumber(json));
    // Written as a negation so that NaN, for which the comparison is false, is refused too; 2^63
    // is the first value past the range.
    if (!(std::abs(number) < 0x1p63)) throw std::out_of_range("is too large: " + json.dump());
    return std::int64_t(number);
}

// What isn't known reads as the first member.
static std::int64_t ReadMember(const Json& json, const EnumInfo& names) {
    if (json.is_number_integer()) return json.get<std::int64_t>();
    if (json.is_string()) {
        const auto& text = json.get_ref<const std::string&>();
        if (const auto member = names.ValueOf(text)) return *member;
        if (const auto number = ReadNumber<std::int64_t>(text)) return *number;  // was written without a name
    }
    // As unsigned, negative values rank last: of -1, 0 and 1 the 0 is chosen, and a negative one
    // only where there is no other.
    const auto valueOf = [](const auto& member) { return std::uint64_t(member.second); };
    return std::ranges::min(names.members, {}, valueOf).second;
}

void SetWhole(const Field& field, std::int64_t number) {
    // Eight bytes need their own way: the shift below would be by 64 bits, which is undefined, and
    // a double would lose bits.
    if (field.type->size == 8) {
        field.As<std::int64_t>() = number;
        return;
    }
    // The type doesn't say whether it has a sign, so both ranges are allowed: one byte takes -128
    // to 255.
    const std::int64_t end = std::int64_t(1) << 8 * field.type->size;  // of those without a sign
    if (number < -end / 2 || number >= end)
        throw std::out_of_range("is too large for " + std::string(field.name) + ": " + std::to_string(number));
    field.SetNumber(double(number));
}

static void FromJson(const Json& json, const Field& field) {
    switch (field.type->kind) {
        case FieldKind::Bool:
        case FieldKind::Float:
        case FieldKind::Double: field.SetNumber(ReadNumber(json)); break;
        case FieldKind::Whole: SetWhole(field, ReadWhole(json)); break;
        case FieldKind::Enumeration: SetWhole(field, ReadMember(json, field.type->names())); break;
        case FieldKind::Text: field.As<std::string>() = json.get<std::string>(); break;
        case FieldKind::List: {
            if (!json.is_array()) throw std::invalid_argument("needs a list: " + std::string(field.name));
            // Comes before Parts(), whose fields point at the items. A list of fixed size needs at
            // least as many entries in the JSON, or at() throws; further ones are ignored.
            if (field.type->resize) field.type->resize(field.value, json.size());
            const Fields parts = field.Parts();
            for (std::size_t i = 0; i < parts.all.size(); ++i) FromJson(json.at(i), parts.all[i]);
            break;
        }
        case FieldKind::Record: {
            if (!json.is_object()) throw std::invalid_argument("needs an object: " + std::string(field.name));
            // Makes the entries first, so that Parts() finds them. Those already there stay, even
            // if the JSON lacks them.
            if (field.type->addPart)
                for (const auto& [name, value] : json.items()) field.type->addPart(field.value, name);
            Fields parts = field.Parts();
            for (std::size_t i = 0; i < parts.all.size(); ++i) {
                const auto value = json.find(parts.all[i].name);
                // What is missing or null leaves the field as it was.
                if (value != json.end() && !value->is_null()) FromJson(*value, parts.all[i]);
                if (i == 0) parts = field.Parts();  // the first may say which others there are, as in OneOf
            }
            break;
        }
        default: throw std::invalid_argument("can't be kept: " + std::string(field.name));
    }
}

// Goes through packed data without building a tree and stops at the 101st level, since the
// library's binary reader calls itself for each level and could run out of stack.
struct DepthCheck final : nlohmann::json_sax<Json> {
    static constexpr int MAX_DEPTH = 100;
    int depth = 0;
    // Stands unless parse_error() replaces it: a false from Enter() ends the parse without any
    // message.
    std::string error = "is nested too deeply";

    bool Enter() { return ++depth <= MAX_DEPTH; }
    bool Leave() { return --depth >= 0; }

    bool start_object(std::size_t) override { return Enter(); }
    bool start_array(std::size_t) override { return Enter(); }
    bool end_object() override { return Leave(); }
    bool end_array() override { return Leave(); }
    bool null() override { return true; }
    bool boolean(bool) override { return true; }
    bool number_integer(std::int64_t) override { return true; }
    bool number_unsigned(std::uint64_t) override { return true; }
    bool number_float(double, const std::string&) override { return true; }
    bool string(std::string&) override { return true; }
    bool binary(Json::binary_t&) override { return true; }
    bool key(std::string&) override { return true; }
    bool parse_error(std::size_t, const std::string&, const Json::exception& exception) override {
        error = exception.what();
        return false;
    }
};

// ---- Both forms

std::string WriteFields(const Field& value) {
    // One line, with UTF-8 left as it is; invalid bytes are replaced, where the default would
    // throw.
    return ToJson(value).dump(-1, ' ', false, Json::error_handler_t::replace);
}

void ReadFields(std::string_view json, const Field& value) { FromJson(Json::parse(json), value); }

std::vector<std::uint8_t> PackFields(const Field& value) { return Json::to_msgpack(ToJson(value)); }

void CheckPacked(std::span<const std::uint8_t> bytes) {
    DepthCheck check;
    // The last argument lets bytes follow the value; UnpackFields() reads by the same rule.
    if (!Json::sax_parse(bytes.begin(), bytes.end(), &check, Json::input_format_t::msgpack, false))
        throw std::invalid_argument(check.error);
}

void UnpackFields(std::span<const std::uint8_t> bytes, const Field& value) {
    CheckPacked(bytes);
    FromJson(Json::from_msgpack(bytes.begin(), bytes.end(), false), value);
}

}
