/*
 * Fills the parts of the jigsaw top from the event response: the start button, the panel for the
 * next piece or reward, the name signs over the helpers, and the dialogs after a finished picture.
 * The panel works out its numbers first and then shows the piece with them. The name signs are
 * placed again whenever they are enabled, and the closing dialogs run one after the other before
 * their notification is marked as done.
 */
#include "events/jigsaw/top/JigsawParts.h"
#include "core/Constant.h"
#include "core/scene/SceneManager.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "events/framework/data/JigsawEventData.h"
#include "events/framework/kit/EventFollowers.h"
#include "events/framework/scenes/EventStart.h"
#include "events/jigsaw/JigsawParser.h"
#include "events/jigsaw/board/JigsawController.h"
#include "events/jigsaw/board/UIJigsawPiece.h"
#include "events/jigsaw/top/EventJigsawTopManager.h"
#include "model/event/EventTop.h"
#include "model/event/GameEvent.h"
#include "model/event/jigsaw/JigsawEventUser.h"
#include "model/event/totalpoint/ProgressValue.h"
#include "model/player/Item.h"
#include "ui/widget/ItemIcon.h"

namespace Orbwell {

constexpr float REWARD_ICON_SIZE = 110;
constexpr float NameMaxWidth = 100;

void UIEventJigsawStartGameParts::GameStart(const UiEventNotification& notification) {
    const auto start = std::make_shared<EventStart>();
    // The helpers travel with the start data, so the next scene gets the same ones as this
    // response lists.
    start->jigsawSupportUsers = notification.eventTopResponse->JigsawEvent->AssistantUsers;
    SceneManager::I()->Dispatch(SceneType::EventTop, "OnSelectStart", start);
}

// ---- The next piece, or the next reward

static std::string HexOf(Color color) {
    // Each component must lie between 0 and 1 to give two digits: 0.5 becomes 127.5, is rounded to
    // 128 and written as 80.
    const auto part = [](float value) { return int(std::lround(value * 255)); };
    return fmt::format("{:02x}{:02x}{:02x}", part(color.r), part(color.g), part(color.b));
}

Routine UIEventJigsawPieceRewardParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                             Ref<EventTopDataBase> resource) {
    const auto event = response->JigsawEvent;
    // With a resource of another kind the labels keep the colors they have.
    if (const auto look = Ref<EventJigsawOutGameData>::From(resource)) {
        highlight = HexOf(look->eventTopTextHighlightColor);
        for (const auto& text : {pointMessageText, rewardMessageText}) {
            text->color = look->eventTopTextNormalColor;
            text->outlineColor = look->eventTopTextOutlineColor;
        }
    }
    // ChangeMode only hides the mode it leaves, so all of them have to be hidden once at the
    // start.
    for (const auto& root : showModeRoot) root->SetActive(false);
    if (event->IsComplete()) {
        switchButtonRoot->SetActive(false);
        co_return ChangeMode(ShowMode::Complete);
    }
    ShowReward(*event);
    // Has to run before ShowPiece, which draws the piece with the ratio worked out here.
    ShowPoints(*event);
    ChangeMode(ShowMode::Point);
    co_await ShowPiece(event);
}

void UIEventJigsawPieceRewardParts::ShowReward(const Net::JigsawEventTop& event) {
    const auto next = event.GetNextReward();
    // Without a reward there is nothing to switch to, so the button goes and the panel stays on
    // the points.
    switchButtonRoot->SetActive(next && next->Reward && !next->Reward->Items.empty());
    if (!switchButtonRoot->IsActive()) return;
    ItemIcon::Create(*rewardIconRoot).SetItem(next->Reward->Items[0], REWARD_ICON_SIZE, false);
    // The piece being filled counts too: at stage 3 with a reward at stage 5, 5 - 3 + 1 = 3 pieces
    // are needed.
    const int pieces = next->Stage - event.UserJigsawEventStatus->Stage + 1;
    rewardMessageText->text = MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_NEED_PIECE", highlight, pieces);
}

void UIEventJigsawPieceRewardParts::ShowPoints(const Net::JigsawEventTop& event) {
    const auto& points = event.UserJigsawEventStatus->StageProgress;
    const int full = points ? points->MaxValue - points->MinValue : 0;
    // The empty share, not the filled one: from 100 to 300 with 150 reached, 1 - 50 / 200 = 0.75.
    // Without progress, or with a range of no length, full is 0, so nothing is divided and the
    // piece counts as empty.
    ratio = full > 0 ? 1 - float(points->CurrentValue - points->MinValue) / float(full) : 1;
    const std::string missing = Utility::FormatNumber(points ? points->MaxValue - points->CurrentValue : 0);
    pointMessageText->text = MessageManager::I()->GetSubMessage("80000_JIGSAW_PUZZLE_NEED_POINT", highlight, missing);
}

// The top's own board lends it, unless that still shows the picture before.
Routine UIEventJigsawPieceRewardParts::ShowPiece(Shared<Net::JigsawEventTop> event) {
    const UserJigsaw current = event->CurrentUserJigsaw();
    Ref<JigsawController> board = EventJigsawTopManager::I()->Jigsaw();
    if (event->PerformanceUserJigsaw().Id != current.Id) {
        board = JigsawController::Create(Object());
        // Only the one piece is loaded, under this part's own object, and it must be there before
        // GetPiece asks for it.
        co_await board->LoadPiece(current.Id, current.CurrentIndex, JigsawScaleType::Default, ratio);
    }
    const auto piece = board ? board->GetPiece(current.CurrentIndex) : nullptr;
    if (piece) piece->ShowIn(*pieceRoot, ratio);
}

