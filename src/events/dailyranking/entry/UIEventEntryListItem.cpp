/*
 * Shows a member of the group taking a place on the sheet, with a name that scrolls if it is too
 * wide. Entry waits for the name and then for the character before it plays the effect and the
 * sound. RunningName keeps two copies of the text one offset apart and moves their common parent.
 */
#include "events/dailyranking/entry/UIEventEntryListItem.h"
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "core/util/SceneObjects.h"
#include "engine/ui/Label.h"
#include "model/event/ranking/DailyRankingApi.h"
#include "outgame/map/MapChara.h"

namespace Orbwell {

constexpr float NAME_WIDTH = 73;
constexpr float BETWEEN_NAMES = 20;
constexpr float TextScrollSpeed = 50;  // a second

void RunningName::Show(const std::string& name) {
    nameText->text = nameText2->text = name;
    const float width = nameText->PreferredWidth();
    const bool isLong = width > NAME_WIDTH;
    // A name 113 wide gets an offset of 133 and starts at 20, half of what exceeds the place. One
    // of 73 or less gets 0 for both and stands still.
    offsetX = isLong ? width + BETWEEN_NAMES : 0;
    startX = isLong ? (width - NAME_WIDTH) / 2 : 0;
    textParent->position.x = startX;
    nameText2->Rectangle().position.x = nameText->Rectangle().position.x + offsetX;
    nameText2->Object().SetActive(isLong);
}

void RunningName::OnFrame() {
    if (offsetX <= 0) return;
    textParent->position.x -= TextScrollSpeed * Time::DeltaTime();
    // After a full offset the second copy stands where the first began, so the jump back isn't
    // seen. Adding the offset, rather than setting startX, keeps what the frame has overshot.
    if (textParent->position.x < startX - offsetX) textParent->position.x += offsetX;
}

Routine UIEventEntryListItem::Entry(Shared<Net::DailyRankingEventUser> user, std::uint32_t seId) {
    // Has to finish first, as the name shown below is the one it fetches.
    co_await FetchDisplayName(user);
    entryReadyImage->SetActive(false);
    name->Show(user->FetchedDisplayName);
    SetActiveCheck(koloIcon, user->GetFriendType() == Net::Friend::FriendType::KoloBestFriend);
    if (user->IsMe()) entryMyPommEffect.Instantiate(*effectPosLocater);
    // The effect and the sound wait for the character, so that they go with its appearance.
    co_await chara->Load(user->CharaId, "Appear");
    entryEffect.Instantiate(*effectPosLocater);
    PlaySE(seId);
}

void UIEventEntryListItem::PlayCharaAnim(const std::string& state) { chara->Play(state); }

}
