/*
 * Shows the first instruction item's icon and, as text, how many multiplied awards are left. It
 * listens to InstructionManager only while enabled.
 */
#include "ingame/instruction/UI_Instrcution01DesPanel.h"
#include "data/save/EditionSaveData.h"
#include "engine/base/Format.h"
#include "ingame/hud/UIManager.h"
#include "ingame/instruction/InstructionManager.h"
#include "ingame/instruction/UI_InstructionPanel.h"

namespace Orbwell {

constexpr int ITEM_ID = 1;

void UI_Instrcution01DesPanel::OnWake() {
    const auto hud = UIManager::I();
    // Without a HUD or its panel the icon keeps the sprite it has.
    if (const auto panel = hud ? hud->Object().FindComponent<UI_InstructionPanel>() : nullptr)
        icon->sprite = panel->GetItemSprite(ITEM_ID);
}

void UI_Instrcution01DesPanel::OnEnable() {
    if (const auto manager = InstructionManager::I())
        manager->SetOnScoreChangeEvent(this, &UI_Instrcution01DesPanel::OnChangeEvent);
}

void UI_Instrcution01DesPanel::OnDisable() {
    if (const auto manager = InstructionManager::I())
        manager->UnsetOnScoreChangeEvent(this, &UI_Instrcution01DesPanel::OnChangeEvent);
}

// Gets the new count whenever it changes: after InitScoreMul with 5, the first award brings 4.
void UI_Instrcution01DesPanel::OnChangeEvent(int count) {
    descTxt->text = Format(EditionConstant("CarnivalInfo"), count);
}

}
