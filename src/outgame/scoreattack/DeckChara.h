#pragma once

#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

class MapChara;

// One of the five pomms that play the score attack, with its score below it or, on request, all about it.
class DeckChara : public Behaviour {
public:
    // In three steps, so that a deck can take each together.
    Routine Load(int charaId);
    void Appear(const std::string& state);
    Routine ShowStatus(int charaId);

    void Clear();
    void SetDetailEnable(bool isShown);

private:
    void SetRarityEnable(bool isRarest);
    void SetScore(int score);

    Ref<MapChara> chara;
    Ref<Transform> charaRoot;  // falls
    Ref<GameObject> shortScoreObject, shortRarityImage, detailRarityImage;
    Ref<CanvasGroup> detailObject;
    Ref<Label> shortCharaScoreText, detailCharaNameText, detailCharaLevelText, detailCharaScoreText;
    Tween scoreTextSequence, detailFade;

    REFLECT(DeckChara, Behaviour, chara, charaRoot, shortScoreObject, shortRarityImage, detailRarityImage, detailObject,
            shortCharaScoreText, detailCharaNameText, detailCharaLevelText, detailCharaScoreText)
};

}
