#pragma once
#include "core/Game.h"

namespace Engine {
class MeshRenderer;
}

namespace Orbwell {

class JigsawController;
enum class JigsawScaleType : int;

// A piece of a picture, and how it looks. Its board makes one of these when somebody first asks for the piece.
class UIJigsawPiece : public Behaviour {
public:
    void SetUp(JigsawController& board) { owner = board; }

    void SetDefault();  // as it is on the picture
    void SetGray();
    void SetRatio(float empty);  // from 1, still empty and grey, to 0, full: it fills from below
    void Shine(bool isColored);  // particles rise, until it is as on the picture again
    void SetLocalScale(JigsawScaleType type);
    void ShowIn(GameObject& panel, float empty);  // of a screen

private:
    MeshRenderer& Renderer() const;

    Ref<JigsawController> owner;
    Ref<GameObject> effect;

    REFLECT(UIJigsawPiece, Behaviour)
};

}
