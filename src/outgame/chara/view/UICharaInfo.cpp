/*
 * Fills the panel about one of the player's pomms and drives the model beside it. SetupChara joins
 * the player's record with the master data, writes the texts through SetCharaStatus and has
 * charaModel load the figure. Refresh writes the same texts again when the cache holds a new
 * record, without loading the figure anew. The keys work on charaId and look the record up when
 * they are pressed, so they see its present state.
 */
#include "outgame/chara/view/UICharaInfo.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SE_ID.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "data/cache/CharaData.h"
#include "data/cache/UserCharaData.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Label.h"
#include "engine/ui/control/Selectable.h"
#include "model/chara/CharaQuest.h"
#include "model/chara/CharaSkill.h"
#include "outgame/chara/view/CharaInfoAdditional.h"
#include "outgame/chara/view/CharaSkillDetailDialog.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "ui/shape/SlicedImageFill.h"

namespace Orbwell {

constexpr int LONGEST_NAME = 11;  // longer ones are made smaller
constexpr int POMMS_UNTIL_CLEANING = 6;
constexpr float FadeDuration = 0.3f;
constexpr const char* MAXIMUM = "MAX";

// ---- Showing one

void UICharaInfo::Init(const std::string& blueBase, const std::string& pedestal) {
    resetCount = 0;
    charaModel->Init(pedestal, blueBase);
    ClearRemainTime();
}

void UICharaInfo::SetupChara(int newId, Action<> onLoaded) {
    const auto chara = Data<UserCharaData>().Get(newId);
    const auto master = Data<CharaData>().Get(newId);
    // Without both records the panel keeps what it showed before, and onLoaded isn't called.
    if (!chara || !master) return;
    // The sixth pomm since Init or the last cleaning sets the count back to 0 and unloads what is
    // no longer used.
    if (++resetCount == POMMS_UNTIL_CLEANING) resetCount = 0, ResourceManager::UnloadUnusedAssets();
    charaId = newId;
    shown = chara;
    SetCharaStatus(*master, *chara);
    if (additional) additional->Setup(charaId);

    // Asked before CreateMyPommModel, which changes the answer. For a pomm that already stands
    // there that call returns early and drops onLoaded, so it is called here; otherwise the model
    // calls it after loading.
    const bool isThere = charaModel->IsShown(charaId);
    charaModel->CreateMyPommModel(charaId, chara->CharaCrown, onLoaded);
    if (isThere) onLoaded();
}

void UICharaInfo::Refresh() {
    const auto chara = Data<UserCharaData>().Get(charaId);
    const auto master = Data<CharaData>().Get(charaId);
    // The same pointer means that no new record has come. A favourite is changed within the record
    // itself, so it isn't noticed here; SetCharaFavoriteStatus updates the mark on its own.
    if (!chara || !master || chara == shown) return;
    const auto before = std::exchange(shown, chara);
    SetCharaStatus(*master, *chara);
    // ShowCrown destroys the aura and makes another, so it is called only for a real change.
    if (chara->CharaCrown != before->CharaCrown) charaModel->ShowCrown(chara->CharaCrown);
}

void UICharaInfo::DestroyModel() { charaModel->DestroyPommModel(); }

void UICharaInfo::ClearRemainTime() {
    if (additional) additional->Clear();
}

// ---- What the texts say

void UICharaInfo::SetCharaStatus(const Net::Chara& master, const Net::UserChara& chara) {
    headerImage->sprite = chara.CharaCrown == Net::CharaCrown::GOLD ? pommStackCntMaxSprite : pommStackCntNormalSprite;
    SetName(master.Name);
    IPText->text = TextOf(Message::MYPOMM_POMM_FROM_SERIES, master.AppearanceTitle());
    rarityImage->SetEnabled(master.IsSRarity());
    SetLevel(chara);
    SetSkill(master, chara);
    SetStackCount(chara.StackCnt);
    SetFavoriteImage(chara.IsFavorite);
    if (goToBtn) goToBtn->isInteractable = !chara.CharaQuest || chara.CharaQuest->RemainInterval() == 0;
}

void UICharaInfo::SetName(const std::string& name) {
    nameText->text = name;
    // A name of length 22 gets 11 / 22 = 0.5, while one of length 8 would get 1.375 and is held at
    // 1. An empty name counts as 1, which avoids a division by zero.
    const float scale = std::min(1.f, float(LONGEST_NAME) / float(std::max(Utf8::Length(name), 1)));
    nameText->Object().Transform().scale = {scale, scale, 1};
}

void UICharaInfo::SetLevel(const Net::UserChara& chara) {
    currentLevelText->text = std::to_string(chara.Level);
    maxLevelText->text = fmt::format("/{}", chara.MaxLevel);
    levelScoreText->text = std::to_string(chara.Score);
    levelGuage->SetFillAmount(chara.IsLevelMax() ? 1 : chara.ExpProgressRate());
    nextLevelNeedExpText->text = chara.IsLevelMax() ? MAXIMUM : Utility::FormatNumber(chara.NextLevelNeedExp());
}

void UICharaInfo::SetSkill(const Net::Chara& master, const Net::UserChara& chara) {
    // The player's own skill comes before the master's. The key for details goes by the master's
    // skill alone, here and in ClickSkillDetail.
    const auto skill = chara.Skill ? chara.Skill : master.CharaSkill;
    skillDescriptionText->text = skill ? skill->Desc : "";
    skillLevelUpText->text = skill ? skill->LevelUpText : "";
    currentSkillLevelText->text = std::to_string(chara.SkillRank);
    maxSkillLevelText->text = fmt::format("/{}", chara.MaxSkillLevel);
    skillLevelGuage->SetFillAmount(chara.IsSkillLevelMax() ? 1 : chara.SkillExpProgressRate());
    nextSkillLevelNeedPommCountText->text =
        chara.IsSkillLevelMax() ? MAXIMUM : TextOf(Message::MYPOMM_POMM_NUM, chara.SkillExpNext - chara.SkillExp);
    skillDetailButton->Object().SetActive(master.CharaSkill && master.CharaSkill->ShowDetail());
}

void UICharaInfo::SetStackCount(int count) {
    // The pulse loops without end, so the old one has to stop before the label is hidden or
    // another begins to write the same colour.
    stackPulse.Kill();
    samePommNum->SetEnabled(count > 0);
    if (count < 1) return;
    samePommNum->text = fmt::format("+{}", count);
    // The old pulse may have stopped halfway; the next one swings between this colour and
    // EndColor.
    samePommNum->color = StartColor;
    stackPulse = TweenField(*samePommNum, samePommNum->color, EndColor, FadeDuration).SetLoops(-1, Loop::Yoyo);
}

// ---- Favourites

void UICharaInfo::SetFavoriteImage(bool isFavorite) {
    favoriteImage->SetEnabled(isFavorite);
    unfavoriteImage->SetEnabled(!isFavorite);
}

// True locks the key, in spite of the method's name.
void UICharaInfo::SetFavoriteButtonEnabled(bool isBusy) { favoriteButton->isInteractable = !isBusy; }

void UICharaInfo::OnClickFavoriteButton() {
    const auto chara = Data<UserCharaData>().Get(charaId);
    if (!chara) return;
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    SetCharaFavoriteStatus(*chara, !chara->IsFavorite);
    // The record has already been changed above, so this is the new state: pomm 12 sends 12 when
    // it becomes a favourite and -1 when it stops being one.
    onFavoriteChanged(chara->IsFavorite ? charaId : -1);
    if (!chara->IsFavorite) return;
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::OKAndCloseField, "",
                                     TextOf(Message::MYPOMM_POMM_TEXT_FAVORITE_DIALOG),
                                     [](Dialog::Result) { PlaySE(SE_ID::TAP_CLOSE); });
}

