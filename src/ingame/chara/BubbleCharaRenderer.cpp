/*
 * Draws a character's sprite along with what the bubble base class draws, and switches both by
 * mode. SetMode looks the mode up in a table and takes visibility, layer and brightness from it.
 * SetCharaData picks the sprite and its scale, then runs the present mode again, since the
 * sprite's height depends on the data. Selection is kept as a flag, so that it outlasts a change
 * of mode.
 */
#include "ingame/chara/BubbleCharaRenderer.h"
#include "core/Constant.h"
#include "engine/content/Assets.h"
#include "ingame/bubble/BubbleManager.h"
#include "model/puzzle/BubbleCharaData.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

void BubbleCharaRenderer::OnWake() {
    charaSpriteBaseLocalScale = charaSpriteLocalScale = charaSpriteRenderer->Object().Transform().scale;
    BubbleRenderer::OnWake();
}

Ref<Material> BubbleCharaRenderer::SelectedMaterial() const { return BubbleManager::I()->bubbleCharaSelectedMaterial; }

void BubbleCharaRenderer::SetCharaData(Shared<const BubbleCharaData> data) {
    charaData = std::move(data);
    charaSpriteRenderer->sprite = Assets::I().Find<Sprite>(fmt::format("chara_sprite_{}", charaData->CharaAssetSuffix));
    const float scale = charaData->SpriteLayout ? charaData->SpriteLayout->Scale : 1;
    charaSpriteLocalScale = charaSpriteBaseLocalScale * scale;
    charaSpriteRenderer->Object().Transform().scale = charaSpriteLocalScale;
    // Index 0 gives -1 and index 4 gives -5: the higher the index, the lower the order.
    charaSpriteRenderer->sortingOrder = -(charaData->Index + 1);
    SetMode(currentMode);
}

// ---- Modes

struct ModeLook {
    bool hasShell;
    bool hasChara;
    int layer;
    bool isBright;  // whatever is selected
};

// The number of the mode picks the row, so the rows must stay in the order of the enum.
constexpr ModeLook LOOKS[] = {
    {false, false, Constant::LAYER_MASK_FIELD, false},  // None
    {true, true, Constant::LAYER_MASK_UI, true},        // Ui
    {false, true, Constant::LAYER_MASK_UI, true},       // UiBrokenBubble
    {true, true, Constant::LAYER_MASK_FIELD, false},    // Bubble
    {false, true, Constant::LAYER_MASK_FIELD, true},    // BrokenBubble
};

void BubbleCharaRenderer::SetMode(Mode mode) {
    currentMode = mode;
    const ModeLook& look = LOOKS[int(mode)];
    SetRegistered(look.hasChara);
    SetShellShown(look.hasShell);
    charaSpriteRenderer->SetEnabled(look.hasChara);
    maskRenderer->SetEnabled(look.hasChara);
    // None leaves layer, height and material as they were; the next visible mode sets them again.
    if (!look.hasChara) return;

    SetShellLayer(look.layer);
    charaSpriteRenderer->Object().layer = look.layer;
    const auto layout = charaData ? charaData->SpriteLayout : nullptr;
    charaSpriteRenderer->Object().Transform().position.y = !layout         ? 0
                                                           : look.hasShell ? layout->OffsetYInBubble
                                                                           : layout->OffsetY;
    SetSharedMaterial(look.isBright || isSelected ? SelectedMaterial() : DefaultMaterial());
}

void BubbleCharaRenderer::SetSharedMaterial(Ref<Material> material) {
    BubbleRenderer::SetSharedMaterial(material);
    charaSpriteRenderer->sharedMaterials = {material};
}

void BubbleCharaRenderer::Select() {
    isSelected = true;
    // In other modes the flag is only stored, and SetMode reads it later.
    if (currentMode == Mode::Bubble) SetSharedMaterial(SelectedMaterial());
}

void BubbleCharaRenderer::Unselect() {
    isSelected = false;
    if (currentMode == Mode::Bubble) SetSharedMaterial(DefaultMaterial());
}

void BubbleCharaRenderer::SetLocalScale(Vec3 scale) {
    BubbleRenderer::SetLocalScale(scale);
    // Starts from the stored scale, not the present one, so repeated calls don't build up: 2 and
    // then 0.5 ends at 0.5.
    charaSpriteRenderer->Object().Transform().scale = charaSpriteLocalScale * scale;
}

}
