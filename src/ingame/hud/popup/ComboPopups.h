#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class FontMaterial;
class Graphic;
class Image;
class RichLabel;
class Sequence;
class Sprite;
}

namespace Orbwell {

constexpr int COMBOS_A_BAND = 5;

// Of looks that stand for five combos each; the last one for all beyond.
template<class T>
T ForCombo(const std::vector<T>& looks, int combo) {
    return looks.empty() ? T() : looks[std::clamp(combo / COMBOS_A_BAND, 0, int(looks.size()) - 1)];
}

// Pops up where a chain broke, waits, and flies off when its turn has come. When it arrives, the combo lasts longer.
class IComboNode : public Behaviour {
public:
    bool IsIdle() const { return isIdle; }
    bool IsWait() const { return isWait; }  // it may not leave yet
    void Egress() { StartRoutine(EgressAnimation()); }
    float GetRestTime() const { return restTime; }  // of its flight

protected:
    void OnWake() override;

    void Appear(Vec3 position, Rect area, float waitTime);

    virtual std::vector<Ref<Graphic>> Parts() const = 0;  // the first one flies
    virtual Vec3 Target() const = 0;
    virtual void JoinFlight(Sequence&) {}
    virtual void OnArrive() {}
    virtual float RepairTime() const = 0;

private:
    Routine Wait(float time);
    Routine EgressAnimation();
    void Idle();

    std::vector<Vec3> originalLocalPositions;  // of its parts
    bool isIdle = true;
    bool isWait = false;
    float restTime = 0;

    REFLECT(IComboNode, Behaviour)
};

// Tells how large the combo is now, and brings that number to its counter.
class ComboEvaluation : public IComboNode {
public:
    void Show(Vec3 position, int combo, int comboSerialNumber, int chainCount, bool isShowEvaluation, float waitTime);

private:
    std::vector<Ref<Graphic>> Parts() const override;
    Vec3 Target() const override;
    void JoinFlight(Sequence& flight) override;
    void OnArrive() override;
    float RepairTime() const override;

    Ref<RichLabel> comboEvaluationCountText, comboEvaluationComboText;
    Ref<Image> comboEvaluationImage;
    std::vector<Ref<Sprite>> comboEvaluationSprites;  // praise, from a combo of five on
    std::vector<Ref<FontMaterial>> comboCountFontMaterials;

    int showCombo = 0;
    int showedComboSerialNumber = 0;
    int chainCount = 0;

    REFLECT(ComboEvaluation, IComboNode, comboEvaluationCountText, comboEvaluationComboText, comboEvaluationImage,
            comboEvaluationSprites, comboCountFontMaterials)
};

// For a chain that broke right after the one before. It flies to the gauge.
class ComboQuickBonus : public IComboNode {
public:
    void Show(Vec3 position, float waitTime);

private:
    Routine PopUp();
    std::vector<Ref<Graphic>> Parts() const override;
    Vec3 Target() const override;
    float RepairTime() const override;

    Ref<Image> comboQuickBonus;

    REFLECT(ComboQuickBonus, IComboNode, comboQuickBonus)
};

}
