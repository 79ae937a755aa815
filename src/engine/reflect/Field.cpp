/*
 * Gives code that does not know a class access to its fields by address, type and name. A Field
 * points into the object itself, so writing through it changes the object, and it must not outlive
 * what it points to. Add() pairs the fields of a list with names cut from the list's source text,
 * matching them by position.
 */
#include "engine/reflect/Field.h"
#include <bit>
#include <cstring>
#include <stdexcept>
#include <unordered_map>
#include "engine/base/Text.h"

namespace Engine {

// Kinds without parts give an empty list. The parts of a vector point at its items, so they must
// be listed again after a resize.
Fields Field::Parts() const {
    Fields parts;
    if (type->listParts) type->listParts(value, parts);
    return parts;
}

double Field::GetNumber() const {
    switch (type->kind) {
        case FieldKind::Float: return As<float>();
        case FieldKind::Double: return As<double>();
        case FieldKind::Bool: return As<bool>();
        case FieldKind::Whole:
        case FieldKind::Enumeration: {
            std::int64_t whole = 0;
            std::memcpy(&whole, value, type->size);
            // A single byte holding -1 is copied as 255; moved up by 56 bits and back down, it
            // becomes -1 again.
            const int unused = 64 - 8 * int(type->size);
            return double(whole << unused >> unused);  // keeps the sign of narrow ones
        }
        default: throw std::logic_error("is no number");
    }
}

void Field::SetNumber(double number) const {
    static_assert(std::endian::native == std::endian::little);  // the low bytes come first, whatever the width
    switch (type->kind) {
        case FieldKind::Float: As<float>() = float(number); break;
        case FieldKind::Double: As<double>() = number; break;
        case FieldKind::Bool: As<bool>() = number != 0; break;
        case FieldKind::Whole:
        case FieldKind::Enumeration: {
            const auto whole = std::int64_t(number);
            std::memcpy(value, &whole, type->size);
            break;
        }
        default: throw std::logic_error("is no number");
    }
}

const ClassInfo& Field::Target() const {
    if (*type->target) return **type->target;
    throw std::logic_error("refers to a class that the program does not know");
}

// Takes the first field with its mark, which may have commas and quoted texts of its own.
static std::string_view CutField(std::string_view& list) {
    int depth = 0;
    bool isQuoted = false;
    // Counts as it goes, so the characters must be passed in order: in "Own(a, b), c" the first
    // comma lies at depth 1 and only the second ends the field.
    const auto isEnd = [&](char c) {
        if (c == '"') isQuoted = !isQuoted;
        else if (!isQuoted) depth += (c == '(') - (c == ')');
        return c == ',' && !isQuoted && depth == 0;
    };
    const auto end = std::size_t(std::ranges::find_if(list, isEnd) - list.begin());
    const std::string_view field = Trim(list.substr(0, end));
    list.remove_prefix(std::min(end + 1, list.size()));
    return field;
}

// Each list is taken apart only once: it is a text of the program itself and stays where it is.
static const std::vector<std::string_view>& NamesIn(std::string_view list, std::size_t count) {
    thread_local std::unordered_map<const char*, std::vector<std::string_view>> known;
    std::vector<std::string_view>& names = known[list.data()];
    while (names.size() < count) {
        std::string_view name = CutField(list);
        // "Optional(title)" has its mark at 8 and is 15 characters long, so 15 - 8 - 2 = 5 are
        // taken: title.
        if (const auto mark = name.find('('); mark != name.npos)
            name = Trim(name.substr(mark + 1, name.size() - mark - 2));
        names.push_back(name);
    }
    return names;
}

void Fields::Add(std::string_view names, std::initializer_list<Field> fields) {
    const std::size_t first = all.size();
    all.insert(all.end(), fields);
    if (names.empty()) return;
    const auto& known = NamesIn(names, fields.size());
    // Names already set stay, and fields from earlier calls are left alone, since counting starts
    // at first.
    for (std::size_t i = 0; i < fields.size(); ++i)
        if (Field& field = all[first + i]; field.name.empty()) field.name = known[i];
}

const Field& Fields::Get(std::string_view name) const {
    for (const Field& field : all)
        if (field.name == name) return field;
    throw std::out_of_range("there is no such field");
}

Fields FieldsOf(Referable& object) {
    Fields fields;
    object.ListFields(fields);
    return fields;
}

}
