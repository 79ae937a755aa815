/*
 * Ranks the party's members by what they gave to the mission and fills one row for each. The
 * widget collects the seats that have progress, sorts them and hands each row its member, progress
 * and seat. The seat index has to travel through the sorting, because the colors go by seat and
 * not by rank.
 */
#include "events/party/result/EachUserResultWidget.h"
#include "core/resource/ResourceManager.h"
#include "core/text/MessageManager.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "model/event/party/PartyEventResult.h"
#include "model/event/party/PartyLobbyInfo.h"
#include "model/event/party/UserPartyEventStatus.h"
#include "model/puzzle/InGameMissionProgress.h"
#include "model/puzzle/PartyProgress.h"
#include "model/puzzle/StageMissionInGame.h"

namespace Orbwell {

// Who gave the same stand as they sit. There is nothing to tell of strangers to the lobby.
void EachUserResultWidget::Prepare(const Resource& resource, const Net::PartyEventResult& result) {
    frameImage->sprite = resource.FrameSprite;
    const Net::PartyLobbyInfo& lobby = *result.PartyLobbyInfo;
    std::vector<std::pair<int, Shared<Net::InGameMissionProgress>>> seats;
    // Members for whom no progress is found are left out, so there can be fewer rows than members.
    for (std::size_t seat = 0; seat < lobby.PartyEventUsers.size(); ++seat)
        if (const auto own = result.PartyProgress->FindTargetUsersMissionProgress(lobby.PartyEventUsers[seat].UserId))
            seats.emplace_back(int(seat), own);
    // The negated value puts the highest first while equal values stay in the order of their
    // seats: 50, 80 and 80 at seats 0, 1 and 2 come out as 1, 2, 0.
    std::ranges::sort(seats, {}, [](const auto& seat) { return std::pair(-seat.second->MissionValue, seat.first); });

    const auto& mission = lobby.PartyEventMission->StageMission;
    const std::vector<int> best = result.PartyProgress->MvpUserIds();
    for (std::size_t row = 0; row < widgetItems.size(); ++row) {
        // Rows without a member are hidden. If there are more members than rows, the lowest ones
        // aren't shown.
        widgetItems[row]->Object().SetActive(row < seats.size());
        if (row >= seats.size()) continue;
        const auto& [seat, progress] = seats[row];
        widgetItems[row]->Prepare(resource.WidgetItemResource, lobby.PartyEventUsers[std::size_t(seat)], seat,
                                  *progress, mission ? mission->UnitText : "",
                                  std::ranges::count(best, progress->UserId) > 0);
    }
}

void EachUserResultWidgetItem::Prepare(const Resource& resource, const Net::PartyEventUser& member, int seat,
                                       const Net::InGameMissionProgress& progress, const std::string& unit,
                                       bool isMvp) {
    // A seat without an entry keeps what the widget already has. Each table is checked by itself,
    // as their lengths may differ.
    if (HasIndex(resource.PlayerColors, seat)) backgroundImage->color = resource.PlayerColors[std::size_t(seat)];
    if (HasIndex(resource.TextOutlineColors, seat))
        lostConnectionText->outlineColor = resource.TextOutlineColors[std::size_t(seat)];
    if (HasIndex(resource.SelfIndicateArrowSprites, seat))
        selfIndicateArrowImage->sprite = resource.SelfIndicateArrowSprites[std::size_t(seat)];
    selfIndicateArrowImage->Object().SetActive(member.IsSelf());
    mvpTextImage->SetActive(isMvp);
    // The same test hides the value and shows the lost connection text, so one of the two is
    // visible and never both.
    missionValueText->Object().SetActive(!progress.HasLostConnectionWithNoProgress());
    missionValueText->text = Format("{0:N0}{1}", progress.MissionValue, unit);
    lostConnectionText->Object().SetActive(progress.HasLostConnectionWithNoProgress());
    lostConnectionText->text = MessageManager::I()->GetSubMessage("70000_PARTY_LOST_CONNECTION");
    const auto show = [this](Ref<Sprite> face) { Utility::DrawSprite(*userCharaImage, face, true, false); };
    // The face is drawn by a callback, so this method doesn't count on the sprite being there when
    // it returns.
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(member.CharaId, {this, show});
}

}
