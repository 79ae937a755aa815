#pragma once
#include <map>
#include <set>
#include <string>
#include <string_view>
#include "engine/object/GameObject.h"

namespace Engine {

// The texts of template files, by name.
using Descriptions = std::map<std::string, std::string, std::less<>>;

// The patterns that objects are copied from. A pattern is an object tree that never wakes.
class Templates {
public:
    Templates();

    // The text of a template file; TemplateReader.h tells what it may say. Copies made before keep their form.
    void Describe(const std::string& name, std::string json);

    // Puts on an object what that description says. Components that it has already get their values.
    void Describe(GameObject& object, std::string_view name);

    // Adds a component with all that the template of its class, or of the nearest base class that has one, puts beside
    // and below it.
    void AddPart(GameObject& object, const ClassInfo& info);

    // Whether it is a fault when something is shown whose layout is only made from its fields. So it is for players.
    bool wantsLayouts = false;
    void OnShow(const GameObject& pattern);

    // Whether Get knows more than to log an error.
    bool Has(std::string_view name) const;

    // Made when first asked for: from its description, else from an open bundle, else from the class of that name.
    GameObject& Get(std::string_view name);

private:
    void Make(GameObject& pattern);

    Descriptions descriptions;
    std::map<std::string, GameObject*, std::less<>> patterns;
    std::set<const GameObject*> undrawn;
    GameObject asleep{"Templates"};
};

// Copies an object with everything below it; references inside the original become references inside the copy.
// An active copy is awake when this returns.
GameObject& Copy(GameObject& original, GameObject& parent);

// The same for an object that exists and is still empty and asleep.
void CopyInto(GameObject& original, GameObject& copy);

GameObject& Instantiate(std::string_view templateName, GameObject& parent);

// From the template that is named like the class.
template<class T>
T& Instantiate(GameObject& parent) {
    return *Instantiate(T::StaticClass().name, parent).template GetComponent<T>();
}

// A field for a template, where Ref is one for a living object.
template<class T>
class Template : public Ref<T> {
public:
    T& Instantiate(GameObject& parent) const { return *Copy((*this)->Object(), parent).template GetComponent<T>(); }
};

template<class T>
constexpr FieldType DescribeField(TypeTag<Template<T>>) {
    FieldType type = DescribeField(TypeTag<Ref<T>>());
    type.kind = FieldKind::Template;
    return type;
}

}
