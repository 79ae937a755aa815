#pragma once
#include "engine/draw/DrawList.h"
#include "engine/draw/Texture.h"
#include "engine/object/Behaviour.h"
#include "engine/reflect/Watch.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

class Canvas;

// What a graphic is made of, in its rectangle's own space: four vertices a quad, around its edge.
struct UiMesh {
    std::vector<Vertex> vertices;

    void AddQuad(const Rect& place, const Rect& uv, Color color);
};

class MeshModifier;

// Something that is drawn in the UI and can be touched. Its mesh is made anew only when its fields, those of its
// modifiers or its size have changed.
class Graphic : public UiBehaviour, public Drawable {
public:
    Color color = WHITE;
    bool isTouchTarget = true;
    Ref<Engine::Material> material;

    // On top of the color, and without touching it: for fades, and for the control that the graphic is a part of.
    float rendererAlpha = 1;
    Color tint = WHITE;

    Ref<Engine::Canvas> Canvas() const;
    Material& OwnMaterial();

    // To be called when the mesh depends on anything else, and that has changed.
    void Rebuild() { isBuilt = false; }

    // How large its content is, for a layout that asks.
    virtual Vec2 NaturalSize() const { return Vec2(0); }

    Drawable* AsDrawable() override { return this; }
    void Draw(DrawList& list) override;

    // Whether a touch at this point of its own space hits it.
    virtual bool IsHit(Vec2 point) const;

protected:
    virtual void Build(UiMesh& mesh) const = 0;
    virtual void Finish(UiMesh&) const {}  // after the modifiers: what surrounds the shape that they left
    virtual Surface Look() const;

private:
    friend class Mask;
    void Refresh();
    std::vector<Vertex> Shape(const Placement& place, Color tint);

    bool isBuilt = false;
    UiMesh mesh;
    Rect builtFor;
    std::vector<Ref<MeshModifier>> modifiers;
    Watch watch;
    std::unique_ptr<Material> ownMaterial;

    REFLECT(Graphic, UiBehaviour, color, isTouchTarget, Optional(material))
};

// Is hit by touches, and not drawn.
class TouchArea : public Graphic {
    void Build(UiMesh&) const override {}
    REFLECT(TouchArea, Graphic)
};

class Image : public Graphic {
public:
    MEMBER_ENUM(Type, int, Simple, Sliced, Tiled, Filled)
    MEMBER_ENUM(Fill, int, Horizontal, Vertical, Radial90, Radial180, Radial360)

    Ref<Sprite> sprite;  // none: a plain area
    Type type = Type::Simple;
    Fill fillMethod = Fill::Horizontal;
    float fillAmount = 1;
    int fillOrigin = 0;  // bottom or left first; then clockwise for a part of a circle, the other way for a whole one
    bool fillClockwise = true;
    bool keepsAspect = false;

    void SetNativeSize();

    // For as long as it isn't null.
    void ShowInstead(Ref<Sprite> other);
    Vec2 NaturalSize() const override { return sprite ? sprite->size : Vec2(0); }

protected:
    void Build(UiMesh& mesh) const override;
    Surface Look() const override;

private:
    const Ref<Sprite>& Shown() const { return instead ? instead : sprite; }

    Ref<Sprite> instead;

    REFLECT(Image, Graphic, Optional(sprite), type, fillMethod, fillAmount, fillOrigin, fillClockwise, keepsAspect)
};

// Shows any texture, such as what a camera or a movie has drawn.
class RawImage : public Graphic {
public:
    Ref<Texture> texture;
    Rect uv{{0, 0}, {1, 1}};

protected:
    void Build(UiMesh& mesh) const override;
    Surface Look() const override;

private:
    REFLECT(RawImage, Graphic, Optional(texture), uv)
};

// Shows what is below its object only inside the shape of its object's graphic or, without one, of its rectangle.
class Mask : public UiBehaviour, public Drawable {
public:
    bool showsGraphic = true;

    Drawable* AsDrawable() override { return this; }
    void Draw(DrawList& list) override;
    void DrawAfterChildren(DrawList& list) override;

private:
    bool isOpen = false;

    REFLECT(Mask, UiBehaviour, showsGraphic)
};

// Changes the mesh of its object's graphic. Several do so in the order of their components. Those that are disabled are
// asked, too.
class MeshModifier : public UiBehaviour {
public:
    virtual void Modify(UiMesh& mesh) const = 0;

protected:
    void OnAdd() override;

private:
    REFLECT(MeshModifier, UiBehaviour)
};

// Draws the graphic again behind itself.
class Shadow : public MeshModifier {
public:
    Color color{0, 0, 0, 0.5f};
    Vec2 distance{1, -1};
    void Modify(UiMesh& mesh) const override;
    REFLECT(Shadow, MeshModifier, color, distance)
};

class Outline : public Shadow {
public:
    void Modify(UiMesh& mesh) const override;
    REFLECT(Outline, Shadow)
};

}
