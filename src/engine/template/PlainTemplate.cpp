/*
 * Makes up a simple user interface for an object from the fields and methods of its components.
 * Filler creates a target for each empty reference that isn't optional, adds a button for each
 * OnClick method that has none, and stacks the new widgets in a column. All steps share the list
 * of added widgets, so filling and binding come before laying out or hiding.
 */
#include "engine/template/PlainTemplate.h"
#include <algorithm>
#include <cctype>
#include <stdexcept>
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/content/Assets.h"
#include "engine/object/World.h"
#include "engine/template/Templates.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/control/Controls.h"

namespace Engine {

namespace {

constexpr float HIGHEST_WINDOW = 1080;  // in UI units; what doesn't fit is scrolled

// What a button is for: "Close" for OnClickClose, closeButton and btnClose.
std::string PurposeOf(std::string name) {
    // The lower-case twin is only for searching. Both strings are cut alike, so that places found
    // in one fit the other: "m_closeButton" becomes "closeButton", "close" and at last "Close".
    std::string small = ToLower(name);
    for (const std::string_view part : {"m_", "onclick", "button", "btn"})
        if (const auto place = small.find(part); place != small.npos)
            name.erase(place, part.size()), small.erase(place, part.size());
    if (!name.empty()) name[0] = char(std::toupper(static_cast<unsigned char>(name[0])));
    return name;
}

// "NextPage" reads as "Next Page".
std::string CaptionOf(const std::string& name) {
    const std::string purpose = PurposeOf(name);
    std::string caption;
    // A name such as "btn" has nothing left as its purpose and is shown as it is.
    for (const char letter : purpose.empty() ? name : purpose) {
        if (std::isupper(static_cast<unsigned char>(letter)) && !caption.empty()) caption += ' ';
        caption += letter;
    }
    return caption;
}

class Filler {
public:
    explicit Filler(GameObject& pattern) : pattern(pattern) {}

    void FillFields() {
        for (const Ref<Component>& component : pattern.FindComponents<Component>(Inactive::Include)) Fill(*component);
    }

    void BindClicks() {
        // Only components on the pattern itself count, not those on its children.
        for (const Ref<Component>& component : pattern.Components())
            for (const Method& method : MethodsOf(*component))
                if (method.name.starts_with("OnClick") && !IsBound(method.name)) {
                    const std::string name(method.name);
                    ButtonFor(name).onClick.bindings.push_back({pattern, name, {}});
                }
    }

    void LayOut() {
        // Widgets of an object without a RectTransform stay as they were made.
        for (const auto& [object, widgets] : added)
            if (object->GetComponent<RectTransform>()) LayOut(*object, widgets);
    }

    void Hide() {
        for (const auto& [object, widgets] : added)
            for (const Ref<GameObject>& widget : widgets)
                if (widget->GetComponent<Graphic>()) widget->SetActive(false);
    }

    bool HasDrawn() const {
        for (const auto& [object, widgets] : added)
            for (const Ref<GameObject>& widget : widgets)
                if (widget->FindComponent<Graphic>(Inactive::Include)) return true;
        return false;
    }

private:
    // ---- A widget for each field

    void Fill(Component& component) {
        // This comes before the fields, because LayOut() later passes over objects without a
        // RectTransform.
        if (RefersToUi(component)) RectOf(component.Object());
        for (const Field& field : FieldsOf(component).all) {
            const std::string name(field.name);
            Protect(pattern.name + "." + name, [&] { Fill(field, name, component.Object()); });
        }
    }

    void Fill(const Field& field, const std::string& name, GameObject& object) {
        if (field.isOptional) return;
        // What has been set already is kept.
        if (field.type->target && !field.As<RefBase>()) {
            if (field.Target().Is(Asset::StaticClass())) return;  // a picture or the like, which nobody can make up
            field.As<RefBase>() = MakeTarget(field, name, object);
            if (!field.As<RefBase>()) throw std::logic_error("can't be made");
            // A part made for this component may have empty fields of its own, which are filled at
            // once.
            if (field.isOwn) Fill(*Ref<Component>::From(field.As<RefBase>()));
        }
        int number = 0;
        // The parts of "slots" are named "slots1", "slots2" and so on, which also become the names
        // of their widgets.
        for (const Field& part : field.Parts().all) Fill(part, name + std::to_string(++number), object);
    }

    RefBase MakeTarget(const Field& field, const std::string& name, GameObject& object) {
        const ClassInfo& info = field.Target();
        // Such a field refers to the template itself, so no widget is made for it.
        if (field.type->kind == FieldKind::Template) return World::I().templates.Get(info.name).FindPart(info);
        if (!field.isOwn) return AddWidget(info, name, object).FindPart(info);
        // A part that is there already is preferred to a new one. Two own fields of the same class
        // can therefore share it.
        if (!object.FindPart(info)) World::I().templates.AddPart(object, info);
        return object.FindPart(info);
    }

