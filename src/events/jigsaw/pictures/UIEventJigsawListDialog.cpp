/*
 * Shows an event's pictures as pages to glide through, with a dialog around them for counts,
 * sharing and campaigns. SetUp gives the snap view its pictures and the player's position; pages
 * are then filled through UpdateItem, and Select tells listeners which picture is in the middle. A
 * page loads either a finished image or a board with the pieces placed so far, unless it is
 * locked. The dialog keeps the selected picture, since sharing works on it later.
 */
#include "events/jigsaw/pictures/UIEventJigsawListDialog.h"
#include "core/Constant.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Collections.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/JigsawData.h"
#include "engine/ui/Label.h"
#include "events/framework/top/EventTopUiLayoutBase.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "ui/effect/DrawAboveCanvas.h"

namespace Orbwell {

// Relies on Ids rising in the order of play. With the player on Id 12, pictures 11 and 12 are open
// and 13 is locked, unless 13 is already completed.
static bool IsLocked(const Net::Jigsaw& picture, const UserJigsaw& user) {
    return !picture.IsCompleted && picture.Id > user.Id;
}

// ---- A picture. What comes late, for one from before, isn't shown

void UIEventJigsawSnapItem::Show(Shared<Net::Jigsaw> picture, UserJigsaw user, int index) {
    // A page can be filled again with another picture, so the old board goes and the load under
    // way is stopped before a new one starts.
    Utility::DestroySceneObject(std::exchange(board, nullptr));
    loading.Stop();
    // Off until a new image has come, or the former picture's would be seen meanwhile.
    completeImage->SetEnabled(false);
    const bool isLocked = IsLocked(*picture, user);
    lockObject->SetActive(isLocked);
    // The index counts from 0 and page numbers from 1, so the third page (index 2) names 2, the
    // picture before it.
    if (isLocked) lockText->text = MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_TO_COMPLETE_PUZZLE", index);
    else RestartRoutine(loading, picture->IsCompleted ? ShowImage(picture) : ShowBoard(picture, user.CurrentIndex));
}

Routine UIEventJigsawSnapItem::ShowImage(Shared<Net::Jigsaw> picture) {
    return JigsawController::LoadImage(picture, {this, [this](Ref<Sprite> image) {
                                                     if (image) EventUtilityBase::SetSprite(*completeImage, image);
                                                 }});
}

Routine UIEventJigsawSnapItem::ShowBoard(Shared<Net::Jigsaw> picture, int placed) {
    board = JigsawController::Create(jigsawRoot);
    co_await board->LoadJigsaw(picture);
    // Without a config there is no scale to read, so the board stays as loaded and no pieces are
    // shown on it.
    if (!board->Config()) co_return;
    board->Object().Transform().scale = Vec3(board->Config()->JigsawUIScale);
    board->ShowPiece(placed);
    board->Object().AddComponent<DrawAboveCanvas>();
}

void UIEventJigsawSnapItem::ShowPicture(bool isShown) {
    completeImage->Object().SetActive(isShown);
    jigsawRoot->SetActive(isShown);
}

// ---- All of them

void UIEventJigsawSnapView::SetUp(std::vector<Shared<Net::Jigsaw>> pictures, UserJigsaw user) {
    _jigsaws = std::move(pictures);
    _userJigsaw = user;
    // A player whose picture isn't in the list begins at page 0.
    const int first = std::max(FindIndex(_jigsaws, [=](const auto& each) { return each->Id == user.Id; }), 0);
    Init(int(_jigsaws.size()), {}, first);
    // Selected by hand, so that the page number, the frame and the listeners have a picture before
    // anyone has glided.
    Select(first);
}

void UIEventJigsawSnapView::UpdateItem(int index, UIEventJigsawSnapItem& page) {
    if (HasIndex(_jigsaws, index)) page.Show(_jigsaws[std::size_t(index)], _userJigsaw, index);
}

// While they glide, only the frame is seen.
void UIEventJigsawSnapView::OnSnapEnd(int index) {
    ShowPictures(true);
    Select(index);
}

void UIEventJigsawSnapView::ShowPictures(bool areShown) {
    for (const auto& page : Pool()) static_cast<UIEventJigsawSnapItem&>(*page.Item).ShowPicture(areShown);
}

void UIEventJigsawSnapView::Select(int index) {
    // Leaves the former selection as it is when the index lies outside the list.
    if (!HasIndex(_jigsaws, index)) return;
    pageNumberText->text = Format("{0} / {1}", index + 1, int(_jigsaws.size()));
    const auto& picture = _jigsaws[std::size_t(index)];
    frame->SetActive(!IsLocked(*picture, _userJigsaw));
    OnSelected(picture);
}

void UIEventJigsawSnapView::OnClickLeft() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    MovePrevIndex(0);
}

