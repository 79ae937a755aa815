/*
 * Builds the bingo card and keeps its cells, the friend's mission and the panel for the selected
 * mission in step. InitilizeMissions creates the cells anew, while UpdateMissions sets the
 * existing ones up again and keeps the selection. Taps go through Select, which records the chosen
 * cell in SelectedMissionListItem; an open panel with no chosen cell means that the friend's
 * mission is shown. ShowSelected fills the panel from that state.
 */
#include "events/bingo/card/UIBingoEventCardBase.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "events/bingo/SE_ID.h"
#include "ingame/hud/Pictures.h"
#include "model/event/bingo/BingoEventResult.h"
#include "model/social/Friend.h"

namespace Orbwell {

using Status = Net::BingoEventMissionStatus;

static bool IsDoneByPlay(const Net::BingoEventMission& mission) {
    return mission.ProgressType == Net::ProgressType::Success;
}

// Success in the running play takes the hint away, even though the mission itself still says that
// it can be achieved.
static bool CanBeDoneNow(const Net::BingoEventMission& mission) {
    return mission.IsEnableAchieved && !IsDoneByPlay(mission);
}

// ---- A cell

void UIBingoEventMissionListItem::Setup(Mission mission, Request request) {
    bingoMission = mission;
    bingoRequestingMission = request;
    bingoMissionNumberText->text = std::to_string(mission->ViewNumber);
    achievedImage->SetEnabled(mission->MissionStatus == Status::Achieved);
    currentAchievedEffect->SetActive(IsDoneByPlay(*mission));
    // Comes after the two fields are set, as it reads both of them.
    SetEnableAchievedEffect(true);

    friendIconImage->Object().Parent()->SetActive(bool(request));
    if (!request) return;
    requestedText->SetEnabled(request->Mission->MissionStatus == Status::Requested);
    acceptedText->SetEnabled(request->Mission->MissionStatus == Status::Accepted);
    // A cell that is set up again may still carry the last friend's face, so it goes off before
    // ShowFace starts on the new one.
    friendIconImage->SetEnabled(false);
    nonFriendIconImage->SetEnabled(!request->Friend);
    if (request->Friend) StartRoutine(ShowFace(friendIconImage, request->Friend->CharaId));
}

void UIBingoEventMissionListItem::SetMissionAchievedSprite(Ref<Sprite> sprite) { achievedImage->sprite = sprite; }
void UIBingoEventMissionListItem::SetAchievedImageEnable(bool isAchieved) { achievedImage->SetEnabled(isAchieved); }
void UIBingoEventMissionListItem::SetEnableButton(bool enable) { listItemButton->SetEnabled(enable); }

void UIBingoEventMissionListItem::SetEnableAchievedEffect(bool enable) {
    // A mission that is tied to a request gives no hint, whatever the caller wants.
    EnableAchievedEffect->SetActive(enable && !bingoRequestingMission && CanBeDoneNow(*bingoMission));
}

void UIBingoEventMissionListItem::SetSelected(bool isSelected) {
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
        // Only a request that is open or accepted ties a friend to the cell; the first match wins,
        // and null means that there is none.
        if (mission && mission->Id == id &&
            (mission->MissionStatus == Status::Requested || mission->MissionStatus == Status::Accepted))
            return requests.Share(i);
    }
    return nullptr;
}

void UIBingoEventCardBase::InitilizeMissions(const Missions& missions, const Requests& requestMissions,
                                             Request challengingMission) {
    // Closed with a time of 0, as the missions it shows are about to be replaced.
    SelectedMissionUI->Close(0);
    CreateItems(*ListItemRoot, missions, requestMissions);
    ChallengingMission = challengingMission;
    SetupFriendMission();
}

void UIBingoEventCardBase::CreateItems(GameObject& root, const Missions& missions, const Requests& requestMissions) {
    Utility::DestroyChildren(root);
    // These refer to the children that were just destroyed, so they go before new ones are added.
    Items.clear();
    for (std::size_t i = 0; i < missions.size(); ++i) {
        Cell& cell = listItemTemplate.Instantiate(root);
        if (BingoCommonResourceData && BingoCommonResourceData->missionAchievedSprite)
            cell.SetMissionAchievedSprite(BingoCommonResourceData->missionAchievedSprite);
        // Cell i gets mission i, and UpdateMissions relies on that order.
        cell.Setup(missions.Share(i), FindRequestingMission(requestMissions, missions[i].Id));
        cell.onClick = {this, &UIBingoEventCardBase::OnClickCell};
        Items.push_back(cell);
    }
}

