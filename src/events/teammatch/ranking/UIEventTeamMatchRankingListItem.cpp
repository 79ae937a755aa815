/*
 * Builds one row of a team match list in two steps: the builder gathers what is to be seen, and
 * SetUp writes it into the widgets, passing over several that a template may lack. A click on the
 * cheer button sends a notification that carries OnSuccessCheer as its follow-up. That method
 * lowers the cheer count in the match, which all rows share. When the count runs out, it reaches
 * the other rows through events named after member ids.
 */
#include "events/teammatch/ranking/UIEventTeamMatchRankingListItem.h"
#include "core/text/MessageKeys.h"
#include "core/text/MessageManager.h"
#include "core/util/SceneObjects.h"
#include "core/util/Utility.h"
#include "data/save/SaveData.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "events/teammatch/ranking/UIEventTeamMatchRankingDialog.h"
#include "events/teammatch/top/EventTeamMatchTopUiManager.h"
#include "events/teammatch/top/EventTeamMatchUtility.h"
#include "model/event/teammatch/TeamMatchEventTop.h"
#include "ui/widget/CharaIcons.h"

namespace Orbwell {

using MatchText = Message_TeamMatchEventCommon;
using RowBuilder = UIEventTeamMatchRankingListItemBuilder;

// Followed by the member's id.
constexpr const char* CheerButtonDisableEventKey = "CheerButtonDisable";

// ---- What a row is to show

Ask<Ref<EventTeamMatchListItemData>> LoadRowLook(Ref<EventTopDataBase> resource) {
    return Ask<Ref<EventTeamMatchListItemData>>([&](auto reply) {
        if (const auto data = Ref<EventTeamMatchOutGameData>::From(resource)) data->LoadListItemData(reply);
    });
}

void RowBuilder::SetLook(const EventTeamMatchListItemData& look) {
    // Used as an index: Blue takes the second entry of each colour pair, any other group the
    // first.
    const bool team = user.GroupType == Net::TeamMatchEventUserGroupType::Blue;
    baseColor = look.userListItemBaseColor;
    frameColor = look.teamColors[team];
    darkColor = look.teamDarkColors[team];
    nameTextColor = (user.IsPlayer() ? look.myNameTextColors : look.nameTextColors)[team];
    baseImage = look.userListItemBaseImage;
    frameImage = look.userListItemFrameImage;
    // Left empty for everybody else, and SetUp hides the emphasis frame when it is empty.
    if (user.IsPlayer()) emphasisFrameImage = look.userListItemEmphasisFrameImage;
}

void RowBuilder::SetScores(const Net::TeamMatchEventTop& match) {
    charaId = user.DisplayCharaId();
    score = user.Score;
    rankPoint = match.GetUserRankPoint(user);
    // Without points there is no rank, and so neither a medal nor a number in the row.
    if (user.Score > 0) rank = user.Rank;
}

void RowBuilder::SetRankChange(int lastRank) {
    // A smaller rank is the better one: from 5 to 3 is Up, from 3 to 3 Same, from 2 to 3 Down.
    rankChange = lastRank > user.Rank ? RankChange::Up : lastRank == user.Rank ? RankChange::Same : RankChange::Down;
}

void RowBuilder::SetTeamwork(const Net::TeamMatchEventTop& match, const Shared<Net::TeamMatchEventRankUser>& player) {
    // A viewer outside the match gets no cheer button and no playing mark, nor does the player's
    // own row.
    if (!player || user.UserId == player->UserId) return;
    // Set for team mates even when no cheer is left, so that the row can tell how many plays it
    // takes until the next.
    if (user.GroupType == player->GroupType) cheer = {match.SupportCnt > 0, match.SupportRefreshPlayCnt};
    isPlaying = user.IsPlaying;
}

// ---- The row

void UIEventTeamMatchRankingListItem::SetUp(const RowBuilder& builder) {
    const MessageManager& messages = *MessageManager::I();
    user = builder.user;
    userNameText->text = user.GetDisplayName();
    userNameText->color = builder.nameTextColor;
    if (builder.baseImage) baseImage->sprite = builder.baseImage;
    if (builder.frameImage) frameImage->sprite = builder.frameImage;
    baseImage->color = builder.baseColor;
    frameImage->color = builder.frameColor;

    // 0 stands for no rank. It matches no medal, as those are compared with 1, 2 and 3.
    const int rank = builder.rank.value_or(0);
    for (int i = 0; i < int(rankImages.size()); ++i) rankImages[i]->Object().SetActive(rank == i + 1);
    // The number appears only where no medal does: rank 2 shows a medal, rank 4 its number, and a
    // missing rank neither.
    rankText->SetEnabled(builder.rank && (rank < 1 || rank > int(rankImages.size())));
    rankText->text = messages.GetSubMessage(MatchText::TEAM_MATCH_RANK_TEXT, rank);

    scoreBaseImage->color = builder.darkColor;
    scoreText->text = builder.score ? Utility::FormatNumber(*builder.score) : "";

    Utility::SetActiveSceneObject(emphasisFrameImage, bool(builder.emphasisFrameImage));
    if (emphasisFrameImage) emphasisFrameImage->sprite = builder.emphasisFrameImage;
    if (charaImage) charaImage->Show(builder.charaId.value_or(0));
    // The images must be in the order of the enum: Up, Same, Down. Without a rank change none of
    // them equals it, and all are hidden.
    for (std::size_t i = 0; i < changeRankImages.size(); ++i)
        changeRankImages[i]->SetActive(builder.rankChange == RowBuilder::RankChange(i));
    if (rankPointText) {
        // Missing and negative points both leave the label empty, but 0 is shown as "0点".
        rankPointText->text = builder.rankPoint.value_or(-1) < 0 ? "" : fmt::format("{}点", *builder.rankPoint);
        rankPointText->outlineColor = builder.darkColor;
    }
    SetActiveCheck(playingUiObject, builder.isPlaying && !builder.isHot);
    SetActiveCheck(hotUiObject, builder.isHot);
    if (openStatusButton) openStatusButton->isInteractable = !user.IsPlayer();
    Utility::SetActiveSceneObject(cheerButton, builder.cheer.has_value());
    if (cheerButton && builder.cheer) ShowCheer(*builder.cheer);
}

void UIEventTeamMatchRankingListItem::OnClick() { EventTeamMatchUtility::OpenFriendDialog(user); }

// ---- Cheers

void UIEventTeamMatchRankingListItem::ShowCheer(const RowBuilder::Cheer& cheer) {
    const MessageManager& messages = *MessageManager::I();
    cheerButton->isInteractable = cheer.isPossible;
    cheerText->text = cheer.isPossible ? messages.GetSubMessage(MatchText::TEAM_MATCH_CHEER) : "";
    refreshText->text =
        cheer.isPossible ? "" : messages.GetSubMessage(MatchText::TEAM_MATCH_CHEER_REFRESH_TEXT, cheer.playsUntilNext);
    // Only a row that can still cheer has to listen. The handler below comes back with isPossible
    // left at false and ends here, so it doesn't register a second time.
    if (!cheer.isPossible) return;
    const auto disable = [this](const UiEventNotification& notification) {
        ShowCheer({.playsUntilNext = notification.args.at(0).As<int>()});
    };
    UiEventNotificationCenter::I().AddEventListener(CheerButtonDisableEventKey + std::to_string(user.MemberId),
                                                    {this, disable});
}

// The count isn't touched here. It changes only in OnSuccessCheer, which travels along as the
// action.
void UIEventTeamMatchRankingListItem::OnClickCheerButton() {
    const auto top = EventTeamMatchTopManager::I();
    UiEventNotificationCenter::I().Dispatch(
        "Cheer", {.sender = top->EventTopUiManager(),
                  .functionName = EventTopUiPartsBase::OnClickFuncName,
                  .eventTopResponse = top->EventTopResponse(),
                  .eventTopResource = top->EventTopResource(),
                  .args = {user},
                  .actionArray = {Action<>(this, &UIEventTeamMatchRankingListItem::OnSuccessCheer)}});
}

// After the last one nobody can be cheered for a while.
void UIEventTeamMatchRankingListItem::OnSuccessCheer() {
    const auto screen = EventTeamMatchTopManager::I()->EventTopUiManager();
    Net::TeamMatchEventTop& match = EventTeamMatchTopManager::I()->Match();
    screen->AddCheeredMemberIdWithSave(user.MemberId);
    SaveData::Save();
    // Lowered before the test: from 2 to 1 ends here, from 1 to 0 goes on to switch off the
    // cheers.
    if (--match.SupportCnt > 0) return;
    const auto& bus = UiEventNotificationCenter::I();
    // Goes out for the members of both teams. Rows that never offered a cheer have not registered
    // for it.
    for (const Net::TeamMatchEventRankUser& member : match.RankUsers)
        bus.Dispatch(CheerButtonDisableEventKey + std::to_string(member.MemberId),
                     {.sender = screen, .args = {match.SupportRefreshPlayCnt}});
    bus.Dispatch(UIEventTeamMatchRankingParts::UpdateRankingButtonBadge, {.sender = screen, .args = {false}});
}

}
