#pragma once
#include "net/List.h"
#include "net/wire/Serializer.h"

namespace Zelkor::Net {

// What travels between the game and its server is a plain struct of its fields, whose types say how they travel:
//
//     struct UserRecoverableTicket : Model<UserRecoverableTicket> {
//         DateTime StartAt;
//         int Amount = 0;
//     };
//
// Its .cpp lists them, in the order in which they travel: SERIALIZER(UserRecoverableTicket, StartAt, Amount).
// docs/records.md tells more.
template<class T>
struct Model {
    // From the server's bytes. Keys that are missing leave their fields as they are; what it doesn't know it skips.
    void Unpack(std::span<const std::uint8_t> bytes) { Known(serializerOf<T>).Unpack(Self(), bytes); }
    std::vector<std::uint8_t> Pack() const { return Known(serializerOf<T>).Pack(Self()); }

    std::string BuildQuery() const { return Known(serializerOf<T>).BuildQuery(Self()); }
    std::string ToJson(bool isPretty = false) const { return Known(serializerOf<T>).ToJson(Self(), isPretty); }

    // Takes over all fields that travel.
    void Update(const T& other) { Known(serializerOf<T>).Update(Self(), &other); }

private:
    T* Self() { return static_cast<T*>(this); }
    const T* Self() const { return static_cast<const T*>(this); }
};

}

namespace Orbwell::Net {

using Engine::DateTime;
using Zelkor::Net::List;
using Zelkor::Net::Model;

}
