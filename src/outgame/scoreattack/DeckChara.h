#pragma once

#include "core/Game.h"
#include "engine/tween/Tween.h"

namespace Engine {
class CanvasGroup;
class Label;
}

namespace Orbwell {

class MapChara;

// One of the five pomms that the server has drawn for a ranking, with its score below it. In the score attack it also
// tells all about itself.
class DeckChara : public Behaviour {
public:
    // In three steps, so that a deck can take each together.
    Routine Load(int charaId);
    void Appear(const std::string& state);
    Routine ShowStatus(int charaId, std::optional<int> drawnScore = {});
    void Refresh();  // where the score is that of the player's pomm, which may have grown

    void Clear();
    void SetDetailEnable(bool isShown);

protected:
    Ref<MapChara> chara;

private:
    void SetRarityEnable(bool isRarest);
    void SetScore(int score);

    Ref<Transform> charaRoot;
    float dropHeight = 36;  // 0: it comes by its motion
    Ref<GameObject> shortScoreObject, shortRarityImage, detailRarityImage;
    Ref<CanvasGroup> detailObject;
    Ref<Label> shortCharaScoreText, detailCharaNameText, detailCharaLevelText, detailCharaScoreText;
    Tween scoreTextSequence, detailFade;
    int ownCharaId = 0;  // whose present score is shown

    REFLECT(DeckChara, Behaviour, chara, charaRoot, dropHeight, shortScoreObject, shortRarityImage, shortCharaScoreText,
            Optional(detailRarityImage), Optional(detailObject), Optional(detailCharaNameText),
            Optional(detailCharaLevelText), Optional(detailCharaScoreText))
};

}
