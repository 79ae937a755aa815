#pragma once
#include "core/Game.h"
#include "engine/draw/Texture.h"
#include "engine/template/Templates.h"
#include "model/event/jigsaw/JigsawEventTop.h"

namespace Engine {
class MeshRenderer;
}

namespace Orbwell {

namespace Net {
struct Item;
struct Jigsaw;
}

class UIJigsawPiece;

ENUM(JigsawScaleType, int, Default, UI, ItemGet, JigsawUI)

// A picture: the main asset of its bundle. art/models/jigsaw.py cuts it.
class JigsawConfig : public Asset {
public:
    Template<Transform> JigsawObject;  // the mat below, and then the pieces in their order, each around its own middle
    float UIScale = 500, ItemGetScale = 1500;  // of a piece in a panel, and of one that is won
    float JigsawUIScale = 400;                 // of the whole board in a list
    Color PieceBloomColor = WHITE;             // what a shining piece has more
    Template<Transform> PieceBollomEffect;     // and what rises from it
    Ref<Sprite> CompleteSprite;

    float GetScale(JigsawScaleType type) const;

    REFLECT(JigsawConfig, Asset, JigsawObject, UIScale, ItemGetScale, JigsawUIScale, PieceBloomColor,
            Optional(PieceBollomEffect), Optional(CompleteSprite))
};

// The board of a picture. It knows nothing of points and stages: who uses it says which pieces are there, and may
// borrow any of them. A piece that is asked for again comes back to its place, however the board has moved.
class JigsawController : public Behaviour {
public:
    static JigsawController& Create(Ref<GameObject> parent);

    // ---- Making it. What can't be had is logged, and leaves the board empty

    Routine LoadJigsaw(Shared<Net::Jigsaw> jigsaw);  // no piece is shown yet
    Routine Load(UserJigsaw jigsaw, int layer);      // with those that are in place

    // One piece alone, at the board's own place. The item's attribute tells the picture and the piece: "3,12".
    Routine LoadPiece(Shared<Net::Item> item, JigsawScaleType scale, float ratio);
    Routine LoadPiece(int jigsawId, int index, JigsawScaleType scale, float ratio);

    static Routine LoadImage(Shared<Net::Jigsaw> jigsaw, Action<Ref<Sprite>> onLoaded);  // the finished picture
    void Delete();

    // ---- What it has

    int JigsawId() const { return jigsawId; }
    int PieceCount() const { return int(pieces.size()); }
    Ref<JigsawConfig> Config() const { return config; }

    Ref<UIJigsawPiece> GetPiece(int index);  // in its place; none beyond the last one
    void ShowPiece(int count);               // so many from the first on
    void HideFrame();                        // the mat

    // ---- Looks, one material for all pieces that have it: a board shows one fill ratio at a time

    void SetDefaultMaterial(MeshRenderer& renderer) const;
    Material& SetGrayMaterial(MeshRenderer& renderer) { return SetMaterial(renderer, grayMaterial); }
    Material& SetSeparateMaterial(MeshRenderer& renderer) { return SetMaterial(renderer, separateMaterial); }
    Material& SetAddColorMaterial(MeshRenderer& renderer) { return SetMaterial(renderer, colorMaterial); }

private:
    struct Place {
        Ref<GameObject> piece;
        Placement onBoard;
    };

    Material& SetMaterial(MeshRenderer& renderer, std::unique_ptr<Material>& look);

    Ref<GameObject> jigsawObj;
    Ref<JigsawConfig> config;
    int jigsawId = 0;
    std::vector<Place> pieces;
    Ref<Material> defaultMaterial;
    std::unique_ptr<Material> grayMaterial, separateMaterial, colorMaterial;

    REFLECT(JigsawController, Behaviour)
};

}
