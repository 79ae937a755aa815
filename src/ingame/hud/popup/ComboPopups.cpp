/*
 * Runs two kinds of popup through one life: Show fills in what is seen and calls Appear, which
 * takes a place on screen and starts the wait. While IsWait is true the popup may not be sent off;
 * Egress then flies it to its target. On arrival OnArrive runs, the combo's time is extended and
 * Idle makes the parts ready for another Show. The subclasses supply parts, target and added time.
 */
#include "ingame/hud/popup/ComboPopups.h"
#include "core/time/Time.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Label.h"
#include "ingame/hud/UIManager.h"
#include "ingame/hud/popup/PopupPlace.h"

namespace Orbwell {

constexpr float FLIGHT_SECONDS = 0.5f;
constexpr Vec3 ABOVE_TARGET{0, 0.5f, 0};
constexpr float END_SCALE = 0.2f;
constexpr Color END_COLOR{1, 1, 1, 0.5f};

struct Look {
    int countSize, captionSize;
    float punch;
    Rect area;
};
constexpr Look PLAIN{48, 30, 0.5f, {{-70, -28}, {70, 34}}}, PRAISING{60, 35, 1, {{-90, -28}, {82, 96}}};
constexpr float PUNCH_SECONDS = 0.4f;
constexpr float PRAISE_RISE = 20;

constexpr float QUICK_DELAY = 0.3f;  // after the evaluation beside it
constexpr float QUICK_PUNCH = 0.5f, QUICK_PUNCH_SECONDS = 0.3f;
constexpr Rect QUICK_AREA{{84, -2}, {128, 42}};

// ---- What both do

void IComboNode::OnWake() {
    // Stored in the order of Parts(), by which Idle hands them back; so Parts() must keep the same
    // members and order.
    for (const auto& part : Parts()) originalLocalPositions.push_back(part->Rectangle().LocalPosition());
    Idle();
}

void IComboNode::Appear(Vec3 position, Rect area, float waitTime) {
    isIdle = false;
    isWait = true;
    restTime = FLIGHT_SECONDS;
    Object().SetAsLastSibling();
    Object().GetComponent<PopupPlace>()->Take(position, area);
    StartRoutine(Wait(waitTime));
}

Routine IComboNode::Wait(float time) {
    co_await Seconds(time);
    isWait = false;
}

Routine IComboNode::EgressAnimation() {
    RectTransform& flyer = Parts().front()->Rectangle();
    // A punch from Show may still scale the flyer; it is stopped, so that the flight alone moves
    // and scales it.
    KillTweens(Ref<RectTransform>(flyer), true);
    Sequence flight;
    flight.Append(MoveTo(flyer, Target() + ABOVE_TARGET, restTime)).Join(ScaleTo(flyer, Vec3(END_SCALE), restTime));
    for (const auto& part : Parts()) flight.Join(TweenField(*part, part->color, END_COLOR, restTime));
    JoinFlight(flight);
    // This countdown, not the sequence, decides when the flight ends, and GetRestTime reports it
    // meanwhile. The kill keeps leftover tweens from changing what Idle resets.
    for (; restTime > 0; restTime -= Time::DeltaTime()) co_await NextFrame();
    flight.Kill();

    OnArrive();
    // A combo whose time has run out gets the start time on top: with a repair of 1 and a start
    // time of 5, it gains 6 instead of 1. Without a combo nothing is extended.
    if (GameManager& game = *GameManager::I(); game.CurrentCombo() > 0)
        game.ExtendComboExpireTime(RepairTime() + (game.CurrentComboExpireTime() <= 0 ? game.StartComboExpireTime : 0));
    Idle();
}

void IComboNode::Idle() {
    auto place = originalLocalPositions.begin();
    for (const auto& part : Parts()) {
        part->SetEnabled(false);
        part->color = WHITE;
        part->Rectangle().SetLocalPosition(*place++);
        part->Rectangle().scale = Vec3(1);
    }
    Object().GetComponent<PopupPlace>()->Leave();
    isIdle = true;
}

// ---- The evaluation

void ComboEvaluation::Show(Vec3 position, int combo, int comboSerialNumber, int chain, bool isShowEvaluation,
                           float waitTime) {
    showCombo = combo;
    showedComboSerialNumber = comboSerialNumber;
    chainCount = chain;

    const bool praises = isShowEvaluation && combo >= COMBOS_A_BAND;
    comboEvaluationImage->SetEnabled(praises);
    if (praises) {
        // Praise begins at a combo of 5, so the index is shifted by one band: 5 to 9 take the
        // first sprite, 10 to 14 the second. The font materials below aren't shifted; there 0 to 4
        // take the first.
        comboEvaluationImage->sprite = ForCombo(comboEvaluationSprites, combo - COMBOS_A_BAND);
        comboEvaluationImage->SetNativeSize();
    }
    const Look& look = praises ? PRAISING : PLAIN;
    comboEvaluationCountText->text = std::to_string(combo);
    comboEvaluationCountText->fontSize = look.countSize;
    comboEvaluationComboText->fontSize = look.captionSize;
    for (const auto& label : {comboEvaluationCountText, comboEvaluationComboText}) {
        label->fontMaterial = ForCombo(comboCountFontMaterials, combo);
        label->SetEnabled(true);
    }
    PunchScale(comboEvaluationCountText->Rectangle(), Vec3(look.punch), PUNCH_SECONDS, 1);
    Appear(position, look.area, waitTime);
}

std::vector<Ref<Graphic>> ComboEvaluation::Parts() const {
    return {comboEvaluationCountText, comboEvaluationComboText, comboEvaluationImage};
}

Vec3 ComboEvaluation::Target() const { return UIManager::I()->GetComboPosition(); }

void ComboEvaluation::JoinFlight(Sequence& flight) {
    flight.Join(LocalMoveTo(comboEvaluationImage->Rectangle(), {0, PRAISE_RISE, 0}, FLIGHT_SECONDS).SetRelative());
}

void ComboEvaluation::OnArrive() { UIManager::I()->SetCombo(showCombo, showedComboSerialNumber); }

float ComboEvaluation::RepairTime() const {
    const GameManager& game = *GameManager::I();
    const auto& bonus = game.RepairComboExpireTimeChainBonus;
    const int beyond = chainCount - game.RepairComboExpireTimeChainBonusThreshold;
    // Chains from the threshold on earn a bonus, and the last entry serves all longer ones. With a
    // threshold of 3 and 2 entries, a chain of 3 takes entry 0, and 4 or more take entry 1.
    if (beyond < 0 || bonus.empty()) return game.RepairComboExpireTime;
    return game.RepairComboExpireTime + bonus[std::min<std::size_t>(beyond, bonus.size() - 1)];
}

// ---- The quick bonus

void ComboQuickBonus::Show(Vec3 position, float waitTime) {
    StartRoutine(PopUp());
    // The wait includes PopUp's delay; otherwise the flight could begin before the image is
    // enabled.
    Appear(position, QUICK_AREA, QUICK_DELAY + waitTime);
}

Routine ComboQuickBonus::PopUp() {
    co_await Seconds(QUICK_DELAY);
    comboQuickBonus->SetEnabled(true);
    PunchScale(comboQuickBonus->Rectangle(), Vec3(QUICK_PUNCH), QUICK_PUNCH_SECONDS, 1);
}

std::vector<Ref<Graphic>> ComboQuickBonus::Parts() const { return {comboQuickBonus}; }
Vec3 ComboQuickBonus::Target() const { return UIManager::I()->GetComboExpireBarPosition(); }
float ComboQuickBonus::RepairTime() const { return GameManager::I()->RepairComboExpireTimeQuickBonus; }

}
