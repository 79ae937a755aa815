/*
 * Fills a dialog about one pomm of the handbook and runs its model and movie. Setup keeps the
 * entry, waits for the master data and then writes the texts. OnOpen builds the model from the
 * kept entry, so Setup has to come first.
 */
#include "outgame/chara/view/PommDetailDialog.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/chara/CharaSkill.h"
#include "model/edition/YbIllustrate.h"
#include "model/player/UserChara.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/movie/UiSkillMovie.h"

namespace Orbwell {

constexpr const char* TitleFromFormat = "<size=16>来自</size>「{0}」";
constexpr const char* USUAL_MOVIE = "skill_0226_18f6bd20.usm";

Routine PommDetailDialog::Setup(Shared<Net::YbIllustrateChara> chara) {
    ybChara = chara;
    const auto answer = co_await Data<CharaData>().GetOrRequest(chara->Id);
    if (ybChara != chara) co_return;  // another one has been chosen
    // Without an answer a default Chara stands in: name, skill and movie still come from the
    // handbook's entry.
    const Net::Chara master = answer && answer.value ? *answer.value : Net::Chara();
    titleName->text = chara->Name.value_or("");
    titleFrom->text = Format(TitleFromFormat, master.AppearanceTitle());
    score->text = std::to_string(ScoreOf(master));
    skillDesc->text = chara->Skill ? chara->Skill->Desc : "";
    rarityImage->SetEnabled(master.IsSRarity());
    ShowMovie(*chara);
}

int PommDetailDialog::ScoreOf(const Net::Chara& master) const { return master.MaxLevelScore; }

void PommDetailDialog::ShowMovie(const Net::YbIllustrateChara& chara) {
    const std::string movie = chara.MovieName.value_or("");
    skillMovie->SetMovie(movie.empty() ? USUAL_MOVIE : movie, 0, chara.MovieImage.value_or(""));
}

void PommDetailDialog::OnOpen() {
    stage = OutGameUI::I()->CharaStage()->Take(
        {.screen = CachedCanvas(), .width = CameraWidth(), .light = SceneLightType::MyPomm});
    charaModel->Init();
    charaModel->CreateMyPommModel(ybChara->Id, Net::CharaCrown::NONE);
}

void PommDetailDialog::OnClose() {
    ClosableDialog::OnClose();
    skillMovie->StopMovie(true);
    changeEffects.Stop();
    // The model goes while the stage is still held, because DestroyPommModel resets the hub's
    // rotation and switches off its camera. After GiveBack that could hit the next screen on the
    // stage.
    charaModel->DestroyPommModel();
    stage.GiveBack();
}

}
