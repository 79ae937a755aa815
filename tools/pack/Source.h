#pragma once
#include "Item.h"
#include "Picture.h"

namespace Pack {

// A file of content. Its name tells what it is:
//
//     panel.svg                     pictures
//     chara.gltf, chara.glb         a model with its motions
//     se_000013.ogg, .wav           a sound
//     puzzle.tone, title.score      sounds and music that are written as text
//     ItemIcon.json                 a template
//     Title.Scene.json              a scene
//     jump.AnimationClip.json       an asset of that class, by its fields
//     outgame_10.Instructions.json  a lesson's script, as MessagePack
//     anything else                 a text, as it is
inline constexpr std::string_view SCRIPT = "Instructions";

struct Source {
    Source(const Path& path, std::string text);

    Path path;
    std::string name;  // up to the first dot
    std::string type;  // what stands between the first dot and the last
    std::string extension;
    std::string text;
    std::string only;  // the one that counts, where it has several pictures or sounds
};

// What else a bundle may depend on.
struct Surroundings {
    Path art;  // the folder with the palette and the shared parts of pictures
    std::string artHash;
    std::string rareCharacters;  // that texts need
    std::string instruments;     // on which sounds and music are played
    std::string packer;          // the program's own version
};

Surroundings FindSurroundings(const Path& content);

struct Converted {
    std::vector<Item> items;
    std::vector<Picture> pictures;  // yet to be put onto textures
};

Converted Convert(const Source& source, const Surroundings& surroundings);

// The names of what comes of it, without the work.
std::vector<std::string> NamesIn(const Source& source);

}
