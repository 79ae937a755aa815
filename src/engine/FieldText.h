#pragma once
#include "engine/Field.h"

// Anything that has FIELDS as JSON text and back, for what the game keeps.
namespace Engine {

std::string WriteFields(const Field& value);

// What the text leaves out stays as it is. Throws where something in it doesn't fit.
void ReadFields(std::string_view json, const Field& value);

}
