#pragma once
#include "photo/segment/SceneTopManagerBase.h"
#include "ui/effect/EffectPool.h"

namespace Orbwell {

class UICharaModel;
class UiSkillMovie;

// Whoever lets the player choose a pomm says its id with this, and these parts show it.
constexpr const char* SelectCharaChangedEvent = "CommonSelectCharaChanged";

// Itself, on its pedestal, from when its layout appears.
class CommonPomm3DModelParts : public SceneUiPartsBase {
public:
    void Show();
    void UpdateCharaModel(int charaId);

protected:
    Routine OnSetUp() override;
    void OnDestroy() override;

private:
    Ref<UICharaModel> charaModel;
    Template<EffectControl> changeEffectTemplate;

    int currentShowCharaId = -1;
    bool isShown = false;
    Guard stage;
    Ref<GameObject> effectRoot;  // beside it on the stage, whose camera draws last
    EffectPool changeEffects;

    REFLECT(CommonPomm3DModelParts, SceneUiPartsBase, charaModel, changeEffectTemplate)
};

// Its name, its series, and whether it is one of the rarest.
class CommonPommInfoHeaderParts : public SceneUiPartsBase {
public:
    void UpdateCharaInfo(int charaId);

protected:
    Routine OnSetUp() override;

private:
    Ref<Label> nameText, IPText;
    Ref<Image> rarityImage;

    REFLECT(CommonPommInfoHeaderParts, SceneUiPartsBase, nameText, IPText, rarityImage)
};

class CommonPommSkillMovieParts : public SceneUiPartsBase {
public:
    void UpdateSkillMovie(int charaId);

protected:
    Routine OnSetUp() override;

private:
    Ref<UiSkillMovie> skillMovie;
    int currentShowCharaId = -1;

    REFLECT(CommonPommSkillMovieParts, SceneUiPartsBase, skillMovie)
};

}
