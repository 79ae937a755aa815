#pragma once
#include "core/Game.h"

namespace Engine {
class AnimatorController;
}

namespace Orbwell {

// A character's model and its motions, ready to be put into a screen.
struct CharaFigure {
    Ref<GameObject> charaResource;
    Ref<AnimatorController> charaController;

    // What can't be had stays empty. After an error the player is asked what to do, unless he can do without.
    static Routine Load(int charaId, std::string controllerPath, Shared<CharaFigure> figure, bool isQuiet = false);

    // Brings several side by side, so that Load has each of them at once.
    static Routine Fetch(std::vector<int> charaIds, std::string controllerPath);

    // One unit high and turned to the player, with its face and the sounds of its motions, just above the canvas that
    // the parent is in. None without a model.
    Ref<GameObject> Instantiate(GameObject& parent) const;

    // Those sounds, for who wants to hear them from the first motion on.
    static Routine LoadSEs(Ref<GameObject> model);
};

// On a model that may be missing.
void PlayMotion(const Ref<GameObject>& model, std::string_view state);

}
