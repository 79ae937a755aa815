/*
 * Takes a reward bubble from Ready through Floating and Broken to GoneAway. Setup dresses it by
 * the kind of its reward and hides it; Shoot shows it, flies it to its target and lets it sway
 * there. Break reports the reward and sends the item off, while Clean ends everything at once. The
 * routines share currentState, which is how a break also ends the swaying.
 */
#include "events/totalpoint/edition10010/parade/Event10010RewardItemBubble.h"
#include "core/resource/ResourceManager.h"
#include "core/sound/PlaySE.h"
#include "core/util/Utility.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/draw/Renderer.h"
#include "engine/tween/Tween.h"

namespace Orbwell {

constexpr float BEFORE_FLYING_OFF = 0.4f, FLYING_OFF = 0.5f, OUT_OF_SIGHT = 20;

using RewardItemType = Event10010RewardItemBubble::RewardItemType;

static std::optional<RewardItemType> KindOfReward(Net::ItemType type) {
    switch (type) {
        case Net::ItemType::Coin: return RewardItemType::Coin;
        case Net::ItemType::Ticket: return RewardItemType::Ticket;
        case Net::ItemType::Treasure: return RewardItemType::TreasureBubble;
        default: return {};
    }
}

bool Event10010RewardItemBubble::CanShow(const Net::ParadeBubble& content) {
    if (!KindOfReward(content.ItemType)) LogError("unsupported ItemType: " + NameOf(content.ItemType));
    return KindOfReward(content.ItemType).has_value();
}

// Works only after Setup has stored a content that CanShow accepts; for other types value()
// throws. The list needs an entry for each kind, in the order of the enum.
const Event10010RewardItemBubble::RewardItemResource& Event10010RewardItemBubble::Look() const {
    return rewardItemResources.at(std::size_t(KindOfReward(rewardBubbleInfo.RewardContent->ItemType).value()));
}

std::vector<std::uint32_t> Event10010RewardItemBubble::GetBreakBubbleSEs() const {
    std::vector<std::uint32_t> ids;
    for (const RewardItemResource& look : rewardItemResources) ids.push_back(look.BreakSeId);
    return ids;
}

// ---- Getting ready

// Without a face a treasure is one all the same.
void Event10010RewardItemBubble::Setup(Event10010ParadeRewardBubbleInfo info) {
    rewardBubbleInfo = std::move(info);
    const RewardItemResource& look = Look();
    itemRenderer->sprite = look.ItemSprite;
    itemRenderer->Object().Transform().scale = Vec3(look.ItemSize);
    for (const auto& renderer : {bubbleRenderer, itemRenderer, charaRenderer})
        renderer->sortingOrder += look.SortingLayerOffset;
    acquireItemEffectRenderer->sprite = look.AcquireEffectSprite;
    for (const auto& effect : {acquireItemEffect, breakBubbleEffect, aroundItemEffect}) effect->SetActive(false);
    Object().SetActive(false);
    currentState = State::Ready;
    const Net::ParadeBubble& content = *rewardBubbleInfo.RewardContent;
    // Only a treasure names a character; 0 means that no face is loaded.
    const int charaId = content.ItemType == Net::ItemType::Treasure ? LeadingNumber(content.Attribute) : 0;
    const auto show = [this](Ref<Sprite> face) { charaRenderer->sprite = face; };
    if (charaId > 0) ResourceManager::I()->CharaSpriteHolder.LoadAndCache(charaId, {this, show});
}

// ---- Into the sky

Routine Event10010RewardItemBubble::Shoot(Vec3 originPosition, Vec3 targetPosition) {
    // Floating from the start of the flight, so it can be broken on its way.
    currentState = State::Floating;
    Object().SetActive(true);
    Object().Transform().SetWorldPosition(originPosition);
    aroundItemEffect->SetActive(Look().ShouldShowAroundItemEffect);
    // The tween moves local positions, so the world target is first brought into the parent's
    // space.
    const Vec3 target = Object().Parent()->Transform().WorldPlacement().Inside(targetPosition);
    co_await LocalMoveTo(Object().Transform(), target, shootDuration).SetEase(shootEase);
    // A bubble cleaned during the flight is hidden and must not sway. One broken by then gets no
    // further either, as Sway checks the state first.
    if (Object().IsActiveInHierarchy()) StartRoutine(Sway());
}

Routine Event10010RewardItemBubble::Sway() {
    const Vec3 middle = Object().Transform().LocalPosition();
    Random& random = GameRandom();
    while (currentState == State::Floating) {
        // The root spreads the places evenly over the disc instead of crowding them in the middle:
        // a random value of 0.25 gives half the radius, and that inner disc is a quarter of the
        // area.
        const float angle = random.Range(0.f, glm::two_pi<float>()), way = swayRadius * std::sqrt(random.Value());
        const Vec3 place = middle + Vec3(std::cos(angle), std::sin(angle), 0) * way;
        co_await LocalMoveTo(Object().Transform(), place, swayDuration).SetEase(Ease::InOutSine);
    }
}

// ---- Its end

void Event10010RewardItemBubble::Break() {
    // Lets a bubble give its reward only once. The state changes before OnBreak is raised, so a
    // listener that calls Break again gets nothing.
    if (currentState != State::Floating) return;
    currentState = State::Broken;
    PlaySE(Look().BreakSeId);
    OnBreak(*rewardBubbleInfo.RewardContent, Object().Transform().WorldPosition());
    SetColliderEnable(false);
    StartRoutine(FlyOff());
}

Routine Event10010RewardItemBubble::FlyOff() {
    bubbleRenderer->SetEnabled(false);
    trailEffect->SetActive(false);
    aroundItemEffect->SetActive(false);
    breakBubbleEffect->SetActive(true);
    acquireItemEffect->SetActive(true);
    co_await Seconds(BEFORE_FLYING_OFF);
    Transform& item = itemRenderer->Object().Transform();
    const Vec3 from = item.LocalPosition();
    co_await LocalMoveTo(item, {from.x, OUT_OF_SIGHT, from.z}, FLYING_OFF);
    // Reached about 0.9 seconds after the break; until then HasGoneAway stays false.
    currentState = State::GoneAway;
}

void Event10010RewardItemBubble::Clean() {
    Object().SetActive(false);
    currentState = State::GoneAway;
}

}