void UIEventJigsawSnapView::OnClickRight() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    MoveNextIndex(0);
}

// ---- Their dialog

std::vector<Shared<Net::Jigsaw>> PicturesOfEvent(int eventId) {
    // Keeps the order of the data table, which becomes the order of the pages and, for adventures,
    // the one rewards are matched by.
    std::vector<Shared<Net::Jigsaw>> pictures;
    for (int i = 0; i < Data<JigsawData>().Count(); ++i)
        if (const auto picture = Data<JigsawData>().GetByIndex(i); picture->EventId == eventId)
            pictures.push_back(picture);
    if (pictures.empty()) LogError("jigsaw not found");
    return pictures;
}

void UIEventJigsawListDialog::SetOpen(const Net::EventTopResponse& response) {
    const auto pictures = PicturesOfEvent(response.Event->Id);
    if (pictures.empty()) return shareButton->SetActive(false);
    const Net::JigsawEventTop& event = *response.JigsawEvent;
    // Must come before SetUp, whose first Select fills selected and decides whether the share key
    // shows.
    snapView->OnSelected.Add(this, &UIEventJigsawListDialog::OnSelectedJigsaw);
    snapView->SetUp(pictures, event.CurrentUserJigsaw());
    topMessages.at(0).countText->text = std::to_string(event.UserJigsawEventStatus->ClearStageCount);
    topMessages.at(1).countText->text = std::to_string(event.UserJigsawEventStatus->ClearStageGroupCount);
}

void UIEventJigsawListDialog::OnClickSwitchButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    topMessages[currentMessageType].root->SetActive(false);
    // Wraps round: with two messages, 0 goes to 1 and 1 back to 0.
    currentMessageType = (currentMessageType + 1) % topMessages.size();
    topMessages[currentMessageType].root->SetActive(true);
}

void UIEventJigsawListDialog::OnSelectedJigsaw(Shared<Net::Jigsaw> picture) {
    selected = picture;
    shareButton->SetActive(picture->IsSharable);
    // The earlier balloon's routine is stopped and its object removed first, so that one picture's
    // campaign doesn't stay beside another's key.
    balloon.Stop();
    Utility::DestroyChildren(*shareCampaignBalloonParent);
    if (picture->IsShareCampaignEnabled())
        RestartRoutine(balloon, CreateShareCampaignBalloon(picture, shareCampaignBalloonParent));
}

// What leads away, here and on the top, isn't on the picture that goes out.
void UIEventJigsawListDialog::OnClickShareButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Hidden before the share starts; the callback brings the keys back whether it worked or not,
    // or the dialog could no longer be closed.
    ShowKeys(false);
    const auto onShared = [this](bool isShared) {
        if (!isShared) CommonUIManager::I()->OpenOKDialog(TextOf(Message::EXTERNAL_SERVICE_SHARE_FAILED));
        ShowKeys(true);
    };
    CommonUIManager::I()->Share(selected->ShareParam, {this, onShared});
}

void UIEventJigsawListDialog::ShowKeys(bool isShown) {
    Utility::SetActiveAllSceneObject({closeButton, shareButton, shareCampaignBalloonParent}, isShown);
    EventJigsawTopManager::I()->EventTopUiManager()->CurrentUiLayout()->ShowKeys(isShown);
}

void UIEventJigsawListDialog::OnClickClose() {
    // While ShowKeys has hidden the close key for a share, a close from elsewhere is ignored too.
    // HasEscapeClose asks the same question.
    if (closeButton->IsActive()) UIAutoDisplayFooterHeaderDialogBase::OnClickClose();
}

// Both parameters are taken by value: they live in the coroutine while the model loads, and the
// lambda refers to them there.
Routine CreateShareCampaignBalloon(Shared<Net::Jigsaw> picture, Ref<GameObject> parent) {
    co_await Ask<Ref<GameObject>>(
        [&](auto made) { EventUtilityBase::LoadModel(parent, picture->shareCampaignBalloonAssetName, true, made); });
}

}
