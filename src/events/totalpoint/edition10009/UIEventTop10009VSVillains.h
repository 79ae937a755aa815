#pragma once
#include "core/Game.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Camera;
class Label;
}

namespace Orbwell {

namespace Net {
struct TotalPointEventTop;
}

class EventTop10009PommModelReplacer;
class ResultGauge;
class UIEventTop10009Submission;
class UIFollowTransformObject;

// The fight with a villain: how strong he still is, what frees his prisoners, and how much those help who are free.
class UIEventTop10009VSVillains : public UiBehaviour {
public:
    void Setup(const Net::TotalPointEventTop& top);
    void Follow(Ref<Camera> camera, const EventTop10009PommModelReplacer& cast);  // those in the scenery

private:
    Ref<Label> villainNameText;
    Ref<ResultGauge> hpGauge;
    std::vector<Ref<UIEventTop10009Submission>> submissions;
    Ref<Label> damageBonusText;  // with a place for the factor

    REFLECT(UIEventTop10009VSVillains, UiBehaviour, villainNameText, hpGauge, submissions, damageBonusText)
};

}
