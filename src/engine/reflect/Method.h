#pragma once
#include <string_view>
#include <vector>
#include "engine/reflect/Argument.h"
#include "engine/reflect/ForEach.h"

namespace Engine {

// A method that can be called by name, with one argument or none.
struct Method {
    std::string_view name;
    void (*call)(Referable& target, const Argument& argument);
};

template<auto Function, class Result, class Class>
void CallMember(Result (Class::*)(), Referable& target, const Argument&) {
    (static_cast<Class&>(target).*Function)();
}

template<auto Function, class Result, class Class, class Parameter>
void CallMember(Result (Class::*)(Parameter), Referable& target, const Argument& argument) {
    (static_cast<Class&>(target).*Function)(argument.As<std::remove_cvref_t<Parameter>>());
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
