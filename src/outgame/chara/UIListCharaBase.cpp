/*
 * Sets the picture and level of a character cell and runs its click action, with the sound first
 * when it comes through OnClick.
 */
#include "outgame/chara/UIListCharaBase.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UIListCharaBase::SetCharaSprite(Ref<Sprite> sprite) { charaImage->sprite = sprite; }

void UIListCharaBase::SetLevelText(int level) {
    if (!levelText) return;
    levelText->text = Format(LevelTextFormat(), level);
    levelText->SetEnabled(level > 0);
}

void UIListCharaBase::OnClick() {
    PlayClickSE();
    InvokeOnClick();
}

// It may set another one.
void UIListCharaBase::InvokeOnClick() {
    // Without the copy, an action that replaces onClick would destroy itself while running.
    const Action<> action = onClick;
    action();
}

}
