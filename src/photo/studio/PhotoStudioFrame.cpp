/*
 * Lets the player pick one of his photo frames from a scrolling list and lays its picture over the
 * photo. Init fetches the frames and fills the list, whose rows come back through UpdateView for
 * their content and through OnClick when tapped. Both go by currentFrameData, which outlasts the
 * closing of the picker until Clear.
 */
#include "photo/studio/PhotoStudioFrame.h"
#include "assets/sprite/LoadPicture.h"
#include "core/sound/PlaySE.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CameraFrameData.h"
#include "model/photo/CameraFrame.h"

namespace Orbwell {

// ---- A row

void PhotoStudioFrameListItem::Set(const Net::CameraFrame& frame, bool selected, int index, Action<int> click) {
    // A redraw of the list reaches rows that have not changed. Only a new index loads an icon; a
    // mere change of the mark does not.
    if (index == dataIndex && selected == isSelected) return;
    if (index != dataIndex) LoadPicture(*icon, frame.IconName);
    dataIndex = index;
    isSelected = selected;
    onClick = std::move(click);
    selectedDot->SetActive(isSelected);
}

// ---- The picker

void PhotoStudioFrame::Init() {
    haveCameraFrameList = Data<CameraFrameData>().GetAll();
    if (haveCameraFrameList.empty()) return;
    // Opening the picker again keeps the earlier choice.
    if (!currentFrameData) currentFrameData = haveCameraFrameList.Share(0);
    ShowName();
    frameList->Init(int(haveCameraFrameList.size()),
                    [this](int index, PhotoStudioFrameListItem& row) { return UpdateView(index, row); });
}

void PhotoStudioFrame::Clear() {
    currentFrameData = nullptr;
    LoadPicture(*frameImage, "");
}

void PhotoStudioFrame::ShowName() { frameName->text = currentFrameData->DisplayName; }

bool PhotoStudioFrame::UpdateView(int index, PhotoStudioFrameListItem& row) {
    const Net::CameraFrame& frame = haveCameraFrameList[std::size_t(index)];
    // Compared by Id, the mark also holds after Init has fetched a new list.
    row.Set(frame, frame.Id == currentFrameData->Id, index, {this, &PhotoStudioFrame::OnClick});
    return false;  // one that is chosen is only marked
}

// Of several pictures on their way the one that was picked last is shown.
void PhotoStudioFrame::OnClick(int index) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    currentFrameData = haveCameraFrameList.Share(std::size_t(index));
    ShowName();
    LoadPicture(*frameImage, currentFrameData->AssetName);
    // Moves the dot: the old row and the new one now differ from what they last showed.
    frameList->UpdateDisplayItems();
}

}
