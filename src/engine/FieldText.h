#pragma once
#include <span>
#include "engine/Field.h"

// Anything that has FIELDS as JSON text or MessagePack and back, for what the game keeps and what its content says.
namespace Engine {

std::string WriteFields(const Field& value);
std::vector<std::uint8_t> PackFields(const Field& value);

// What isn't there stays as it is. Numbers of any kind suit each other, and an enumeration takes a name that it doesn't
// know as its first member. Throw where something doesn't fit.
void ReadFields(std::string_view json, const Field& value);
void UnpackFields(std::span<const std::uint8_t> bytes, const Field& value);

}
