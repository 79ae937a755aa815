/*
 * Fills the marker that shows a friend at his stage: name, face, colours by friendship, and an
 * arrow for the side it stands on. A click plays a sound and is passed on to onClick.
 */
#include "outgame/map/stage/friends/StageFriendProgress.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"
#include "ui/marker/ButtonMarker.h"

namespace Orbwell {

constexpr Color BEST_FRIEND_NAME = Rgb(0xF32A89);
constexpr Color FRIEND_NAME = Rgb(0x0F42A7);

void StageFriendProgress::Set(Vec3 stagePosition, const Net::Friend& shown, int stackCount) {
    nameText->text = shown.Name;
    SetCharaImage(*charaImage, shown.CharaId);
    SetFriendUI(shown.IsBestFriend, stagePosition.x);
    // One friend has no extra background, two have one, and three or more have both.
    backgroundImage2->SetEnabled(stackCount > 1);
    backgroundImage3->SetEnabled(stackCount > 2);
}

void StageFriendProgress::SetFriendUI(bool isBestFriend, float x) {
    bestFriendImage->SetEnabled(isBestFriend);
    // Exactly one arrow is on; a stage right at reverseXPosition gets the left one.
    arrowRightImage->SetEnabled(x > reverseXPosition);
    arrowLeftImage->SetEnabled(x <= reverseXPosition);
    arrowRightImage->sprite = arrowLeftImage->sprite = arrowImages[isBestFriend ? 0 : 1];
    nameText->color = isBestFriend ? BEST_FRIEND_NAME : FRIEND_NAME;
    if (const auto marker = Object().GetComponent<ButtonColorChangeableMarker>()) marker->ChangeDefaultColor(*nameText);
}

void StageFriendProgress::OnClick() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    onClick();
}

void SetCharaImage(Image& image, int charaId) {
    // Hidden until the face arrives, so a marker set anew doesn't show the previous friend's.
    image.SetEnabled(false);
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(
        charaId, {&image, [&image](Ref<Sprite> face) { Utility::DrawSprite(image, face, true, false); }});
}

}
