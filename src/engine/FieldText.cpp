/*
 * Turns described fields into JSON and back by walking them recursively, with one case for each
 * kind of field. Both directions throw for a kind that has no case. Reading fills the value in
 * place, so what was read before a throw stays changed.
 */
#include "engine/FieldText.h"
#include <nlohmann/json.hpp>
#include <stdexcept>

namespace Engine {

using Json = nlohmann::ordered_json;

static Json ToJson(const Field& field) {
    switch (field.type->kind) {
        case FieldKind::Bool: return field.As<bool>();
        // As an integer, so that 5 is written as 5 and not as 5.0.
        case FieldKind::Whole: return std::int64_t(field.GetNumber());
        case FieldKind::Float: return field.As<float>();
        case FieldKind::Double: return field.As<double>();
        case FieldKind::Text: return field.As<std::string>();
        case FieldKind::Enumeration: return field.type->names().NameOf(std::int64_t(field.GetNumber()));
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

static void FromJson(const Json& json, const Field& field) {
    switch (field.type->kind) {
        case FieldKind::Bool: field.As<bool>() = json.get<bool>(); break;
        case FieldKind::Whole:
        case FieldKind::Float:
        case FieldKind::Double: field.SetNumber(json.get<double>()); break;
        case FieldKind::Text: field.As<std::string>() = json.get<std::string>(); break;
        case FieldKind::Enumeration: {
            const auto member = field.type->names().ValueOf(json.get<std::string>());
            // A name that the enumeration doesn't know is read as a number, so "7" gives 7. Text
            // that doesn't start with a number throws.
            field.SetNumber(member ? double(*member) : std::stod(json.get<std::string>()));
            break;
        }
        case FieldKind::List: {
            if (!json.is_array()) throw std::invalid_argument("needs a list: " + std::string(field.name));
            // Comes before Parts, which has to see the new size. Where there is no resize, a
            // longer JSON list throws at parts.all.at, and a shorter one leaves the remaining
            // parts alone.
            if (field.type->resize) field.type->resize(field.value, json.size());
            const Fields parts = field.Parts();
            for (std::size_t i = 0; i < json.size(); ++i) FromJson(json[i], parts.all.at(i));
            break;
        }
        case FieldKind::Record: {
            if (!json.is_object()) throw std::invalid_argument("needs an object: " + std::string(field.name));
            // Makes a part for each name first, so that the loop below finds it. Names in the JSON
            // without a part are passed over.
            if (field.type->addPart)
                for (const auto& [name, value] : json.items()) field.type->addPart(field.value, name);
            for (const Field& part : field.Parts().all)
                if (const auto value = json.find(part.name); value != json.end() && !value->is_null())
                    FromJson(*value, part);
            break;
        }
        default: throw std::invalid_argument("can't be kept: " + std::string(field.name));
    }
}

std::string WriteFields(const Field& value) {
    // Writes it all on one line. Bytes that aren't valid UTF-8 are replaced, where the default
    // would throw.
    return ToJson(value).dump(-1, ' ', false, Json::error_handler_t::replace);
}

void ReadFields(std::string_view json, const Field& value) { FromJson(Json::parse(json), value); }

}