// The same cells, as they stand now.
void UIBingoEventCardBase::UpdateMissions(const Missions& missions, const Requests& requestMissions,
                                          Request challengingMission) {
    // The shorter list sets the limit: with 9 cells and 8 missions the last cell stays as it was.
    for (std::size_t i = 0; i < std::min(Items.size(), missions.size()); ++i)
        Items[i]->Setup(missions.Share(i), FindRequestingMission(requestMissions, missions[i].Id));
    ChallengingMission = challengingMission;
    const bool showsFriendMission = SelectedMissionUI->IsOpened() && !SelectedMissionListItem;
    SetupFriendMission();
    // If the friend's mission has gone while it was on show, ShowSelected would have nothing to
    // read, so the panel is hidden instead.
    if (showsFriendMission && !ChallengingMission) return HideSelectedMissionUI();
    // SetupFriendMission has just taken the cover off if there is a mission; it goes back on while
    // that mission is on show.
    FriendMissionInteractiveCoverImage->SetEnabled(showsFriendMission || !ChallengingMission);
    if (SelectedMissionUI->IsOpened()) ShowSelected();
}

void UIBingoEventCardBase::SetupFriendMission() {
    const auto forFriend = ChallengingMission ? ChallengingMission->Mission : nullptr;
    friendMissionAchievedEffect->SetActive(forFriend && IsDoneByPlay(*forFriend));
    friendMissionAchievableEffect->SetActive(forFriend && CanBeDoneNow(*forFriend));
    FriendMissionConfirmButton->Object().GetComponent<Image>()->sprite =
        forFriend ? missionConfirmButtonSprite : missionConfirmButtonSpriteInteractive;
    FriendMissionConfirmButton->isInteractable = bool(forFriend);
    FriendMissionInteractiveCoverImage->SetEnabled(!forFriend);
    FriendMissionCommentObject->SetActive(bool(forFriend));
    FriendMissionCommentText->text = MessageManager::I()->GetSubMessage("50000_BINGO_ACCEPTED_TEXT");
    FriendPommIconImage->SetEnabled(false);
    if (ChallengingMission && ChallengingMission->Friend)
        StartRoutine(ShowFace(FriendPommIconImage, ChallengingMission->Friend->CharaId));
}

// Particles don't fade with the dialog that it is in.
void UIBingoEventCardBase::Close() {
    ListItemRoot->SetActive(false);
    friendMissionButtonRoot->SetActive(false);
    SelectedMissionUI->Close(UIBingoEventMission::FADE_TIME);
}

// ---- What shows over it looks for its cells

Ref<UIBingoEventCardBase::Cell> UIBingoEventCardBase::FindMissionItem(int missionId) const {
    for (const Ref<Cell>& cell : Items)
        if (cell && cell->BingoMission()->Id == missionId) return cell;
    return nullptr;
}

void UIBingoEventCardBase::SetEnableBingoMass(bool enable) {
    for (const Ref<Cell>& cell : Items) cell->SetEnableButton(enable);
    // Enabling the cells doesn't wake this button unless there is a friend's mission behind it.
    FriendMissionConfirmButton->isInteractable = enable && ChallengingMission;
}

void UIBingoEventCardBase::SetEnableAchievedEffect(bool enable) {
    for (const Ref<Cell>& cell : Items) cell->SetEnableAchievedEffect(enable);
    const auto forFriend = ChallengingMission ? ChallengingMission->Mission : nullptr;
    friendMissionAchievableEffect->SetActive(enable && forFriend && CanBeDoneNow(*forFriend));
}

// ---- Selecting: a second tap closes the panel again

void UIBingoEventCardBase::OnClickCell(Cell& cell) {
    PlaySE(SE_ID::BINGO_TAP);
    // Tapping the chosen cell again passes null, which closes the panel. OnSelect is told of the
    // tap either way.
    Select(SelectedMissionListItem == &cell ? nullptr : &cell, false);
    OnSelect(cell);
}

void UIBingoEventCardBase::OnClickFriendMissionConfirm() {
    PlaySE(SE_ID::BINGO_TAP);
    // The cover doubles as the memory of whether the friend's mission is on show: off means that
    // this tap opens it, on means that it closes. With no such mission the cover stays on, so
    // Select doesn't open an empty panel.
    Select(nullptr, !FriendMissionInteractiveCoverImage->IsEnabled());
}

void UIBingoEventCardBase::Select(Ref<Cell> cell, bool isFriendMission) {
    // The old cell has to lose its mark before the field is overwritten.
    if (SelectedMissionListItem) SelectedMissionListItem->SetSelected(false);
    SelectedMissionListItem = cell;
    FriendMissionInteractiveCoverImage->SetEnabled(isFriendMission || !ChallengingMission);
    if (!cell && !isFriendMission) return SelectedMissionUI->Close(UIBingoEventMission::FADE_TIME);
    if (cell) cell->SetSelected(true);
    // Filled before it opens, so that the last mission doesn't fade in first.
    ShowSelected();
    SelectedMissionUI->Open(UIBingoEventMission::FADE_TIME);
}

// Needs a chosen cell or a ChallengingMission; Select and UpdateMissions see to that before they
// call it.
void UIBingoEventCardBase::ShowSelected() {
    const Ref<Cell>& cell = SelectedMissionListItem;
    if (cell) SelectedMissionUI->Setup(cell->BingoMission(), cell->BingoRequestingMission(), nullptr);
    else SelectedMissionUI->Setup(ChallengingMission->Mission, nullptr, ChallengingMission);
}

}
