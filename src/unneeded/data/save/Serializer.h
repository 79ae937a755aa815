#pragma once
#include <functional>
#include <set>
#include <span>
#include "engine/reflect/Field.h"

// Anything with FIELDS as JSON text or MessagePack, like the engine's FieldText, for records that need more: types with
// a form of their own, and fields that are only for a full writing.
namespace Orbwell::Serializer {

std::string Serialize(const Engine::Field& value, bool isFull = false);
std::vector<std::uint8_t> Pack(const Engine::Field& value, bool isFull = false);

// What isn't there stays as it is.
void Deserialize(std::string_view json, const Engine::Field& value);
void Unpack(std::span<const std::uint8_t> bytes, const Engine::Field& value);

// From now on a type is written as what its `Serialize()` gives, and read by its `Deserialize(form)`, wherever it
// stands. The form is anything that can be a field.
struct OwnForm {
    using Use = std::function<void(const Engine::Field& form)>;
    void (*write)(const Engine::Field& value, const Use& writeForm);
    void (*read)(const Engine::Field& value, const Use& readForm);
};
inline std::map<const Engine::FieldType*, OwnForm> ownForms;

template<class T>
void UseOwnForm() {
    using Form = decltype(std::declval<const T>().Serialize());
    ownForms[&Engine::fieldType<T>] = {[](const Engine::Field& value, const OwnForm::Use& writeForm) {
                                           Form form = value.As<T>().Serialize();
                                           writeForm(form);
                                       },
                                       [](const Engine::Field& value, const OwnForm::Use& readForm) {
                                           Form form{};
                                           readForm(form);
                                           value.As<T>().Deserialize(std::move(form));
                                       }};
}

// Names of fields that only a full writing includes. Reading takes them always.
inline std::map<const Engine::FieldType*, std::set<std::string, std::less<>>> onlyInFull;

template<class T>
void WriteOnlyInFull(std::set<std::string, std::less<>> names) {
    onlyInFull[&Engine::fieldType<T>] = std::move(names);
}

}
