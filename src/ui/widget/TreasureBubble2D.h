#pragma once
#include "core/Game.h"
#include "engine/base/Math.h"

namespace Engine {
class Image;
class Sprite;
class SpriteRenderer;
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
    virtual void SetColor(Color color);

    bool isLoaded = false;  // all that it shows is there

    static std::string GetBaseFileName(Net::TreasureType type, Net::TreasureRarity rarity, int id,
                                       const std::string& modelString = {});

protected:
    // None clears it.
    virtual void DrawBubble(Ref<Sprite> picture);
    virtual void DrawChara(Ref<Sprite> face);

private:
    Routine Load();

    Ref<Image> bubble;
    Ref<Image> chara;

    std::string currentName;  // of the bubble's picture
    int currentCharaId = 0;
    RoutineHandle loading;
    std::vector<Action<>> onCompletes;

    REFLECT(TreasureBubble2D, Behaviour, Optional(bubble), Optional(chara))
};

// The same among the things of the world.
class TreasureBubble2DSprite : public TreasureBubble2D {
public:
    static TreasureBubble2DSprite& CreateTreasureBubbleSprite(Net::TreasureType type, Net::TreasureRarity rarity,
                                                              int id, Action<> onComplete, GameObject& parent);
    void SetColor(Color color) override;

protected:
    void DrawBubble(Ref<Sprite> picture) override;
    void DrawChara(Ref<Sprite> face) override;

private:
    Ref<SpriteRenderer> bubbleSprite, charaSprite;

    REFLECT(TreasureBubble2DSprite, TreasureBubble2D, bubbleSprite, charaSprite)
};

}
