/*
 * Runs the scene behind a daily ranking: background, light, stand and the deck of pomms. Prepare
 * must come before a deck is requested, as it sets the day and the resource that the deck routines
 * read. A request takes the saved deck if it still holds and otherwise asks the server and saves
 * the answer, then lets the pomms appear one by one. A change in the user's data or a resume leads
 * to RenewDeck, which requests again if a pomm has changed. One flag, isPlayingTopAnimation,
 * decides whether the animators run.
 */
#include "events/dailyranking/top/EventRankingStage.h"
#include "core/animation/AnimationPlaySE.h"
#include "core/sound/HoldSE.h"
#include "core/sound/PlaySE.h"
#include "core/view/LightManager.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/UserCharaData.h"
#include "data/save/EventRankingSaveData.h"
#include "engine/animation/Animator.h"
#include "events/dailyranking/top/EventRankingTopResource.h"
#include "events/dailyranking/top/UIEventRankingTopDeckChara.h"
#include "events/framework/kit/OwnScore.h"
#include "events/framework/top/EventUtilityBase.h"
#include "model/event/ranking/DailyRankingEventTop.h"
#include "model/event/team/EventLotDeckCharas.h"
#include "model/player/User.h"
#include "net/call/WaitForApi.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "outgame/scoreattack/SE_ID.h"
#include "ui/loading/Waiting.h"

