/*
 * Turns the JSON text of a template into objects below a given top, or fills the fields of a
 * single asset. A Reader works in two steps: ReadObject copies inherited templates, places the
 * objects and collects their components, then Read fills the fields of those components. ReadField
 * picks the conversion by the kind of field and is called again for the parts of lists and
 * records. What can't be read throws, and the nearest Protect, often around a single key or field,
 * ends the damage there. Readers nest when one template needs another, and share the stack
 * `unfinished`, which reveals circles.
 */
#include "engine/template/TemplateReader.h"
#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/base/Text.h"
#include "engine/content/Assets.h"
#include "engine/object/World.h"
#include "engine/reflect/FieldText.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

namespace {

using Json = nlohmann::ordered_json;

// Depth counts from 0 at the top of a file, so an object at depth 64 is still read and one at 65
// throws.
constexpr int MAX_DEPTH = 64;  // of objects below each other, and of files that need each other
// ReadObject takes any other key for the name of a class, so a key that it or Place handles has to
// be listed here.
constexpr std::string_view OWN_KEYS[] = {"name",   "template", "tag",  "layer",   "active",
                                         "anchor", "at",       "size", "children"};

// Of lists and records in a text: an object has two for its children, and some in its fields.
constexpr int MAX_NESTING = 3 * MAX_DEPTH;

struct Anchor {
    std::string_view name;
    Vec2 min;
    Vec2 max;
};

// Shares of the surrounding rectangle, with y running upwards. Equal min and max make a point,
// different ones a side or an area to stretch along.
constexpr Anchor ANCHORS[] = {
    {"TopLeft", {0, 1}, {0, 1}},
    {"Top", {0.5f, 1}, {0.5f, 1}},
    {"TopRight", {1, 1}, {1, 1}},
    {"Left", {0, 0.5f}, {0, 0.5f}},
    {"Center", {0.5f, 0.5f}, {0.5f, 0.5f}},
    {"Right", {1, 0.5f}, {1, 0.5f}},
    {"BottomLeft", {0, 0}, {0, 0}},
    {"Bottom", {0.5f, 0}, {0.5f, 0}},
    {"BottomRight", {1, 0}, {1, 0}},
    {"FillTop", {0, 1}, {1, 1}},
    {"FillBottom", {0, 0}, {1, 0}},
    {"FillLeft", {0, 0}, {0, 1}},
    {"FillRight", {1, 0}, {1, 1}},
    {"Fill", {0, 0}, {1, 1}},
};

class Reader {
public:
    Reader(GameObject& top, AssetSource* neighbours) : top(top), neighbours(neighbours) {
        // Thrown before the push: when a constructor throws, its destructor doesn't run, so the
        // stack stays balanced.
        if (unfinished.size() > MAX_DEPTH) throw std::runtime_error("nested too deeply");
        unfinished.push_back(&top);
    }
    ~Reader() { unfinished.pop_back(); }

    void Read(const Json& file) {
        top.name = file.value("name", top.name);
        ReadObject(file, top, 0, false);
        for (const auto& [component, values] : components)
            ReadFields(values, FieldsOf(*component),
                       component->Object().name + "." + std::string(component->Class().name));
    }

    // Each field has its own Protect, so the fields after one that fails are still read.
    void ReadFields(const Json& values, const Fields& fields, const std::string& where) {
        for (const auto& [name, value] : values.items())
            Protect(top.name + ": " + where + "." + name, [&] { ReadField(value, fields.Get(name)); });
    }

private:
    // Only makes the components: their fields may refer to objects further down in the file. An inherited object comes
    // from another template.
    void ReadObject(const Json& json, GameObject& object, int depth, bool isInherited) {
        if (depth > MAX_DEPTH) throw std::runtime_error("nested too deeply");
        if (json.contains("template"))
            Protect(top.name + ": " + object.name, [&] {
                // Copied before the rest is applied, so that the file's own values win over those
                // of the template. If this throws, isInherited keeps its value.
                CopyInto(FindTemplate(json["template"].get<std::string>(), true), object);
                isInherited = true;
            });
        // The present value is the default, so a key that is left out keeps what the template
        // gave.
        object.tag = json.value("tag", object.tag);
        object.layer = json.value("layer", object.layer);
        object.SetActive(json.value("active", object.IsActive()));
        Place(json, object);
        for (const auto& [key, value] : json.items()) {
            if (std::ranges::count(OWN_KEYS, key) > 0) continue;
            Protect(top.name + ": " + object.name + "." + key, [&] {
                const ClassInfo* info = FindClass(key);
                if (!info) throw std::runtime_error("there is no such class");
                components.emplace_back(&PartFor(object, *info), value);
            });
        }
        // Taken before children are added: two new children of the same name in one file become
        // two objects, as the second doesn't find the first.
        const auto inherited = isInherited ? object.Children() : std::vector<Ref<GameObject>>();
        for (const Json& child : json.value("children", Json::array())) {
            // Without a name, a child is called after its template, and is also matched by that
            // name.
            const std::string name = child.value("name", child.value("template", "Object"));
            const Ref<GameObject> known = FindAmong(inherited, name);
            // What is below an inherited child came from the template too, so its children are
            // matched by name as well.
            ReadObject(child, known ? *known : object.AddChild(name), depth + 1, bool(known));
        }
    }

