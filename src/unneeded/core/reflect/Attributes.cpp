/*
 * Keeps marks on classes and methods in one table and looks them up along the chain of base
 * classes. It also finds classes by name.
 */
#include "unneeded/core/reflect/Attributes.h"
#include "engine/reflect/Classes.h"

namespace Orbwell {

// By class and method. Classes are marked before main().
static std::map<std::pair<const ClassInfo*, std::string>, Attributes>& Marks() {
    // Built on first use, so that marks made by static initializers in other sources find it
    // ready.
    static std::map<std::pair<const ClassInfo*, std::string>, Attributes> marks;
    return marks;
}

void Mark(const ClassInfo& type, std::string_view method, Shared<const Attribute> attribute) {
    Marks()[{&type, std::string(method)}].push_back(std::move(attribute));
}

Attributes GetAttributes(const ClassInfo& type, std::string_view method) {
    Attributes all;
    // A mark under the same method name on a base is added too, not replaced; duplicates stay.
    for (const ClassInfo* info = &type; info; info = info->base)
        if (const auto own = Marks().find({info, std::string(method)}); own != Marks().end())
            all.insert(all.end(), own->second.begin(), own->second.end());
    return all;
}

std::vector<const ClassInfo*> TypeHelper::GetAllTypes() {
    std::vector<const ClassInfo*> types;
    for (const auto& [name, info] : AllClasses()) types.push_back(info);
    return types;
}

const ClassInfo* TypeHelper::GetType(std::string_view typeName, bool enforceExisting) {
    // Without enforceExisting, an empty name goes to FindClass like any other.
    if (enforceExisting && typeName.empty()) throw std::invalid_argument("typeName cannot be empty.");
    const ClassInfo* type = FindClass(typeName);
    if (enforceExisting && !type) throw std::out_of_range("there is no class " + std::string(typeName));
    return type;
}

}
