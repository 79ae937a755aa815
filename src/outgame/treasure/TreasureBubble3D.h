#pragma once
#include "core/Game.h"

namespace Orbwell {

namespace Net {
enum class TreasureRarity;
enum class TreasureType;
}

// A treasure bubble as a model, one unit wide. Those that hold a certain pomm have it inside.
class TreasureBubble3D : public Behaviour {
public:
    // It keeps what it is made for.
    static TreasureBubble3D& CreateTreasureBubble(Net::TreasureType type, Net::TreasureRarity rarity, int id,
                                                  Action<> onComplete, GameObject& parent,
                                                  const std::string& modelString = {});

    bool isLoaded = false;  // all that it shows is there, as far as it can be had

    void OpenGlass();  // what is inside comes out of it

    static std::string GetBaseResourcePath(Net::TreasureType type, Net::TreasureRarity rarity,
                                           const std::string& modelString = {});

private:
    Routine Load(std::string path, int charaId, Action<> onComplete);

    Ref<GameObject> charaRoot, bubbleRoot;

    REFLECT(TreasureBubble3D, Behaviour, charaRoot, bubbleRoot)
};

}
