/*
 * Runs the page before a stage: what the stage asks for, who goes along, which support items are
 * taken, and the taps that lead back or into play. Set has to come before opening, since OnOpen
 * and the taps use its stage and callbacks. OnOpen brings in the panels and then either the
 * partner or an event's own presentation, and OnClose undoes both. While the partner is shown, the
 * page listens to the footer and to the player's data, so that a change made elsewhere reaches it.
 */
#include "outgame/stage/UIMapStageSelect.h"
#include "assets/sprite/LoadingImage.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/StageData.h"
#include "data/cache/UserSupportItemData.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/event/team/UserEventTeam.h"
#include "model/player/User.h"
#include "model/stage/Stage.h"
#include "model/stage/StageClearMission.h"
#include "outgame/chara/SE_ID.h"
#include "outgame/chara/window/UISetMyPomm.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "outgame/map/MapManager.h"
#include "outgame/stage/StageClearConditionDialog.h"
#include "outgame/stage/StagePartner.h"
#include "outgame/stage/StandByCharaDialog.h"
#include "outgame/stage/StandByPanel.h"
#include "outgame/stage/event/EventStagePresentation.h"
#include "outgame/stage/support/SupportItemRow.h"
#include "ui/effect/UIFooterButton.h"

namespace Orbwell {

constexpr float FadeTime = 0.5f;
constexpr float FadeMoveOffSetY = 100;
constexpr float ShowSpace = 0.2f;
constexpr float PARTNER_TIME = 0.8f;               // when the panels have come
constexpr float SUPPORT_ITEM_ENABLED_OFFSET = 44;  // above the row of items, or with a team's progress

void UIMapStageSelect::Init() { supportItemRoot->Object().SetActive(false); }

// ---- What it shows

void UIMapStageSelect::Set(Shared<Net::Stage> newStage, const Zelkor::Net::List<int>& standByCharaIds, Action<> onBack,
                           Action<> onPlay) {
    stage = std::move(newStage);
    onClickBack = std::move(onBack);
    onClickPlay = std::move(onPlay);

    stageNumberText->text = TextOf(Message::STAGE_NUM, stage->OrderId());
    // This label may be absent; the others are taken for granted.
    if (adviceScoreTxt) adviceScoreTxt->text = std::to_string(stage->RequiredCharaScore);
    ShowClearStars();
    standBy->Set(*stage, standByCharaIds);
    const bool hasTeam = SetupTeamProgress();
    ShowTarget(hasTeam ? teamStageTargetInfo : defaultStageTargetInfo);
    // Cleared before the row is set up, so that it doesn't start with the choices for an earlier
    // stage.
    Data().UserSupportItemData.ResetSelectIds();
    supportItemRoot->SetSupportItem();
    // Read after the row has been set up, as its state decides whether the page moves up by 44.
    const bool isRaised = hasTeam || supportItemRoot->Object().IsActive();
    page->SetAnchoredPosition({0, isRaised ? SUPPORT_ITEM_ENABLED_OFFSET : 0});
}

void UIMapStageSelect::ShowClearStars() {
    for (int i = 0; i < int(clearStars.size()); ++i) {
        const bool isEarned = i < stage->ClearStarAmount();
        // Both kinds of star are set at each place, so that a page used for another stage keeps
        // none of the old ones. Two stars on a challenge light the first two challenge pictures
        // and no usual ones.
        clearStars[i].ClearStarImage->SetEnabled(isEarned && !stage->isChallenge());
        clearStars[i].ClearStarImageChallenge->SetEnabled(isEarned && stage->isChallenge());
    }
}

// `shown` has to be one of the page's own two blocks and not a copy: they are told apart by
// address, and a copy would leave both hidden.
void UIMapStageSelect::ShowTarget(const StageTargetInfo& shown) {
    for (const StageTargetInfo* block : {&defaultStageTargetInfo, &teamStageTargetInfo})
        block->rootObject->SetActive(block == &shown);
    // A stage without a mission is ordinary, while one whose mission isn't in the data is logged.
    // Both end with an empty text and an empty picture name.
    const auto mission = stage->ClearMission ? Data().StageMission.Get(stage->ClearMission->MissionId) : nullptr;
    if (stage->ClearMission && !mission)
        LogError(fmt::format("stage {}: {} is missing in stageMissions", stage->Id, stage->ClearMission->MissionId));
    shown.targetText->text = mission ? mission->OutGameText : "";
    const std::string picture = mission ? MapManager::StageTargetPath(mission->OutGameAssetSuffix) : "";
    shown.stageTargetImage->Load(picture, {}, [] {}, false, true);
}

void UIMapStageSelect::SetEnablePickupCharasButton(bool enable) { standBy->SetTouchable(enable); }
void UIMapStageSelect::SetStandbyRoot(bool isEvent) { standBy->SetStandbyRoot(isEvent); }
void UIMapStageSelect::ShowBackButton() { backButton->Object().SetActive(true); }
void UIMapStageSelect::HideBackButton() { backButton->Object().SetActive(false); }

// ---- Opening and closing

static SceneLightType LightFor(const Ref<EventStagePresentation>& scenery) {
    constexpr auto OWN = SceneLightType::EventStageSelectShotPomm;
    // The presentation's light is used only if it is of the kind meant for this page; otherwise
    // the usual one serves.
    if (!scenery || scenery->Light().lightType != OWN) return SceneLightType::StageSelectShotPomm;
    // The data are put in before the caller switches to this light.
    LightManager::I()->OverrideLightData(scenery->Light());
    return OWN;
}

void UIMapStageSelect::OnOpen() {
    playButton->SetCreateEffectEnabled(true);
    playButton->PlayCreateEffect();
    PlayPanelsIn();
    ShowResetButton();
    LightManager::I()->ChangeSceneLight(LightFor(eventPresentation));
    // Where an event has its own presentation, the partner is switched off altogether.
    partner->Object().SetActive(!eventPresentation);
    if (eventPresentation) {
        eventPresentation->SetPlaying(true);
        UpdateTeamEventBonusEffect(true);
    } else {
        partner->Show(stage, GlobalDataManager::I()->User().CharaId, PARTNER_TIME);
        // Only in this case, since what is heard acts on the partner.
        SetListening(true);
    }
    if (mapManager) mapManager->ShowInfo();
}

// One after the other they sink into their places.
void UIMapStageSelect::PlayPanelsIn() {
    // The resting places are read below from where the panels stand, so an earlier run has to
    // bring them home first. Cut short, it would leave them a little higher with each opening.
    dialogOpenSequence.Kill(true);
    Sequence sequence;
    float start = 0;
    for (const Ref<CanvasGroup>& panel : {stageInfoCanvasGroup, pickUpCanvasGroup}) {
        RectTransform& rect = RectOf(panel->Object());
        const Vec2 rest = rect.AnchoredPosition();
        rect.position.y += FadeMoveOffSetY;
        panel->alpha = 0;
        // Raised before use, so the panels set out at 0.2 and 0.4 seconds, and the second arrives
        // at 0.4 + 0.5 = 0.9.
        start += ShowSpace;
        sequence.Insert(start, AnchoredMoveTo(rect, rest, FadeTime).SetEase(Ease::OutCubic));
        sequence.Insert(start, TweenField(*panel, panel->alpha, 1, FadeTime).SetEase(Ease::OutCubic));
    }
    // `start` is still 0.4 here, so the sparkles come as the second panel sets out. The state is
    // asked when the callback runs, because the page may be closing by then.
    dialogOpenSequence = sequence.InsertCallback(
        start, {this, [this] { standBy->SetEffectsShown(IsOpen() && !IsState(UIState::Closing)); }});
}

void UIMapStageSelect::OnClose() {
    playButton->SetCreateEffectEnabled(false);
    dialogOpenSequence.Kill(true);
    // After the sequence has been ended, so that its callback can't turn the sparkles on again.
    standBy->SetEffectsShown(false);
    partner->Hide();
    SetListening(false);
    DestroyEventPickUpCharaEffect();
    if (eventPresentation) eventPresentation->SetPlaying(false);
    LightManager::I()->ChangeSceneLight(SceneLightType::UI);
}

// ---- Another partner, from the footer's list or from among those who are expected

void UIMapStageSelect::SetListening(bool listens) {
    UIFooterControl& footer = *OutGameUI::I()->Footer();
    // Removed first in either case, so that listening twice in a row doesn't have each event
    // handled twice.
    footer.onUpdateMyChara.Remove(this, &UIMapStageSelect::CreateChara);
    footer.onOpenMyChara.Remove(this, &UIMapStageSelect::OnOpenCharaSelect);
    footer.onCloseMyChara.Remove(this, &UIMapStageSelect::OnCloseCharaSelect);
    Data().onChangeUser.Remove(this, &UIMapStageSelect::OnChangeUser);
    if (!listens) return;
    footer.onUpdateMyChara.Add(this, &UIMapStageSelect::CreateChara);
    footer.onOpenMyChara.Add(this, &UIMapStageSelect::OnOpenCharaSelect);
    footer.onCloseMyChara.Add(this, &UIMapStageSelect::OnCloseCharaSelect);
    Data().onChangeUser.Add(this, &UIMapStageSelect::OnChangeUser);
}

// Comes without a delay, and changes nothing if this partner is already there.
void UIMapStageSelect::CreateChara(int charaId) { partner->Show(stage, charaId); }

void UIMapStageSelect::OnOpenCharaSelect() {
    standBy->SetEffectsShown(false);
    partner->HideBonusEffect();
}

void UIMapStageSelect::OnCloseCharaSelect() {
    standBy->SetEffectsShown(true);
    // Catches up on any growth that OnChangeUser put off while the list was open.
    partner->Refresh();
}

// What lies over this page has made the partner grow. Below the list of pomms he waits until that closes.
void UIMapStageSelect::OnChangeUser() {
    const auto list = OutGameUI::I()->DeckOrganize();
    // A list that hasn't been made yet counts as closed.
    if (!list || list->IsClosed()) partner->Refresh();
}

void UIMapStageSelect::OnClickPickUpChara(int index) {
    const int charaId = standBy->CharaIdAt(index);
    // Empty places have the id 0. A dialog that is still closing isn't closed yet, so a quick
    // second tap can't refill it.
    if (charaId <= 0 || !standByCharaDialog->IsClosed()) return;
    PlayOpenSE();
    standByCharaDialog->Set(standBy->FaceAt(index), charaId, *stage, {this, [=, this] { TakeStandByChara(charaId); }});
    standByCharaDialog->OpenDialog();
}

// The player's data know it at once, for those who hear of the change. Where the server refuses, they take it back.
void UIMapStageSelect::TakeStandByChara(int charaId) {
    PlaySE(SE_ID::SELECT_MYPOMMU);
    // `before` is read as the lambda is made, ahead of the update below; read any later it would
    // be the new partner. If 7 gives way to 12 and the server refuses, data and page both go back
    // to 7.
    const auto takeBack = [this, before = GlobalDataManager::I()->User().CharaId] {
        Data().UpdateMyChara(before);
        // On a page that has closed meanwhile only the data are put back, as nobody should walk in
        // there.
        if (IsOpen()) CreateChara(before);
    };
    // Ahead of the request, so that a refusal, however soon it comes, has the last word.
    Data().UpdateMyChara(charaId);
    OutGameUI::I()->Footer()->ChangeMyChara(charaId, {}, {this, takeBack});
    CreateChara(charaId);
    // The choice has already had its own sound above.
    standByCharaDialog->CloseSilently();
}

// ---- The other taps

void UIMapStageSelect::OnClick3DChara() {
    // Only a partner whose score falls short has something to explain.
    if (!partner->IsLowScore()) return;
    PlayOpenSE();
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "",
                                     TextOf(Message::STAGE_POMM_SCORE_NOT_ENOUGH),
                                     [](Dialog::Result) { PlaySE(SE_ID::TAP_CLOSE); });
}

