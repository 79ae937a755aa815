/*
 * Builds the viewer of one decoration and leads from it to the next scene. Prepare asks the server
 * for the reward, then brings the screen, the decoration and the pomms before it, in that order,
 * since each step uses what the one before has found. The player gets control from PlayEntry, or
 * after a reward from PlayRewardEffect. Every way out passes on a new Param, which carries what
 * the next scene has to know.
 */
#include "town/decoviewer/DecoViewerManager.h"
#include "assets/AssetBundleLoader.h"
#include "data/GlobalDataManager.h"
#include "engine/template/Templates.h"
#include "engine/ui/Pointer.h"
#include "model/player/Badge.h"
#include "model/player/Item.h"
#include "model/player/UserBuilding.h"
#include "model/town/CollectionRoom.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/header/UIGlobalHeader.h"
#include "town/decoviewer/DecoViewerCameraControl.h"
#include "town/decoviewer/DecoViewerDecoManager.h"
#include "town/decoviewer/DecoViewerPommManager.h"
#include "town/decoviewer/DecoViewerUIManager.h"
#include "town/scene/TownMove.h"
#include "town/street/deco/StreetDecoModel.h"

namespace Orbwell {

// In seconds: until the screen has opened, while the reward flies, and until the bars come back.
constexpr float BEFORE_REWARD = 1.5f, REWARD_TIME = 2.5f, BEFORE_BARS = 0.5f;

// The answer comes first. Without one there is no reward here, and the pomm goes on wishing as he did.
Routine DecoViewerManager::Prepare(Shared<SceneParam> param) {
    viewed = std::dynamic_pointer_cast<SceneDecoViewer::Param>(param);
    // With no fitting Param an empty one is used, so viewed can be read everywhere after this.
    if (!viewed) viewed = std::make_shared<SceneDecoViewer::Param>();
    Shared<Received> received;
    if (viewed->receiveReward && !viewed->decoRewards.empty()) {
        Net::CollectionRoomReceiveDecoRewardApi api;
        if (const auto answer = co_await Net::WaitForApi(api)) received = std::make_shared<Received>(answer.value);
        if (received) Badges().PresentCount = received->UserPresentCount;
    }
    // Until here it was a wish, from now on it says what happened. It can be true only if the list
    // of rewards isn't empty, and AvailableDecoRewards relies on that.
    viewed->receiveReward = bool(received);

    co_await BringUI();
    co_await deco->Init(DecoId(), received ? viewed->decoRewards[0].CharaId : 0);
    // isPrepared stays unset and the player is led back to the collection room.
    if (!ui || !deco->Model()) {
        StartRoutine(TurnBack(SceneType::CollectionRoom));
        co_return;
    }
    // After the decoration, because whoever acts in it mustn't stand before it as well.
    co_await static_cast<DecoViewerPommManager&>(*Pomm()).Init(deco->CharaIds(), AvailableDecoRewards());
    ui->Init(deco->Model()->UserDeco()->Name);
    touch->onClick.Add({ui.Get(), [this](Pointer&) { ui->ShowAll(); }});
    if (const auto scene = Object().GetComponent<SceneDecoViewer>())
        scene->onChangeDeco.Add(this, &DecoViewerManager::ShowOther);
    // Runs on its own, so the scene opens without waiting for the end of the effect.
    if (received) StartRoutine(PlayRewardEffect(received));
    else ui->PlayTransitionAnimation();
    isPrepared = true;
}

Routine DecoViewerManager::BringUI() {
    const auto original = co_await AssetBundleLoader::I()->LoadSync<GameObject>("decoviewer");
    if (original.value) ui = Copy(*original.value, Object()).GetComponent<DecoViewerUIManager>();
}

Routine DecoViewerManager::PlayEntry() {
    // With a reward the control comes only after 1.5 + 2.5 + 0.5 = 4.5 seconds, at the end of
    // PlayRewardEffect.
    if (!viewed->receiveReward) control->ControlEnabled = true;
    return {};
}

// ---- The rewards

std::vector<Shared<Net::DecoReward>> DecoViewerManager::AvailableDecoRewards() const {
    auto rewards = SharesOf(viewed->decoRewards);
    // If A, B and C wish and A's reward is received here, B and C remain, and B is the current
    // one. If the server gave no answer, A is still the first.
    if (viewed->receiveReward) rewards.erase(rewards.begin());
    return rewards;
}

Shared<Net::DecoReward> DecoViewerManager::CurrentAvailableDecoReward() const {
    const auto rewards = AvailableDecoRewards();
    return rewards.empty() ? nullptr : rewards.front();
}

// The menu counts it when it has flown there, or when the player leaves before.
Routine DecoViewerManager::PlayRewardEffect(Shared<Received> received) {
    // If the routine is dropped halfway, the guard goes with it and still updates the badge. The
    // whole interface may be gone by then, hence the question.
    Guard counted(Action<>([] {
        if (OutGameUI::IsValid()) OutGameUI::I()->Header()->UpdateMenuBadge();
    }));
    ui->HideBarsForReward();
    co_await Seconds(BEFORE_REWARD);
    deco->PlayRewardAnimation();
    // The answer may come without an item. Then only the decoration has its effect, and the times
    // stay the same.
    if (received->Reward) ui->PlayRewardAnimation(*received->Reward);
    co_await Seconds(REWARD_TIME);
    ui->PlayTransitionAnimation();
    co_await Seconds(BEFORE_BARS);
    // Given back by hand, so the badge is right before the bars return.
    counted.GiveBack();
    ui->ShowBarsAfterReward();
    control->ControlEnabled = true;
}

// ---- Leaving

void DecoViewerManager::MoveTo(SceneType neighbour) {
    const auto room = std::make_shared<SceneCollectionRoom::Param>();
    room->lastViewedDecoId = DecoId();
    TownMove{.to = neighbour, .param = room}.Begin();
}

// Only the rewards still open go along, so the one received here isn't asked for twice. With
// receiveReward the next viewer asks for the first of them, and its pomm becomes the guest there.
// The music stays the same.
void DecoViewerManager::ReloadDecoViewer(int decoId, bool receiveReward, float delay) {
    const auto next = std::make_shared<SceneDecoViewer::Param>();
    next->decoId = decoId;
    for (const auto& reward : AvailableDecoRewards()) next->decoRewards.Add(reward);
    next->receiveReward = receiveReward;
    next->bgmId = viewed->bgmId;
    TownMove{.to = SceneType::DecoViewer, .param = next, .delay = delay}.Begin();
}

}
