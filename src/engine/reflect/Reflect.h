#pragma once
#include <memory>
#include <string_view>
#include "engine/base/Log.h"
#include "engine/reflect/Field.h"
#include "engine/reflect/Method.h"

// What the program knows about a class while it runs. Both macros stand at the end of the class:
//
//     class RankingPanel : public Screen {
//     public:
//         void OnClickClose();
//     private:
//         Ref<Button> closeButton;
//         Ref<Label> title;
//         REFLECT(RankingPanel, Screen, closeButton, Optional(title))
//         METHODS(OnClickClose)
//     };
//
// REFLECT names the class, its base and the fields that templates and saves fill. METHODS names what templates,
// animations and messages may call; what stands there needs no binding in code.

namespace Engine {

struct ClassInfo {
    std::string_view name;
    const ClassInfo* base = nullptr;
    std::unique_ptr<Referable> (*create)() = nullptr;  // gives nothing for an abstract class

    bool Is(const ClassInfo& other) const;
};

const ClassInfo* FindClass(std::string_view name);

// For what an object does by itself. Its class is named only when that goes wrong.
template<class Call>
void Protect(const Referable& object, Call&& call) {
    try {
        call();
    } catch (...) {
        LogException(object.Class().name);
    }
}

// ---- Behind REFLECT

void RegisterClass(const ClassInfo& info);

template<class T>
bool Register() {
    classOf<T> = &T::StaticClass();
    RegisterClass(T::StaticClass());
    return true;
}

// No make_unique<T>: a unique_ptr type for each class would cost more to compile than all the rest of REFLECT.
template<class T>
std::unique_ptr<Referable> Create() {
    if constexpr (std::is_abstract_v<T>) return nullptr;
    else return std::unique_ptr<Referable>(new T);
}

}

#define REFLECT(Name, Base, ...)                                                                     \
public:                                                                                              \
    using ThisClass = Name;                                                                          \
    using BaseClass = Base;                                                                          \
    static const ::Engine::ClassInfo& StaticClass() {                                                \
        static const ::Engine::ClassInfo info{#Name, &Base::StaticClass(), &::Engine::Create<Name>}; \
        return info;                                                                                 \
    }                                                                                                \
    const ::Engine::ClassInfo& Class() const override { return StaticClass(); }                      \
    void ListFields(::Engine::Fields& fields) override {                                             \
        Base::ListFields(fields);                                                                    \
        fields.Add(#__VA_ARGS__, {__VA_ARGS__});                                                     \
    }                                                                                                \
                                                                                                     \
private:                                                                                             \
    inline static const bool isReflected = ::Engine::Register<Name>();

#define METHODS(...)                                                          \
public:                                                                       \
    void ListMethods(std::vector<::Engine::Method>& methods) const override { \
        methods.insert(methods.end(), {FOR_EACH(METHOD_ENTRY, __VA_ARGS__)}); \
        BaseClass::ListMethods(methods);                                      \
    }                                                                         \
                                                                              \
private:

#define METHOD_ENTRY(Name) {#Name, &::Engine::CallMethod<&ThisClass::Name>},
