/*
 * Fills the three kinds of rows. Each setup compares the friend by pointer, returns false where
 * the row already holds that very object, and true after writing the row anew.
 */
#include "social/training/FriendCharaTrainingItem.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"
#include "model/social/FriendCharaTraining.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

bool FriendCharaTrainingItem::SetUp(Shared<Net::Friend> user, Action<> action) {
    // Taken before the early return, so a row that keeps its friend still gets the new action.
    onClick = std::move(action);
    if (shown == user) return false;
    shown = user;
    plate->Show(*user, false);
    charaNameText->text.clear();
    notPossessedIcon->SetActive(!Data<UserCharaData>().Get(user->CharaId));
    const auto showName = [this, user](const Shared<Net::Chara>& chara) {
        // The name may come after the row has gone to another friend; a late answer is then
        // dropped.
        if (chara && shown == user) charaNameText->text = chara->Name;
    };
    Data<CharaData>().GetOrRequest(user->CharaId, {this, showName});
    return true;
}

bool FriendCharaTrainingHistoryItem::Setup(const Net::FriendCharaTrainingHistory& entry) {
    if (shown == entry.Friend) return false;
    shown = entry.Friend;
    plate->Show(*shown, false);
    historyCountText->text = std::to_string(entry.Count);
    return true;
}

bool FriendCharaTrainingPlayedFriendListItem::SetUp(const Net::FriendCharaTrainingFriendPoint& entry) {
    if (shown == entry.Friend) return false;
    shown = entry.Friend;
    plate->Show(*shown, false);
    beforeFriendPointText->text = std::to_string(entry.BeforeFriendPoint);
    // The entry has the points from before, the friend's own record those of now.
    currentFriendPointText->text = std::to_string(shown->FriendPoint);
    return true;
}

}
