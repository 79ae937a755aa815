#pragma once
#include <memory>
#include <optional>
#include "engine/base/DateTime.h"
#include "engine/reflect/Enum.h"
#include "net/List.h"

// How the fields of records are described to the one routine that reads, and the one that writes them all.
namespace Zelkor::Net {

using Engine::DateTime;
class Serializer;

// That of the record T, set before main() by its field list. Asking for it needs only the name of the record.
template<class T>
inline const Serializer* serializerOf = nullptr;

enum class WireKind { Bool, Whole, Float, Double, Text, OptionalText, Date, OptionalDate, Record, RecordList, List };

struct PointerType {
    std::shared_ptr<void> (*get)(const void* pointer);
    void (*set)(void* pointer, std::shared_ptr<void> record);
};

struct ListType {
    const struct WireType* item;
    std::size_t itemSize;
    std::pair<void*, std::size_t> (*items)(const void* list);
    void* (*make)(void* list, std::size_t size);  // gives the first item
    void* (*add)(void* list);                     // gives the new one
};

struct WireType {
    WireKind kind;
    std::uint8_t size = 0;                         // Bool, Whole, Float, Double
    bool isSigned = true;                          // Whole
    const Engine::EnumInfo& (*names)() = nullptr;  // Whole, of an enumeration
    const Serializer* const* record = nullptr;     // Record, RecordList
    const PointerType* pointer = nullptr;          // Record
    const ListType* list = nullptr;                // List
};

// ---- What can travel: each type has its DescribeWire

template<class T>
struct WireTag {};

constexpr WireType DescribeWire(WireTag<bool>) { return {WireKind::Bool, sizeof(bool)}; }
constexpr WireType DescribeWire(WireTag<float>) { return {WireKind::Float, sizeof(float)}; }
constexpr WireType DescribeWire(WireTag<double>) { return {WireKind::Double, sizeof(double)}; }
constexpr WireType DescribeWire(WireTag<std::string>) { return {WireKind::Text}; }
constexpr WireType DescribeWire(WireTag<std::optional<std::string>>) { return {WireKind::OptionalText}; }
constexpr WireType DescribeWire(WireTag<DateTime>) { return {WireKind::Date}; }
constexpr WireType DescribeWire(WireTag<std::optional<DateTime>>) { return {WireKind::OptionalDate}; }

template<class T>
    requires std::is_integral_v<T>
constexpr WireType DescribeWire(WireTag<T>) {
    return {WireKind::Whole, sizeof(T), std::is_signed_v<T>};
}

template<class T>
    requires std::is_enum_v<T>
constexpr WireType DescribeWire(WireTag<T>) {
    WireType type = DescribeWire(WireTag<std::underlying_type_t<T>>());
    type.names = []() -> const Engine::EnumInfo& { return InfoOf(T()); };
    return type;
}

template<class T>
inline constexpr PointerType pointerType = {
    [](const void* pointer) -> std::shared_ptr<void> { return *static_cast<const std::shared_ptr<T>*>(pointer); },
    [](void* pointer, std::shared_ptr<void> record) {
        T* const address = static_cast<T*>(record.get());
        std::shared_ptr<T>(std::move(record), address).swap(*static_cast<std::shared_ptr<T>*>(pointer));
    }};

// A nested record is a Shared<T>, which is safe to read also where the server left it out.
template<class T>
constexpr WireType DescribeWire(WireTag<std::shared_ptr<T>>) = delete;

template<class T>
constexpr WireType DescribeWire(WireTag<Engine::Shared<T>>) {
    return {.kind = WireKind::Record, .record = &serializerOf<T>, .pointer = &pointerType<T>};
}

template<class T>
constexpr WireType DescribeWire(WireTag<List<T, true>>) {
    return {.kind = WireKind::RecordList, .record = &serializerOf<T>};
}

template<class T>
inline constexpr WireType wireType = DescribeWire(WireTag<T>());

template<class T>
inline constexpr ListType listType = {.item = &wireType<T>,
                                      .itemSize = sizeof(T),
                                      .items =
                                          [](const void* list) {
                                              const auto& items = *static_cast<const List<T>*>(list);
                                              return std::pair<void*, std::size_t>(items.begin(), items.size());
                                          },
                                      .make = [](void* list, std::size_t size) -> void* {
                                          return (*static_cast<List<T>*>(list) = std::vector<T>(size)).begin();
                                      },
                                      .add = [](void* list) -> void* {
                                          auto& items = *static_cast<List<T>*>(list);
                                          items.Add({});
                                          return items.end() - 1;
                                      }};

template<class T>
constexpr WireType DescribeWire(WireTag<List<T, false>>) {
    return {.kind = WireKind::List, .list = &listType<T>};
}

}