    GameObject& AddWidget(const ClassInfo& info, const std::string& name, GameObject& parent) {
        // A field for a plain object or a Transform gets an empty child. Any other component comes
        // from the template named after its class.
        const bool isComponent = info.Is(Component::StaticClass()) && &info != &Transform::StaticClass();
        GameObject& widget = isComponent ? Instantiate(info.name, parent) : parent.AddChild(name);
        widget.name = name;
        // Only empty labels get a caption, so a text from the template stays.
        if (widget.GetComponent<Selectable>())
            for (const Ref<Label>& label : widget.FindComponents<Label>(Inactive::Include))
                if (label->text.empty()) label->text = CaptionOf(name);

        // Widgets are grouped by parent in the order in which they were made, and LayOutScreen()
        // puts them into its list in that order.
        if (added.empty() || added.back().first != &parent) added.push_back({parent, {}});
        added.back().second.push_back(widget);
        return widget;
    }

    static bool RefersToUi(Component& component) {
        return std::ranges::any_of(FieldsOf(component).all, [](const Field& field) { return RefersToUi(field); });
    }

    static bool RefersToUi(const Field& field) {
        // Fill() skips optional fields, so they don't make an object part of the UI either.
        if (field.isOptional) return false;
        const ClassInfo* target = field.type->target ? *field.type->target : nullptr;
        if (target && field.type->kind == FieldKind::Reference && target->Is(Component::StaticClass())) {
            if (target->Is(UiBehaviour::StaticClass())) return true;
            const bool isAbstract = !target->create();  // and so has no template to tell by
            // Any other component counts as UI if its template has a RectTransform.
            return !isAbstract && World::I().templates.Get(target->name).GetComponent<RectTransform>();
        }
        return std::ranges::any_of(field.Parts().all, [](const Field& part) { return RefersToUi(part); });
    }

    // ---- A button for each click

    bool IsBound(std::string_view method) const {
        // A click that is bound already, on whatever button below the pattern, gets no second
        // binding.
        for (const Ref<Button>& button : pattern.FindComponents<Button>(Inactive::Include))
            for (const Binding& binding : button->onClick.bindings)
                if (binding.target == &pattern && binding.method == method) return true;
        return false;
    }

    Button& ButtonFor(const std::string& method) {
        // "OnClickClose" finds a button called "closeButton", as both have the purpose "Close".
        // The first match wins, and only without one is a button made.
        for (const Ref<Button>& button : pattern.FindComponents<Button>(Inactive::Include))
            if (PurposeOf(button->Object().name) == PurposeOf(method)) return *button;
        RectOf(pattern);
        return *AddWidget(Button::StaticClass(), method, pattern).GetComponent<Button>();
    }

    // ---- One below the other

    static void LayOut(GameObject& object, const std::vector<Ref<GameObject>>& widgets) {
        if (object.GetComponent<Canvas>()) return LayOutScreen(object, widgets);
        World::I().templates.Describe(object, "PlainPart");
        // "PlainPart" has to provide the LinearLayout, which is used here without a check.
        SetHeight(object, object.GetComponent<LinearLayout>()->PreferredLength(1));
    }

    // What has a canvas of its own is a screen, too, and lies over this one.
    static void LayOutScreen(GameObject& screen, const std::vector<Ref<GameObject>>& widgets) {
        GameObject& window = Instantiate("PlainWindow", screen);
        const auto list = window.FindComponent<LinearLayout>(Inactive::Include);
        // Widgets with a canvas of their own, or without a RectTransform, remain directly on the
        // screen.
        for (const Ref<GameObject>& widget : widgets)
            if (widget->GetComponent<RectTransform>() && !widget->GetComponent<Canvas>())
                widget->SetParent(list->Object(), Keep::LocalValues);
        window.SetAsFirstSibling();

        const float height = list->PreferredLength(1);
        SetHeight(list->Object(), height);
        const auto view = window.GetComponent<ScrollView>();
        // The viewport's sizeDelta is negative by as much as it is smaller than the window: -40
        // means a frame of 40.
        const float frame = view->viewport ? -view->viewport->sizeDelta.y : 0;
        // With that frame, a list of 1000 gives a window of 1040 that doesn't scroll. A list of
        // 1200 would need 1240, so the window stops at 1080 and scrolls.
        SetHeight(window, std::min(height + frame, HIGHEST_WINDOW));
        view->SetEnabled(height + frame > HIGHEST_WINDOW);
        // Clipping is needed only where something can be scrolled out of view.
        window.FindComponent<Mask>(Inactive::Include)->SetEnabled(view->IsEnabled());
    }

    static void SetHeight(GameObject& object, float height) { RectOf(object).sizeDelta.y = height; }

    GameObject& pattern;
    std::vector<std::pair<Ref<GameObject>, std::vector<Ref<GameObject>>>> added;
};

}

bool MakePlainTemplate(GameObject& pattern) {
    Filler filler(pattern);
    filler.FillFields();
    // Buttons made for fields must exist by now, so that clicks find them instead of getting
    // another.
    filler.BindClicks();
    filler.LayOut();
    // False tells the caller that none of the added widgets has anything to draw.
    return filler.HasDrawn();
}

void FillEmptyFields(GameObject& pattern) {
    Filler filler(pattern);
    filler.FillFields();
    // The references are filled, but new widgets that are graphics themselves are switched off, so
    // they don't appear in a design that lacks them.
    filler.Hide();
}

}
