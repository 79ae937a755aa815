/*
 * Turns meetings of contact ranges into ties and partings into cuts. On a meeting Joint sets the
 * springs, then Connect adds the drawn bridge, merges the two shared lists, evens out the inner
 * counts and ends in JudgeChain. On a parting Disjoint takes the springs away, and Disconnect
 * removes the bridge and builds the lists anew by walking along the neighbours that remain.
 * Springs are recorded in jointedList, bridges in connectedList, each on both bubbles, so the two
 * sides have to be changed together.
 */
#include "core/Constant.h"
#include "ingame/bubble/BubbleManager.h"
#include "ingame/chara/JointSprites.h"
#include "ingame/chara/life/CharaStates.h"

// Bubbles of one group that touch are tied: by springs, which pull them together, and by a soft bridge that is drawn.
// All that hang together share one list. When it is long enough, they burst: BubbleCharaChain.cpp.
namespace Orbwell {

constexpr float SPRING_DISTANCE = 0.5f;
constexpr float SPRING_FREQUENCY = 0.7f;
// A damping ratio of 1 is critical damping: a spring comes to rest without swinging to and fro.
constexpr float SPRING_DAMPING = 1;

bool BubbleChara::CanChainWith(const BubbleObject& other) const {
    // The type is tested first, because the cast below relies on it. Only the other bubble's state
    // is asked; whether this one may chain is up to the caller.
    if (other.ObjectType() != Type::Chara || &other == this || isSelected || other.IsSelected()) return false;
    const auto& chara = static_cast<const BubbleChara&>(other);
    return chara.currentState->CanChain() && chara.charaData->GroupId == charaData->GroupId;
}

// ---- Where contact ranges meet, and part

static Ref<BubbleChara> CharaInRange(const Contact2D& contact) {
    // The tag is on the collider's own object, while the BubbleChara is looked up on the object of
    // its body. Other tags and colliders without a body give null, so callers must test the
    // result.
    if (contact.other->Object().tag != Constant::TAG_NAME_CONNECT_CHARA) return nullptr;
    const auto body = contact.other->Body();
    return body ? body->Object().GetComponent<BubbleChara>() : nullptr;
}

void BubbleChara::StateFloatingChara::OnTriggerEnter(const Contact2D& contact) {
    const auto other = CharaInRange(contact);
    // Both bubbles may report the same meeting. The second report finds the ties made and the list
    // shared, and changes nothing.
    if (!other || contact.own != chara.contactRangeCollider || !chara.CanChainWith(*other)) return;
    // Connect can end in JudgeChain, so the springs are set before it.
    chara.Joint(*other);
    chara.Connect(*other);
}

void BubbleChara::StateFloatingChara::OnTriggerExit(const Contact2D& contact) {
    const auto other = CharaInRange(contact);
    if (!other || contact.own != chara.contactRangeCollider || !chara.CanChainWith(*other)) return;
    chara.Disjoint(*other);
    chara.Disconnect(*other);
}

void BubbleChara::StateChaining::OnTriggerEnter(const Contact2D& contact) {
    const auto other = CharaInRange(contact);
    // Chaining runs out while floating does not, so here the own CanChain is asked as well.
    if (!other || !CanChain() || !owner.CanChainWith(*other)) return;
    owner.Joint(*other);
    owner.Connect(*other);
}

// ---- Springs

static void AddSpring(BubbleChara& from, BubbleChara& to) {
    auto& spring = from.Object().AddComponent<SpringJoint2D>();
    spring.distance = SPRING_DISTANCE;
    spring.frequency = SPRING_FREQUENCY;
    spring.dampingRatio = SPRING_DAMPING;
    spring.connectedBody = to.CachedRigidbody2D();
}

// Matches by connected body, so the springs to other neighbours stay.
static void RemoveSprings(BubbleChara& from, const BubbleChara& to) {
    for (const auto& component : from.Object().Components())
        if (const auto spring = Ref<SpringJoint2D>::From(component);
            spring && spring->connectedBody == to.CachedRigidbody2D())
            spring->RemoveFromObject();
}

void BubbleChara::Joint(BubbleChara& other) {
    // Without this test a second call would add another spring to each body.
    if (std::ranges::find(jointedList, &other) != jointedList.end()) return;
    AddSpring(*this, other);
    AddSpring(other, *this);
    jointedList.push_back(other);
    other.jointedList.push_back(this);
}

void BubbleChara::Disjoint(BubbleChara& other) {
    // Nothing erased means there was no tie, and so no springs to look for.
    if (std::erase(jointedList, &other) == 0) return;
    std::erase(other.jointedList, this);
    RemoveSprings(*this, other);
    RemoveSprings(other, *this);
}

void BubbleChara::DisjointAll() {
    // Disjoint erases from jointedList, so the loop runs over a copy.
    for (const auto& other : std::vector(jointedList)) Disjoint(*other);
}

// ---- Groups

// As evenly as they can be, the larger shares to the larger bubbles. False where nothing had to change.
static bool ShareOutCharas(std::vector<Ref<BubbleChara>>& group) {
    // Sorted by count, the largest first. The list is emptied and refilled in place, because its
    // members all share this one object.
    std::multimap<int, Ref<BubbleChara>, std::greater<int>> byCount;
    int left = 0;
    for (const auto& chara : std::exchange(group, {})) left += byCount.emplace(chara->InnerCount(), chara)->first;

    bool hasChanged = false;
    for (const auto& [count, chara] : byCount) {
        // The bubbles still without a share, this one included: group grows by one each turn, so
        // this is never zero.
        const int bubbles = int(byCount.size() - group.size());
        // Rounding up gives the surplus to the first ones. Counts of 5, 2 and 1 make 8: a third of
        // 8 becomes 3, half of the remaining 5 becomes 3, and 2 are left, so the total is kept.
        const int share = (left + bubbles - 1) / bubbles;
        left -= share;
        group.push_back(chara);
        if (share != count) chara->SetInnerCount(share);
        hasChanged |= share != count;
    }
    return hasChanged;
}

void BubbleChara::Connect(BubbleChara& target) {
    // Bridge and list are tested apart, since two bubbles can share a list without being
    // neighbours. When A and C, both tied to B, meet, they get a bridge but no merge.
    if (std::ranges::find(connectedList, &target) == connectedList.end()) {
        AttachJointSprites(target);
        connectedList.push_back(target);
        target.connectedList.push_back(this);
    }
    if (sharedConnectedList == target.sharedConnectedList) return;

    // Chosen before the insert below, which changes the target's size. With equal sizes it is the
    // target.
    BubbleChara& ofTheLarger = sharedConnectedList->size() > target.sharedConnectedList->size() ? *this : target;
    const auto group = target.sharedConnectedList;
    group->insert(group->end(), sharedConnectedList->begin(), sharedConnectedList->end());
    for (const auto& chara : *group) chara->sharedConnectedList = group;
    if (ShareOutCharas(*group))
        for (const auto& chara : *group) chara->Rejoint();
    JudgeChain(ofTheLarger);
}

void BubbleChara::Disconnect(BubbleChara& target) {
    if (std::erase(connectedList, &target) > 0) {
        std::erase(target.connectedList, this);
        DetachJointSpritesWith(target);
    }
    // Each end starts a walk with a fresh list. Cutting A from B in a row A-B-C leaves {A} and {B,
    // C}. In a ring of three the first walk still reaches all, and the second moves them all into
    // its own list, so they go on sharing one.
    for (BubbleChara* start : {this, &target}) start->JoinWithNeighbours(std::make_shared<Group>());
}

void BubbleChara::JoinWithNeighbours(const Shared<Group>& group) {
    // Holding the list already marks a bubble as visited, which ends the recursion in rings. The
    // caller must therefore pass a list that no bubble holds yet.
    if (sharedConnectedList == group) return;
    sharedConnectedList = group;
    group->push_back(this);
    for (const auto& neighbour : connectedList) neighbour->JoinWithNeighbours(group);
}

void BubbleChara::DisconnectAll() {
    while (!connectedList.empty()) Disconnect(*connectedList.back());
}

void BubbleChara::Separate() {
    DisconnectAll();
    DisjointAll();
}

void BubbleChara::CutAllTies() {
    // With the sprites gone first, the Disconnect calls in Separate find none left to release.
    DetachAllJointSprite();
    Separate();
}

// ---- What is drawn between them

void BubbleChara::AttachJointSprites(BubbleChara& target) {
    BubbleManager& manager = *BubbleManager::I();
    // Each neighbour common to both closes a triangle, which gets a sprite listed at all three
    // corners. If A and B are both tied to C, tying A to B adds one triple and one pair.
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

void BubbleChara::DetachJointSpritesWith(const BubbleChara& other) {
    // Copies again, as ReleaseSprite erases from these lists.
    for (const auto& sprite : std::vector(tripleJointSpriteList))
        if (sprite->IsJointedWith(other)) ReleaseSprite(sprite);
    for (const auto& sprite : std::vector(pairJointSpriteList))
        if (sprite->IsJointWith(other)) ReleaseSprite(sprite);
}

void BubbleChara::DetachAllJointSprite() {
    while (!pairJointSpriteList.empty()) ReleaseSprite(pairJointSpriteList.back());
    while (!tripleJointSpriteList.empty()) ReleaseSprite(tripleJointSpriteList.back());
}

// Taken by value: DetachAllJointSprite passes an element of the very list that is erased from
// here, and a reference to it would dangle.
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

}
