/*
 * Shows the pomms of a stage in bubbles, one after another, over a backdrop with floating bubbles
 * and a progress gauge. Both ways of opening load the backdrop, fill the page in OpenFor, fade it
 * in and let Present bring the pomms; only OpenLoadingDialog waits for their pictures and the
 * sound first. The number of pomms from SetPlayers runs through all these steps. Closing waits for
 * the minimum time, then lets everything leave and destroys the floating bubbles.
 */
#include "ui/loading/screen/InGameLoadingDialog.h"
#include "core/scene/SceneAbstract.h"
#include "core/sound/PlaySE.h"
#include "core/sound/SoundManager.h"
#include "core/time/Time.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserCharaData.h"
#include "ui/loading/WaitingDots.h"
#include "ui/loading/screen/Backdrop.h"
#include "ui/loading/screen/BubbleCharaScore.h"
#include "ui/loading/screen/FloatingBubble.h"
#include "ui/loading/screen/StageHint.h"

namespace Orbwell {

constexpr const char* LoadingText = "通信中";
constexpr const char* inGameBgSpriteAbPath = "common_parts_startloadingbg";
constexpr double SLOT_TIME = 0.1;  // from one pomm to the next
constexpr float LEAVING_HEIGHT = 600;

static double RealTime() { return World::I().clock.RealTime(); }

void InGameLoadingDialog::Init() {
    InitLoadCount();
    rootObject->SetActive(false);
    const float scale = Utility::GetScaleRateFromAspectRatio();
    contentTransform->scale = footerTransform->scale = {scale, scale, 1};
}

// ---- Opening

Routine InGameLoadingDialog::OpenLoadingDialog(Shared<SceneParam> param) {
    // Before the page opens, so that it doesn't fade in without its picture.
    co_await LoadBackgroundImage();
    const int count = OpenFor(param);
    co_await FadeBackground(0, 1, 0.5f);

    // What never comes must not keep the player out of the stage.
    const double end = RealTime() + ReadyTime;
    while (!AreReady(count) && RealTime() < end) co_await NextFrame();
    co_await Present(count, 0.2);
}

Routine InGameLoadingDialog::OpenLoadingDialogNew(Shared<SceneParam> param) {
    co_await LoadBackgroundImage();
    const int count = OpenFor(param);
    co_await FadeBackground(0, 1, 0.01f);
    // Doesn't wait for pictures: a bubble may come in empty and gets its picture when that is
    // loaded.
    co_await Present(count, 0);
}

Routine InGameLoadingDialog::LoadBackgroundImage() { return LoadBackdrop(bgImage, inGameBgSpriteAbPath); }

// Tells how many pomms there are to present.
int InGameLoadingDialog::OpenFor(const Shared<SceneParam>& param) {
    Open();
    const auto stage = std::dynamic_pointer_cast<IStageHint>(param);
    // Without a stage the list is empty, so all bubbles are cleared and Present has nothing to
    // show.
    const int count = SetPlayers(stage ? stage->Players() : CharaList());
    // Leave has moved the content up by LEAVING_HEIGHT the last time.
    contentTransform->SetLocalPosition(Vec3(0));
    for (int bubbles = GameRandom().Range(15, 30); bubbles > 0; --bubbles)
        backgroundBubbleList.push_back(backgroundBubble.Instantiate(backgroundTransform->Object()));
    const auto sounds = SoundManager::I();
    // Set before the load, whose callback makes it true whatever the result. Without a sound
    // manager there is nothing to wait for.
    isSoundReady = !sounds;
    if (sounds) sounds->LoadSE(SE_ID::BUBBLES_APPEAR, {this, [this](bool) { isSoundReady = true; }}, false);
    if (stage) stage->LoadAhead();
    return count;
}

void InGameLoadingDialog::OnOpen() {
    rootObject->SetActive(true);
    openedTime = RealTime();
    RestartRoutine(dots, PlayWaitingDots(loadingText, LoadingText, 0));
}

// The main one first, then those that the player owns. Tells how many there are.
int InGameLoadingDialog::SetPlayers(CharaList players) {
    const auto data = GlobalDataManager::I();
    const auto rank = [&](const Shared<const BubbleCharaData>& player) {
        const bool isMain = player->Type == CharaType::Main;
        const bool isOwned = isMain || (data && data->Of<UserCharaData>().ContainsKey(player->CharaId));
        // False sorts before true, hence the negations. The main one gives (false, false, id), an
        // owned one (true, false, id), any other (true, true, id); among equals the lower id comes
        // first.
        return std::tuple(!isMain, !isOwned, player->CharaId);
    };
    // Relies on the order of CharaType: whatever lies behind Sub gets no bubble.
    std::erase_if(players, [](const auto& player) { return player->Type > CharaType::Sub; });
    std::ranges::sort(players, {}, rank);

    // With more players than bubbles, the last in the order are left out: of 7 players for 5
    // bubbles, the first 5 stay.
    const int count = int(std::min(players.size(), bubbleCharaScores.size()));
    // Runs over all bubbles, so that those left over lose the pomm of an earlier stage.
    for (int i = 0; i < int(bubbleCharaScores.size()); ++i)
        if (i < count)
            bubbleCharaScores[i]->Set(players[i]->CharaId, players[i]->Score, !std::get<1>(rank(players[i])));
        else bubbleCharaScores[i]->Clear();
    return count;
}

bool InGameLoadingDialog::AreReady(int count) const {
    // The count comes from SetPlayers and is never above the number of bubbles, which keeps the
    // end of this range valid.
    return isSoundReady && std::all_of(bubbleCharaScores.begin(), bubbleCharaScores.begin() + count,
                                       [](const Ref<BubbleCharaScore>& bubble) { return bubble->IsReady(); });
}

// All times count from the start: each wait by itself would be rounded up to a whole frame.
Routine InGameLoadingDialog::Present(int count, double pause) {
    const auto& clock = World::I().clock;
    const double start = clock.Time();
    for (int i = 0; i < count; ++i) {
        bubbleCharaScores[i]->Appear();
        PlaySE(SE_ID::BUBBLES_APPEAR);
        // Waits for what is left until the slot's end. If the first wait ends at 0.12 instead of
        // 0.1, the second takes 0.08 and the third pomm still comes at about 0.2.
        co_await Seconds(start + (i + 1) * SLOT_TIME - clock.Time());
    }
    if (pause > 0) co_await Seconds(start + count * SLOT_TIME + pause - clock.Time());
}

// ---- While it is open

void InGameLoadingDialog::InitLoadCount() {
    // Reset before SetLoadCount, which draws the gauge from both numbers.
    loadedCount = 0;
    SetLoadCount(0);
}

void InGameLoadingDialog::SetLoadCount(int count) {
    loadCount = count;
    Apply();
}

void InGameLoadingDialog::AddLoadedCount(int count) {
    // Adds to what is there, so callers pass only what is newly loaded.
    loadedCount += count;
    Apply();
}

void InGameLoadingDialog::Apply() {
    // With no total yet the gauge stays at 0 instead of dividing by it. 3 of 8 give 0.375, shown
    // as 37%, since the cast cuts off the rest.
    const float rate = loadCount > 0 ? float(loadedCount) / float(loadCount) : 0;
    progressGauge->SetValue(rate);
    progressText->text = std::to_string(int(rate * 100)) + "%";
}

// ---- Closing

Routine InGameLoadingDialog::CloseLoadingDialog() {
    while (RealTime() - openedTime <= MinAppearTime) co_await NextFrame();
    // The fade starts 0.1 seconds after the move and takes 0.2, so both end together after about
    // 0.3.
    co_await Leave(0.3f, 0.1f, 0.2f);
}

Routine InGameLoadingDialog::Leave(float moveTime, float pause, float fadeTime) {
    // Bubbles without a pomm shrink too, which nobody sees, as their images are off.
    for (const Ref<BubbleCharaScore>& bubble : bubbleCharaScores) bubble->Disappear();
    LocalMoveTo(contentTransform, {0, LEAVING_HEIGHT, 0}, moveTime);
    if (pause > 0) co_await Seconds(pause);
    co_await FadeBackground(1, 0, fadeTime);
    // Only after the fade, since OnClose switches the whole page off.
    Close();
}

Routine InGameLoadingDialog::FadeBackground(float from, float to, float duration) {
    // Begins with the exact start value and, after the loop, sets the exact end, however long the
    // frames are.
    for (float time = 0; time < duration; time += Time::DeltaTime()) {
        baseCanvasGroup->alpha = glm::mix(from, to, time / duration);
        co_await NextFrame();
    }
    baseCanvasGroup->alpha = to;
}

void InGameLoadingDialog::OnClose() {
    rootObject->SetActive(false);
    dots.Stop();
    Utility::DestroySceneObjects(backgroundBubbleList);
    // OpenFor adds a new set each time, so the destroyed ones must not stay in the list.
    backgroundBubbleList.clear();
}

}
