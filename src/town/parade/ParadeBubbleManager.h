#pragma once
#include "engine/template/Templates.h"
#include "model/town/StreetParade.h"
#include "town/parade/ParadeBubble.h"

namespace Orbwell {

class ParadeGetItemEffect;
class UI_ParadeCollectValue;

// All bubbles of a parade: what they bring, where they land, and who takes them. Taking is only a show: the player has
// got everything before it begins.
class ParadeBubbleManager : public Behaviour {
public:
    // Ends when all pictures are there, or can't be had.
    Routine SetUp(Shared<IParadeSceneData> parade);

    int ItemCountAll() const { return itemCountAll; }
    int CountOf(Net::ParadeSceneType type) const { return int(Scene(type).datas.size()); }
    int LeftOf(Net::ParadeSceneType type) const { return CountOf(type) - Scene(type).shootedCount; }

    // The next one of that part, unless all have flown.
    void Shoot(Vec3 from, Vec3 direction, float delay, Net::ParadeSceneType type);
    Vec3 SetGrid(Vec3 target);  // keeps them apart: the free place for it, or what was asked for

    void UpdateBubbleDrag();  // once a frame: takes what is under the finger
    void BreakAll();
    void ShowCollected(const BubbleItemData& item, GameObject& picture, Vec3 place);

    int GetActiveBubbleCount() const;
    bool HasActiveBubble() const { return GetActiveBubbleCount() > 0; }
    void StartBlinkAll();

    // An amount in that many parts, which grow and add up to it.
    static std::vector<int> SetLerpValues(int total, int count);

private:
    struct SceneBubbles {
        std::vector<BubbleItemData> datas;  // in the order in which they fly
        int shootedCount = 0;
    };

    const SceneBubbles& Scene(Net::ParadeSceneType type) const;
    Routine LoadIcons();
    BubbleItemData SetupItemData(const Net::ParadeBubble& bubble);
    BubbleItemData Coin() const;
    BubbleItemData Treasure(const std::string& attribute);
    void Spread(BubbleItemData::Counted counted, int total, int count);

    Ref<GameObject> bubbleRoot;
    Template<ParadeBubble> bubbleTemplate;
    Template<ParadeGetItemEffect> getEffectTemplate;
    Ref<Sprite> coinSprite, ticketSprite;
    Ref<UI_ParadeCollectValue> collectValue;

    std::vector<Ref<Sprite>> goods;  // of the player's houses, which teach his pomm
    std::array<SceneBubbles, 2> scenes;
    int itemCountAll = 0;  // that the server has named
    std::vector<Ref<ParadeBubble>> cacheBubble;
    std::vector<Ref<ParadeGetItemEffect>> getItemEffect;
    std::vector<bool> grid;  // which places are taken

    REFLECT(ParadeBubbleManager, Behaviour, bubbleRoot, bubbleTemplate, getEffectTemplate, coinSprite, ticketSprite,
            collectValue)
};

}
