/*
 * Fills pages of friends, each cell showing either friend points or the state of the quest already
 * sent to that friend. SetCharaParam looks the quest up, hands it to the cell and then asks for
 * the face, which may arrive after the cell has gone to another friend. OnFrame renews the
 * countdown, and the paging hooks stop the animated part while a page turns.
 */
#include "unneeded/outgame/chara/list/CharaPageListQuestRequestFriend.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/RequestCharaQuestData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/social/Friend.h"
#include "model/town/RequestCharaQuest.h"
#include "outgame/chara/SE_ID.h"

namespace Orbwell {

// ---- A friend

void UIListQuestFriendOrganize::Set(const Net::Friend& shown, Shared<Net::RequestCharaQuest> sent) {
    Id = shown.UserId;
    // Stored before the lines below, which choose between points and countdown by whether quest is
    // set.
    quest = std::move(sent);
    friendName->text = shown.Name;
    friendPointText->text = std::to_string(shown.FriendPoint);
    bestFriendIcon->SetEnabled(shown.IsBestFriend);
    friendPointRoot->SetActive(!quest);
    expireRoot->SetActive(IsQuest());
    SetExpireAnimationRootActive(false);
    button->isInteractable = !quest;
}

void UIListQuestFriendOrganize::Clear() {
    // No longer the Id that a pending face was asked for, so a late one is not put onto the empty
    // cell.
    Id = -1;
    quest = nullptr;
    onClick = {};
    SetCharaSprite(nullptr);
}

void UIListQuestFriendOrganize::SetCharaSprite(Ref<Sprite> sprite) { charaImage->sprite = sprite; }
void UIListQuestFriendOrganize::SetExpireAnimationRootActive(bool active) {
    expireLabelAnimationRoot->SetActive(active);
}

void UIListQuestFriendOrganize::OnClick() {
    PlaySE(SE_ID::CHANGE_MYPOMMU_CHARACTER);
    // Runs a copy, as the action may lead to Clear or SetOnClickAction, which replace onClick.
    const Action<> action = onClick;
    action();
}

void UIListQuestFriendOrganize::OnFrame() {
    if (!quest) return;
    if (quest->Status != Net::UserRequestCharaQuestStatus::Requested) {
        expireText->text = TextOf(Message::TOWN_FRIEND_SEND_POMM_BACK);
        return;
    }
    const std::int64_t end = quest->ExpireStartTime + quest->ExpireSec;
    // Held at zero once the end has passed. With an end of 8200 and a time of 4539, 3661 seconds
    // are left, shown as 01:01:01.
    const auto left = std::max<std::int64_t>(end - GlobalDataManager::I()->Time.CurrentUnixTime(), 0);
    expireText->text = fmt::format("{:02}:{:02}:{:02}", left / 3600, left % 3600 / 60, left % 60);
}

// ---- All of them

static Shared<Net::RequestCharaQuest> QuestAt(int friendId) {
    // Takes the first match if several quests name this friend, and gives null if none does.
    const auto quests = Data<UserRequestCharaQuestData>().GetAll(
        [=](const Net::RequestCharaQuest& quest) { return quest.FriendUserId == friendId; });
    return quests.empty() ? nullptr : quests.Share(0);
}

void CharaPageListQuestRequestFriend::SetCharaParam(UIListQuestFriendOrganize& cell, const Shared<Net::Friend>& shown,
                                                    const Loading&) {
    // Has to come before show is made, since Set writes the Id that show remembers.
    cell.Set(*shown, QuestAt(shown->UserId));
    cell.SetCharaSprite(nullptr);
    const auto show = [&cell, id = cell.Id](Ref<Sprite> face) {
        if (cell.Id == id) cell.SetCharaSprite(face);
    };
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(shown->CharaId, {&cell, show});
    // The place is looked up now and kept in the action; listeners get this index and not the
    // friend's Id.
    cell.SetOnClickAction({this, [this, &cell, place = IndexOf(shown)] {
                               PlaceCursor(cell);
                               onSelectAction(place);
                           }});
}

void CharaPageListQuestRequestFriend::ClearCell(UIListQuestFriendOrganize& cell) {
    cell.Clear();
    CharaPageList::ClearCell(cell);
}

void CharaPageListQuestRequestFriend::OnPagingStartAction(int page) {
    for (const auto& cell : CellsOf(page)) cell->SetExpireAnimationRootActive(false);
    CharaPages::OnPagingStartAction(page);
}

void CharaPageListQuestRequestFriend::OnPagingCompleteAction(int page) {
    for (const auto& cell : CellsOf(page)) cell->SetExpireAnimationRootActive(cell->IsQuest());
    CharaPages::OnPagingCompleteAction(page);
}

}
