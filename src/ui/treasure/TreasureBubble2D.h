#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
}

namespace Orbwell::Net {
enum class TreasureRarity;
enum class TreasureType;
}

namespace Orbwell {

// A treasure in its bubble. Those that hold a certain character show it.
class TreasureBubble2D : public Behaviour {
public:
    // What it shows. A model is a look of its own, in place of that of the rarity.
    static TreasureBubble2D& CreateTreasureBubble(Net::TreasureType type, Net::TreasureRarity rarity, int id,
                                                  Action<> onComplete, GameObject& parent,
                                                  const std::string& modelString = {});

    void Set(Net::TreasureType type, Net::TreasureRarity rarity, int id, Action<> onComplete = {},
             const std::string& modelString = {});
    void SetColor(Color color);

    bool isLoaded = false;  // all that it shows is there

    static std::string GetBaseFileName(Net::TreasureType type, Net::TreasureRarity rarity, int id,
                                       const std::string& modelString = {});

private:
    Routine Load();

    Ref<Image> bubble;
    Ref<Image> chara;

    std::string currentName;  // of the bubble's picture
    int currentCharaId = 0;
    RoutineHandle loading;
    std::vector<Action<>> onCompletes;

    REFLECT(TreasureBubble2D, Behaviour, bubble, chara)
};

}
