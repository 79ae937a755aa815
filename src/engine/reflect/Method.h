#pragma once
#include <string_view>
#include <utility>
#include <vector>
#include "engine/reflect/Argument.h"
#include "engine/reflect/ForEach.h"

namespace Engine {

// A method that can be called by name.
struct Method {
    std::string_view name;
    void (*call)(Referable& target, const Argument& argument);
};

template<auto Function, class Result, class Class, class... Parameters, std::size_t... Numbers>
void CallMember(Result (Class::*)(Parameters...), Referable& target, const Argument& argument,
                std::index_sequence<Numbers...>) {
    Class& object = static_cast<Class&>(target);
    (object.*Function)(argument.For(Numbers).template As<std::remove_cvref_t<Parameters>>()...);
}

template<auto Function, class Result, class Class, class... Parameters>
void CallMember(Result (Class::*method)(Parameters...), Referable& target, const Argument& argument) {
    CallMember<Function>(method, target, argument, std::index_sequence_for<Parameters...>());
}

template<auto Function, class Result, class Class, class... Parameters>
void CallMember(Result (Class::*)(Parameters...) const, Referable& target, const Argument& argument) {
    using Plain = Result (Class::*)(Parameters...);
    CallMember<Function>(Plain(), target, argument, std::index_sequence_for<Parameters...>());
}

template<auto Function>
void CallMethod(Referable& target, const Argument& argument) {
    CallMember<Function>(Function, target, argument);
}

// Those of its class first, then those of the bases.
std::vector<Method> MethodsOf(const Referable& object);

// Calls the object's method of that name, and tells whether there is one.
bool Call(Referable& object, std::string_view method, const Argument& argument = {});

}