void UIEventJigsawPieceRewardParts::OnClickSwitchButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    // Complete is final; a click can't lead out of it.
    if (currentShowMode != ShowMode::Complete)
        ChangeMode(currentShowMode == ShowMode::Point ? ShowMode::Reward : ShowMode::Point);
}

void UIEventJigsawPieceRewardParts::ChangeMode(ShowMode mode) {
    // The enum's value is the index, so the roots must be listed as Reward, Point, Complete.
    // Hiding comes before showing, so that choosing the present mode again leaves it visible.
    showModeRoot.at(std::size_t(currentShowMode))->SetActive(false);
    currentShowMode = mode;
    showModeRoot.at(std::size_t(mode))->SetActive(true);
}

// ---- Names

Routine UIEventJigsawPommNameParts::SetUp(Ref<RectTransform>, Shared<Net::EventTopResponse> response,
                                          Ref<EventTopDataBase>) {
    const auto helpers = response->JigsawEvent->AssistantUsers;
    // Helpers beyond the number of signs get no name.
    users = std::min(helpers.size(), pommNameMessages.size());
    for (std::size_t i = 0; i < users; ++i) {
        const auto user = helpers.Share(i);
        // The name has to be fetched before it is read below; the helpers are dealt with one after
        // another.
        co_await Net::FetchDisplayName(user);
        // The friend type is an index into the settings, and at() throws if there is none for it.
        const auto type = std::size_t(user->GetFriendType());
        const PommNameMeesage& sign = pommNameMessages[i];
        sign.Show(InRows(*sign.NameText, user->FetchedDisplayName, NameMaxWidth, NameMaxWidth),
                  pommNameSettings.at(type), type != 0);
    }
    UpdateAllPosition();
}

void UIEventJigsawPommNameParts::UpdateAllPosition() {
    const auto top = EventJigsawTopManager::I();
    const auto scenery = top ? Ref<EventJigsawTopModelManager>::From(top->EventTopModelManager()) : nullptr;
    // Goes through all signs, not just the used ones, so those without a helper or a visible pomm
    // are hidden. Before SetUp has run, users is 0 and none is shown.
    for (std::size_t i = 0; i < pommNameMessages.size(); ++i) {
        GameObject& sign = *pommNameMessages[i].Root;
        const auto pomm = scenery && i < users ? scenery->TryGetCharaRoot(int(i)) : nullptr;
        sign.SetActive(bool(pomm));
        if (pomm)
            sign.GetComponent<UIFollowTransformObject>()->SetUpFollowObject(scenery->CurrentDirectionCamera(), pomm);
    }
}

// ---- After a picture

Routine JigsawEventShareDialog::OpenAndWaitForClose(Shared<Net::Jigsaw> picture) {
    jigsaw = picture;
    if (jigsaw->IsShareCampaignEnabled()) co_await CreateShareCampaignBalloon(jigsaw, campaignBalloonParent);
    co_await Ask<>([this](auto closed) { OpenDialog(true, {}, closed); });
    // The dialog destroys its own object after closing, so each opening needs a new one.
    Object().Destroy();
}

void JigsawEventShareDialog::OnClickYes() {
    // Keeps a second tap from sharing twice. The buttons come back only if sharing fails; after a
    // success the dialog closes.
    ChangeEnabledAllButtons(false);
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto onShared = [this](bool isShared) {
        if (isShared) return CloseDialog();
        CommonUIManager::I()->OpenOKDialog(TextOf(Message::EXTERNAL_SERVICE_SHARE_FAILED));
        ChangeEnabledAllButtons(true);
    };
    // It isn't on the picture itself.
    const auto onPicture = [this](bool isTaken) { Active(isTaken); };
    CommonUIManager::I()->Share(jigsaw->ShareParam, {this, onShared}, {this, onPicture});
}

void JigsawEventShareDialog::OnClickNo() {
    ChangeEnabledAllButtons(false);
    PlaySE(SE_ID::TAP_CLOSE);
    CloseDialog();
}

Routine UIEventJigsawJigsawCompleteParts::InvokeForget(UiEventNotification notification) {
    const Net::EventTopResponse& top = *notification.eventTopResponse;
    const Net::JigsawEventTop& event = *top.JigsawEvent;
    // The present status may already belong to the next picture, so the finished one is looked up
    // by the previous status.
    const auto group = event.StageGroup(event.PreviousUserJigsawEventStatus().StageGroup);
    const auto picture = group ? JigsawParser::JigsawOf(top.Event->Id, *group, *event.UserJigsawEventStatus) : nullptr;
    if (picture && picture->IsSharable)
        co_await notification.sender->CreateDialog(shareDialogTemplate).OpenAndWaitForClose(picture);
    if (const auto info = event.AssistedUserInfo; info && !info->AssistedUsers.empty())
        co_await notification.sender->CreateDialog(supportFriendsDialogTemplate).Show(info->AssistedUsers);
    // Reached even if neither dialog was opened, so that whoever waits for the notification can go
    // on.
    notification.Done();
}

}
