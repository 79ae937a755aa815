#pragma once
#include "core/Game.h"

namespace Engine {
class Sprite;
}

// The picture of a card, which is the bundle that the card names. Lists show a small one, in a bundle of its own.
// `onLoaded` is called once, or never where the picture can't be had.
namespace Orbwell::CardIllustLoader {

Routine LoadFullSize(std::string abName, Action<Ref<Sprite>> onLoaded);
Routine LoadThumbnail(std::string abName, Action<Ref<Sprite>> onLoaded);  // else the large one

}
