#include "events/bingo/UIBingoEventCardBase.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "ingame/hud/Pictures.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/social/Friend.h"

namespace Orbwell {

using Status = Net::BingoEventMissionStatus;

// ---- A cell

void UIBingoEventMissionListItemBase::Setup(Mission mission, Request request) {
    bingoMission = mission;
    bingoRequestingMission = request;
    bingoMissionNumberText->text = std::to_string(mission->ViewNumber);
    achievedImage->SetEnabled(mission->MissionStatus == Status::Achieved);
    EnableAchievedEffect->SetActive(!request && mission->IsEnableAchieved);

    friendIconImage->Object().Parent()->SetActive(bool(request));
    if (!request) return;
    requestedText->SetEnabled(request->Mission->MissionStatus == Status::Requested);
    acceptedText->SetEnabled(request->Mission->MissionStatus == Status::Accepted);
    friendIconImage->SetEnabled(false);
    nonFriendIconImage->SetEnabled(!request->Friend);
    if (request->Friend) StartRoutine(ShowFace(friendIconImage, request->Friend->CharaId));
}

void UIBingoEventMissionListItemBase::SetMissionAchievedSprite(Ref<Sprite> sprite) { achievedImage->sprite = sprite; }

void UIBingoEventMissionListItemBase::SetSelected(bool isSelected) {
    WholeBackgroundImage->sprite = isSelected ? SelectedSprite : NonSelectedSprite;
}

// ---- Building the card

void UIBingoEventCardBase::SetAssetBundleUI(Ref<BingoEventCommonData> resourceData) {
    BingoCommonResourceData = resourceData;
    if (!resourceData) return;
    ListItemRootFrameImage->sprite = resourceData->bingoCardFrame;
    ListItemRootFrameImage->SetEnabled(bool(resourceData->bingoCardFrame));
    SelectedMissionUI->SetAssetBundleUI(resourceData->missionClear);
}

static UIBingoEventCardBase::Request FindRequestingMission(const Net::List<Net::BingoEventRequestMission>& requests,
                                                           int id) {
    for (std::size_t i = 0; i < requests.size(); ++i) {
        const auto& mission = requests[i].Mission;
        if (mission && mission->Id == id &&
            (mission->MissionStatus == Status::Requested || mission->MissionStatus == Status::Accepted))
            return requests.Share(i);
    }
    return nullptr;
}

void UIBingoEventCardBase::InitilizeMissions(const Net::List<Net::BingoEventMission>& missions,
                                             const Net::List<Net::BingoEventRequestMission>& requestMissions,
                                             Request challengingMission) {
    SelectedMissionUI->Close(0);
    Utility::DestroyChildren(*ListItemRoot);
    for (std::size_t i = 0; i < missions.size(); ++i) {
        Cell& cell = listItemTemplate.Instantiate(*ListItemRoot);
        if (BingoCommonResourceData) cell.SetMissionAchievedSprite(BingoCommonResourceData->missionAchievedSprite);
        cell.Setup(missions.Share(i), FindRequestingMission(requestMissions, missions[i].Id));
        cell.onClick = {this, &UIBingoEventCardBase::OnClickCell};
    }
    ChallengingMission = challengingMission;
    SetupFriendMission();
}

void UIBingoEventCardBase::SetupFriendMission() {
    FriendMissionConfirmButton->isInteractable = bool(ChallengingMission);
    FriendMissionInteractiveCoverImage->SetEnabled(!ChallengingMission);
    FriendMissionCommentObject->SetActive(bool(ChallengingMission));
    FriendMissionCommentText->text = MessageManager::I()->GetSubMessage("50000_BINGO_ACCEPTED_TEXT");
    FriendPommIconImage->SetEnabled(false);
    if (ChallengingMission && ChallengingMission->Friend)
        StartRoutine(ShowFace(FriendPommIconImage, ChallengingMission->Friend->CharaId));
}

// ---- Selecting: a second tap closes the panel again

void UIBingoEventCardBase::OnClickCell(Cell& cell) {
    Select(SelectedMissionListItem == &cell ? nullptr : &cell, false);
}

void UIBingoEventCardBase::OnClickFriendMissionConfirm() {
    Select(nullptr, !FriendMissionInteractiveCoverImage->IsEnabled());
}

void UIBingoEventCardBase::Select(Ref<Cell> cell, bool isFriendMission) {
    PlaySE(SE_SELECT);
    if (SelectedMissionListItem) SelectedMissionListItem->SetSelected(false);
    SelectedMissionListItem = cell;
    FriendMissionInteractiveCoverImage->SetEnabled(isFriendMission || !ChallengingMission);
    if (cell) {
        cell->SetSelected(true);
        SelectedMissionUI->Setup(cell->BingoMission(), cell->BingoRequestingMission(), nullptr);
    } else if (isFriendMission) {
        SelectedMissionUI->Setup(ChallengingMission->Mission, nullptr, ChallengingMission);
    } else {
        return SelectedMissionUI->Close(UIBingoEventMission::FADE_TIME);
    }
    SelectedMissionUI->Open(UIBingoEventMission::FADE_TIME);
}

}
