#pragma once
#include "ui/effect/EffectPool.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct Chara;
struct YbIllustrateChara;
}

class UICharaModel;
class UiSkillMovie;

// A pomm of the handbook at its best, which the player may not even have. Set up, and then opened:
//
//     const auto dialog = co_await hub.Brought<PommDetailDialog>("pomm_details");
//     co_await dialog.value->Setup(chara);
//     dialog.value->OpenDialog();
class PommDetailDialog : public ClosableDialog {
public:
    Routine Setup(Shared<Net::YbIllustrateChara> chara);

protected:
    virtual float CameraWidth() const { return 0.6f; }  // of the screen, in whose middle it stands
    virtual int ScoreOf(const Net::Chara& master) const;
    virtual void ShowMovie(const Net::YbIllustrateChara& chara);

    void OnOpen() override;
    void OnClose() override;

    Ref<UICharaModel> charaModel;
    Ref<UiSkillMovie> skillMovie;
    Shared<Net::YbIllustrateChara> ybChara;
    void PlayPommChangeEffect() { changeEffects.Play(changeEffectTemplate, *changeEffectRoot); }

private:
    Ref<Label> titleName, titleFrom, score, skillDesc;
    Ref<Image> rarityImage;
    Ref<GameObject> changeEffectRoot;
    Template<EffectControl> changeEffectTemplate;
    EffectPool changeEffects;
    Guard stage;

    REFLECT(PommDetailDialog, ClosableDialog, titleName, titleFrom, score, skillDesc, rarityImage, charaModel,
            skillMovie, changeEffectRoot, changeEffectTemplate)
};

}
