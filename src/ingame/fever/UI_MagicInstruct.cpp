/*
 * Draws the gauge of the magic orders and passes the player's choice on. The manager reports
 * points, which become a number of full layers plus a partly filled one, and these decide whether
 * the button reacts. Taps on the button, a fan or the mask go through CanClick and end in ShowFan,
 * the single place that switches fans, mask and canvas sorting together. The fever's count and
 * state drive a separate description.
 */
#include "ingame/fever/UI_MagicInstruct.h"
#include "core/resource/ParticleEffect.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/text/MessageManager.h"
#include "data/save/EditionSaveData.h"
#include "engine/tween/Tween.h"
#include "ingame/SE_ID.h"
#include "ingame/fever/OrderFan.h"
#include "ingame/skill/Powers.h"

namespace Orbwell {

using Type = MagicInstructManager::InstrcuType;

constexpr float delTime = 0.1f;  // of each step when the number changes

void UI_MagicInstruct::Init() {
    MagicInstructManager& manager = *MagicInstructManager::I();
    manager.PrepareStage();
    for (const auto& fan : {firstFan, secondFan}) fan->Init({this, &UI_MagicInstruct::OnOrder});
    magicInstruct->isInteractable = false;
    gaugeNumTxt->Object().SetActive(manager.IsOpen());
    lockTxt->Object().SetActive(!manager.IsOpen());
    lockTxt->text = TextOf(Message::MAGICINSTRUCT_OPEN_TXT, EditionConstant("ZhiLing"));
    // While the orders are locked nothing below is subscribed, so the gauge gets no updates and
    // the button stays as it was set above, not interactable.
    if (!manager.IsOpen()) return;

    if (const auto sound = SoundManager::I()) sound->LoadSE(SE_ID::BUBBLES_APPEAR);
    manager.SetOnUpdatePoint(this, &UI_MagicInstruct::UpdateGuage);
    GameManager::I()->onChangeCurrentMode.Add(this, &UI_MagicInstruct::OnChangeMode);
    FerverManager::I()->onNumChange.Add(this, &UI_MagicInstruct::UpdateFerverNum);
    FerverManager::I()->onStateChange.Add(this, &UI_MagicInstruct::OnFerverState);
}

// ---- The gauge

void UI_MagicInstruct::UpdateGuage(int points) {
    // With a layer worth 100, 250 points make 2 full layers and a fill of 0.5.
    const int layerValue = MagicInstructManager::LayerValue();
    const int layers = points / layerValue;
    // Sound and effect belong to a rise alone; the number's animation below also runs when layers
    // are spent.
    if (layers > lastedNum) {
        PlaySE(SE_ID::FULL_SKILL_GAUGE);
        maxEffect->Play();
    }
    if (std::exchange(lastedNum, layers) != layers) PlayNumChangeAni();
    gaugeNumTxt->text = std::to_string(layers);

    const float fill = float(points % layerValue) / float(layerValue);
    // One of the two images is always empty: gauge fills towards the first layer, gaugeFull
    // towards each later one.
    gauge->fillAmount = layers < 1 ? fill : 0;
    gaugeFull->fillAmount = layers < 1 ? 0 : fill;
    fullEffect->SetActive(layers > 0);
    magicInstruct->isInteractable = points >= MagicInstructManager::MinCost();
}

void UI_MagicInstruct::PlayNumChangeAni() {
    Transform& number = gaugeNumTxt->Object().Transform();
    // Changes can come faster than the 0.3 seconds that the animation takes, so the one still
    // running under this id is ended before a new one works on the same scale and colour.
    KillTweens(gaugeNumTxt);
    Sequence()
        .Append(ScaleTo(number, Vec3(0.8f), delTime))
        .Join(FadeTo(gaugeNumTxt->color, *gaugeNumTxt, 0, delTime))
        .Append(ScaleTo(number, Vec3(1.5f), delTime))
        .Join(FadeTo(gaugeNumTxt->color, *gaugeNumTxt, 1, delTime))
        .Append(ScaleTo(number, Vec3(1), delTime))
        .SetId(gaugeNumTxt);
}

// ---- The fans

bool UI_MagicInstruct::CanClick() const {
    return !firstFan->IsAnimating() && !secondFan->IsAnimating() && !Powers::IsStageOver();
}

void UI_MagicInstruct::OnMagicInstruct() {
    if (!CanClick()) return;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // A second tap closes whichever fan is open, since the mask is active exactly while one is
    // shown.
    ShowFan(OpenMask() ? nullptr : firstFan);
}

void UI_MagicInstruct::OnOrder(Type type) {
    if (!CanClick()) return;
    PlaySE(SE_ID::TAP_FOOTER_MENU);
    // Magic releases nothing by itself; it swaps the first fan for the second, whose choice comes
    // back here.
    if (type == Type::Magic) return ShowFan(secondFan);
    ShowFan(nullptr);
    MagicInstructManager::I()->RealseOrder(type);
}

void UI_MagicInstruct::OnMaskBtn() {
    if (CanClick()) ShowFan(nullptr);
}

void UI_MagicInstruct::OnChangeMode(GameManager::Mode mode) {
    if (mode == GameManager::Mode::GAME_OVER) ShowFan(nullptr);
}

void UI_MagicInstruct::ShowFan(Ref<OrderFan> shown) {
    // With null neither fan matches, so both close.
    for (const auto& fan : {firstFan, secondFan}) fan->SetOpen(fan == shown);
    maskObj->SetActive(bool(shown));
    canvas->overrideSorting = bool(shown);
}

// ---- The fever

void UI_MagicInstruct::UpdateFerverNum(int count) { descTxt->text = Format(EditionConstant("CarnivalInfo"), count); }
void UI_MagicInstruct::OnFerverState(FerverManager::State state) {
    descRootObj->SetActive(state == FerverManager::State::Runing);
}

}
