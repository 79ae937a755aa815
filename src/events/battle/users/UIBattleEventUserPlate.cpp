/*
 * Works out how a user stands to the player and dresses his name plate to match, with the relation
 * as index into the looks.
 */
#include "events/battle/users/UIBattleEventUserPlate.h"
#include "data/GlobalDataManager.h"
#include "engine/ui/Label.h"
#include "events/framework/data/BattleEventData.h"
#include "model/event/battle/BattleEventResult.h"
#include "model/player/User.h"
#include "platform/kolo/DisplayName.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

BattleEventRelation RelationOf(const Net::BattleEventUser& user) {
    using enum BattleEventRelation;
    // A Kolo id decides before everything else, so the lines below see users without one.
    if (!user.KoloId.empty()) return user.IsBestFriend ? KoloFriend : KoloOnlyFriend;
    if (user.IsBestFriend) return BestFriend;
    if (user.IsFriend) return Friend;
    if (user.UserId == GlobalDataManager::I()->User().Id) return Self;
    return user.UserId < 1 ? Npc : Unrelated;
}

void UIBattleEventUserPlate::Show(const Net::BattleEventUser& user, const std::vector<BattleEventUserLook>& looks) {
    const auto show = [this](const std::string& name) { userName->text = name; };
    // Restarted rather than started, so that a name still being fetched for the last user doesn't
    // land on this one.
    RestartRoutine(naming, TellDisplayName(user.KoloId, user.UserName, {this, show}));
    charaIcon->Show(user.CharaId);
    if (looks.empty()) return;
    const auto relation = std::size_t(RelationOf(user));
    // With 6 looks, Npc is 6 and out of range, so it falls back to look 0, the one for Unrelated.
    const BattleEventUserLook& look = looks[relation < looks.size() ? relation : 0];
    background->sprite = look.background;
    userName->outlineColor = look.outlineColor;
    if (!relationIcon) return;
    relationIcon->sprite = look.relationIcon;
    relationIcon->SetEnabled(bool(look.relationIcon));
}

}
