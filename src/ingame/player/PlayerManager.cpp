/*
 * Decides who is shot next. Characters move from the waiting queue, or from a weighted draw when
 * it is empty, to the bench and from there to the pad. LaunchSite pulls them along through
 * FeedNextChara, while shots, mode changes and the count of remaining shots come in as events
 * subscribed to in PrepareStage. PrepareWave relies on the opening order read there. Tweens
 * towards the bench carry their character as id, so that whoever takes the character away can
 * complete them first.
 */
#include "ingame/player/PlayerManager.h"
#include "core/sound/PlaySE.h"
#include "engine/tween/Tween.h"
#include "ingame/SE_ID.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/hud/SkillButtonSide.h"
#include "ingame/player/BenchChara.h"
#include "ingame/player/LaunchPad.h"
#include "ingame/player/LaunchSite.h"
#include "ingame/record/InGameRecorder.h"
#include "ingame/scenery/StageManager.h"
#include "ingame/stage/InGameParam.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleCharaWeight.h"
#include "model/puzzle/PuzzleData.h"

namespace Orbwell {

constexpr Vec3 PLAYER_SPACE{0, -0.8f, -8};
constexpr Vec3 LAUNCH_SITE{0, 0, -8};
constexpr float APPEAR_SECONDS = 0.15f;
constexpr float APPEAR_BELOW = 0.5f;
constexpr float APPEAR_SCALE = 0.2f;

void PlayerManager::Init() {
    GameManager& game = *GameManager::I();
    playerSpace = game.CreateSpace("Player", GameManager::OriginType::BOTTOM);
    playerSpace->Transform().SetLocalPosition(PLAYER_SPACE);
    launchSite = Engine::Instantiate<LaunchSite>(*playerSpace->Parent());
    launchSite->Object().Transform().SetLocalPosition(LAUNCH_SITE);
}

// ---- Preparation

Routine PlayerManager::PrepareStage(Shared<InGameParam> param) {
    const Net::PuzzleData& puzzle = *param->puzzle->Data;
    for (const Net::PuzzleCharaWeight& chara : puzzle.ShotCharaWeights)
        shootCharaLotteryTable.Add(chara.Index, chara.Weight);
    initialSequence.assign(puzzle.InitShotCharaOrders.begin(), puzzle.InitShotCharaOrders.end());
    launchSite->Init(*StageManager::I()->AttractionPuzzleStage());
    GetCurrentLaunchPad()->SetOnShotBubbleChara(this, &PlayerManager::OnShotChara);
    GameManager::I()->SetOnChangeCurrentMode(this, &PlayerManager::OnChangeMode);
    GameManager::I()->SetOnUpdateRestShootCount(this, &PlayerManager::OnUpdateRestShootCount);
    co_return;
}

void PlayerManager::PrepareWave() {
    const CharaList& deck = GameManager::I()->DeckCharaDataList();
    // An index outside the deck is skipped: with five characters, -1 and 5 add nobody.
    for (const int index : initialSequence)
        if (index >= 0 && index < int(deck.size()))
            AddLastBubbleChara(BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(deck[index], 1));
    Seat(GetNextBubbleChara());
}

// ---- The queue

Ref<BubbleChara> PlayerManager::GetNextBubbleChara() {
    if (!waitBubbleCharaList.empty()) {
        const auto first = waitBubbleCharaList.front();
        waitBubbleCharaList.pop_front();
        return first;
    }
    return BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(
        GameManager::I()->DeckCharaDataList().at(shootCharaLotteryTable.DrawLots()), 1);
}

// Only makes the character the next one; AppearNextWaitBubbleChara is what moves it to the bench.
void PlayerManager::Seat(Ref<BubbleChara> chara) {
    nextWaitBubbleChara = chara;
    chara->RideToLaunchPad(*playerSpace);
}

Ref<BubbleChara> PlayerManager::FeedNextChara() {
    if (!nextWaitBubbleChara) Seat(GetNextBubbleChara());
    // With A on the bench and B and C waiting, A is returned, B comes to the bench and C goes on
    // waiting.
    const auto fed = std::exchange(nextWaitBubbleChara, nullptr);
    AppearNextWaitBubbleChara();
    return fed;
}

void PlayerManager::AppearNextWaitBubbleChara() {
    if (!nextWaitBubbleChara) Seat(GetNextBubbleChara());
    Engine::Transform& transform = nextWaitBubbleChara->CachedTransform();
    // The present scale is the goal of the tween, so an earlier one must have been completed
    // before. Otherwise a character caught at 0.2 of its size would grow back only to that.
    const Vec3 scale = transform.scale;
    const Vec3 place = launchSite->Bench()->SeatPosition();
    transform.SetWorldPosition(place - Vec3(0, APPEAR_BELOW, 0));
    transform.scale = scale * APPEAR_SCALE;
    Sequence sequence;
    sequence.Append(Engine::MoveTo(transform, place, APPEAR_SECONDS)).Join(ScaleTo(transform, scale, APPEAR_SECONDS));
    sequence.SetId(nextWaitBubbleChara);
}

bool PlayerManager::ChangeNextChara() {
    const auto pad = GetCurrentLaunchPad();
    if (!pad || !pad->IsTouchable() || !nextWaitBubbleChara) return false;
    PlaySE(SE_ID::CHANGE_SHOTABLE_BUBBLE);
    // The argument is worked out first: the rider is already the next one for the bench when the
    // pad takes the former one.
    pad->SetBubbleChara(ChangeFirstWaitChara(pad->RidingBubbleChara()));
    return true;
}

Ref<BubbleChara> PlayerManager::ChangeFirstWaitChara(Ref<BubbleChara> turnChara) {
    const auto former = std::exchange(nextWaitBubbleChara, turnChara);
    if (former) KillTweens(former, true);  // it may still be on its way to the bench
    KillTweens(turnChara, true);
    // The world placement is kept so that the glide to the bench starts where the character sat on
    // the pad.
    turnChara->Object().SetParent(*playerSpace, Keep::WorldPlacement);
    Engine::Transform& transform = turnChara->CachedTransform();
    Sequence sequence;
    // It moves and swells to 1.2 together, then shrinks to 1, which takes 0.3 seconds in all.
    sequence.Append(Engine::MoveTo(transform, launchSite->Bench()->SeatPosition(), APPEAR_SECONDS))
        .Join(ScaleTo(transform, Vec3(1.2f), APPEAR_SECONDS))
        .Append(ScaleTo(transform, Vec3(1), APPEAR_SECONDS));
    sequence.SetId(turnChara);
    return former;
}

void PlayerManager::AddFirstBubbleChara(Ref<BubbleChara> chara) {
    CompleteTweens(chara);  // or it would go on to the bench
    chara->WaitLaunch();
    waitBubbleCharaList.push_front(chara);
}

void PlayerManager::AddLastBubbleChara(Ref<BubbleChara> chara) {
    chara->WaitLaunch();
    waitBubbleCharaList.push_back(chara);
}

// ---- Nobody is to be shot any more, for now

void PlayerManager::HideNextWaitBubbleChara() {
    if (const auto next = std::exchange(nextWaitBubbleChara, nullptr)) AddFirstBubbleChara(next);
}

void PlayerManager::HideLaunchPadChara() {
    if (const auto pad = GetCurrentLaunchPad()) pad->ReturnBubbleChara();
}

void PlayerManager::OnChangeMode(GameManager::Mode mode) {
    // The side may have been changed in the pause.
    if (launchSite->Bench()->StandOnSide(-SkillButtonSide()) && nextWaitBubbleChara) {
        CompleteTweens(nextWaitBubbleChara);
        AppearNextWaitBubbleChara();
    }
    if (mode != GameManager::Mode::GAME_OVER) return;
    // Both go to the head of the queue, so the bench is emptied before the pad. With A on the pad
    // and B on the bench the queue then starts A, B, as they would have been shot.
    HideNextWaitBubbleChara();
    HideLaunchPadChara();
}

void PlayerManager::OnUpdateRestShootCount(int count) {
    // The last character may still sit on the pad, so only the bench is cleared. The one taken
    // from it comes first again if feeding goes on.
    if (count < 1) HideNextWaitBubbleChara();
}

// ---- Who is there

Ref<LaunchPad> PlayerManager::GetCurrentLaunchPad() const { return launchSite ? launchSite->GetLaunchPad() : nullptr; }

void PlayerManager::SetCurrentBubbleChara(Ref<BubbleChara> chara) {
    // Setting the same character again raises no event.
    if (std::exchange(currentBubbleChara, chara) != chara) onChangeCurrentBubbleChara(chara);
}

void PlayerManager::SetCurrentSelectedBubbleChara(Ref<BubbleChara> chara) {
    if (std::exchange(currentSelectedBubbleChara, chara) != chara) onChangeCurrentSelectedBubbleChara(chara);
}

void PlayerManager::OnShotChara(Ref<BubbleChara> chara) {
    GameManager& game = *GameManager::I();
    game.Recorder().ReceiveShootTimingInfo(chara->CharaIndex(), game.ElapsedTime());
    onShotBubbleChara(chara);
    // Looked at after the event, so a buff that a listener enqueues there can still go to this
    // shot if none is ahead of it. At most one is used up for a shot.
    if (shotBuffQueue.empty()) return;
    chara->SetShotBuff(shotBuffQueue.front());
    shotBuffQueue.pop_front();
}

}
