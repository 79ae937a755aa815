/*
 * Keeps the patterns of templates by name and makes each when it is first asked for. Get returns
 * one from a bundle or from its own store, or has Make build it from a description or a class, and
 * Instantiate copies the result below a parent.
 */
#include "engine/template/Templates.h"
#include "engine/base/Log.h"
#include "engine/content/Assets.h"
#include "engine/object/World.h"
#include "engine/template/PlainTemplate.h"
#include "engine/template/TemplateReader.h"
#include "engine/ui/control/PlainControls.h"

namespace Engine {

Templates::Templates() : descriptions(PlainControls()) {}

void Templates::Describe(const std::string& name, std::string json) {
    descriptions[name] = std::move(json);
    // Only the entry goes: the old pattern stays a child of `asleep`, so references to it remain
    // valid.
    patterns.erase(name);
}

GameObject& Templates::Get(std::string_view name) {
    if (!descriptions.contains(name))
        if (const auto found = Assets::I().FindTemplate(name)) return *found;
    if (const auto known = patterns.find(name); known != patterns.end()) return *known->second;
    GameObject& pattern = asleep.AddChild(std::string(name));
    // Entered before it is made, so a template that needs itself finds this entry instead of being
    // made again without end.
    patterns.emplace(name, &pattern);
    Protect(name, [&] { Make(pattern); });
    return pattern;
}

bool Templates::Has(std::string_view name) const {
    return descriptions.contains(name) || FindClass(name) || Assets::I().FindTemplate(name);
}

// The name must have a description, as the result of find is used unchecked.
void Templates::Describe(GameObject& object, std::string_view name) {
    ReadTemplate(descriptions.find(name)->second, object);
}

void Templates::AddPart(GameObject& object, const ClassInfo& info) {
    // Added first, so that a base class's description fills this component instead of adding
    // another.
    object.AddComponent(info);
    for (const ClassInfo* base = &info; base; base = base->base)
        if (descriptions.contains(base->name)) return Describe(object, base->name);
}

void Templates::OnShow(const GameObject& pattern) {
    // Erasing limits this to one message per pattern.
    if (wantsLayouts && undrawn.erase(&pattern))
        LogError("nobody has drawn " + pattern.name + ": the player sees a list of its fields");
}

void Templates::Make(GameObject& pattern) {
    if (descriptions.contains(pattern.name)) {
        Describe(pattern, pattern.name);
        FillEmptyFields(pattern);
    } else if (const ClassInfo* info = FindClass(pattern.name)) {
        AddPart(pattern, *info);
        if (MakePlainTemplate(pattern)) undrawn.insert(&pattern);
    } else {
        LogError("there is neither a template nor a class " + pattern.name);
    }
}

GameObject& Instantiate(std::string_view templateName, GameObject& parent) {
    return Copy(World::I().templates.Get(templateName), parent);
}

}
