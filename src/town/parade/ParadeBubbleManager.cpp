/*
 * Turns what the server has named for a parade into lists of items, one for each part of the show,
 * and hands these out to a stock of bubbles made beforehand. SetUp must have run first: it fills
 * and shuffles the lists, shares out the rewards and makes the bubbles. After that, Shoot pairs
 * the next item of a part with a free bubble, SetGrid gives out places in the sky, and a finger or
 * BreakAll bursts what has flown. ShowCollected then shows the item and its amount from a second
 * stock, which grows when needed.
 */
#include "town/parade/ParadeBubbleManager.h"
#include "assets/AssetBundleLoader.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/cache/UserBuildingData.h"
#include "engine/base/Text.h"
#include "engine/device/Input.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics3D.h"
#include "model/player/User.h"
#include "model/treasure/UserTreasure.h"
#include "town/parade/ParadeGetItemEffect.h"
#include "town/parade/ParadeManager.h"
#include "town/parade/UI_ParadeCollectValue.h"
#include "town/pomm/TownShopItem.h"
#include "town/view/TownCameraManager.h"
#include "ui/widget/TreasureBubble2D.h"

namespace Orbwell {

using Net::ItemType;
using Net::ParadeSceneType;
using Counted = BubbleItemData::Counted;

// With a step of 0.5 the places span x from -3 to 12 and y from 4 to 10, 403 in all.
constexpr int GRID_COLUMNS = 31, GRID_ROWS = 13;
constexpr Vec2 ShootGridStart{-3, 4};
constexpr float GridInterval = 0.5f;
constexpr float FAR = 5;      // from there on a bubble rather stays where it was aimed
constexpr float REACH = 100;  // of a finger

// ---- What they bring

Routine ParadeBubbleManager::SetUp(Shared<IParadeSceneData> parade) {
    // The icons must be there before Spread, which picks the pictures for experience from them.
    co_await LoadIcons();
    for (const Net::ParadeScene& scene : parade->GetScenes()) {
        // Scene types count from 1 and the array from 0. A type that has no slot is passed over.
        const int index = int(scene.SceneType) - 1;
        if (index < 0 || index >= int(scenes.size())) continue;
        auto& datas = scenes[std::size_t(index)].datas;
        // An entry with a count of 3 becomes three equal items. SetupItemData runs once for them,
        // so treasures of one entry share one original.
        for (const Net::ParadeBubble& bubble : scene.BubbleItems)
            if (bubble.Count > 0) datas.insert(datas.end(), std::size_t(bubble.Count), SetupItemData(bubble));
        const auto size = std::size_t(std::max(scene.BubbleCount, 0));
        // Has to be counted before the resize, which may add coins that the server hasn't named.
        // With 10 named items and room for 12, it adds 10, and two coins fill up; with room for 8,
        // it adds 8 and the last two are dropped.
        itemCountAll += int(std::min(datas.size(), size));
        datas.resize(size, Coin());
        // Comes after the resize, so that the added coins don't all fly at the end.
        Utility::ShuffleSelf(datas);
    }
    // Only now are the lists of both scenes complete. Spread walks through them in one go, so a
    // total is shared across the whole parade and not per scene.
    for (const auto& [counted, type] : {std::pair(Counted::Exp, ItemType::CharaExp), {Counted::Coin, ItemType::Coin}}) {
        const auto& rewards = parade->GetRewards();
        const auto reward = std::ranges::find_if(rewards, [=](const Net::Item& item) { return item.Type == type; });
        // A reward that isn't listed counts as 0. SetLerpValues then gives no parts, and the items
        // keep a value of 0.
        Spread(counted, reward == rewards.end() ? 0 : reward->Amount, parade->GetBubbleCount(type));
    }
    grid.assign(GRID_COLUMNS * GRID_ROWS, false);
    // Made here and kept inactive, so that nothing has to be instantiated in the middle of a shot.
    for (int i = 0; i < itemCountAll; ++i) {
        cacheBubble.push_back(bubbleTemplate.Instantiate(*bubbleRoot));
        cacheBubble.back()->Object().SetActive(false);
        getItemEffect.push_back(getEffectTemplate.Instantiate(*bubbleRoot));
        getItemEffect.back()->Object().SetActive(false);
    }
}

// The set drops repeated buildings, so an icon is loaded once however many houses of its kind
// there are. One that can't be loaded is left out, and goods may stay empty.
Routine ParadeBubbleManager::LoadIcons() {
    std::set<int> ids;
    for (const Net::UserBuilding& building : Data<UserBuildingData>()) ids.insert(building.BuildingId);
    for (const int id : ids) {
        const auto icon =
            co_await AssetBundleLoader::I()->LoadSync<Sprite>(TownShopItem::ShopItemIconPath(id), {.isQuiet = true});
        if (icon.value) goods.push_back(icon.value);
    }
}

// Its value stays 0 until Spread sets it.
BubbleItemData ParadeBubbleManager::Coin() const {
    return {.type = BubbleItemData::Type::A, .counted = Counted::Coin, .itemSprite = coinSprite, .order = 11};
}

// Experience has no picture yet, as Spread chooses one. An unknown item type gives a plain bubble
// of type C that counts nothing.
BubbleItemData ParadeBubbleManager::SetupItemData(const Net::ParadeBubble& bubble) {
    switch (bubble.ItemType) {
        case ItemType::Coin: return Coin();
        case ItemType::Ticket: return {.type = BubbleItemData::Type::B, .itemSprite = ticketSprite, .order = 12};
        case ItemType::Treasure: return Treasure(bubble.Attribute);
        case ItemType::CharaExp: return {.type = BubbleItemData::Type::B, .counted = Counted::Exp, .order = 10};
        default: return {};
    }
}

// One field is a character; of three or more, the second is the type, and then come rarity and character.
BubbleItemData ParadeBubbleManager::Treasure(const std::string& attribute) {
    // A lone field "12" means character 12 with a defined character and the lowest rarity named
    // here. With exactly three fields the character is missing and becomes 0, as it does with none
    // or two.
    const std::vector<std::string> fields = attribute.empty() ? std::vector<std::string>() : Split(attribute);
    const auto number = [&](std::size_t index, int otherwise) {
        return fields.size() > index ? LeadingNumber(fields[index], otherwise) : otherwise;
    };
    const bool isFull = fields.size() > 2;
    const auto type = isFull ? Net::TreasureType(number(1, 3)) : Net::TreasureType::DefinedChara;
    const auto rarity = isFull ? Net::TreasureRarity(number(2, 1)) : Net::TreasureRarity::Rarity1;
    const int charaId = isFull               ? number(3, 0)
                        : fields.size() == 1 ? number(0, GlobalDataManager::I()->User().CharaId)
                                             : 0;
    // The original hangs under the bubble root and stays inactive. The item only refers to it, so
    // it has to outlive the bubbles that show it.
    GameObject& original =
        TreasureBubble2DSprite::CreateTreasureBubbleSprite(type, rarity, charaId, {}, *bubbleRoot).Object();
    original.SetActive(false);
    return {.type = BubbleItemData::Type::S, .treasure = original, .order = 10};
}

// Those that the server hasn't named tell no amount.
void ParadeBubbleManager::Spread(Counted counted, int total, int count) {
    // Values go out in flying order within a scene. As they grow, later bubbles bring more; once
    // they run out, the rest get 0.
    const std::vector<int> values = SetLerpValues(total, count);
    std::size_t next = 0;
    for (SceneBubbles& scene : scenes)
        for (BubbleItemData& data : scene.datas) {
            if (data.counted != counted) continue;
            data.value = next < values.size() ? values[next++] : 0;
            if (counted == Counted::Exp && !goods.empty())
                data.itemSprite = goods[std::size_t(GameRandom().Range(0, int(goods.size())))];
        }
}

// For 100 in 4 parts, last is 12 and the ramp is 0, 3, 6, 9 with the sum 18. The base (100 - 18) /
// 4 = 20 lifts it to 20, 23, 26, 29, and the missing 2 go to the final part: 31. The ramp uses up
// at most a quarter of the total, so the base can't be negative. With a small total such as 3 in 5
// parts, all but the final one are 0.
std::vector<int> ParadeBubbleManager::SetLerpValues(int total, int count) {
    if (count < 1 || total < 1) return {};
    const int share = total / 2;
    const float last = std::floor(float(share) / float(count));
    std::vector<int> values;
    int sum = 0;
    for (int i = 0; i < count; ++i) {
        values.push_back(int(last * float(i) / float(count)));
        sum += values.back();
    }
    const int base = (total - sum) / count;
    for (int& value : values) value += base;
    values.back() += total - sum - base * count;
    return values;
}

// A type outside the array throws here.
const ParadeBubbleManager::SceneBubbles& ParadeBubbleManager::Scene(ParadeSceneType type) const {
    return scenes.at(std::size_t(type) - 1);
}

// ---- Flying

void ParadeBubbleManager::Shoot(Vec3 from, Vec3 direction, float delay, ParadeSceneType type) {
    const auto free = std::ranges::find_if(cacheBubble, [](const auto& bubble) { return bubble->IsFree(); });
    // LeftOf both guards the index into datas and, through Scene, checks the type, so the lines
    // below can index freely. Without a free bubble the shot is dropped and its item isn't used
    // up.
    if (free == cacheBubble.end() || LeftOf(type) < 1) return;
    SceneBubbles& scene = scenes[std::size_t(type) - 1];
    (*free)->Shoot(*this, from, direction, delay, scene.datas[std::size_t(scene.shootedCount++)]);
}

// Distances are measured from the target clamped to the grid: (20, 7) becomes (12, 7), which is
// column 30 of row 6. If that is taken, a neighbour 0.5 away wins; among equals, the one with the
// lowest index. If nothing is free nearer than FAR, the unclamped target comes back and no place
// is marked. A place stays taken until the next SetUp.
Vec3 ParadeBubbleManager::SetGrid(Vec3 target) {
    const Vec2 last = ShootGridStart + GridInterval * Vec2(GRID_COLUMNS - 1, GRID_ROWS - 1);
    const Vec2 near = glm::clamp(Vec2(target), ShootGridStart, last);
    float shortest = FAR;
    Vec2 best = target;
    std::vector<bool>::iterator taken = grid.end();
    for (auto cell = grid.begin(); cell != grid.end(); ++cell) {
        const int index = int(cell - grid.begin());
        const Vec2 place = ShootGridStart + GridInterval * Vec2(index % GRID_COLUMNS, index / GRID_COLUMNS);
        const float distance = glm::distance(place, near);
        if (*cell || distance >= shortest) continue;
        shortest = distance;
        best = place;
        taken = cell;
    }
    if (taken != grid.end()) *taken = true;
    return {best, target.z};
}

// ---- Taking them

void ParadeBubbleManager::UpdateBubbleDrag() {
    const Input& input = Input::I();
    // With two or more fingers down nothing is taken.
    if (input.touches.size() != 1 || !input.IsPointerHeld()) return;
    const Ray ray = ParadeManager::I()->Camera()->Main()->ScreenRay(input.PointerPosition());
    // Goes through all hits, so bubbles that lie behind one another burst together. The state
    // check keeps a held finger from taking the same one again in the next frame.
    for (const Hit3D& hit : Physics3D::I().RayCast(ray, REACH)) {
        const auto bubble = hit.collider ? hit.collider->Object().GetComponent<ParadeBubble>() : nullptr;
        if (bubble && bubble->IsEnableTapState()) bubble->OnTapDown();
    }
}

// Unlike the drag, this asks no bubble for its state, so OnTapDown must cope with those that
// haven't flown or are already taken.
void ParadeBubbleManager::BreakAll() {
    for (const auto& bubble : cacheBubble) bubble->OnTapDown();
}

void ParadeBubbleManager::ShowCollected(const BubbleItemData& item, GameObject& picture, Vec3 place) {
    // An inactive effect is a free one. If all are busy, the stock grows by one, so no item goes
    // unshown.
    auto free = std::ranges::find_if(getItemEffect, [](const auto& effect) { return !effect->Object().IsActive(); });
    if (free == getItemEffect.end())
        free = getItemEffect.insert(getItemEffect.end(), getEffectTemplate.Instantiate(*bubbleRoot));
    (*free)->Show(item.type, picture, place);
    if (item.counted != Counted::Nothing && item.value > 0) collectValue->Show(item.value, place, item.counted);
}

// A tapped bubble still counts until it is used up, so whoever waits for 0 also waits for the
// bursting.
int ParadeBubbleManager::GetActiveBubbleCount() const {
    return int(std::ranges::count_if(cacheBubble, [](const auto& bubble) { return bubble->Active(); }));
}

void ParadeBubbleManager::StartBlinkAll() {
    for (const auto& bubble : cacheBubble) bubble->PlayBlinkTween();
}

}
