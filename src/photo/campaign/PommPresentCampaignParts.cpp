/*
 * Lets the player move through the campaign, take a pomm, or look for a ticket. The parts share
 * the record behind Presents(): Browse writes the selection into it before it opens the list, and
 * the other parts read it when they are set up or tapped. Taking a pomm sends the choice to the
 * server, renews the record and lets the new ticket count decide the next screen. Whatever leads
 * out of the campaign for a while runs as a routine of the UI manager.
 */
#include "photo/campaign/PommPresentCampaignParts.h"
#include "core/scene/SceneManager.h"
#include "core/sound/PlaySE.h"
#include "core/util/Collections.h"
#include "engine/ui/Label.h"
#include "events/framework/top/EventUtilityBase.h"
#include "events/reward/UIEventItemGetDialog.h"
#include "model/player/RewardData.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/profile/ProfileVisit.h"
#include "photo/segment/SceneKit.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

using Net::CharaPresentCampaignCategory;
using Net::CharaPresentCampaignCategoryType;

// Does nothing once the campaign's scene has gone.
static void ChangeTo(CampaignScreen screen) {
    if (const auto ui = PommPresentCampaignUiManager::I()) ui->ChangeTo(screen);
}

// ---- Ways between the screens, and out

void CampaignUiPartsBase::OnClick(const UiEventNotification&) { PlaySE(SE_ID::APPEAR_MENU_WINDOW); }

void CampaignUiPartsBase::Browse(Net::CharaPresentCampaign::CategorySelectData selection) {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // Tested before anything is stored, so a tap on an empty category leaves the player and the
    // former selection where they are.
    if (selection.GetTargetCharas(Presents().PresentCharas).empty()) return;
    // Has to precede the change of screen, so that the next one finds the selection.
    Presents().CategorySelectedData = std::move(selection);
    ChangeTo(CampaignScreen::PommSelect);
}

void CampaignBackToMapParts::OnClick(const UiEventNotification&) {
    PlaySE(SE_ID::TAP_CLOSE);
    SceneManager::I()->Dispatch(SceneType::Campaign, "Close", SceneType::Map);
}

void CmapaignHelpButtonParts::OnClick(const UiEventNotification& notification) {
    CampaignUiPartsBase::OnClick(notification);
    OpenCampaignPage(CurrentCampaign().NewsUrl);
}

void PommPresentCampaignBackToTopParts::OnClick(const UiEventNotification&) {
    PlaySE(SE_ID::TAP_CLOSE);
    ChangeTo(CampaignScreen::MainMenu);
}

void PommPresentCampaignBackParts::OnClick(const UiEventNotification&) {
    PlaySE(SE_ID::TAP_CLOSE);
    const auto& selection = Presents().CategorySelectedData;
    ChangeTo(selection && !selection->isRecommended ? CampaignScreen::PommCategorySelect : CampaignScreen::MainMenu);
}

// ---- The menu

void PommPresentCampaignMainMenuParts::OnClickRecommend() { Browse({}); }

void PommPresentCampaignMainMenuParts::OnClickCategory() { ChangeTo(CampaignScreen::PommCategorySelect); }

void PommPresentCampaignMainMenuParts::OnClickAll() {
    const auto all = Find(Presents().PresentCategories, [](const CharaPresentCampaignCategory& category) {
        return category.Type == CharaPresentCampaignCategoryType::All;
    });
    // Without a category of the type All the id is -1, and Browse decides whether that yields any
    // pomm.
    Browse({.isRecommended = false, .categoryID = all ? all->Id : -1});
}

Routine PommPresentCampaignTicketCountParts::OnSetUp() {
    // With three sprites, 1 ticket takes index 0 and 5 tickets take index 2, the last. No ticket
    // or no sprites gives -1, which must be caught before the cast to an unsigned index; the image
    // then stays as it is.
    const int shown = std::min(Presents().PresentCnt, int(pommPresentTicketCountSprites.size())) - 1;
    if (shown >= 0) pommPresentTicketCountImage->sprite = pommPresentTicketCountSprites[std::size_t(shown)];
    return {};
}

Routine PommPresentCampaignTimeParts::OnSetUp() {
    campaignTimeText->text = Presents().DateInfo;
    return {};
}

// ---- The categories

Routine PommPresentCampaignCategoryButton::Setup(Action<int> onClick, Shared<CharaPresentCampaignCategory> shown) {
    // `shown` is empty after this, so the lines below read `category`.
    category = std::move(shown);
    onClickButton = std::move(onClick);
    nameText->text = category->Name;
    // Handed to the caller to wait for; the name is already there while the picture loads.
    return EventUtilityBase::LoadSpriteToImage(icon, SceneUtilityBase::BundleOf(category->IconAsset));
}

Routine PommPresentCampaignCategoryButtonGroupParts::OnSetUp() {
    const auto& categories = Presents().PresentCategories;
    std::size_t row = 0;
    int inRow = 0;
    for (std::size_t i = 0; i < categories.size() && !rowGroup.empty(); ++i, ++inRow) {
        // With counts 3, 2, 3 and three rows, nine categories are split into 3, 2 and 4: the ninth
        // finds no further row and stays in the last. Without rows the loop makes no buttons.
        if (row < rowButtonCount.size() && inRow == rowButtonCount[row] && row + 1 < rowGroup.size()) {
            ++row;
            inRow = 0;
        }
        // Rows are switched on as they get a button, so one that gets none isn't touched.
        rowGroup[row]->SetActive(true);
        // The next button waits for this one's picture, so they appear in the order of the list.
        co_await buttonTemplate.Instantiate(*rowGroup[row])
            .Setup({this, &PommPresentCampaignCategoryButtonGroupParts::OnSelectCategory}, categories.Share(i));
    }
}

