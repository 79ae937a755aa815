#pragma once
#include <array>
#include <initializer_list>
#include <map>
#include <string>
#include <string_view>
#include <vector>
#include "engine/object/Ref.h"
#include "engine/reflect/Argument.h"
#include "engine/reflect/Enum.h"

namespace Engine {

enum class FieldKind { Bool, Whole, Float, Double, Text, Enumeration, Argument, Reference, Template, List, Record };

struct FieldType {
    FieldKind kind;
    std::size_t size;
    void (*copy)(void* to, const void* from);
    const ClassInfo* const* target = nullptr;                       // Reference, Template: the class referred to
    const EnumInfo& (*names)() = nullptr;                           // Enumeration
    void (*resize)(void* value, std::size_t size) = nullptr;        // List, unless its size is fixed
    void (*listParts)(void* value, Fields& parts) = nullptr;        // List, Record
    void (*addPart)(void* value, std::string_view name) = nullptr;  // Record, where it can have any parts
};

// A field of one object, for code that does not know the object's class.
struct Field {
    template<class T>
        requires(!std::is_same_v<std::remove_const_t<T>, Field>)
    Field(T& value);

    template<class T>
    T& As() const {
        return *static_cast<T*>(value);
    }
    Fields Parts() const;

    // Whatever kind of number it is; an enumeration and a switch are numbers, too. Throw for anything else.
    double GetNumber() const;
    void SetNumber(double number) const;

    // The class that a reference or template is for. Throws where it has no REFLECT, or isn't part of the program.
    const ClassInfo& Target() const;

    void* value;
    const FieldType* type;
    std::string_view name = {};
    bool isOptional = false;
    bool isOwn = false;
};

class Fields {
public:
    // Takes the names as REFLECT gets them: "closeButton, Optional(title)".
    void Add(std::string_view names, std::initializer_list<Field> fields);
    const Field& Get(std::string_view name) const;

    std::vector<Field> all;
};

Fields FieldsOf(Referable& object);

// ---- Marks in a field list

// A reference that may stay empty.
template<class T>
Field Optional(T& value) {
    Field field(value);
    field.isOptional = true;
    return field;
}

// A reference to a component of the same object.
template<class T>
Field Own(T& value) {
    Field field(value);
    field.isOwn = true;
    return field;
}

// ---- What can be a field: each type has its DescribeField

// Set before main() for every class with REFLECT. Asking needs only the name of the class, so a header with a
// Ref<Button> can do without the header of Button.
template<class T>
inline const ClassInfo* classOf = nullptr;

template<class T>
struct TypeTag {};

template<class T>
constexpr FieldType DescribeAs(FieldKind kind) {
    return {kind, sizeof(T), [](void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); }};
}

constexpr FieldType DescribeField(TypeTag<bool>) { return DescribeAs<bool>(FieldKind::Bool); }
constexpr FieldType DescribeField(TypeTag<float>) { return DescribeAs<float>(FieldKind::Float); }
constexpr FieldType DescribeField(TypeTag<double>) { return DescribeAs<double>(FieldKind::Double); }
constexpr FieldType DescribeField(TypeTag<std::string>) { return DescribeAs<std::string>(FieldKind::Text); }
constexpr FieldType DescribeField(TypeTag<Argument>) { return DescribeAs<Argument>(FieldKind::Argument); }

template<class T>
    requires std::is_integral_v<T>
constexpr FieldType DescribeField(TypeTag<T>) {
    return DescribeAs<T>(FieldKind::Whole);
}

template<class T>
    requires std::is_enum_v<T>
constexpr FieldType DescribeField(TypeTag<T>) {
    FieldType type = DescribeAs<T>(FieldKind::Enumeration);
    type.names = []() -> const EnumInfo& { return InfoOf(T()); };
    return type;
}

template<class T>
constexpr FieldType DescribeField(TypeTag<Ref<T>>) {
    FieldType type = DescribeAs<RefBase>(FieldKind::Reference);
    type.target = &classOf<T>;
    return type;
}

template<class T>
constexpr FieldType DescribeList() {
    FieldType type = DescribeAs<T>(FieldKind::List);
    type.listParts = [](void* value, Fields& parts) {
        for (auto& item : *static_cast<T*>(value)) parts.Add({}, {item});
    };
    return type;
}

template<class T, std::size_t Size>
constexpr FieldType DescribeField(TypeTag<std::array<T, Size>>) {
    return DescribeList<std::array<T, Size>>();
}

template<class T>
constexpr FieldType DescribeField(TypeTag<std::vector<T>>) {
    FieldType type = DescribeList<std::vector<T>>();
    type.resize = [](void* value, std::size_t size) { static_cast<std::vector<T>*>(value)->resize(size); };
    return type;
}

// A record whose parts have no names of their own.
template<class T>
constexpr FieldType DescribeField(TypeTag<std::map<std::string, T, std::less<>>>) {
    using Map = std::map<std::string, T, std::less<>>;
    FieldType type = DescribeAs<Map>(FieldKind::Record);
    type.listParts = [](void* value, Fields& parts) {
        for (auto& [name, part] : *static_cast<Map*>(value)) parts.all.emplace_back(part).name = name;
    };
    type.addPart = [](void* value, std::string_view name) { static_cast<Map*>(value)->try_emplace(std::string(name)); };
    return type;
}

// A plain struct with FIELDS.
template<class T>
    requires requires(T& record, Fields& fields) { record.ListFields(fields); }
constexpr FieldType DescribeField(TypeTag<T>) {
    FieldType type = DescribeAs<T>(FieldKind::Record);
    type.listParts = [](void* value, Fields& parts) { static_cast<T*>(value)->ListFields(parts); };
    return type;
}

template<class T>
inline constexpr FieldType fieldType = DescribeField(TypeTag<T>());

template<class T>
    requires(!std::is_same_v<std::remove_const_t<T>, Field>)
Field::Field(T& value) : value(&value), type(&fieldType<T>) {}

}

// The field list of a plain struct that is itself a field.
#define FIELDS(...) \
    void ListFields(::Engine::Fields& fields) { fields.Add(#__VA_ARGS__, {__VA_ARGS__}); }
