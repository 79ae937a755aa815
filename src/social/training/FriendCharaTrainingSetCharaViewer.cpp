/*
 * Draws the player's lent pomm from the server's state and hands the key presses on to the owner's
 * actions. UpdateInfo does the drawing: it picks the status, fills the texts, starts loading the
 * picture and decides about the flash. While the pomm is out, a countdown calls UpdateInfo again
 * with the same state, which then comes out as Return.
 */
#include "social/training/FriendCharaTrainingSetCharaViewer.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/text/MessageManager.h"
#include "core/ui/CommonUIManager.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/social/FriendCharaTraining.h"
#include "ui/effect/EffectControl.h"
#include "ui/text/TimeLeft.h"

namespace Orbwell {

using Viewer = FriendCharaTrainingSetCharaViewer;

// Id 0 means that none is lent. A return time equal to now already counts as Return.
Viewer::Status Viewer::StatusOf(const Net::FriendCharaTrainingTopResponse& state) {
    if (state.CharaId == 0) return Status::None;
    return state.ReturnAt > GlobalDataManager::I()->Now() ? Status::Lending : Status::Return;
}

void Viewer::UpdateInfo(Shared<Net::FriendCharaTrainingTopResponse> state, bool isPlayCharaChangeEffect) {
    // Has to be set before ShowChara, whose answer is checked against it; the countdown reads it
    // too.
    shown = state;
    const Status status = StatusOf(*state);
    // The roots are found by the number of the status, so they must be set in the order None,
    // Lending, Return.
    for (int i = 0; i < int(statusRoots.size()); ++i) statusRoots[std::size_t(i)]->SetActive(i == int(status));
    totalUsedCountText->text = TextOf(Message::FRIEND_CHARA_TRAINING_CHARA_PLAYED_COUNT, state->Count);

    const auto chara = Data<CharaData>().Get(state->CharaId);
    charaNameText->text = chara ? chara->Name : "";
    charaNameText->Object().Parent()->SetActive(bool(chara));
    sRareImage->SetActive(chara && chara->IsSRarity());
    ShowChara(state->CharaId);
    TryPlayCharaChangeEffect(state->CharaId, isPlayCharaChangeEffect || state->CharaId != 0);

    if (status == Status::Lending)
        remainingTime->Show(state->ReturnAt, {}, {this, [this] { UpdateInfo(shown, true); }});
}

void Viewer::ShowChara(int charaId) {
    const auto show = [this, charaId](Ref<Sprite> sprite) {
        // A picture that loads after the state has moved on to another pomm is dropped.
        if (shown->CharaId != charaId) return;
        charaImage->sprite = sprite;
        charaImage->SetEnabled(bool(sprite));
        charaShadowImage->SetActive(bool(sprite));
    };
    // Clears the old picture first, so it doesn't stand there while the new one loads; for id 0 it
    // stays cleared.
    show(nullptr);
    if (charaId != 0) ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

void Viewer::TryPlayCharaChangeEffect(int charaId, bool isWanted) {
    // The id is noted even when nothing flashes. From 12 to 15 it flashes, from 12 to 0 only if
    // the caller wants it, and the first state after -1 never does.
    const int before = std::exchange(currentSpriteCharaId, charaId);
    if (isWanted && before != NOTHING_YET && before != charaId) charaChangeEffect->Play();
}

// ---- Its keys

void Viewer::Press(const Action<>& action) {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    action();
}

void Viewer::OnClickReturnChara() {
    PlaySE(SE_ID::APPEAR_MENU_WINDOW);
    const auto onAnswer = [leave = OnReturnChara](Dialog::Result answer) {
        if (answer == Dialog::Result::Yes) leave();
        PlaySE(SE_ID::TAP_CLOSE);
    };
    CommonUIManager::I()->OpenDialog(Dialog::ButtonType::YesNo, "",
                                     TextOf(Message::FRIEND_CHARA_TRAINING_CHARA_LEAVE_EARLY), onAnswer);
}

}
