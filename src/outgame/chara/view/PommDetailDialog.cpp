#include "outgame/chara/view/PommDetailDialog.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/chara/CharaSkill.h"
#include "model/edition/YbIllustrate.h"
#include "model/player/UserChara.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/effect/EffectControl.h"
#include "ui/movie/UiSkillMovie.h"

namespace Orbwell {

constexpr const char* TitleFromFormat = "<size=16>来自</size>「{0}」";
constexpr const char* USUAL_MOVIE = "skill_0226_18f6bd20.usm";
constexpr float DETAIL_CAMERA_WIDTH = 0.6f;
constexpr std::size_t CHANGE_EFFECTS = 3;

Routine PommDetailDialog::Setup(Shared<Net::YbIllustrateChara> chara) {
    ybChara = chara;
    const auto answer = co_await Data().Chara.GetOrRequest(chara->Id);
    const Net::Chara master = answer && answer.value ? *answer.value : Net::Chara();
    titleName->text = chara->Name.value_or("");
    titleFrom->text = Format(TitleFromFormat, master.AppearanceTitle());
    score->text = std::to_string(master.MaxLevelScore);
    skillDesc->text = chara->Skill ? chara->Skill->Desc : "";
    rarityImage->SetEnabled(master.IsSRarity());
    const std::string movie = chara->MovieName.value_or("");
    skillMovie->SetMovie(movie.empty() ? USUAL_MOVIE : movie, 0, chara->MovieImage.value_or(""));
}

void PommDetailDialog::OnOpen() {
    stage = OutGameUI::I()->CharaStage()->Take(
        {.screen = CachedCanvas(), .width = DETAIL_CAMERA_WIDTH, .light = SceneLightType::MyPomm});
    charaModel->Init();
    charaModel->CreateMyPommModel(ybChara->Id, Net::CharaCrown::NONE);
}

void PommDetailDialog::OnClose() {
    ClosableDialog::OnClose();
    skillMovie->StopMovie(true);
    charaModel->DestroyPommModel();
    stage.GiveBack();
}

// ---- Bursts for a change of the pomm, with some ready ahead

EffectControl& PommDetailDialog::AddChangeEffect() {
    return *poolMyPommChangeEffectList.emplace_back(changeEffectTemplate.Instantiate(*changeEffectRoot));
}

void PommDetailDialog::InitPommChangeEffect() {
    while (poolMyPommChangeEffectList.size() < CHANGE_EFFECTS) AddChangeEffect();
}

void PommDetailDialog::PlayPommChangeEffect() {
    const auto idle =
        std::ranges::find_if(poolMyPommChangeEffectList, [](const auto& effect) { return !effect->IsPlaying(); });
    (idle == poolMyPommChangeEffectList.end() ? AddChangeEffect() : **idle).Play();
}

}
