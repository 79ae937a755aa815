#pragma once
#include <optional>
#include <string_view>
#include <utility>
#include <vector>
#include "engine/reflect/Argument.h"
#include "engine/reflect/ForEach.h"

namespace Engine {

// A method that can be called by name. It may answer yes or no.
struct Method {
    std::string_view name;
    std::optional<bool> (*call)(Referable& target, const Argument& argument);
};

template<auto Function, class Result, class Class, class... Parameters, std::size_t... Numbers>
std::optional<bool> CallMember(Result (Class::*)(Parameters...), Referable& target, const Argument& argument,
                               std::index_sequence<Numbers...>) {
    Class& object = static_cast<Class&>(target);
    if constexpr (std::is_same_v<Result, bool>)
        return (object.*Function)(argument.For(Numbers).template As<std::remove_cvref_t<Parameters>>()...);
    else (object.*Function)(argument.For(Numbers).template As<std::remove_cvref_t<Parameters>>()...);
    return std::nullopt;
}

template<auto Function, class Result, class Class, class... Parameters>
std::optional<bool> CallMember(Result (Class::*method)(Parameters...), Referable& target, const Argument& argument) {
    return CallMember<Function>(method, target, argument, std::index_sequence_for<Parameters...>());
}

template<auto Function, class Result, class Class, class... Parameters>
std::optional<bool> CallMember(Result (Class::*)(Parameters...) const, Referable& target, const Argument& argument) {
    using Plain = Result (Class::*)(Parameters...);
    return CallMember<Function>(Plain(), target, argument, std::index_sequence_for<Parameters...>());
}

template<auto Function>
std::optional<bool> CallMethod(Referable& target, const Argument& argument) {
    return CallMember<Function>(Function, target, argument);
}

// Those of its class first, then those of the bases.
std::vector<Method> MethodsOf(const Referable& object);

// Calls the object's method of that name, and tells whether there is one.
bool Call(Referable& object, std::string_view method, const Argument& argument = {});

// What a method answers that says yes or no: AnswerOf(*this, "IsHighScore"). Nothing where there is none such.
std::optional<bool> AnswerOf(Referable& object, std::string_view method, const Argument& argument = {});

}
