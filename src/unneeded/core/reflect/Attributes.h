#pragma once
#include "core/Game.h"

namespace Orbwell {

// What can be said of a class or a method beside its fields: a struct for each kind.
//
//     struct DescribeAttribute : Attribute { std::string description; ... };
//     static const bool isDescribed = Mark<WaitStep>(DescribeAttribute("waits"));
//     static const bool isPlayDescribed = Mark<WaitStep>(DescribeAttribute("starts"), "Play");
struct Attribute {
    virtual ~Attribute() = default;
};

using Attributes = std::vector<Shared<const Attribute>>;

// Its own first, in their order, then those of the bases. Of a method where one is named.
Attributes GetAttributes(const ClassInfo& type, std::string_view method = {});

void Mark(const ClassInfo& type, std::string_view method, Shared<const Attribute> attribute);

template<class Class, class Kind>
bool Mark(Kind attribute, std::string_view method = {}) {
    Mark(Class::StaticClass(), method, std::make_shared<const Kind>(std::move(attribute)));
    return true;
}

// The same, of one kind and those that derive from it.
template<class Kind>
std::vector<Shared<const Kind>> GetAttributes(const ClassInfo& type, std::string_view method = {}) {
    std::vector<Shared<const Kind>> found;
    for (const auto& attribute : GetAttributes(type, method))
        if (auto fitting = std::dynamic_pointer_cast<const Kind>(attribute)) found.push_back(std::move(fitting));
    return found;
}

// The first of them, or null.
template<class Kind>
Shared<const Kind> GetAttribute(const ClassInfo& type, std::string_view method = {}) {
    const auto all = GetAttributes<Kind>(type, method);
    return all.empty() ? nullptr : all.front();
}

namespace TypeHelper {

std::vector<const ClassInfo*> GetAllTypes();

// Null for an unknown name, unless that has to throw.
const ClassInfo* GetType(std::string_view typeName, bool enforceExisting = false);

}

}
