#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"

namespace Engine {
class Image;
class Label;
class RawImage;
class Sprite;
}

namespace Orbwell {

class CountDown;
enum class CharaStateSign : int;

// A row of the panel that tells of a pomm which is busy: a moving sign and the time left. It is seen only then.
class CharaInfoAdditional : public Behaviour {
public:
    virtual void Setup(int /*charaId*/) {}
    void Clear();

protected:
    void Show(CharaStateSign sign);
    void CountDownTo(DateTime end, Action<> onExpired);

    Ref<Label> remainTimeText;

private:
    void OnDisable() override { shownLogo = {}; }

    Ref<RawImage> logo;
    Guard shownLogo;
    Ref<CountDown> countDown;

    REFLECT(CharaInfoAdditional, Behaviour, remainTimeText, logo)
};

// The pomm is with a friend.
class CharaInfoAdditional_CharaQuestRemainTime : public CharaInfoAdditional {
public:
    void Setup(int charaId) override;

    REFLECT(CharaInfoAdditional_CharaQuestRemainTime, CharaInfoAdditional)
};

// A member of an event's team has played in this round, or the pomm rests for a while.
class CharaInfoAdditional_BreakTime : public CharaInfoAdditional {
public:
    void Setup(int charaId) override;

private:
    Ref<Image> remainBg;
    Ref<Sprite> waitingSprite, breakSprite;

    REFLECT(CharaInfoAdditional_BreakTime, CharaInfoAdditional, remainBg, waitingSprite, breakSprite)
};

}
