#pragma once
#include "core/Game.h"
#include "engine/tween/Tween.h"
#include "ui/model/CharaFigure.h"

namespace Engine {
class Image;
class Sprite;
}

namespace Orbwell {

class AudioData;

// Which way a pomm turns to look behind it.
ENUM(CharaPosition, int, Left, Middle, Right)

// One of the three stars of a result, and the pomm that may drop out of it.
class ClearStar {
public:
    // `isFirst`: it lights up now, with its sound.
    void SetClearStar(bool isCleared, bool isFirst, Ref<AudioData> overrideSE = {}) const;
    void SetClearStarSp(std::size_t index) const;  // 1: as in a challenge

    // ---- The pomm. It is hidden until it falls. Without one all this does nothing, and is over at once.

    void InstantiateChara(const CharaFigure& figure, CharaPosition position);
    void DestroyChara();
    void Show() const { SetShown(true); }
    void Hide() const { SetShown(false); }

    void FallDown(float endX);
    void JumpUp(int index, GameObject& strap);  // the later the higher its index
    bool IsMoving() const { return charaObj && motion.IsActive(); }
    void KillTween(bool complete) { motion.Kill(complete); }

    void LookBack() const;
    bool IsBackOver() const;
    void LookFront() const;
    bool IsLookFrontOver() const;

    Ref<GameObject> Chara() const { return charaObj; }

    FIELDS(cleardRoot, notCleard, CharaRoot, enableImg, enableEffectImg, enableSpArr, enableEffectSpArr)

private:
    void SetShown(bool isShown) const;
    std::string StateForPosition(std::string_view name) const;
    bool IsPlayAnimation(const std::string& state) const;

    Ref<GameObject> cleardRoot, notCleard, CharaRoot;
    Ref<Image> enableImg, enableEffectImg;
    std::vector<Ref<Sprite>> enableSpArr, enableEffectSpArr;

    Ref<GameObject> charaObj;
    CharaPosition charaPosition = CharaPosition::Middle;
    Tween motion;
};

}
