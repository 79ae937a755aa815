#pragma once
#include "net/wire/Serializer.h"

// Records of the server as JSON for people to edit: indented, with every member, and dates as they are written here.
namespace Orbwell::Serialization::ForceJson {

std::string Serialize(const Zelkor::Net::Serializer& type, const void* record);

// Names may be in any case; dates may be seconds, too. Throws where the text is no object, or a value doesn't fit.
void Deserialize(std::string_view json, const Zelkor::Net::Serializer& type, void* record);

template<class T>
std::string Serialize(const T& record) {
    return Serialize(Known(Zelkor::Net::serializerOf<T>), &record);
}

template<class T>
T Deserialize(std::string_view json) {
    T record;
    Deserialize(json, Known(Zelkor::Net::serializerOf<T>), &record);
    return record;
}

}