namespace Orbwell {

constexpr std::array charaAnimationNames{"A_appear", "B_appear", "C_appear", "D_appear", "E_appear"};
constexpr const char* specialAnimationName = "SpecialChara_appear";
// The fifth and last place, counted from zero.
constexpr std::size_t specialIndex = 4;

constexpr float BETWEEN_POMMS = 0.14f;
constexpr float UNTIL_SCORES = 0.75f;
constexpr float BETWEEN_SCORES = 0.1f;

// ---- The scenery. What can't be had is left out

Routine EventRankingStage::LoadScenery(std::string bundle) {
    if (backgroundObject || bundle.empty()) co_return;
    const auto background = co_await EventUtilityBase::LoadModelPrefab(bundle);
    if (!background.value) co_return;
    // Stored before the sounds are awaited, so a call made during that wait stops at the check
    // above and adds no second background.
    backgroundObject = Copy(*background.value, *backgroundRoot);
    std::vector<std::uint32_t> sounds;
    // Players on inactive objects count too, as an animation may switch them on later, when their
    // sounds should be loaded already.
    for (const auto& player : backgroundObject->FindComponents<AnimationPlaySE>(Inactive::Include))
        std::ranges::copy(player->GetUintSeIds(), std::back_inserter(sounds));
    co_await LoadSEsFor(scenerySounds, sounds);
}

Routine EventRankingStage::Prepare(int id, Shared<Net::DailyRankingEventTop> top,
                                   Ref<EventRankingTopResource> resource) {
    eventId = id;
    dailyRankingEventTop = top;
    rankingResource = resource;
    SetLight();
    Data().onChangeUser.Add(this, &EventRankingStage::RenewDeck);
    const CupPointPileUpCharasConfig& charas = resource->PileUpCharas;
    // Added to the present position, as is the offset of the stand below. A second Prepare on the
    // same stage would move both again.
    charaRoot->Transform().position += charas.charaRootOffset;
    if (charas.standAbString.empty()) co_return;
    const auto stand = co_await EventUtilityBase::LoadModelPrefab(charas.standAbString);
    if (!stand.value) co_return;
    Transform& place = charaStandRoot->Transform();
    place.position += charas.standOffsetPosition;
    place.SetEulerAngles(place.EulerAngles() + charas.standOffsetRotation);
    Copy(*stand.value, *charaStandRoot);
}

void EventRankingStage::SetLight() {
    const auto lights = LightManager::I();
    if (!lights) return;
    // The hold is kept in a member, so the light stays with the stage and not just with this
    // method.
    light = lights->Hold(SceneLightType::ScoreAttack);
    const EventRankingCharaLightData& wanted = rankingResource->LightData;
    if (wanted.directionalLightColor.a < 1) return;
    // Starts from the light's present data and replaces three values, so whatever else it contains
    // is kept.
    LightData look = lights->GetLightData(SceneLightType::ScoreAttack);
    look.localRotation = wanted.localRotation;
    look.directionalLightColor = wanted.directionalLightColor;
    look.intensity = wanted.intensity;
    lights->ApplyDirectionalLight(look);
}

// ---- The deck

static bool HasGrown(const EventRankingDeck& member) {
    // A pomm that the player doesn't own has nothing to compare and counts as unchanged. For one
    // he owns any difference counts: saved at level 5 and now at level 6 makes the deck out of
    // date.
    const auto own = Data<UserCharaData>().Get(member.CharaId);
    return own && (own->Level != member.Level || own->StackCnt != member.StackCount ||
                   OwnScoreOf(member.CharaId) != member.OwnScore);
}

// Of no use any more when one of its pomms has grown. Nobody can play with one that another pomm leads.
EventRankingStage::Deck EventRankingStage::SavedDeck(int partnerId) const {
    const EventRankingSaveData& save = *GlobalDataManager::I()->EventRankingSaveData;
    // A deck saved for another day is not used. An empty result makes ShowDeck ask the server.
    if (save.DailyEventId != dailyRankingEventTop->DailyEventId) return {};
    Deck saved;
    for (const EventRankingDeck& member : save.GetDeckCharas(partnerId)) {
        if (HasGrown(member)) return {};
        saved.Add(Net::DailyRankingDeckChara{.CharaId = member.CharaId, .Order = member.Order, .Score = member.Score});
    }
    return saved.empty() || saved[0].CharaId == partnerId ? saved : Deck();
}

void EventRankingStage::SaveDeckCharas(int partnerId, const Deck& drawn) const {
    EventRankingSaveData::Deck saved;
    for (const Net::DailyRankingDeckChara& chara : drawn) {
        // Level, stack and own score are noted as they are at the drawing, because HasGrown
        // measures against them later. A pomm the player doesn't own is saved with level 0 and
        // stack 0.
        const auto own = Data<UserCharaData>().Get(chara.CharaId);
        saved.Add(EventRankingDeck{.CharaId = chara.CharaId,
                                   .Level = own ? own->Level : 0,
                                   .StackCount = own ? own->StackCnt : 0,
                                   .Score = chara.Score,
                                   .Order = chara.Order,
                                   .OwnScore = OwnScoreOf(chara.CharaId)});
    }
    GlobalDataManager::I()->EventRankingSaveData->SetDeckCharas(partnerId, saved, true);
}

// One of its pomms may grow while the player looks on, or in the list of his pomms, during which this stage rests. A
// new partner brings a deck of his own.
void EventRankingStage::RenewDeck() {
    const int partnerId = GlobalDataManager::I()->User().CharaId;
    // Nothing happens while the stage rests, before a first deck, or when the deck shown belongs
    // to another partner. ResumeTopAnimation makes up for what was passed over during the rest.
    if (!isPlayingTopAnimation || deckCharaIds.empty() || deckCharaIds[0] != partnerId) return;
    const auto saved = GlobalDataManager::I()->EventRankingSaveData->GetDeckCharas(partnerId);
    // The new request runs into the same check in SavedDeck, which rejects the old deck, and so a
    // new one is drawn.
    if (std::ranges::any_of(saved, &HasGrown)) RequestDailyRankingDeck();
}

// Restarting ends a run still under way, so two decks never fill the same slots side by side.
void EventRankingStage::RequestDailyRankingDeck() { RestartRoutine(deck, ShowDeck()); }

// The last deck stays until the new one has come.
Routine EventRankingStage::ShowDeck() {
    const int partnerId = GlobalDataManager::I()->User().CharaId;
    Deck drawn = SavedDeck(partnerId);
    // Set anew on each run, so a true left behind by a run that was ended during its request
    // doesn't remain.
    isDrawingDeck = drawn.empty();
    if (isDrawingDeck) {
        Net::EventLotDeckCharasApi api;
        api.Param.EventId = eventId;
        api.Param.DailyEventId = dailyRankingEventTop->DailyEventId;
        api.Param.MyCharaId = partnerId;
        // The dim lasts to the end of this block, and the early return below lifts it as well.
        const Guard dim = OutGameUI::I()->OutgameDialog()->HoldBlackFade();
        const auto answer = co_await Net::WaitForApi(api, &Waiting::Shielded);
        isDrawingDeck = false;
        // On a failed or empty answer the ids and pomms on show stay as they were.
        // UIEventRankingTop compares the first id with the partner before it starts a play.
        if (!answer || answer.value.DeckCharas.empty()) co_return;
        drawn = answer.value.DeckCharas;
        SaveDeckCharas(partnerId, drawn);
    }
    deckCharaIds = {};
    for (const auto& slot : deckCharas) slot->ClearUI();
    // The ids keep the order of the deck, with the partner first. CreateDeckCharas sorts for its
    // own use and leaves this list alone.
    for (const Net::DailyRankingDeckChara& chara : drawn) deckCharaIds.Add(chara.CharaId);
    co_await CreateDeckCharas(drawn);
}

// They come in one after the other, and tell their scores when all are there.
Routine EventRankingStage::CreateDeckCharas(Deck drawn) {
    auto order = SharesOf(drawn);
    std::ranges::sort(order, {}, [](const auto& chara) { return chara->Order; });
    // Limits the deck to the slots and the animations at hand. Six pomms for five slots and five
    // names become five, and the loops below can index both without a check.
    order.resize(std::min(order.size(), std::min(deckCharas.size(), charaAnimationNames.size())));
    // Also sets a resting stage going again, since a new deck has to be seen coming in.
    SetPlaying(true);

    const CupPointPileUpCharasConfig& look = rankingResource->PileUpCharas;
    for (std::size_t i = 0; i < order.size(); ++i) {
        UIEventRankingTopDeckChara& slot = *deckCharas[i];
        co_await slot.Load(order[i]->CharaId);
        // Both must hold: the last place and the event's own pomm. The same pomm in an earlier
        // place comes in like the others.
        const bool isSpecial = i == specialIndex && order[i]->CharaId == dailyRankingEventTop->FixDeckCharaId;
        slot.Appear(isSpecial ? specialAnimationName : charaAnimationNames[i], look.animatorController,
                    look.hasShadow && i == 0);
        if (isSpecial) slot.Dress(rankingResource->SpecialChara);
        // Loading has brought new animators, which don't know the stage's state yet. If
        // StopTopAnimation was called during the wait, they are halted here like the rest.
        SetPlaying(isPlayingTopAnimation);
        co_await Seconds(BETWEEN_POMMS);
    }
    // Told before the scores appear, so a listener must not count on them being shown.
    onCreateDeckCharas();
    PlaySE(SE_ID::SCOREATTACK_POMM_DROP);
    co_await Seconds(UNTIL_SCORES);
    for (std::size_t i = 0; i < order.size(); ++i) {
        co_await deckCharas[i]->ShowStatus(order[i]->CharaId, order[i]->Score);
        co_await Seconds(BETWEEN_SCORES);
    }
}

// ---- Its motions

void EventRankingStage::StopTopAnimation() {
    // A speed of 0 freezes the pose where it is. Sounds that have already started would play on,
    // so they are faded out separately.
    SetPlaying(false);
    for (const auto& player : Object().FindComponents<AnimationPlaySE>(Inactive::Include))
        for (const auto& audio : player->GetPlayingAudios()) audio->FadeOut();
}

void EventRankingStage::ResumeTopAnimation() {
    // Must come before RenewDeck, which does nothing while the flag is false.
    SetPlaying(true);
    RenewDeck();
}

void EventRankingStage::SetPlaying(bool isPlaying) {
    isPlayingTopAnimation = isPlaying;
    for (const auto& animator : Object().FindComponents<Animator>(Inactive::Include))
        animator->speed = isPlaying ? 1 : 0;
}

}
