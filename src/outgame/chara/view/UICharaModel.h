#pragma once
#include "core/Game.h"
#include "engine/template/Templates.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/RectTransform.h"

namespace Orbwell {

namespace Net {
enum class CharaCrown;
}

// A pomm on its pedestal, at the height of this rectangle and as large as that is wide. It turns with a finger. The
// screen takes the hub's character stage first, which has room for one at a time.
class UICharaModel : public UiBehaviour, public IPointerDrag {
public:
    // Before the first pomm, and again after DestroyPommModel. The pedestal and what is below it are a bundle each;
    // without a name those of before stay.
    void Init(const std::string& pedestal = {}, const std::string& blueBase = {});

    // `onLoaded` is called when it stands there, or can't be had. The one that is there already only stops moving.
    void CreateMyPommModel(int charaId, Net::CharaCrown crown, Action<> onLoaded = {});
    bool IsShown(int charaId) const { return loadedCharaId == charaId && !presenting.IsRunning(); }
    void ShowCrown(Net::CharaCrown crown);  // another one than it came with
    void DestroyPommModel();

    // ---- Motions

    void PlaySetMyPomm() { PlayPommAnim("MyPommSelected"); }
    void PlayClickPomm() { PlayPommAnim("IdleA"); }
    void RotateModelRoot(float distance) { swipeDistance += distance; }

    void OnBeginDrag(Pointer&) override {}
    void OnDrag(Pointer& pointer) override;
    void OnEndDrag(Pointer&) override {}

    // ---- Only other editions call these

    void PlayIdleOrShake();

private:
    void OnLateFrame() override;
    void OnDestroy() override { DestroyPommModel(); }

    Routine LoadCharaBase();
    Routine Present(int charaId, Net::CharaCrown crown, Action<> onLoaded);
    Routine Appear();
    Routine React(float delay);
    void PlayReaction();
    void PlayPommAnim(const std::string& state);
    void PlaceStage();

    std::string charaBaseBundleName = "pomm_base001";
    std::string blueBaseBundleName;                                                 // may be none
    Template<GameObject> maxStackCountEffectTemplate, maxSkillLevelEffectTemplate;  // auras of the two crowns

    int loadedCharaId = 0;  // shown, or on its way; below 0 until the next Init
    float swipeDistance = 0;
    Ref<GameObject> myPommObj, crownEffect;
    std::vector<Ref<GameObject>> pommBaseObjs;
    RoutineHandle presenting, appearing, pedestalLoad, reactions;

    REFLECT(UICharaModel, UiBehaviour, charaBaseBundleName, blueBaseBundleName, maxStackCountEffectTemplate,
            maxSkillLevelEffectTemplate)
};

}
