/*
 * Hands out bubbles and joint sprites from pools and makes new ones only when a pool is empty.
 * PrepareStage has to run before a recipe can draw from a template, because it fills the lottery
 * tables; the drawn entry then goes through Create to the item or the character pool. Bubbles that
 * come back are announced to the listeners first and then wait in their pool. Fades work on
 * materials shared by many bubbles, and the renderers registered as visible are turned upright in
 * each late frame.
 */
#include "ingame/bubble/BubbleManager.h"
#include "engine/object/Placing.h"
#include "engine/tween/Tween.h"
#include "ingame/bubble/BubbleRenderer.h"
#include "ingame/chara/BubbleChara.h"
#include "ingame/chara/JointSprites.h"
#include "ingame/field/FieldManager.h"
#include "ingame/hud/UIManager.h"
#include "ingame/item/BubbleItem.h"
#include "ingame/item/BubbleItemPool.h"
#include "ingame/stage/InGameParam.h"
#include "ingame/stage/PuzzleCheck.h"
#include "model/puzzle/Puzzle.h"
#include "model/puzzle/PuzzleBubbleRecipe.h"
#include "model/puzzle/PuzzleData.h"

namespace Orbwell {

constexpr int PAIR_SPRITES = 40;  // made before play, so that ties cost nothing
constexpr int TRIPLE_SPRITES = 10;
constexpr const char* FADE_TWEEN_ID = "BubbleManager.FadeTweenId";

void BubbleManager::Init() {
    connectEffectSpace = GameManager::I()->CreateSpace("ConnectEffect", GameManager::OriginType::BOTTOM);
}

Routine BubbleManager::PrepareStage(Shared<InGameParam> param) {
    // All sprites are taken before the first goes back. Returned one at a time, the same sprite
    // would be handed out again on each round and the pool would stop at one.
    std::vector<Ref<PairJointSprite>> pairs;
    std::vector<Ref<TripleJointSprite>> triples;
    while (pairs.size() < PAIR_SPRITES) pairs.push_back(GetPairJointSpriteFromPoolOrCreate());
    while (triples.size() < TRIPLE_SPRITES) triples.push_back(GetTripleJointSpriteFromPoolOrCreate());
    for (const auto& sprite : pairs) ReleaseJointSprite(sprite);
    for (const auto& sprite : triples) ReleaseJointSprite(sprite);

    for (const Net::PuzzleBubbleTemplate& bubbles : param->puzzle->BubbleTemplates) {
        // A fresh template replaces one with the same Id, so preparing again doesn't add to an
        // earlier table.
        auto& made = puzzleBubbleTemplates[bubbles.Id] = std::make_shared<BubbleTemplate>();
        for (const Net::PuzzleBubbleTemplateItem& item : bubbles.Items) {
            // The lot is the index that the item is about to get, so the third item has lot 2.
            // Table and items must grow together, since a drawn lot is used directly as an index
            // into items.
            made->table.Add(int(made->items.size()), item.Weight);
            made->items.push_back(item);
        }
    }
    comboBonusInterval = param->puzzle->Data->ComboBonusInterval;
    comboBonusItemId = param->puzzle->Data->ComboBonusItemId;
    UIManager::I()->SetOnUpdateCombo(this, &BubbleManager::OnUpdateCombo);
    co_return;
}

// ---- Bubbles

Ref<BubbleObject> BubbleManager::CreateBubbleFromPoolOrCreate(const Net::PuzzleBubbleRecipe& recipe) {
    if (recipe.Rule == Net::PuzzleBubbleRecipeRule::Specified)
        return Create(recipe.BubbleType, recipe.Id, recipe.BubbleSize);
    // For a template the recipe's Id is a key into puzzleBubbleTemplates, while for a specified
    // bubble it is the id of the bubble itself. An unknown or empty template gives null before a
    // lot is drawn.
    if (recipe.Rule != Net::PuzzleBubbleRecipeRule::Template) return nullptr;
    const auto found = puzzleBubbleTemplates.find(recipe.Id);
    if (found == puzzleBubbleTemplates.end() || found->second->items.empty()) return nullptr;
    const Net::PuzzleBubbleTemplateItem& item = found->second->items.at(found->second->table.DrawLots());
    return Create(item.BubbleType, item.Id, item.BubbleSize);
}

Ref<BubbleObject> BubbleManager::Create(int bubbleType, int id, int size) {
    if (bubbleType == int(BubbleObject::Type::Item)) return GetBubbleItemFromPoolOrCreate(id);
    const CharaList& deck = GameManager::I()->DeckCharaDataList();
    // For characters the id is a position in the deck, not a CharaId: with five in the deck, 0 to
    // 4 are accepted. Items have returned above, so their size is never looked at.
    const bool isInDeck = id >= 0 && id < int(deck.size());
    if (bubbleType != int(BubbleObject::Type::Chara) || !isInDeck || !IsBubbleSize(size)) return nullptr;
    return GetBubbleCharaFromPoolOrCreate(deck[id], size);
}

Ref<BubbleChara> BubbleManager::GetBubbleCharaFromPoolOrCreate(Shared<const BubbleCharaData> charaData, int count) {
    Ref<BubbleChara> chara;
    if (bubbleCharaList.empty()) {
        chara = Engine::Instantiate<BubbleChara>(FieldManager::I()->CharaSpaceTrans().Object());
        // The number counts bubbles that were made, not uses; one from the pool keeps its name.
        chara->Object().name = fmt::format("BubbleChara[{}]", charaObjectNameIndex++);
    } else {
        chara = bubbleCharaList.back();
        bubbleCharaList.pop_back();
    }
    chara->SetChara(std::move(charaData));
    chara->SetInnerCount(count);
    return chara;
}

Ref<BubbleItem> BubbleManager::GetBubbleItemFromPoolOrCreate(int itemId) {
    return bubbleItemPool->GetBubbleItemFromPoolOrCreate(itemId);
}

void BubbleManager::ReleaseBubbleItem(BubbleItem& item) {
    onReleaseBubble(item);
    bubbleItemPool->Release(item);
}

void BubbleManager::ReleaseBubbleChara(Ref<BubbleChara> chara) {
    onReleaseBubble(chara);
    // Held twice, one bubble could be given to two callers at once, so the second return is logged
    // and dropped.
    if (std::ranges::find(bubbleCharaList, chara) != bubbleCharaList.end())
        return LogError(chara->Object().name + " came back to its pool twice");
    bubbleCharaList.push_back(chara);
}

// ---- Joint sprites

template<class T>
static Ref<T> Take(std::vector<Ref<T>>& pool, GameObject& space) {
    if (pool.empty()) return Engine::Instantiate<T>(space);
    const Ref<T> sprite = pool.back();
    pool.pop_back();
    // PutBack switched the sprite off, so one from the pool has to be woken.
    sprite->Object().SetActive(true);
    return sprite;
}

template<class T>
static void PutBack(std::vector<Ref<T>>& pool, Ref<T> sprite) {
    // A sprite that is already in the pool is ignored without a message, which makes releasing it
    // again do nothing.
    if (std::ranges::find(pool, sprite) != pool.end()) return;
    sprite->Release();
    sprite->Object().SetActive(false);
    pool.push_back(sprite);
}

Ref<PairJointSprite> BubbleManager::GetPairJointSpriteFromPoolOrCreate() {
    return Take(pairJointSpriteList, *connectEffectSpace);
}
Ref<TripleJointSprite> BubbleManager::GetTripleJointSpriteFromPoolOrCreate() {
    return Take(tripleJointSpriteList, *connectEffectSpace);
}
void BubbleManager::ReleaseJointSprite(Ref<PairJointSprite> sprite) { PutBack(pairJointSpriteList, sprite); }
void BubbleManager::ReleaseJointSprite(Ref<TripleJointSprite> sprite) { PutBack(tripleJointSpriteList, sprite); }

// ---- Looks

void BubbleManager::FadeTo(Color color, float duration) {
    // All three tweens share one id, so a new fade stops the earlier one as a whole and the two
    // don't pull at the same colours. The materials for selected bubbles aren't faded.
    KillTweens(FADE_TWEEN_ID);
    for (const auto& material : {bubbleCharaMaterial, bubbleConnectMaterial, bubbleItemMaterial})
        if (material) TweenField(*material, material->color, color, duration).SetId(FADE_TWEEN_ID);
}

// The materials outlive the stage, which may have ended in the dark.
void BubbleManager::OnRelease() {
    for (const auto& material : {bubbleCharaMaterial, bubbleConnectMaterial, bubbleItemMaterial})
        if (material) material->color = WHITE;
}

void BubbleManager::OnLateFrame() {
    // A renderer may be gone without having been unregistered; its empty reference must be dropped
    // before the loop calls through it.
    std::erase_if(visibleRenderers, [](const auto& renderer) { return !renderer; });
    ParentPlaces places;
    for (const auto& renderer : visibleRenderers) renderer->KeepRotation(places);
}

}
