/*
 * Declares a bubble renderer that adds a character sprite and a mask, and turns the base class's
 * show and hide calls into modes.
 */
#pragma once
#include "ingame/bubble/BubbleRenderer.h"

namespace Orbwell {

struct BubbleCharaData;

// The character in its bubble, or without it, in the field or over the UI.
class BubbleCharaRenderer : public BubbleRenderer {
public:
    // The values index a table of looks in the source file, so a new mode needs a row at the same
    // place there.
    MEMBER_ENUM(Mode, int, None, Ui, UiBrokenBubble, Bubble, BrokenBubble)

    void SetCharaData(Shared<const BubbleCharaData> data);
    void SetMode(Mode mode);
    Ref<SpriteRenderer> CharaSpriteRenderer() const { return charaSpriteRenderer; }

    void SetSharedMaterial(Ref<Material> material) override;
    void Show() override { SetMode(Mode::Bubble); }
    void Hide() override { SetMode(Mode::None); }
    void Select() override;
    void Unselect() override;
    void SetLocalScale(Vec3 scale) override;

protected:
    void OnWake() override;
    Ref<Material> SelectedMaterial() const override;

private:
    Ref<SpriteRenderer> charaSpriteRenderer;
    Ref<Renderer> maskRenderer;  // keeps the scenery from the pomm
    Vec3 charaSpriteBaseLocalScale{1};
    // The base scale times that of the character's layout; SetLocalScale multiplies this one.
    Vec3 charaSpriteLocalScale{1};
    Shared<const BubbleCharaData> charaData;
    Mode currentMode = Mode::Bubble;

    REFLECT(BubbleCharaRenderer, BubbleRenderer, charaSpriteRenderer, maskRenderer)
};

}
