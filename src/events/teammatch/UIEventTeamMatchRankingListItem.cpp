/*
 * Prepares and draws the row of one member in a team match list. SetLook picks colours and
 * pictures by the user's team, so the builder's user must be set before it is called. SetUp then
 * copies the builder into the widgets and chooses between a medal and a written rank.
 */
#include "events/teammatch/UIEventTeamMatchRankingListItem.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"

namespace Orbwell {

void UIEventTeamMatchRankingListItemBuilder::SetLook(const EventTeamMatchListItemData& look) {
    // Serves as an index: Blue takes entry 1 of each colour array, any other group entry 0.
    const bool team = user.GroupType == Net::TeamMatchEventUserGroupType::Blue;
    baseColor = look.userListItemBaseColor;
    frameColor = look.teamColors[team];
    darkColor = look.teamDarkColors[team];
    nameTextColor = (user.IsPlayer() ? look.myNameTextColors : look.nameTextColors)[team];
    baseImage = look.userListItemBaseImage;
    frameImage = look.userListItemFrameImage;
}

void UIEventTeamMatchRankingListItem::SetUp(const UIEventTeamMatchRankingListItemBuilder& builder) {
    const MessageManager& messages = *MessageManager::I();
    userNameText->text = builder.user.GetDisplayName();
    userNameText->color = builder.nameTextColor;
    if (builder.baseImage) baseImage->sprite = builder.baseImage;
    if (builder.frameImage) frameImage->sprite = builder.frameImage;
    baseImage->color = builder.baseColor;
    frameImage->color = builder.frameColor;

    // 0 stands for a missing rank and matches no medal. Rank 2 lights the second medal and hides
    // the text; rank 12 lights none and shows the text.
    const int rank = builder.rank.value_or(0);
    for (int i = 0; i < int(rankImages.size()); ++i) rankImages[i]->Object().SetActive(rank == i + 1);
    rankText->SetEnabled(builder.rank && (rank < 1 || rank > int(rankImages.size())));
    rankText->text = messages.GetSubMessage("90000_TEAM_MATCH_RANK_TEXT", rank);

    scoreBaseImage->color = builder.darkColor;
    // A score of 0 is still written; only a missing one leaves the text empty.
    scoreText->text = builder.score ? Utility::FormatNumber(*builder.score) : "";
}

}
