/*
 * Shows one user of the battle event in a balloon and opens his profile from it. Setup keeps the
 * user and the looks, and Refresh draws from these, so it can run again when a friendship ends.
 * OnClickDetail picks the profile dialog and its button by RelationOf.
 */
#include "events/battle/users/UIBattleEventUserInfoBalloon.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/battle/users/UIBattleEventUserPlate.h"
#include "events/framework/data/BattleEventData.h"
#include "model/event/battle/BattleEventResult.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friends/FriendRequests.h"

namespace Orbwell {

constexpr float BALLOON_FADE_SECONDS = 0.1f;

// Starts invisible, so that the first Setup has something to fade in from.
void UIBattleEventUserInfoBalloon::OnWake() { canvasGroup->alpha = 0; }

void UIBattleEventUserInfoBalloon::Setup(Shared<Net::BattleEventUser> newUser,
                                         const std::vector<BattleEventUserLook>& newLooks, int winningStreakCount) {
    user = std::move(newUser);
    looks = newLooks;
    Refresh();
    if (winStreakCountText) {
        winStreakCountText->text = fmt::format("{}连胜中！", winningStreakCount);
        // A streak of 1 stays hidden; 2 is the first one told.
        winStreakCountText->Object().SetActive(winningStreakCount >= LEAST_STREAK_TOLD);
    }
    fade.Kill();
    // Starts from the present alpha, so a balloon that is already visible doesn't blink when it is
    // set up again.
    fade = TweenField(*canvasGroup, canvasGroup->alpha, 1, BALLOON_FADE_SECONDS);
}

void UIBattleEventUserInfoBalloon::Refresh() {
    plate->Show(*user, looks);
    levelText->text = TextOf(Message::BATTLE_USER_POMM_LEVEL_TEXT, user->CharaLevel);
    stackCountText->text = fmt::format("+{}", user->CharaStackCnt);
    stackCountText->Object().SetActive(user->CharaStackCnt > 0);
    const BattleEventRelation relation = RelationOf(*user);
    // With the button hidden for these two, the default case in OnClickDetail is left with
    // unrelated users.
    userDetailButton->SetActive(relation != BattleEventRelation::Npc && relation != BattleEventRelation::Self);
}

// ---- His card, with what the player can do there

void UIBattleEventUserInfoBalloon::OnClickDetail() {
    if (!user) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    UIOutGameDialog& dialogs = *OutGameUI::I()->OutgameDialog();
    const Action<> part(this, [=, this] {
        EndFriendship(user->UserId, user->UserName, user->IsBestFriend,
                      {this, &UIBattleEventUserInfoBalloon::BecomeStranger});
    });
    switch (RelationOf(*user)) {
        // The button's action holds a copy of the user, so it stays with him even if the balloon
        // is given somebody else meanwhile.
        case BattleEventRelation::KoloOnlyFriend:
            return dialogs.OpenProfileDialogFromKoloId(
                user->KoloId, {.state = FriendWindowState::KoloFriendListWindow,
                               .onButton = [who = *user] { AskToBeExternalFriend(who.KoloId, who.UserName); }});
        case BattleEventRelation::KoloFriend:
        case BattleEventRelation::BestFriend:
        case BattleEventRelation::Friend:
            return dialogs.OpenProfileDialog(
                user->UserId, {.state = FriendWindowState::FriendListWindow, .onButton = part, .koloId = user->KoloId});
        default:
            dialogs.OpenProfileDialog(user->UserId,
                                      {.state = FriendWindowState::SearchWindow,
                                       .onButton = [who = *user] { AskToBeFriend(who.UserId, who.UserName); }});
    }
}

void UIBattleEventUserInfoBalloon::BecomeStranger() {
    // The user is shared, so other holders see this too. With a Kolo id he drops to
    // KoloOnlyFriend, and Refresh picks the look for what he is now.
    user->IsFriend = user->IsBestFriend = false;
    Refresh();
}

}
