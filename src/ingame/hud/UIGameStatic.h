/*
 * Holds the screen around the field of play: a header with the high score and the places of score
 * and combo, and the skill button with its meter, model and effects. UIManager awaits
 * PrepareStage, then reads the two places to set its counters in the world. It opens and closes
 * this screen as the game's mode changes, and starts the clear and failed motions when the stage
 * ends.
 */
#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
enum class InGameType : int;
}

class SkillCharaModel;
class UI_InstructionPanel;
class UI_MagicInstruct;

// The frame around the field: the header, the place of the score, the button of the skill, and the pause.
class UIGameStatic : public UI_Base {
public:
    Routine PrepareStage(Net::InGameType inGameType);
    void PostStage();
    bool HasEscapeClose() const override { return false; }

    // ---- Places that others measure by

    Vec3 GetScorePosition() const { return scoreTransform->WorldPosition(); }
    Vec3 GetComboPosition() const { return comboTransform->WorldPosition(); }

    // ---- The header

    void OnClickPause();
    void PlayHighScoreEffect();
    void SetNormalScoreEffect(Ref<GameObject> effectObject);  // a copy of it, in place of the one before
    // Null means no effect at all, so SetNormalScoreEffect has to accept it and still remove the
    // copy that is there.
    void DestroyNormalScoreEffect() { SetNormalScoreEffect(nullptr); }

    // ---- The skill, and the pomm on its button

    void PlaySkill();
    void EndSkill();
    void PlayClearMotion();
    void PlayFailedMotion();
    void ShowSkillGaugeEffect();
    // UIManager calls this on each change to the prepare, play or pause mode, so it has to bear
    // being told the same position again.
    void UpdateSkillButtonPosition(int skillButtonPosition);

    // ---- Only other editions call these

    void SetHeaderBgEffect(GameObject& instance);
    // Switches the whole root object, and so all that hangs beneath it, not just one effect.
    void SetHeaderBgEffectEnabled(bool enabled) { eventUIHeaderRoot->SetActive(enabled); }
    bool SkillButtonPositionMirror() const { return skillButtonPositionMirror; }
    Ref<UI_InstructionPanel> InstructionPanel() const { return instuctionPanel; }

protected:
    void Init() override;
    void OnClose() override;

private:
    void InitSkill();
    void SetAttractionUI();
    void PrepareScoreBackGround(Net::InGameType inGameType);
    void WatchHighScore(int highScore);
    void SetHighScore(int score);
    Routine SetSkillButtonCharaModel();
    void SetSkillPoint(float fillRate);
    void SkillAvailable();
    void OnSkillPlaying(bool isPlaying);

    Ref<Image> headerBaseImage;
    Ref<RectTransform> scoreTransform, comboTransform;
    Ref<GameObject> eventUIHeaderRoot;

    Ref<RectTransform> normalScoreTransform;
    Ref<GameObject> normalScoreEffectTransform;
    Ref<GameObject> highScoreTransform, highScoreEffectTran;
    Ref<Label> highScoreText;
    Ref<CanvasGroup> highScoreCanvasGroup;
    Template<GameObject> highScoreAchieveEffectResource;
    Ref<GameObject> highScoreAchieveEffectObject;
    int previousHighScore = 0;

    Ref<Button> skillButton;
    Ref<Image> skillMeterImage, skillMeterOnFullImage, skillCoverImage;
    Ref<SkillCharaModel> skillCharaModel;
    bool skillButtonPositionMirror = false;
    Template<GameObject> skillMeterFilledEffectTemplate, skillMeterOnFullEffectTemplate,
        skillUseCharaEscapeEffectTemplate;
    Ref<GameObject> skillMeterFilledEffect, skillMeterOnFullEffect, skillUseCharaEscapeEffect;

    Ref<UI_InstructionPanel> instuctionPanel;
    Ref<UI_MagicInstruct> magicInstruct;

    // The templates of the effects are listed, but the Refs of like name that have no Template are
    // not, nor is previousHighScore: these belong to the running stage.
    REFLECT(UIGameStatic, UI_Base, headerBaseImage, scoreTransform, comboTransform, eventUIHeaderRoot,
            normalScoreTransform, normalScoreEffectTransform, highScoreTransform, highScoreEffectTran, highScoreText,
            highScoreCanvasGroup, highScoreAchieveEffectResource, skillButton, skillMeterImage, skillMeterOnFullImage,
            skillCoverImage, skillCharaModel, skillButtonPositionMirror, skillMeterFilledEffectTemplate,
            skillMeterOnFullEffectTemplate, skillUseCharaEscapeEffectTemplate, instuctionPanel, magicInstruct)
    METHODS(OnClickPause, PlaySkill)
};

}
