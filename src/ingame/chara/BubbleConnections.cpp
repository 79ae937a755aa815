/*
 * Keeps every tie on both of its ends: jointedList for springs, connectedList for neighbours, and
 * the sprite lists for what is drawn. Connect merges two groups, evens out their characters and
 * calls JudgeChain; Disconnect works the groups out anew from the neighbours. JudgeChain puts a
 * long enough group into the Chaining state with one gather point, whose timer then starts
 * GatheredBreak or SeparateBreak, depending on the size. Apart from that, Fission moves single
 * characters into bubbles of their own.
 */
#include "core/sound/PlaySE.h"
#include "core/time/Time.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/CharaStates.h"
#include "ingame/chara/JointSprites.h"
#include "ingame/effect/EffectManager.h"
#include "ingame/field/FieldManager.h"
#include "ingame/stage/ComboInfo.h"

// Bubbles of one group that touch are tied: by springs, which pull them together, and by a soft bridge that is drawn.
// All that hang together share one list. When it is long enough, they break.
namespace Orbwell {

constexpr float SPRING_DISTANCE = 0.5f;
constexpr float SPRING_FREQUENCY = 0.7f;
constexpr float SPRING_DAMPING = 1;

bool BubbleChara::CanChainWith(const BubbleObject& other) const {
    // The type has to be checked before the cast below. Only the other bubble's state is asked;
    // this one's own is not looked at.
    if (other.ObjectType() != Type::Chara || &other == this || isSelected || other.IsSelected()) return false;
    const auto& chara = static_cast<const BubbleChara&>(other);
    return chara.currentState->CanChain() && chara.charaData->GroupId == charaData->GroupId;
}

// ---- Springs

static void AddSpring(BubbleChara& from, BubbleChara& to) {
    auto& spring = from.Object().AddComponent<SpringJoint2D>();
    spring.distance = SPRING_DISTANCE;
    spring.frequency = SPRING_FREQUENCY;
    spring.dampingRatio = SPRING_DAMPING;
    spring.connectedBody = to.CachedRigidbody2D();
}

static void RemoveSprings(BubbleChara& from, const BubbleChara& to) {
    for (const auto& component : from.Object().Components())
        if (const auto spring = Ref<SpringJoint2D>::From(component);
            spring && spring->connectedBody == to.CachedRigidbody2D())
            spring->RemoveFromObject();
}

void BubbleChara::Joint(BubbleChara& other) {
    // A spring tie is entered on both sides or on neither, so looking at one side is enough, and a
    // second call adds no more springs.
    if (std::ranges::find(jointedList, &other) != jointedList.end()) return;
    AddSpring(*this, other);
    AddSpring(other, *this);
    jointedList.push_back(other);
    other.jointedList.push_back(this);
}

void BubbleChara::Disjoint(BubbleChara& other) {
    if (std::erase(jointedList, &other) == 0) return;
    std::erase(other.jointedList, this);
    RemoveSprings(*this, other);
    RemoveSprings(other, *this);
}

// Walks a copy, because Disjoint erases from the list itself.
void BubbleChara::DisjointAll() {
    for (const auto& other : std::vector(jointedList)) Disjoint(*other);
}

// ---- Groups

void BubbleChara::Connect(BubbleChara& target) {
    if (std::ranges::find(connectedList, &target) == connectedList.end()) {
        AttachJointSprites(target);
        connectedList.push_back(target);
        target.connectedList.push_back(this);
    }
    // Two members of one group can touch later and close a ring. Merging their list with itself
    // would enter everyone twice.
    if (sharedConnectedList == target.sharedConnectedList) return;

    // Has to be compared before the merge, which makes the target's list longer.
    const bool isLarger = sharedConnectedList->size() > target.sharedConnectedList->size();
    const auto group = target.sharedConnectedList;
    group->insert(group->end(), sharedConnectedList->begin(), sharedConnectedList->end());
    // Largest count first, so that the larger shares go to those that already hold more and fewer
    // bubbles change. Counts of 1 and 2 are sorted to 2 and 1, which are already the shares.
    std::multimap<int, Ref<BubbleChara>, std::greater<int>> byCount;
    for (const auto& chara : *group) byCount.emplace(chara->innerCount, chara);
    std::ranges::transform(byCount, group->begin(), &std::pair<const int, Ref<BubbleChara>>::second);

    // The characters are shared out as evenly as they can be.
    int left = 0;
    for (const auto& chara : *group) left += chara->innerCount;
    int bubbles = int(group->size());
    bool hasChanged = false;
    for (const auto& chara : *group) {
        chara->sharedConnectedList = group;
        // Rounded up, and worked out again from what is left: 3, 1 and 1 give 5/3, so 2, then 3/2,
        // so 2, then 1. The last bubble takes the whole rest, so the total stays the same.
        const int share = (left + bubbles - 1) / bubbles;
        --bubbles;
        left -= share;
        if (share == chara->innerCount) continue;
        chara->SetInnerCount(share);
        hasChanged = true;
    }
    // A changed count may belong to any bubble of the group, so the sprites of all are joined
    // anew, and only after the last count is set.
    if (hasChanged)
        for (const auto& chara : *group) chara->Rejoint();
    // The chain gathers at the touching bubble of the larger group, or at the target if both were
    // the same size.
    JudgeChain(isLarger ? Ref<BubbleChara>(this) : Ref<BubbleChara>(target));
}

void BubbleChara::Disconnect(BubbleChara& target) {
    if (std::erase(connectedList, &target) > 0) {
        std::erase(target.connectedList, this);
        DetachJointSpritesWith(target);
    }
    // Collects all that can still be reached from each end. In a row A-B-C, parting A and B leaves
    // {A} and {B, C}. If the two still hang together by another way, both rounds find the same
    // members and the second list replaces the first for all of them.
    for (BubbleChara* start : {this, &target}) {
        const auto group = std::make_shared<std::vector<Ref<BubbleChara>>>(1, start);
        // Goes by index, because the list grows while it is walked and an iterator would not
        // survive that.
        for (std::size_t i = 0; i < group->size(); ++i)
            for (const auto& neighbour : (*group)[i]->connectedList)
                if (std::ranges::find(*group, neighbour) == group->end()) group->push_back(neighbour);
        for (const auto& chara : *group) chara->sharedConnectedList = group;
    }
}

void BubbleChara::DisconnectAll() {
    while (!connectedList.empty()) Disconnect(*connectedList.back());
}

void BubbleChara::Separate() {
    DisconnectAll();
    DisjointAll();
}

void BubbleChara::CutAllTies() {
    // Drops the sprites in one go, so that Disconnect finds none left to look for.
    DetachAllJointSprite();
    Separate();
}

// ---- What is drawn between them

void BubbleChara::AttachJointSprites(BubbleChara& target) {
    BubbleManager& manager = *BubbleManager::I();
    // Each neighbour that both have in common closes a triangle. If A and B are both tied to C,
    // tying A to B makes one triple for the three and one pair for A and B.
    for (const auto& common : connectedList) {
        if (std::ranges::find(target.connectedList, common) == target.connectedList.end()) continue;
        const auto triple = manager.GetTripleJointSpriteFromPoolOrCreate();
        triple->Init(this, target, common);
        for (const auto& chara : triple->JointCharaListCopy()) chara->tripleJointSpriteList.push_back(triple);
    }
    const auto pair = manager.GetPairJointSpriteFromPoolOrCreate();
    pair->Init(this, target);
    pairJointSpriteList.push_back(pair);
    target.pairJointSpriteList.push_back(pair);
}

// Only triples that hold both bubbles go; the third one loses its entry too, through
// ReleaseSprite. The lists are copied because ReleaseSprite erases from them.
void BubbleChara::DetachJointSpritesWith(const BubbleChara& other) {
    for (const auto& sprite : std::vector(tripleJointSpriteList))
        if (sprite->IsJointedWith(other)) ReleaseSprite(sprite);
    for (const auto& sprite : std::vector(pairJointSpriteList))
        if (sprite->IsJointWith(other)) ReleaseSprite(sprite);
}

void BubbleChara::DetachAllJointSprite() {
    while (!pairJointSpriteList.empty()) ReleaseSprite(pairJointSpriteList.back());
    while (!tripleJointSpriteList.empty()) ReleaseSprite(tripleJointSpriteList.back());
}

// The sprite is taken by value: callers pass an element of the very list that is erased from here.
// It leaves the lists of all its bubbles before the manager gets it back, so none of them keeps
// hold of a sprite that is in use elsewhere.
void BubbleChara::ReleaseSprite(Ref<PairJointSprite> sprite) {
    for (const auto& chara : sprite->JointCharaListCopy()) std::erase(chara->pairJointSpriteList, sprite);
    BubbleManager::I()->ReleaseJointSprite(sprite);
}

void BubbleChara::ReleaseSprite(Ref<TripleJointSprite> sprite) {
    for (const auto& chara : sprite->JointCharaListCopy()) std::erase(chara->tripleJointSpriteList, sprite);
    BubbleManager::I()->ReleaseJointSprite(sprite);
}

void BubbleChara::Rejoint() {
    for (const auto& sprite : pairJointSpriteList) sprite->Rejoint();
    for (const auto& sprite : tripleJointSpriteList) sprite->Rejoint();
}

// ---- The chain

constexpr float GATHER_SECONDS = 0.15f;
// Longer than the gathering, so that the slide has normally ended when the wait is over.
constexpr float PRE_BREAK_SECONDS = 0.2f;
constexpr std::uint32_t SE_SEPARATE_BREAK = 200045;  // and the eleven that follow, one higher with each combo
constexpr std::uint32_t SE_GATHER_BREAK = 200057;
constexpr int BREAK_SOUNDS = 12;
constexpr float SCORE_BELOW_GATHERED = 1.1f;
constexpr float SCORE_BELOW_SEPARATE = 0.9f;

void BubbleChara::JudgeChain(Ref<BubbleChara> gatherPoint) {
    const GameManager& game = *GameManager::I();
    const auto group = sharedConnectedList;
    // After the game is over, a group whose members are all valid in the field no longer breaks;
    // one member that isn't lets it go on.
    const bool isAtRest = std::ranges::all_of(*group, [](const auto& chara) { return chara->IsValidInField(); });
    if (game.CurrentMode() == GameManager::Mode::GAME_OVER && isAtRest) return;
    // A required count of zero or less is treated as 1.
    if (int(group->size()) < std::max(1, game.GetBubbleCharaChainCount(CharaIndex()))) return;
    if (!gatherPoint) gatherPoint = this;
    // The flag is set anew for each member, so an earlier gather point gives up its part and just
    // one remains. It is set before the change of state. The copy keeps the loop steady if a state
    // change alters the group.
    for (const auto& chara : std::vector(*group)) {
        chara->isGatherPoint = chara == gatherPoint;
        chara->ChangeState(CharaState::Chaining);
    }
}

void BubbleChara::StateChaining::OnEnter() {
    owner.MoveToCharaSpace();
    owner.Take({});
    // Every member gets the time, but only the gather point's runs down.
    breakRemainingTime = ChainingTime;
    owner.ShowBreakAppealEffect();
}

void BubbleChara::StateChaining::OnExit() { owner.HideAppealEffect(); }

// One of them counts for all.
void BubbleChara::StateChaining::OnUpdate() {
    if (owner.isPause) return Stop();
    // Once run out, the time stays below zero, which keeps the break from being started again in
    // the next frame.
    if (!owner.isGatherPoint || breakRemainingTime < 0) return;
    breakRemainingTime -= Time::DeltaTime();
    if (breakRemainingTime >= 0) return;

    GameManager& game = *GameManager::I();
    // Read before AddCombo, so it speaks of the moment before this combo; the two numbers below
    // already include it. All three are handed over by value, so later combos don't change them
    // for the routine.
    const bool isQuick = game.IsComboBonusExpireTime();
    game.AddCombo(1);
    const int combo = game.CurrentCombo();
    const int serialNumber = game.CurrentComboSerialNumber();
    if (owner.GetSharedConnectedCount() >= GatheredSharedCount)
        owner.StartRoutine(owner.GatheredBreak(combo, serialNumber, isQuick));
    else owner.StartRoutine(owner.SeparateBreak(combo, serialNumber, isQuick));
}

static void PlayBreakSound(std::uint32_t first, int combo) {
    // Combo 1 plays the first sound, 12 the twelfth, and 13 the first again.
    PlaySE(first + std::uint32_t((combo - 1) % BREAK_SOUNDS));
}

// All slide into one of them, and each kind of character leaves in one bubble.
Routine BubbleChara::GatheredBreak(int combo, int serialNumber, bool isQuick) {
    // The group is fixed here, before the wait, and so is the combo info, while all its bubbles
    // are still in place.
    const auto group = *sharedConnectedList;
    const int connectCount = int(group.size());
    const ComboInfo info = BuildComboInfo(combo, serialNumber, group);
    std::vector<FlyOutInfo> kinds;
    for (const auto& chara : group) {
        chara->DetachAllJointSprite();
        auto kind = std::ranges::find(kinds, chara->charaData, &FlyOutInfo::charaData);
        if (kind == kinds.end())
            kind = kinds.insert(kinds.end(), {.charaData = chara->charaData, .innerCount = 0, .connectBubbleCount = 0});
        // Two bubbles of one kind with 2 and 3 characters add up to 5 characters, 5 point rates
        // and 2 bubbles.
        kind->innerCount += chara->innerCount;
        kind->pointRateList.insert(kind->pointRateList.end(), chara->innerCount, chara->skillPointRate);
        ++kind->connectBubbleCount;
        if (chara != this) chara->GatherTo(CachedTransform(), GATHER_SECONDS);
    }
    co_await Seconds(PRE_BREAK_SECONDS);
    // Waits for stragglers. An entry may have become null by now and then counts as arrived.
    co_await Until([group] {
        return std::ranges::none_of(
            group, [](const auto& chara) { return chara && chara->currentCharaStateValue == CharaState::Gathering; });
    });

    const Vec3 place = CachedTransform().WorldPosition();
    EffectManager::I()->PlayGatherBreakBubbleEffect(place, combo);
    GameManager::I()->AwardScore(info.BaseScore(), place - Vec3(0, SCORE_BELOW_GATHERED, 0));
    GameManager::I()->ReportCombo(info, {place, combo, serialNumber, connectCount, true, isQuick});
    PlayBreakSound(SE_GATHER_BREAK, combo);

    const Vec2 local = CachedTransform().LocalPosition();
    for (std::size_t i = 0; i < kinds.size(); ++i) {
        kinds[i].bubbleChara =
            BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(kinds[i].charaData, kinds[i].innerCount);
        // Spreads the kinds evenly about the gather point, 1 apart: three get -1, 0 and 1, two get
        // -0.5 and 0.5, and a single one 0.
        const float side = float(i) - float(kinds.size() - 1) / 2;
        kinds[i].bubbleChara->EmitFryOut(kinds[i], local + Vec2(side, 0), CachedTransform().rotation);
    }
    // Comes last, since the place and rotation of this bubble are needed up to here.
    Release();
}

// A small group leaves bubble by bubble.
Routine BubbleChara::SeparateBreak(int combo, int serialNumber, bool isQuick) {
    co_await Seconds(PRE_BREAK_SECONDS);
    const auto group = *sharedConnectedList;  // those that came in the meantime count
    const ComboInfo info = BuildComboInfo(combo, serialNumber, group);
    Vec3 middle(0);
    for (const auto& chara : group) {
        // Read before FlyOut sends the bubble off. The places are averaged for the score: x of 0
        // and 4 gives 0/2 + 4/2 = 2.
        const Vec3 place = chara->CachedTransform().WorldPosition();
        middle += place / float(group.size());
        chara->FlyOut({.charaData = chara->charaData, .innerCount = chara->innerCount, .bubbleChara = chara});
        EffectManager::I()->PlaySeparateBreakBubbleEffect(place, combo);
    }
    GameManager::I()->AwardScore(info.BaseScore(), middle - Vec3(0, SCORE_BELOW_SEPARATE, 0));
    GameManager::I()->ReportCombo(info, {middle, combo, serialNumber, int(group.size()), false, isQuick});
    PlayBreakSound(SE_SEPARATE_BREAK, combo);
}

// ---- Splitting off

Ref<BubbleChara> BubbleChara::Fission() {
    // The last character stays, so a bubble never empties itself this way, and null tells the
    // caller that nothing was split off.
    if (innerCount < 2) return nullptr;
    const auto made = BubbleManager::I()->GetBubbleCharaFromPoolOrCreate(charaData, 1);
    made->SetPointRate(skillPointRate);
    made->Emit(CachedTransform().LocalPosition(), Vec2(0));
    SetInnerCount(innerCount - 1);
    return made;
}

// Ends when Fission returns null: a bubble of 4 makes three new ones and keeps 1.
std::vector<Ref<BubbleChara>> BubbleChara::FissionUntilToOne() {
    std::vector<Ref<BubbleChara>> made;
    while (const auto chara = Fission()) made.push_back(chara);
    return made;
}

}
