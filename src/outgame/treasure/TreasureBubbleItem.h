#pragma once
#include "core/Game.h"
#include "engine/base/DateTime.h"
#include "engine/tween/Tween.h"
#include "engine/ui/RectTransform.h"

namespace Engine {
class Image;
class Label;
class Sprite;
}

namespace Orbwell {

namespace Net {
enum class TreasureRarity;
enum class TreasureType;
struct UserTreasure;
}

class TreasureBubble2D;

// A slot of the treasure shelf: its number while it is empty, or a bubble with the time that it has left. The less that
// is, the more it asks to be opened.
class TreasureBubbleItem : public UiBehaviour {
public:
    // True when it now shows another bubble.
    bool Set(const Shared<Net::UserTreasure>& userTreasure, int number, bool createAppealEffect = true,
             bool checkRemain = true);
    std::uint64_t UserTreasureId() const { return userTreasureId; }
    bool IsEmpty() const { return userTreasureId == 0; }

    void ShowBubble(bool isShown) { activeObj->SetActive(isShown); }
    void ShowTimer(bool active);
    void SetActiveStayEffect(bool active);
    void HideAllEffect();
    void SetEnableNew(bool enable) { newImage->SetActive(enable); }
    void SwayTreasure();

    // ---- Only other editions call these

    void SetCharaIcon(Ref<Sprite> picture);  // in place of the bubble, as the next
    void ChangeIconToCoin();

protected:
    void OnFrame() override;

private:
    void UpdateTimer();
    void ShowUpperTimer(TimeSpan remaining);
    void Shake(bool isShaking);
    void PopIn(GameObject& icon);

    Ref<GameObject> activeObj, inactiveObj, newImage;
    Ref<Engine::Transform> treasureIconRoot;
    Ref<TreasureBubble2D> treasureBubble;
    Ref<Label> numberText;
    Ref<Label> timerText, upperTimerText;
    Ref<GameObject> timerObj, upperTimerObj;  // the upper one takes the place of the other in the last minutes
    Ref<Image> charaIconImage;
    Ref<GameObject> coinIconObj;

    // For a usual bubble, a rainbow one, the rarest, and one with an advertised pomm.
    std::array<Ref<GameObject>, 4> stayEffects;
    Ref<GameObject> oneHourAppeal, fiveMinutesAppeal;

    std::uint64_t userTreasureId = 0;
    Net::TreasureType userTreasureType{};
    Net::TreasureRarity userTreasureRarity{};
    DateTime expiredDate;
    std::optional<std::int64_t> shownSecond;
    bool hasAppeal = false;
    Tween shake;

    REFLECT(TreasureBubbleItem, UiBehaviour, activeObj, inactiveObj, newImage, treasureIconRoot, treasureBubble,
            numberText, timerText, upperTimerText, timerObj, upperTimerObj, charaIconImage, coinIconObj, stayEffects,
            oneHourAppeal, fiveMinutesAppeal)
};

}