    // A path reaches further down: for "Window/Title", the first item "Window" is looked for here
    // and the remaining "Title" below it. Null makes the caller add a child.
    static Ref<GameObject> FindAmong(const std::vector<Ref<GameObject>>& objects, std::string_view path) {
        const std::string_view first = CutItem(path, '/');
        for (const Ref<GameObject>& object : objects)
            if (object->name == first) return path.empty() ? object : object->Find(path);
        return nullptr;
    }

    // One that the object has already, best of that very class, or a new one.
    Component& PartFor(GameObject& object, const ClassInfo& info) const {
        Ref<Component> similar;
        for (const Ref<Component>& present : object.Components()) {
            // Claimed by an earlier key of this file. So a key for a base class and one for a
            // class derived from it don't both fill the same component.
            if (std::ranges::find(components, present.Get(), &Part::first) != components.end()) continue;
            if (&present->Class() == &info) return *present;
            // Lets a description written for a base class fill a derived component, which
            // Templates::AddPart relies on.
            if (!similar && present->Class().Is(info)) similar = present;
        }
        return similar ? *similar : object.AddComponent(info);
    }

    // Takes anchor, position and size in this order, whatever their order in the file, so the
    // anchors are set before the other two.
    void Place(const Json& json, GameObject& object) {
        const auto read = [&](const char* key, auto&& take) {
            if (const auto value = json.find(key); value != json.end())
                Protect(top.name + ": " + object.name + "." + key, [&] { take(*value); });
        };
        read("anchor", [&](const Json& value) {
            const auto anchor = std::ranges::find(ANCHORS, value.get<std::string>(), &Anchor::name);
            if (anchor == std::end(ANCHORS)) throw std::runtime_error("there is no such anchor");
            RectTransform& rect = RectOf(object);
            rect.anchorMin = anchor->min;
            rect.anchorMax = anchor->max;
            // The pivot is the middle of the anchors: FillTop gives (0.5, 1), the middle of the
            // object's own top edge.
            rect.pivot = (anchor->min + anchor->max) * 0.5f;
        });
        read("at", [&](const Json& value) {
            Vec2 place;
            ReadList(value, Field(place));
            RectOf(object).SetAnchoredPosition(place);
        });
        read("size", [&](const Json& value) { ReadList(value, Field(RectOf(object).sizeDelta)); });
    }

    // A field that only points to a template may name one that is still being read. A copy of it
    // would be incomplete, so that throws: while A is read and copies B, B can't copy A.
    GameObject& FindTemplate(const std::string& name, bool isToCopy) {
        const Ref<GameObject> near = neighbours ? neighbours->FindTemplate(name) : nullptr;
        GameObject& found = near ? *near : World::I().templates.Get(name);
        if (isToCopy && std::ranges::find(unfinished, &found) != unfinished.end())
            throw std::runtime_error("contains itself through " + name);
        return found;
    }

    // Getting a JSON value as the wrong type throws before the assignment, so a simple field then
    // keeps its value.
    void ReadField(const Json& json, const Field& field) {
        switch (field.type->kind) {
            case FieldKind::Bool: field.As<bool>() = json.get<bool>(); break;
            case FieldKind::Whole: SetWhole(field, json.get<std::int64_t>()); break;
            case FieldKind::Float: field.As<float>() = json.get<float>(); break;
            case FieldKind::Double: field.As<double>() = json.get<double>(); break;
            case FieldKind::Text: field.As<std::string>() = ReadText(json.get<std::string>()); break;
            case FieldKind::Enumeration: SetWhole(field, ReadMember(json, field.type->names())); break;
            case FieldKind::Argument: field.As<Argument>() = ReadArgument(json); break;
            case FieldKind::Reference: ReadReference(json.get<std::string>(), field); break;
            case FieldKind::Template: SetTarget(field, FindTemplate(json.get<std::string>(), false)); break;
            case FieldKind::List: ReadList(json, field); break;
            case FieldKind::Record: ReadRecord(json, field); break;
        }
    }

    // Until the game has set textNamed, the text stays as written, with its @.
    static std::string ReadText(const std::string& text) {
        return textNamed && text.starts_with('@') ? textNamed(text.substr(1)) : text;
    }

    // An asset is found by its name, anything else by its path in this file.
    void ReadReference(const std::string& name, const Field& field) {
        const ClassInfo& info = field.Target();
        if (!info.Is(Asset::StaticClass())) return SetTarget(field, ObjectAt(name));
        const Ref<Asset> near = neighbours && !name.empty() ? neighbours->FindAsset(info, name) : nullptr;
        field.As<RefBase>() = near ? near : Assets::I().Find(info, name);
    }

