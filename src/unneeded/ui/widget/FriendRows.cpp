/*
 * Fills the two kinds of friend rows from a friend's data. The texts are set at once and the
 * character's icon is awaited last, so that they don't wait for it.
 */
#include "unneeded/ui/widget/FriendRows.h"
#include "engine/ui/Label.h"
#include "model/social/Friend.h"
#include "ui/widget/CharaIcons.h"
#include "ui/widget/FriendRows.h"

namespace Orbwell {

Routine KoloFriendListItemBundle::SetupAsync(Shared<Net::Friend> user) {
    introduction->text = user->GetIntroductionOrDefault();
    clearStarCount->text = std::to_string(user->ClearStarCount);
    // This kind has no names to give, so the summary is reset where the other kind sets it up from
    // the friend.
    summary->Reset();
    co_await miniCharaIcon->SetupAsync(user->CharaId);
}

Routine GameOnlyFriendListItemBundle::SetupAsync(Shared<Net::Friend> user) {
    summary->Setup(*user);
    introduction->text = user->GetIntroductionOrDefault();
    clearStarCount->text = std::to_string(user->ClearStarCount);
    co_await charaIcon->SetupAsync(user->CharaId, user->CharaLevel);
}

}
