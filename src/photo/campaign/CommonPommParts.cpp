/*
 * Shows the chosen pomm as a model on a stage, as a name with its series, and as a film of its
 * skill. The three parts don't know each other: in OnSetUp each subscribes to the same event,
 * whose argument is the pomm's id. The model part alone also needs Show, and until then just
 * remembers the id.
 */
#include "photo/campaign/CommonPommParts.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/player/UserChara.h"
#include "outgame/chara/view/UICharaModel.h"
#include "outgame/hub/CharaStage.h"
#include "outgame/hub/OutGameUI.h"
#include "ui/movie/UiSkillMovie.h"

namespace Orbwell {

constexpr float CAMERA_WIDTH = 0.49f;
constexpr float STAND_HEIGHT = 25;

// ---- The pomm itself

Routine CommonPomm3DModelParts::OnSetUp() {
    ListenFor(SelectCharaChangedEvent, {this, [this](Argument id) { UpdateCharaModel(id.As<int>()); }});
    return {};
}

void CommonPomm3DModelParts::Show() {
    isShown = true;
    stage = OutGameUI::I()->CharaStage()->Take(
        {.screen = Object().FindComponentAbove<EventTopUiManagerBase>()->CachedCanvas(),
         .width = CAMERA_WIDTH,
         .height = STAND_HEIGHT,
         .light = SceneLightType::MyPomm});
    // Hangs below the shared CharaRoot and not below this part, so OnDestroy has to remove it
    // itself.
    effectRoot = OutGameUI::I()->CharaRoot()->Object().AddChild("Burst");
    charaModel->Init();
    // Makes up for an id that came before Show, without the burst. -1 means that none has come.
    if (currentShowCharaId > 0) charaModel->CreateMyPommModel(currentShowCharaId, Net::CharaCrown::NONE);
}

void CommonPomm3DModelParts::UpdateCharaModel(int charaId) {
    // The id is stored even if the function then returns. If 7 comes before Show, it is kept, and
    // Show makes its model; a second 7 changes nothing, while 8 brings a new model and the burst.
    if (std::exchange(currentShowCharaId, charaId) == charaId || !isShown) return;
    charaModel->CreateMyPommModel(charaId, Net::CharaCrown::NONE);
    changeEffects.Play(changeEffectTemplate, *effectRoot);
}

void CommonPomm3DModelParts::OnDestroy() {
    if (charaModel) charaModel->DestroyPommModel();
    Utility::DestroySceneObject(effectRoot);
    stage.GiveBack();
}

// ---- What is known of it

Routine CommonPommInfoHeaderParts::OnSetUp() {
    ListenFor(SelectCharaChangedEvent, {this, [this](Argument id) { UpdateCharaInfo(id.As<int>()); }});
    return {};
}

void CommonPommInfoHeaderParts::UpdateCharaInfo(int charaId) {
    const auto chara = Data<CharaData>().Get(charaId);
    // For an unknown id the former pomm's texts stay.
    if (!chara) return;
    nameText->text = chara->Name;
    IPText->text = TextOf(Message::MYPOMM_POMM_FROM_SERIES, chara->AppearanceTitle());
    rarityImage->SetEnabled(chara->IsSRarity());
}

// ---- Its skill

Routine CommonPommSkillMovieParts::OnSetUp() {
    ListenFor(SelectCharaChangedEvent, {this, [this](Argument id) { UpdateSkillMovie(id.As<int>()); }});
    return {};
}

void CommonPommSkillMovieParts::UpdateSkillMovie(int charaId) {
    // Choosing the same pomm again doesn't set its film anew.
    if (std::exchange(currentShowCharaId, charaId) != charaId) skillMovie->SetChara(charaId);
}

}
