#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Label;
}

namespace Orbwell {

namespace Net {
struct PartyEventMission;
}

class CharaImageFaceControl;
class EventAnimatorGameObject;

// Tells a party its mission. It stands at the top of the effect's template, beside an animated object whose clips give
// the cues by the names of the methods.
class PartyInGameMissionEffectBase : public Behaviour {
public:
    virtual Routine SetUp(Shared<Net::PartyEventMission>, Action<> showMissionContents);

    // Until it has been told.
    virtual Routine ShowPerformance(Action<> onShow, Action<> onShowOver) = 0;
    void StopPerformance();

    Color GetFadeColor() const { return fadeColor; }
    void ShowMissionContent() { showMissionContentsAction(); }

protected:
    Routine PlayThrough(std::string state);
    void OnDestroy() override;

private:
    Ref<EventAnimatorGameObject> Motion() const;

    Color fadeColor{0, 0, 0, 1};

    Action<> showMissionContentsAction;
    std::vector<std::uint32_t> usedSEs;

    REFLECT(PartyInGameMissionEffectBase, Behaviour, fadeColor)
    METHODS(ShowMissionContent)
};

class PartyInGameMissionEffectNormal : public PartyInGameMissionEffectBase {
    Routine ShowPerformance(Action<> onShow, Action<> onShowOver) override;
    REFLECT(PartyInGameMissionEffectNormal, PartyInGameMissionEffectBase)
};

// Somebody appears first, to the dismay of all pomms.
class PartyInGameMissionEffectChara : public PartyInGameMissionEffectBase {
public:
    struct CharaAppearData {
        int CharaId = 0;
        std::string CharaName;
        Color AppearColor{1, 1, 1, 1};  // of the effect behind him
        FIELDS(CharaId, CharaName, AppearColor)
    };

    Routine SetUp(Shared<Net::PartyEventMission> mission, Action<> showMissionContents) override;
    Routine ShowPerformance(Action<> onShow, Action<> onShowOver) override;
    void PerfomanceShow() { onPerformanceShowAction(); }
    void PerfomanceShowOver() { onPerformanceShowOverAction(); }

private:
    Ref<Image> charaIcon;
    Ref<CharaImageFaceControl> charaIconController;
    Ref<Label> performanceText;
    std::vector<CharaAppearData> charaAppearDatas;

    Action<> onPerformanceShowAction, onPerformanceShowOverAction;

    REFLECT(PartyInGameMissionEffectChara, PartyInGameMissionEffectBase, charaIcon, charaIconController,
            performanceText, charaAppearDatas)
    METHODS(PerfomanceShow, PerfomanceShowOver)
};

}
