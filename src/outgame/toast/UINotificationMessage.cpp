/*
 * Plays queued messages as toasts, one after the other. While it is open two routines run side by
 * side: WatchPhone moves pushes from the phone towards messageQueue, and ShowMessages takes toasts
 * out and has Play run the whole course of each. Tweens run on their own beside these routines, so
 * the waits in Play and its steps have to fit the lengths of the tweens. Clean stops the routines
 * and hides everything, and both opening and closing go through it.
 */
#include "outgame/toast/UINotificationMessage.h"
#include "core/ui/CommonUIManager.h"
#include "core/util/Utility.h"
#include "engine/base/Utf8.h"
#include "engine/ui/Label.h"
#include "model/event/GameEvent.h"
#include "outgame/banner/UIMiniBanner.h"
#include "outgame/hub/Features.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/footer/UIFooterControl.h"
#include "outgame/toast/SE_ID.h"
#include "platform/native/NativeManager.h"

namespace Orbwell {

constexpr float MaxMessageBackgroundWidth = 600;
constexpr float MinMessageBackgroundWidth = 160;
constexpr float IconStartY = 127;
// Also the number of letter objects that Init makes, so WriteLetters may index up to it.
constexpr int MaxLetterLength = 17;
constexpr const char* TruncatedLetter = "...";
constexpr float LetterWidth = 21.8f;
constexpr float LetterStartY = 15;

constexpr float UNROLL_SECONDS = 1;
constexpr float LETTER_SECONDS = 0.03f;
constexpr float READING_SECONDS = 1.3f;
constexpr float FLIGHT_SECONDS = 1;
// RollUp turns the charm back by the same amount, so a toast that plays to its end leaves it as it
// was.
constexpr float CHARM_TURN = 390;
constexpr std::pair<float, float> WIGGLE[] = {{11.13f, 0.25f}, {0, 0.1f}, {11.13f, 0.1f}, {0, 0.1f}};  // angle, seconds

void UINotificationMessage::Init() {
    // Taken before a toast has moved the icon, since Prepare needs its x and z again after each
    // flight.
    iconDefaultLocalPosition = iconImage->Rectangle().position;
    for (int i = 0; i < MaxLetterLength; ++i)
        letters.push_back(Instantiate("ToastLetter", *letterRoot).GetComponent<RichLabel>());
    const float inset = Utility::SafeArea().top;
    shadow->position.y += inset;
    shadow->sizeDelta.y += inset;
    Clean();
}

void UINotificationMessage::OnOpen() {
    // Stops an earlier pair of routines before their handles are replaced; otherwise two watchers
    // would compete for the same messages.
    Clean();
    watching = StartRoutine(WatchPhone());
    showing = StartRoutine(ShowMessages());
}

void UINotificationMessage::Clean() {
    // The queue isn't emptied, so waiting toasts are shown after the next opening. One that is
    // being played has already left the queue: it is lost, and its onCompleteAction doesn't run.
    watching.Stop();
    showing.Stop();
    KillTweens(CanvasGroupFadeInTweenId());
    KillTweens(CanvasGroupFadeOutTweenId());
    SetGroupAlpha(0);
    for (const Ref<Image>& image : {messageBaseImage, iconImage, charmImage}) {
        if (!image) continue;
        KillTweens(&image->Rectangle());
        image->SetEnabled(false);
    }
    for (const Ref<RichLabel>& letter : letters)
        if (letter) letter->SetEnabled(false);
}

// ---- What there is to tell

Routine UINotificationMessage::WatchPhone() {
    const auto phone = NativeManager::I();
    while (phone) {
        co_await Until([phone] { return phone->IsExistMessage(); });
        EnqueueNotificationMessage(*phone->EnqueuePushNotificationMessage());
    }
}

static bool IsDialogInTheWay() { return CommonUIManager::I()->HasWindowOpen(); }

Routine UINotificationMessage::ShowMessages() {
    while (true) {
        co_await Until([this] { return !messageQueue.empty() && !IsDialogInTheWay(); });
        co_await Ask<>([&](auto shown) { FadeIn(shown); });
        // Dialogs are looked for just before the strip fades in. Once it is visible, it plays what
        // is waiting and what arrives meanwhile, even if a dialog opens.
        while (!messageQueue.empty()) {
            NotificationMessage toast = std::move(messageQueue.front());
            messageQueue.pop_front();
            co_await Play(std::move(toast));
        }
        co_await Ask<>([&](auto hidden) { FadeOut(hidden); });
    }
}

// ---- One toast

Routine UINotificationMessage::Play(NotificationMessage toast) {
    Prepare(toast);
    PlayOpenSE(SE_ID::NOTIFICATION_OPEN);
    Unroll();
    // Unroll only starts its tweens, so the letters begin to appear while the strip is still
    // opening.
    co_await Seconds(0.05);
    co_await WriteLetters(Utf8::Length(toast.message));
    co_await Seconds(READING_SECONDS);
    co_await RollUp();
    // Without a target, such as a hidden footer button, the icon vanishes where it is.
    if (const auto target = TargetOf(toast.iconIntoType)) co_await FlyInto(target);
    iconImage->SetEnabled(false);
    toast.onCompleteAction();
}

void UINotificationMessage::Prepare(const NotificationMessage& toast) {
    const Base& base = bases.at(int(toast.baseType));
    messageBaseImage->sprite = base.sprite;
    iconImage->sprite = iconSprites.at(int(toast.iconType));
    iconImage->SetNativeSize();
    RectTransform& icon = iconImage->Rectangle();
    // A flight leaves the icon at its target and at 0.3 of its size, so place, turn and scale are
    // all set back. From IconStartY, Unroll lets it fall to 0.
    icon.position = {iconDefaultLocalPosition.x, IconStartY, iconDefaultLocalPosition.z};
    icon.rotation = Quat(1, 0, 0, 0);
    icon.scale = Vec3(1);
    for (const Ref<Image>& image : {messageBaseImage, iconImage, charmImage}) image->SetEnabled(true);

    // Decoded first, so that a character of several bytes stays whole in its letter. A message of
    // 20 characters fills the 17 letters with its first 17; then the dots replace the last, which
    // leaves 16 to read.
    std::u32string characters = Utf8::Decode(toast.message);
    const bool isCut = characters.size() > MaxLetterLength;
    for (std::size_t i = 0; i < letters.size() && i < characters.size(); ++i) {
        letters[i]->text = Utf8::Encode(characters.substr(i, 1));
        letters[i]->fontMaterial = base.letters;
    }
    if (isCut) letters.back()->text = TruncatedLetter;
}

// The icon falls onto the strip and shakes while that opens.
void UINotificationMessage::Unroll() {
    RectTransform& icon = iconImage->Rectangle();
    RectTransform& strip = messageBaseImage->Rectangle();
    TweenField(icon, icon.position.y, 0, 0.1f);
    strip.sizeDelta.x = MinMessageBackgroundWidth;
    TweenField(strip, strip.sizeDelta.x, MaxMessageBackgroundWidth, UNROLL_SECONDS).SetEase(Ease::OutQuint);
    RotateThrough(charmImage->Rectangle(), {0, 0, -CHARM_TURN}, UNROLL_SECONDS);
    // Starts after 0.05 seconds and takes 0.25 + 0.1 + 0.1 + 0.1, so it is over at 0.6, before the
    // strip is fully open.
    Sequence wiggle;
    wiggle.AppendInterval(0.05f);
    for (const auto& [angle, seconds] : WIGGLE) wiggle.Append(RotateTo(icon, {0, 0, angle}, seconds));
}

Routine UINotificationMessage::WriteLetters(int count) {
    // Waits at each place, also those without a character, so a short message takes as long as a
    // full one: about 17 × 0.03 = 0.51 seconds. Letters past the text are switched off, and a
    // count above 17 is harmless.
    for (int i = 0; i < MaxLetterLength; ++i) {
        letters[i]->SetEnabled(i < count);
        if (i < count) {
            RectTransform& place = letters[i]->Rectangle();
            place.position = {float(i) * LetterWidth, LetterStartY, 0};
            TweenField(place, place.position.y, 0, 0.1f).SetEase(Ease::OutQuint);
        }
        co_await Seconds(LETTER_SECONDS);
    }
}

Routine UINotificationMessage::RollUp() {
    RectTransform& strip = messageBaseImage->Rectangle();
    RotateThrough(charmImage->Rectangle(), {0, 0, CHARM_TURN}, 0.7f).SetEase(Ease::Linear);
    TweenField(strip, strip.sizeDelta.x, MinMessageBackgroundWidth, 0.5f).SetDelay(0.2f).SetEase(Ease::Linear);
    co_await Seconds(0.1);
    // The test comes before the decrement, so the unsigned i runs from 16 down to 0 and ends
    // without wrapping round.
    for (std::size_t i = letters.size(); i-- > 0; co_await Seconds(LETTER_SECONDS)) letters[i]->SetEnabled(false);
    messageBaseImage->SetEnabled(false);
    charmImage->SetEnabled(false);
    // The tweens above end at 0.7 seconds, but the images are hidden at about 0.1 + 0.51 = 0.61.
    // This wait lets the tweens run out before the icon leaves or another toast uses the same
    // strip.
    co_await Seconds(0.1);
}

// ---- The place that it is about

Ref<GameObject> UINotificationMessage::TargetOf(IconIntoType type) {
    const auto hub = OutGameUI::I();
    const auto footerButton = [&](const UIFooterControl::FooterButton& button) -> Ref<GameObject> {
        return hub->Footer()->IsShow() && button.rootObject->IsShown() ? &button.rootObject->Object() : nullptr;
    };
    switch (type) {
        case IconIntoType::Friend: return footerButton(hub->Footer()->FriendButton());
        case IconIntoType::MainStreet: return footerButton(hub->Footer()->MainStreetButton());
        case IconIntoType::BingoEvent: return hub->MiniBanner()->GetEventButton(Net::GameEventType::Bingo);
        case IconIntoType::PartyEvent: return hub->MiniBanner()->GetEventButton(Net::GameEventType::Party);
        case IconIntoType::JigsawEvent: return hub->MiniBanner()->GetEventButton(Net::GameEventType::Jigsaw);
        case IconIntoType::TeamMatchEvent: return hub->MiniBanner()->GetEventButton(Net::GameEventType::TeamMatch);
        default: return nullptr;
    }
}

Routine UINotificationMessage::FlyInto(Ref<GameObject> target) {
    PlayOpenSE(SE_ID::NOTIFICATION_CLOSE);
    RectTransform& icon = iconImage->Rectangle();
    // Both ends are fixed here: a target that moves during the flight isn't followed.
    const Vec3 start = icon.WorldPosition(), end = target->Transform().WorldPosition();
    const auto moveAlong = [&](int axis, Ease ease) {
        const auto place = [&icon, axis](const float& value) {
            // Each axis has its own tween, as their eases differ and so bend the path. Reading the
            // present position and changing one axis keeps the two from overwriting each other.
            Vec3 position = icon.WorldPosition();
            position[axis] = value;
            icon.SetWorldPosition(position);
        };
        // Tied to the icon, so that KillTweens in Clean ends the flight too.
        TweenFromTo(&icon, start[axis], end[axis], FLIGHT_SECONDS, place).SetEase(ease);
    };
    moveAlong(0, Ease::Linear);
    moveAlong(1, Ease::InBack);
    ScaleTo(icon, Vec3(0.3f), FLIGHT_SECONDS).SetEase(Ease::Linear);
    co_await Seconds(FLIGHT_SECONDS);
}

}
