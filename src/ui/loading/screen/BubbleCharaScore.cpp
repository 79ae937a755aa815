/*
 * Shows one pomm in a bubble, in two phases that may overlap with its loading. Set clears the
 * bubble, fills in the score and starts to fetch name and picture; Appear then makes it visible
 * and plays the animations. If the picture arrives after Appear, LoadPicture shows it itself,
 * which is why hasAppeared is kept.
 */
#include "ui/loading/screen/BubbleCharaScore.h"
#include "assets/sprite/CharaSpriteHolder.h"
#include "core/resource/ResourceManager.h"
#include "core/time/Time.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"

namespace Orbwell {

// ---- Who it is

void BubbleCharaScore::Clear() {
    hasAppeared = false;
    for (const Ref<Image>& image : inactiveBubbleImages) image->SetEnabled(false);
    for (const Ref<Image>& image : {charaSprite, activeBubbleImage, inactiveMessageImage}) image->SetEnabled(false);
    ScoreCaptionText->SetEnabled(false);
    scoreText->SetEnabled(false);
    // Disappear leaves the bubble narrow and stretched, so the next use has to start from full
    // size.
    bubbleRectTransform->scale = Vec3(1);
}

void BubbleCharaScore::Set(int charaId, int newScore, bool active) {
    Clear();
    charaID = charaId;
    score = newScore;
    isActive = active;
    // Before the load starts, since that may set it to true again without any wait.
    isReady = false;
    scoreText->fontMaterial = isActive ? activeScoreMaterial : inactiveScoreMaterial;
    scoreText->text = std::to_string(score);
    ScoreCaptionText->text.clear();
    if (const auto data = GlobalDataManager::I())
        data->Of<CharaData>().GetOrRequest(charaID, {this, [this](Shared<Net::Chara> chara) {
                                                         // An answer can come after the bubble was given to
                                                         // another pomm. Set for 5 and then for 7, it drops
                                                         // the name of 5.
                                                         if (chara && chara->Id == charaID)
                                                             ScoreCaptionText->text = chara->Name;
                                                     }});
    // Restarted, so that a slower load for the previous pomm can't put its picture here.
    RestartRoutine(pictureLoad, LoadPicture());
}

// Ready also without one: nobody waits for what can't be had.
Routine BubbleCharaScore::LoadPicture() {
    // The previous pomm's picture must not appear while the new one is loading.
    charaSprite->sprite = nullptr;
    if (const auto resources = ResourceManager::I())
        charaSprite->sprite = (co_await resources->CharaSpriteHolder.LoadAndCacheSync(charaID, false)).value;
    isReady = true;
    if (hasAppeared) charaSprite->SetEnabled(bool(charaSprite->sprite));
}

// ---- Coming in

void BubbleCharaScore::Appear() {
    hasAppeared = true;
    // Without a sprite the image stays off; LoadPicture switches it on later if one comes.
    charaSprite->SetEnabled(bool(charaSprite->sprite));
    activeBubbleImage->SetEnabled(isActive);
    for (const Ref<Image>& image : inactiveBubbleImages) image->SetEnabled(!isActive);
    // Started without waiting, so bubble, score and message move at the same time.
    StartRoutine(PlayBubble());
    ScoreCaptionText->SetEnabled(true);
    StartRoutine(Pop(scoreText));
    if (!isActive) StartRoutine(Pop(inactiveMessageImage));
}

// It swings into its size.
Routine BubbleCharaScore::PlayBubble() {
    bubbleCanvasGroup->alpha = 0;
    // Not awaited: the bubble fades in over 0.2 seconds while it grows. The four swings together
    // take 0.45 seconds.
    TweenField(*bubbleCanvasGroup, bubbleCanvasGroup->alpha, 1, 0.2f);
    co_await DOScale(bubbleRectTransform, Vec3(0.7f), Vec3(1.1f), 0.15f);
    co_await DOScale(bubbleRectTransform, Vec3(1.1f), Vec3(0.9f), 0.1f);
    co_await DOScale(bubbleRectTransform, Vec3(0.9f), Vec3(1.05f), 0.1f);
    co_await DOScale(bubbleRectTransform, Vec3(1.05f), Vec3(1), 0.1f);
}

// Overshoots to 1.7 times the size and settles at 1, in a quarter of a second.
Routine BubbleCharaScore::Pop(Ref<Graphic> graphic) {
    graphic->SetEnabled(true);
    co_await DOScale(graphic->Rectangle(), Vec3(0.1f), Vec3(1.7f), 0.15f);
    co_await DOScale(graphic->Rectangle(), Vec3(1.7f), Vec3(1), 0.1f);
}

// ---- Going

void BubbleCharaScore::Disappear() { StartRoutine(DOScale(bubbleRectTransform, Vec3(1), Vec3(0.3f, 1.7f, 1), 0.3f)); }

Routine BubbleCharaScore::DOScale(Ref<Transform> target, Vec3 begin, Vec3 end, float duration) {
    // Steps by frame time, so the last step seldom hits the end. With a duration of 0.1 and frames
    // of 0.04 the shares are 0, 0.4 and 0.8, and the line after the loop sets the exact end.
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        target->scale = glm::mix(begin, end, time / duration);
        co_await NextFrame();
    }
    target->scale = end;
}

}
