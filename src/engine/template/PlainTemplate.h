#pragma once
#include "engine/object/GameObject.h"

namespace Engine {

// Lets every screen open, and be read and clicked, before anyone has drawn its layout: each reference that is still
// empty and not Optional gets a widget with the field's name, each method named OnClick... gets its button, and all
// stand one below the other. False where that gives nothing to see.
bool MakePlainTemplate(GameObject& pattern);

// In a layout that somebody has drawn, what is left out exists, but isn't seen.
void FillEmptyFields(GameObject& pattern);

}
