/*
 * Turns reflected fields into a JSON tree and back, and that tree is the step shared by text and
 * MessagePack. ToPlain and FromPlain walk the fields recursively: a type's own form comes first,
 * then lists, then records, and what is left goes through the engine's field text. Entries in
 * ownForms and onlyInFull must be made before the walk they should affect.
 */
#include "unneeded/data/save/Serializer.h"
#include <nlohmann/json.hpp>
#include "engine/reflect/FieldText.h"

namespace Orbwell::Serializer {

using namespace Engine;
using Json = nlohmann::ordered_json;

static bool IsLeftOut(const Field& record, std::string_view name) {
    const auto names = onlyInFull.find(record.type);
    return names != onlyInFull.end() && names->second.contains(name);
}

static Json ToPlain(const Field& field, bool isFull) {
    if (const auto own = ownForms.find(field.type); own != ownForms.end()) {
        Json plain;
        // The form may live only as long as the call of write, so it is converted inside the
        // callback.
        own->second.write(field, [&](const Field& form) { plain = ToPlain(form, isFull); });
        return plain;
    }
    if (field.type->kind == FieldKind::List) {
        Json list = Json::array();
        for (const Field& part : field.Parts().all) list.push_back(ToPlain(part, isFull));
        return list;
    }
    if (field.type->kind != FieldKind::Record) return Json::parse(WriteFields(field));
    Json record = Json::object();
    for (const Field& part : field.Parts().all)
        if (isFull || !IsLeftOut(field, part.name)) record[part.name] = ToPlain(part, isFull);
    return record;
}

static void FromPlain(const Json& plain, const Field& field) {
    if (const auto own = ownForms.find(field.type); own != ownForms.end())
        return own->second.read(field, [&](const Field& form) { FromPlain(plain, form); });
    if (field.type->kind == FieldKind::List) {
        if (!plain.is_array()) throw std::invalid_argument("needs a list: " + std::string(field.name));
        // A list that can't be resized keeps its length: shorter input makes at() throw, and
        // surplus items are ignored.
        if (field.type->resize) field.type->resize(field.value, plain.size());
        const Fields parts = field.Parts();
        for (std::size_t i = 0; i < parts.all.size(); ++i) FromPlain(plain.at(i), parts.all[i]);
        return;
    }
    if (field.type->kind != FieldKind::Record) return ReadFields(plain.dump(), field);
    if (!plain.is_object()) throw std::invalid_argument("needs an object: " + std::string(field.name));
    // Names in the input become parts first, since the loop below fills only parts that exist.
    if (field.type->addPart)
        for (const auto& [name, value] : plain.items()) field.type->addPart(field.value, name);
    Fields parts = field.Parts();
    for (std::size_t i = 0; i < parts.all.size(); ++i) {
        const auto value = plain.find(parts.all[i].name);
        // A null counts as absent, so the part keeps the value it had.
        if (value != plain.end() && !value->is_null()) FromPlain(*value, parts.all[i]);
        if (i == 0) parts = field.Parts();  // the first may say which others there are, as in OneOf
    }
}

std::string Serialize(const Field& value, bool isFull) {
    // Text that isn't valid UTF-8 gets replacement characters, where dump would throw by default.
    return ToPlain(value, isFull).dump(-1, ' ', false, Json::error_handler_t::replace);
}

std::vector<std::uint8_t> Pack(const Field& value, bool isFull) { return Json::to_msgpack(ToPlain(value, isFull)); }

void Deserialize(std::string_view json, const Field& value) { FromPlain(Json::parse(json), value); }

void Unpack(std::span<const std::uint8_t> bytes, const Field& value) {
    CheckPacked(bytes);
    // With false, from_msgpack accepts bytes that follow the value.
    FromPlain(Json::from_msgpack(bytes.begin(), bytes.end(), false), value);
}

}
