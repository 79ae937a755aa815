/*
 * Keeps one table of reflected classes by name and answers questions about classes and their
 * methods. REFLECT calls RegisterClass while static objects are initialised, and FindClass then
 * looks names up there.
 */
#include "engine/reflect/Reflect.h"
#include <stdexcept>
#include "engine/reflect/Classes.h"

namespace Engine {

// Made at first use, so a class can register from any source file, whatever order static
// initialisation takes.
static std::map<std::string_view, const ClassInfo*>& Classes() {
    static std::map<std::string_view, const ClassInfo*> classes;
    return classes;
}

const std::map<std::string_view, const ClassInfo*>& AllClasses() { return Classes(); }

void RegisterClass(const ClassInfo& info) {
    if (!Classes().emplace(info.name, &info).second)
        throw std::logic_error("REFLECT: two classes are called " + std::string(info.name));
}

const ClassInfo* FindClass(std::string_view name) {
    const auto found = Classes().find(name);
    return found == Classes().end() ? nullptr : found->second;
}

bool ClassInfo::Is(const ClassInfo& other) const {
    for (const ClassInfo* info = this; info; info = info->base)
        if (info == &other) return true;
    return false;
}

std::vector<Method> MethodsOf(const Referable& object) {
    std::vector<Method> methods;
    object.ListMethods(methods);
    return methods;
}

bool Call(Referable& object, std::string_view name, const Argument& argument) {
    // The first match wins: a class's own methods are listed before those of its bases, so they
    // hide a namesake there.
    for (const Method& method : MethodsOf(object))
        if (method.name == name) {
            method.call(object, argument);
            return true;
        }
    return false;
}

}
