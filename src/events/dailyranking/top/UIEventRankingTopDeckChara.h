#pragma once
#include "engine/template/Templates.h"
#include "outgame/scoreattack/DeckChara.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

struct CupPointSpecialCharaConfig;
class CharaModelShadowControl;

// A place on the stand of a daily ranking, and the pomm that has been drawn for it.
class UIEventRankingTopDeckChara : public DeckChara {
public:
    // As the event wants its pomms to move.
    void Appear(const std::string& state, Ref<AnimatorController> motions, bool hasShadow);
    void Dress(const CupPointSpecialCharaConfig& look);
    void ClearUI();

    Ref<GameObject> CharaObject() const;  // null while nobody is there

private:
    Routine ShowEffect(Template<Transform> look);

    Ref<CharaModelShadowControl> shadowControl;
    RoutineHandle effect;

    REFLECT(UIEventRankingTopDeckChara, DeckChara, Optional(shadowControl))
};

}
