/*
 * Shows one bubble in a slot of the shelf, with its number, glow, remaining time and warnings. Set
 * fills the slot and resets all of it when another treasure moves in. From then on OnFrame calls
 * UpdateTimer, which once a second derives text, colours, effects and shaking from the time left.
 * An enabled timerText is the switch for this: ShowTimer(false) stops it all.
 */
#include "outgame/treasure/TreasureBubbleItem.h"
#include "core/Constant.h"
#include "core/text/MessageManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/TimeManager.h"
#include "engine/base/Format.h"
#include "engine/ui/Label.h"
#include "model/treasure/UserTreasure.h"
#include "ui/widget/TreasureBubble2D.h"

namespace Orbwell {

using Net::TreasureRarity;
using Net::TreasureType;

constexpr Vec3 COIN_SCALE{0.7f, 0.7f, 1};
constexpr Color EXPIRED_TINT{0.5f, 0.5f, 0.5f, 1};

// Ten of them stand side by side.
constexpr const char *ShortHours = "{0}时", *ShortMinutes = "{0}分";

constexpr const char* ColorFormat = "<color=#{0}>{1}</color>";
constexpr const char *RedderColor = "FF3E55", *MoreOrangeColor = "F46600", *NormalBlue = "193DA5",
                     *DarkenColor = "555555";

// In minutes.
constexpr int HOUR = 60, UPPER_TIMER = 10, LAST_CALL = 5;
constexpr int HOURS_FROM = 180;  // what takes longer is told in hours
// What ends more than ten years from now counts as endless and shows no time.
constexpr double NEVER_DAYS = 3650;

constexpr const char* SwayTweenId = "SwayTreasure";
constexpr float SwayDuration = 0.1f, SwayValue = 5;
constexpr float POP_SECONDS = 0.2f;

// Those without a pomm inside. They get no appeal effects and don't shake.
static bool IsThing(TreasureType type) { return type == TreasureType::Coin || type == TreasureType::Ticket; }

// Rounds down, so one second past the end gives -1 and not 0. UpdateTimer relies on this to tell
// expired from the last minute.
static int MinutesOf(TimeSpan remaining) { return int(std::floor(remaining.TotalMinutes())); }

// Returns true only if the slot now holds another treasure than before. With the same id just the
// number, the new mark and the bubble's visibility are renewed, while timer, glow and icons stay
// as they are. An empty slot gets the id 0 and loses its effects.
bool TreasureBubbleItem::Set(const Shared<Net::UserTreasure>& treasure, int number, bool createAppealEffect,
                             bool checkRemain) {
    inactiveObj->SetActive(!treasure);
    ShowBubble(treasure && treasure->Status != Net::UserTreasureStatus::Accepted);
    SetEnableNew(false);
    numberText->text = std::to_string(number);
    const std::uint64_t before = std::exchange(userTreasureId, treasure ? treasure->Id : 0);
    if (!treasure) HideAllEffect();
    if (!treasure || before == userTreasureId) return false;

    userTreasureType = treasure->Type;
    userTreasureRarity = treasure->Rarity;
    expiredDate = treasure->ExpireDate;
    treasureIconRoot->scale = treasure->Type == TreasureType::Coin ? COIN_SCALE : Vec3(1);
    treasureBubble->Object().SetActive(true);
    treasureBubble->Set(treasure->Type, treasure->Rarity, treasure->CharaId, {}, treasure->ModelName);
    treasureBubble->SetColor(WHITE);
    charaIconImage->Object().SetActive(false);
    coinIconObj->SetActive(false);

    // The slot may still show effects of the treasure before. This must come before the glow is
    // switched on, since it switches that off too.
    HideAllEffect();
    SetActiveStayEffect(true);
    // UpdateTimer reads this each time, so it must be set before the first call.
    hasAppeal = createAppealEffect && !IsThing(treasure->Type) && treasure->Type != TreasureType::TutorialChara;
    ShowTimer(checkRemain);
    if (checkRemain) UpdateTimer();
    return true;
}

// ---- How it shines

static std::optional<int> StayEffectOf(TreasureType type, TreasureRarity rarity) {
    // Rarities 1, 2 and 3 give the effects 0, 1 and 2, and a rarity of 5 is held at 2. Types that
    // aren't named here have no glow.
    if (type == TreasureType::Chara) return std::clamp(int(rarity), 1, 3) - 1;
    if (type == TreasureType::DefinedChara) return 1;
    if (type == TreasureType::PickupChara) return 3;
    return {};
}

void TreasureBubbleItem::SetActiveStayEffect(bool active) {
    const auto shown = StayEffectOf(userTreasureType, userTreasureRarity);
    // Goes through all of them, so the glow of an earlier type goes out. Without a match none is
    // lit.
    for (int i = 0; i < int(stayEffects.size()); ++i) stayEffects[i]->SetActive(active && shown == i);
}

void TreasureBubbleItem::HideAllEffect() {
    Utility::SetActiveAllSceneObject({stayEffects.begin(), stayEffects.end()}, false);
    Utility::SetActiveAllSceneObject({oneHourAppeal, fiveMinutesAppeal}, false);
    ShowTimer(false);
    Shake(false);
}

// ---- The time that it has left

void TreasureBubbleItem::ShowTimer(bool active) {
    timerText->SetEnabled(active);
    // Forgets the last second, so the next UpdateTimer is sure to write its text.
    shownSecond.reset();
    timerObj->SetActive(active);
    // Which of the two timers is right depends on the time left, and UpdateTimer settles that.
    upperTimerObj->SetActive(false);
}

void TreasureBubbleItem::OnFrame() {
    if (!IsEmpty() && timerText->IsEnabled()) UpdateTimer();
}

static std::string RemainText(TimeSpan remaining) {
    const int minutes = MinutesOf(remaining);
    // The largest fitting unit is used: 25 hours are told as 1 day, 200 minutes as 3 hours, 180
    // still as minutes, and 45 seconds as seconds.
    const auto text = [&] {
        if (remaining.Days() > 0) return TextOf(Message::COMMON_TIME_DAY, remaining.Days());
        if (minutes > HOURS_FROM) return Format(ShortHours, remaining.Hours());
        if (minutes > 0) return Format(ShortMinutes, minutes);
        return TextOf(Message::COMMON_TIME_SECOND, remaining.Seconds());
    };
    // Comes before text() is called, so that never gets a negative time.
    if (remaining <= TimeSpan()) return Format(ColorFormat, DarkenColor, TextOf(Message::COMMON_TIME_OUT));
    return Format(ColorFormat, minutes < HOUR ? RedderColor : NormalBlue, text());
}

void TreasureBubbleItem::UpdateTimer() {
    const TimeSpan remaining = GlobalDataManager::I()->Time.GetRemainingTime(expiredDate);
    const auto second = std::int64_t(std::floor(remaining.TotalSeconds()));
    // OnFrame comes here every frame, but the rest runs only when the second has changed.
    if (std::exchange(shownSecond, second) == second) return;
    // This also disables the text, so OnFrame doesn't ask again.
    if (remaining.TotalDays() > NEVER_DAYS) return ShowTimer(false);

    const int minutes = MinutesOf(remaining);
    const bool isExpired = minutes < 0;
    timerText->text = RemainText(remaining);
    ShowUpperTimer(remaining);
    // The two never show together: this one runs from 9 minutes down to the end, the other from 59
    // down to 10.
    fiveMinutesAppeal->SetActive(hasAppeal && !isExpired && minutes < UPPER_TIMER);
    oneHourAppeal->SetActive(hasAppeal && minutes >= UPPER_TIMER && minutes < HOUR);
    // Only in the last five minutes, and only for one rarity. Asking every second does no harm, as
    // Shake ignores a state it already has.
    Shake(!isExpired && minutes < LAST_CALL && userTreasureRarity == TreasureRarity::Rarity2 &&
          !IsThing(userTreasureType));
    // Nothing here lights it again; that takes a Set with another treasure.
    if (isExpired) SetActiveStayEffect(false);
    treasureBubble->SetColor(isExpired ? EXPIRED_TINT : WHITE);
}

// In the last ten minutes the upper timer replaces the usual one, except for coins and the
// tutorial's pomm. timerText stays enabled meanwhile, so the counting goes on.
void TreasureBubbleItem::ShowUpperTimer(TimeSpan remaining) {
    const int minutes = MinutesOf(remaining);
    const bool isShown = minutes >= 0 && minutes < UPPER_TIMER && userTreasureType != TreasureType::Coin &&
                         userTreasureType != TreasureType::TutorialChara;
    upperTimerObj->SetActive(isShown);
    timerObj->SetActive(!isShown);
    if (!isShown) return;
    const std::string text =
        minutes > 0 ? "剩" + Format(ShortMinutes, minutes) : TextOf(Message::COMMON_TIME_SECOND, remaining.Seconds());
    // Orange from 9 minutes to 5, red below that.
    upperTimerText->text = Format(ColorFormat, minutes < LAST_CALL ? RedderColor : MoreOrangeColor, text);
}

// ---- Motion

// Each at a time of its own.
void TreasureBubbleItem::Shake(bool isShaking) {
    if (isShaking == shake.IsActive()) return;
    shake.Kill();
    // Upright again, whatever angle the motion was stopped at.
    treasureIconRoot->rotation = {1, 0, 0, 0};
    if (!isShaking) return;
    Random random = Utility::NewRandom();
    // The product of two random numbers leans towards small values: 0.5 and 0.5 give 0.25.
    const float later = random.Range(0.f, 1.f) * random.Range(0.f, 1.f);
    Sequence once;
    once.AppendInterval(1 + later);
    for (const auto& [degrees, seconds] : {std::pair(10, 0.1f), {-10, 0.15f}, {10, 0.15f}, {-10, 0.15f}, {0, 0.1f}})
        once.Append(RotateTo(treasureIconRoot, {0, 0, degrees}, seconds));
    // Takes back what the first pause added. Each round lasts 2.65 seconds whatever the chance, so
    // the bubbles keep their distance in time.
    once.AppendInterval(1 - later);
    shake = once.SetLoops(-1);
}

// Five turns of 0.1 seconds that end upright. It uses the same icon as Shake, so that should be
// stopped before.
void TreasureBubbleItem::SwayTreasure() {
    Sequence sway;
    for (const float degrees : {SwayValue, -SwayValue, SwayValue, -SwayValue, 0.f})
        sway.Append(RotateTo(treasureIconRoot, {0, 0, degrees}, SwayDuration).SetEase(Ease::Linear));
    sway.SetId(SwayTweenId);
}

// ---- Other pictures

void TreasureBubbleItem::SetCharaIcon(Ref<Sprite> picture) {
    // Without a picture the bubble simply stays.
    if (!picture) return;
    Utility::DrawSprite(*charaIconImage, picture, true, false);
    PopIn(charaIconImage->Object());
}

void TreasureBubbleItem::ChangeIconToCoin() { PopIn(*coinIconObj); }

// Puts an icon in the bubble's place. Only a Set with another treasure brings the bubble back and
// hides both icons.
void TreasureBubbleItem::PopIn(GameObject& icon) {
    treasureBubble->Object().SetActive(false);
    icon.SetActive(true);
    icon.Transform().scale = Constant::VECTOR3_SMALL_UI;
    ScaleTo(icon.Transform(), Vec3(1), POP_SECONDS).SetEase(Ease::OutBack);
}

}