void UIMapStageSelect::OnClickCondition() {
    PlayOpenSE();
    // Filled anew at each tap, so the rows show the stars of the present stage.
    stageClearConditionDialog->Set(*stage, stage->ClearStarAmount());
    stageClearConditionDialog->OpenDialog();
}

void UIMapStageSelect::OnClickBack() {
    // A tap may still arrive while the page closes, and would run the callback a second time.
    if (IsClosed() || IsState(UIState::Closing)) return;
    // Takes back the place that OnClickPlay may have set for the header's effect.
    OutGameUI::I()->Header()->UnsetOverridePlayEffectPos();
    Data().UserSupportItemData.ResetSelectIds();
    playButton->HideEffect();
    onClickBack();
    PlayCloseSE();
}

void UIMapStageSelect::OnClickPlay() {
    if (IsClosed() || IsState(UIState::Closing)) return;
    // Asked at the tap, since an item may run out while the page is open. Once the message is
    // answered the player is led back, which also clears the choice.
    if (Data().UserSupportItemData.IsExpiredSelectedItem()) {
        PlayOpenSE();
        return CommonUIManager::I()->OpenOKDialog(TextOf(Message::SUPPORT_ITEM_EXPIRED),
                                                  {this, [this](Dialog::Result) { OnClickBack(); }}, false);
    }
    // Set before `onClickPlay`, so that whatever that starts finds the effect's place at this
    // button.
    OutGameUI::I()->Header()->SetOerridePlayEffectPos(playButton->Object().Transform().WorldPosition());
    playButton->PlayCreateEffect();
    onClickPlay();
}

// A link may have led away from here. What he has chosen for this stage isn't for an event's.
void UIMapStageSelect::OnUnload() {
    // Without it the next opening shows the partner again, unless a new presentation has been
    // given.
    eventPresentation = nullptr;
    Data().UserSupportItemData.ResetSelectIds();
}

// `onComplete` comes after the partner's starting animation, and not at all while no model is
// loaded.
void UIMapStageSelect::PlayCharaStart(Action<> onComplete) { partner->PlayStart(std::move(onComplete)); }
void UIMapStageSelect::BreakPlayButton() { playButton->PlayBreakEffect(false); }

}
