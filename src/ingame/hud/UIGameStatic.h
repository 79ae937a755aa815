#pragma once
#include "ui/screen/UI_Base.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

// The frame around the field: the score, the shots that are left, the button of the skill, and the pause.
class UIGameStatic : public UI_Base {
public:
    void PrepareStage();
    bool HasEscapeClose() const override { return false; }

    void OnClickPause();
    void PlaySkill();

protected:
    void Init() override;

private:
    void OnUpdateRestShootCount(int count);
    void SetSkillPoint(float fillRate);
    void SkillAvailable();
    void OnSkillPlaying(bool isPlaying);

    Ref<Label> restShootCountText;
    Ref<Button> skillButton;
    Ref<Image> skillMeterImage, skillCharaImage;
    Ref<GameObject> skillMeterOnFull;

    REFLECT(UIGameStatic, UI_Base, restShootCountText, skillButton, skillMeterImage, skillCharaImage, skillMeterOnFull)
    METHODS(OnClickPause, PlaySkill)
};

}
