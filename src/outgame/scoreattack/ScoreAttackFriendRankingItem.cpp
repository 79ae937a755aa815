/*
 * Fills one row of the friend ranking and answers its taps. Set works out what the other is to the
 * player, and that one value then picks the colours, the add button and what a tap does. The
 * pictures load in three routines with a handle each, so a row that is used again for someone else
 * restarts them and no late picture of the former player lands in it.
 */
#include "outgame/scoreattack/ScoreAttackFriendRankingItem.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "model/ranking/ScoreAttackRankingUser.h"
#include "model/social/Friend.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "social/friends/FriendRequests.h"
#include "ui/appearance/OutlineAndShadow.h"
#include "ui/widget/CastleTitleIconWidget.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

bool ScoreAttackFriendRankingItem::Set(const Net::ScoreAttackRankingUser& entry, Ref<Sprite> rankSprite,
                                       bool isFromKolo) {
    // The comparison is by object, not by user id: the same player in a newly loaded ranking is
    // drawn again. An entry without a user leaves the row untouched.
    if (!entry.User || entry.User == user) return false;
    user = entry.User;
    friendType = TypeOf(*user, isFromKolo);
    // The entries of looks must stand in the order of FriendType, because its value is the index.
    Colour(looks[std::size_t(friendType)]);
    addButton->SetActive(friendType == FriendType::ONLY_KOLO_FRIEND);

    rankImage->sprite = rankSprite;
    rankImage->SetEnabled(bool(rankSprite));
    // Either the medal or the text is seen: rank 12 without a sprite reads "第12名".
    rankText->text = rankSprite ? "" : fmt::format("第{}名", entry.Rank);
    nameText->text = user->Name;
    scoreText->text = Utility::FormatNumber(entry.Score);

    RestartRoutine(pommLoad, ShowPartner(user->CharaId));
    RestartRoutine(rankPommLoad, rankPommImage->SetupAsync(entry.CharaId));
    RestartRoutine(titleLoad, titleIcon->SetupAsync(user->ScoreAttackTitle));
    return true;
}

// The first match wins. The player himself is tested before any friendship, and a best friend
// stays one even in a kolo ranking. ONLY_KOLO_FRIEND needs both isFromKolo and no friendship in
// the game; the rest are POMM_FRIEND.
ScoreAttackFriendRankingItem::FriendType ScoreAttackFriendRankingItem::TypeOf(const Net::Friend& other,
                                                                              bool isFromKolo) const {
    if (other.UserId == GlobalDataManager::I()->User().Id) return FriendType::MINE;
    if (other.IsBestFriend) return FriendType::BEST_FRIEND;
    return isFromKolo && !other.IsFriend() ? FriendType::ONLY_KOLO_FRIEND : FriendType::POMM_FRIEND;
}

void ScoreAttackFriendRankingItem::Colour(const Look& look) {
    bg->sprite = look.background;
    friendTypeImage->sprite = look.mark;
    friendTypeImage->SetEnabled(bool(look.mark));
    rankText->color = look.rank;
    scoreText->color = look.score;
    outlineAndShadow->OutlineColor = look.outline;
    outlineAndShadow->ShadowColor = look.shadow;
}

Routine ScoreAttackFriendRankingItem::ShowPartner(int charaId) {
    // While the record is missing the normal ground is shown. The lambda refers to charaId, which
    // lives in the routine and so still holds after the await.
    const auto showGround = [&] {
        const auto chara = Data<CharaData>().Get(charaId);
        pommBGImage->sprite = chara && chara->IsSRarity() ? superRarityBGSprite : normalRarityBGSprite;
    };
    showGround();
    co_await pommImage->SetupAsync(charaId);
    showGround();  // his record may have come only with the picture
}

void ScoreAttackFriendRankingItem::OnUpdateMyPomm(int charaId) {
    // Restarting drops a load of the former partner. rankPommImage stays, as the score was made
    // with that one.
    if (IsMine()) RestartRoutine(pommLoad, ShowPartner(charaId));
}

// ---- Taps

void ScoreAttackFriendRankingItem::OnClick() {
    if (IsMine()) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // For these the tap ends after the sound, without a profile; the add button is their way on.
    if (friendType == FriendType::ONLY_KOLO_FRIEND) return;
    OutGameUI::I()->OutgameDialog()->OpenProfileDialog(user->UserId, {.state = FriendWindowState::Readonly,
                                                                      .onButton = [] { PlaySE(SE_ID::TAP_CLOSE); },
                                                                      .koloId = user->KoloId,
                                                                      .gameFriend = user});
}

void ScoreAttackFriendRankingItem::OnClickAddExternalFriend() { AskToBeExternalFriend(user->KoloId, user->Name); }

}