    // Its values by their names or, for short, in their order. A text is the first of them.
    void ReadRecord(const Json& json, const Field& field) {
        if (json.is_string()) return ReadField(json, field.Parts().all.at(0));
        // Has to come before Parts(), so that the parts it adds are among those that get values.
        if (field.type->addPart)
            for (const auto& [name, value] : json.items()) field.type->addPart(field.value, name);
        const Fields parts = field.Parts();
        if (!json.is_array()) return ReadFields(json, parts, std::string(field.name));
        // Fewer values leave the remaining parts alone. With too many, at() throws after the
        // existing parts have been filled.
        for (std::size_t i = 0; i < json.size(); ++i) ReadField(json[i], parts.all.at(i));
    }

    void ReadList(const Json& json, const Field& field) {
        // 10 for a Vec2 gives (10, 10). A list that can be resized doesn't take this way.
        if (json.is_number() && !field.type->resize) return Fill(json.get<float>(), field);
        if (json.is_string()) return ReadColor(json.get<std::string>(), field);
        // Three numbers are angles. Any other count goes on below and has to match the number of
        // parts.
        if (field.type == &fieldType<Quat> && json.size() == 3) {
            Vec3 angles;
            ReadList(json, Field(angles));
            field.As<Quat>() = FromEuler(angles);
            return;
        }
        if (field.type->resize) field.type->resize(field.value, json.size());
        const Fields parts = field.Parts();
        // Stricter than a record: [1, 2] for a Vec3 throws before anything is written.
        if (parts.all.size() != json.size())
            throw std::runtime_error("needs " + std::to_string(parts.all.size()) + " values");
        for (std::size_t i = 0; i < json.size(); ++i) ReadField(json[i], parts.all[i]);
    }

    // One number for all parts of a vector.
    static void Fill(float number, const Field& field) {
        for (const Field& part : field.Parts().all) {
            if (part.type->kind != FieldKind::Float) throw std::runtime_error("needs a list");
            part.As<float>() = number;
        }
    }

    static void ReadColor(const std::string& text, const Field& field) {
        // The qualified name is needed, as this method hides the function of the same name.
        const auto color = field.type == &fieldType<Color> ? Engine::ReadColor(text) : std::nullopt;
        if (!color) throw std::runtime_error(text + " is no colour");
        field.As<Color>() = *color;
    }

    static std::int64_t ReadMember(const Json& json, const EnumInfo& names) {
        // A number is passed on without being looked up among the members.
        if (json.is_number()) return json.get<std::int64_t>();
        const auto name = json.get<std::string>();
        if (const auto value = names.ValueOf(name)) return *value;
        throw std::runtime_error(std::string(names.name) + " has no member " + name);
    }

    // A number with a fraction is cut to a whole one, and a value that is neither null, number nor
    // text throws.
    static Argument ReadArgument(const Json& json) {
        if (json.is_null()) return {};
        if (json.is_number()) return json.get<std::int64_t>();
        return json.get<std::string>();
    }

    GameObject& ObjectAt(const std::string& path) const {
        if (path.empty()) return top;
        if (const auto object = top.Find(path)) return *object;
        throw std::runtime_error("there is nothing at " + path);
    }

    static void SetTarget(const Field& field, GameObject& object) {
        const ClassInfo& info = field.Target();
        // Overwritten before the check, so after a failure the reference is empty and doesn't keep
        // its old target.
        field.As<RefBase>() = object.FindPart(info);
        if (!field.As<RefBase>()) throw std::runtime_error(object.name + " has no " + std::string(info.name));
    }

    GameObject& top;
    // Not owned, and may be null: names then go straight to the world's templates and to the
    // assets.
    AssetSource* neighbours;
    using Part = std::pair<Component*, Json>;
    // Filled by ReadObject and worked off by Read; meanwhile it tells PartFor what has been
    // claimed.
    std::vector<Part> components;

    // What is being read, each for the one before.
    static inline std::vector<const GameObject*> unfinished;
};

// With comments, as people write them.
Json Parse(std::string_view text) {
    const auto check = [](int depth, Json::parse_event_t, const Json&) {
        // ReadList and ReadRecord go deeper with each level of the text, so this limit bounds
        // their recursion, too.
        if (depth > MAX_NESTING) throw std::runtime_error("nested too deeply");
        return true;
    };
    return Json::parse(text, check, true, true);
}

}

void ReadTemplate(std::string_view json, GameObject& top, AssetSource* neighbours) {
    // Parsing happens inside Protect and before Read begins, so a text that isn't JSON leaves the
    // object unchanged.
    Protect(top.name, [&] { Reader(top, neighbours).Read(Parse(json)); });
}

void ReadAsset(std::string_view json, Asset& asset, AssetSource* neighbours) {
    // A Reader needs a top: this one lends the asset's name to messages and has no children that a
    // path could find.
    GameObject nowhere(asset.name);
    Protect(asset.name, [&] {
        Reader(nowhere, neighbours).ReadFields(Parse(json), FieldsOf(asset), std::string(asset.Class().name));
    });
}

}
