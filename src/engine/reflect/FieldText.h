#pragma once
#include <span>
#include "engine/reflect/Field.h"

// Anything that has FIELDS as JSON text or MessagePack and back, for what the game keeps and what its content says.
namespace Engine {

// A mark for a field that goes by another name there: FIELDS(id, Named("Text", text)).
template<class T>
Field Named(std::string_view name, T& value) {
    Field field(value);
    field.name = name;
    return field;
}

std::string WriteFields(const Field& value);
std::vector<std::uint8_t> PackFields(const Field& value);

// What isn't there stays as it is. Numbers of any kind suit each other, and an enumeration takes a name that it doesn't
// know as its first member. Throw where something doesn't fit.
void ReadFields(std::string_view json, const Field& value);
void UnpackFields(std::span<const std::uint8_t> bytes, const Field& value);

// MessagePack may come from anybody, and reading it takes stack for each level. Throws where it is damaged or too deep.
void CheckPacked(std::span<const std::uint8_t> bytes);

// For a whole number or an enumeration. Throws where the field has no room for it.
void SetWhole(const Field& field, std::int64_t number);

}