// The id must belong to one of the present categories, as the result is used unchecked. The
// buttons pass on the id of the category they were made from.
void PommPresentCampaignCategoryButtonGroupParts::OnSelectCategory(int categoryId) {
    const auto category = Find(Presents().PresentCategories,
                               [=](const CharaPresentCampaignCategory& each) { return each.Id == categoryId; });
    Browse({.isRecommended = false, .categoryID = categoryId, .categoryType = category->Type});
}

// ---- The chosen pomm

Routine PommPresentCampaignPommMaxLevelScoreParts::OnSetUp() {
    ListenFor(PommPresentCampaignCharaChangedEvent,
              {this, [this](Argument chosen) {
                   // This event carries the whole content, unlike SelectCharaChangedEvent, which
                   // carries an id. A sender has to pass exactly this shared type.
                   const auto content = chosen.As<Shared<Net::CharaPresentCampaignContent>>();
                   maxLevelScoreText->text = std::to_string(content->MaxLevelScore);
               }});
    return {};
}

Routine PommPresentCampaignDizuDadParts::OnSetUp() {
    // A listener can't wait, so the long way through server and dialog becomes a routine.
    ListenFor(PommPresentCampaignCharaGetEvent, {this, [this](Argument) { StartRoutine(ShowDizuDad()); }});
    return {};
}

// Also where the server has refused, this leads on: there is no key on this screen.
Routine PommPresentCampaignDizuDadParts::ShowDizuDad() {
    // Renew stores a new object when it succeeds, so the same pointer afterwards means that no
    // answer came. Holding the old record also keeps its address from being used again, which
    // would spoil the comparison.
    const auto before = CampaignData().TopResponse;
    // Read before Renew, which drops the choice with the old record. With 0 nothing was chosen,
    // and no request is sent.
    if (const int charaId = Presents().SelectedCharaID) co_await GetChara(charaId);
    co_await PommPresentCampaignUiManager::I()->Renew();
    // The old record can't tell whether the ticket was spent, so the player goes to the map
    // instead of to a screen chosen by it.
    if (CampaignData().TopResponse == before) co_return EventTopManagerBase::LeaveForMap();
    // With a ticket left this is the menu again, otherwise one of the two screens without tickets.
    ChangeTo(PommPresentCampaignUiManager::StyleOf(Presents()));
}

Routine PommPresentCampaignDizuDadParts::GetChara(int charaId) {
    Net::CampaignActionApi api;
    api.Param.CampaignId = CurrentCampaign().Id;
    api.Param.ActionType = Net::CampaignActionType::CharaSelect;
    api.Param.ActionParams = std::make_shared<Net::CampaignActionParams>();
    api.Param.ActionParams->CharaId = charaId;
    const auto answer = co_await Net::WaitForApi(api, &Waiting::Shaded);
    const auto result = answer ? answer.value.ActionResult : nullptr;
    // A refusal or an answer without a reward ends here without a dialog; ShowDizuDad goes on
    // either way.
    if (!result || !result->RewardData) co_return;
    // Waits until the dialog is closed, so that the next screen doesn't come while the player
    // still looks at the reward.
    co_await Ask<>(
        [&](auto closed) { UIEventItemGetDialog::Create(OutGameUI::I()->Object()).Open(result->RewardData, closed); });
}

// ---- Without a ticket

static void InviteFriends(Action<> onBack) {
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // `onBack` is what StepAside waits for: closing the friends window brings the campaign's
    // screen back.
    OpenFeature(Feature::Friends, {.argument = FriendWindowState::FriendCreateWindow, .onClosed = std::move(onBack)});
}

static Routine LookForTicket(Ref<PommPresentCampaignUiManager> ui) {
    co_await ui->StepAside(&InviteFriends);
    // A ticket may have come in the meantime, which just a new answer can show.
    co_await ui->Renew();
    // Without one the player stays on this screen, also if Renew got no answer, as the old count
    // still stands.
    if (Presents().PresentCnt != 0) ui->ChangeTo(CampaignScreen::MainMenu);
}

void PommPresentCampaignGotoGetTicketParts::OnClick(const UiEventNotification&) {
    const auto ui = PommPresentCampaignUiManager::I();
    ui->StartRoutine(LookForTicket(ui));
}

Routine PommPresentCampaignNoTicketNoticeParts::OnSetUp() {
    const std::string name = SceneUtilityBase::BundleOf(Presents().DialogAsset);
    // If no bundle name results, the screen does without the notice.
    if (!name.empty()) co_await EventUtilityBase::LoadModel<PommPresentCampaignNoTicketNoticeDialog>(Object(), name);
}

void PommPresentCampaignNoTicketNoticeDialog::OnClickSubmitButton() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto ui = PommPresentCampaignUiManager::I();
    // The address is copied now, because the page opens only after the screen has been hidden, and
    // the record may be another by then.
    ui->StartRoutine(ui->StepAside([url = Presents().DialogUrl](Action<> back) { OpenCampaignPage(url, back); }));
}

}
