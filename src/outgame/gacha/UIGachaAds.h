#pragma once
#include "core/Game.h"

namespace Engine {
class Label;
class RawImage;
}

namespace Orbwell {

class EffectControl;
class UIGachaCampaignMessage;
class UIGachaRenderModel;
class UiSkillMovie;

namespace Net {
struct GachaAd;
struct GachaCabinet;
}

// The pomms that a cabinet advertises, one at a time: turning on their stand, with a movie of what they can do.
class UIGachaAds : public Behaviour {
public:
    void Setup(Ref<UIGachaRenderModel> model, Shared<Net::GachaCabinet> cabinet);

    void OnClickLeftArrow() { Step(-1); }
    void OnClickRightArrow() { Step(1); }
    void OnClickChara();
    void OnClickCharaDetail();  // the page about it

protected:
    void OnFrame() override;

private:
    const Net::GachaAd& Current() const;
    void Step(int direction);
    void AddCharacterChange(int index);

    Ref<Label> characterNameText;
    Ref<RawImage> charaRenderImage;
    std::vector<std::string> charaAnimationStateNames;
    float actInterval = 8;  // seconds until it moves by itself
    Ref<UiSkillMovie> skillMovie;
    Ref<EffectControl> changeEffect;
    Ref<UIGachaCampaignMessage> campaignMessage;
    std::vector<Ref<GameObject>> arrows;

    Shared<Net::GachaCabinet> gachaCabinet;
    Ref<UIGachaRenderModel> renderCharaUI;
    int currentIndex = 0;
    float lastActSecond = 0;

    REFLECT(UIGachaAds, Behaviour, characterNameText, charaRenderImage, charaAnimationStateNames, actInterval,
            skillMovie, changeEffect, campaignMessage, arrows)
    METHODS(OnClickLeftArrow, OnClickRightArrow, OnClickChara, OnClickCharaDetail)
};

}
