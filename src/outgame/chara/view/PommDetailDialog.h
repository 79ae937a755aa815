#pragma once
#include "engine/template/Templates.h"
#include "ui/screen/ClosableDialog.h"

namespace Orbwell {

namespace Net {
struct YbIllustrateChara;
}

class EffectControl;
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

    void InitPommChangeEffect();
    void PlayPommChangeEffect();

protected:
    void OnOpen() override;
    void OnClose() override;

private:
    EffectControl& AddChangeEffect();

    Ref<Label> titleName, titleFrom, score, skillDesc;
    Ref<Image> rarityImage;
    Ref<UICharaModel> charaModel;
    Ref<UiSkillMovie> skillMovie;
    Ref<GameObject> changeEffectRoot;
    Template<EffectControl> changeEffectTemplate;

    Shared<Net::YbIllustrateChara> ybChara;
    std::vector<Ref<EffectControl>> poolMyPommChangeEffectList;
    Guard stage;

    REFLECT(PommDetailDialog, ClosableDialog, titleName, titleFrom, score, skillDesc, rarityImage, charaModel,
            skillMovie, changeEffectRoot, changeEffectTemplate)
};

}