// The server hears of it with the next change of partner or team.
void UICharaInfo::SetCharaFavoriteStatus(Net::UserChara& chara, bool isFavorite) {
    const TimeManager& time = GlobalDataManager::I()->Time;
    chara.IsFavorite = isFavorite;
    chara.FavoriteAt = time.CurrentTime().ToLocal();
    SetFavoriteImage(isFavorite);

    Net::CharaFavoriteStateApplier state;
    state.UserCharaId = chara.Id;
    state.FavoriteAtTimestamp = time.CurrentUnixTime();
    state.IsFavorite = isFavorite;
    OutGameUI::I()->AddFavoriteStateChangeLog(chara, state);
}

// ---- What leads on

void UICharaInfo::ClickSkillDetail() {
    const auto master = Data<CharaData>().Get(charaId);
    // A restart drops a request that still waits for the dialog, so that quick taps don't each go
    // on to open it.
    if (master && master->CharaSkill && master->CharaSkill->ShowDetail())
        RestartRoutine(skillDetail, ShowSkillDetail(master->CharaSkill));
}

Routine UICharaInfo::ShowSkillDetail(Shared<Net::CharaSkill> skill) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto dialog = co_await OutGameUI::I()->OutgameDialog()->Brought<CharaSkillDetailDialog>("pomm_details");
    if (!dialog) co_return;
    dialog.value->Prepare(*skill);
    dialog.value->OpenDialog();
}

void UICharaInfo::OnFace() { OpenFeatureOfPomm(Feature::PommFaces); }
void UICharaInfo::OnPhoto() { OpenFeatureOfPomm(Feature::PommPhoto); }

void UICharaInfo::OpenFeatureOfPomm(Feature feature) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    OpenFeature(feature, {Data<UserCharaData>().Get(charaId)});
}

}
