/*
 * Shows the picture and the level of the user's character in two optional parts, which OnWake
 * hides until there is something to show. A signal from the common UI refreshes both, and a check
 * in each frame catches a level that has changed without a signal. The two paths meet in
 * shownLevel, which holds the level that was last drawn.
 */
#include "ui/widget/MyPommIcon.h"
#include "core/resource/ResourceManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/player/UserChara.h"

namespace Orbwell {

void MyPommIcon::OnWake() {
    Utility::SetActiveSceneObject(iconImage, false);
    Utility::SetActiveSceneObject(pommLevelText, false);
    if (const auto commonUI = CommonUIManager::I()) commonUI->onUpdateMyPomm.Add(this, &MyPommIcon::UpdateIcon);
}

// Whoever has changed the character has loaded its picture.
void MyPommIcon::UpdateIcon() {
    const Net::User& user = GlobalDataManager::I()->User();
    UpdateIconSprite(ResourceManager::I()->CharaSpriteHolder.GetCharaSprite(user.CharaId));
    if (const auto chara = user.MyChara()) UpdateLevelText(chara->Level);
}

void MyPommIcon::UpdateIconSprite(Ref<Sprite> sprite) {
    if (!iconImage) return;
    iconImage->sprite = sprite;
    Utility::SetActiveSceneObject(iconImage, true);
}

// It learns in stages, in the town, from presents and parades.
void MyPommIcon::OnFrame() {
    // 0 means that no level has been drawn yet, so an icon that was given only a picture doesn't
    // get a level by itself.
    if (shownLevel == 0) return;
    const auto chara = GlobalDataManager::I()->User().MyChara();
    if (chara && chara->Level != shownLevel) UpdateLevelText(chara->Level);
}

void MyPommIcon::UpdateLevelText(int level) {
    if (!pommLevelText) return;
    // Set only where there is a label, so without one the check in OnFrame stays off.
    shownLevel = level;
    pommLevelText->text = TextOf(Message::FOTTER_BTN_POMM_LEVEL, level);
    Utility::SetActiveSceneObject(pommLevelText, true);
}

}
