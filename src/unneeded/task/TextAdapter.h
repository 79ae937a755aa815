/*
 * Lets callers read and change a label's text and colour without knowing which kind of label it
 * is. The template does the work for any kind with `text` and `color` members, and the two classes
 * at the end bind it to the engine's kinds.
 */
#pragma once
#include "core/Game.h"
#include "engine/ui/Label.h"

namespace Orbwell::Experimental {

// Text and colour of a label, whichever kind it is. Without one of its own it takes that of its object.
class TextAdapter : public Behaviour {
public:
    virtual std::string Text() const = 0;
    virtual void SetText(std::string text) = 0;
    virtual Engine::Color Color() const = 0;
    virtual void SetColor(Engine::Color color) = 0;

    REFLECT(TextAdapter, Behaviour)
};

template<class Kind>
class LabelAdapter : public TextAdapter {
public:
    std::string Text() const override { return Label().text; }
    void SetText(std::string newText) override { Label().text = std::move(newText); }
    Engine::Color Color() const override { return Label().color; }
    void SetColor(Engine::Color color) override { Label().color = color; }

protected:
    // Mutable because the const getters may be the first to look the label up.
    mutable Ref<Kind> text;

private:
    // Each access goes through here, so the component is looked up on first use and then
    // remembered.
    Kind& Label() const {
        if (!text) text = Object().template GetComponent<Kind>();
        return *text;
    }

    REFLECT(LabelAdapter, TextAdapter, Optional(text))
};

class PlaneTextAdapter : public LabelAdapter<Engine::Label> {
    REFLECT(PlaneTextAdapter, LabelAdapter)
};

class QuillmarkVistaAdapter : public LabelAdapter<Engine::RichLabel> {
    REFLECT(QuillmarkVistaAdapter, LabelAdapter)
};

}
