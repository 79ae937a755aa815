#pragma once
#include <string>
#include <string_view>
#include "engine/object/GameObject.h"

namespace Engine {

class Asset;
class AssetSource;

// Builds the objects that a template file describes:
//
//     {
//         "RankingPanel": {"title": "Window/Title", "tab": "Friends", "rowTemplate": "RankingRow"},
//         "children": [
//             {"name": "Window", "anchor": "Fill", "size": [-40, -200], "Image": {"sprite": "panel"}, "children": [
//                 {"name": "Title", "anchor": "Top", "at": [0, -30], "size": [400, 60], "Label": {"text": "Ranking"}},
//                 {"name": "Close", "template": "Button", "anchor": "TopRight",
//                  "Button": {"onClick": [{"target": "", "method": "OnClickClose"}]},
//                  "children": [{"name": "Text", "Label": {"text": "Close"}}]}
//             ]}
//         ]
//     }
//
// A key with a capital names a component and gives its fields; "tag", "layer" and "active" are the object's own.
// References are paths from the top of the file, "" being the top itself. A record may give its values in their order:
// [1, 2] for {"min": 1, "max": 2}, and just "a" for {"name": "a"}, if that comes first.
//
// "template" begins the object as a copy of another template, at the top of a file, too. What the file then says
// changes the components and children that are there, and adds the others.
//
// "anchor" is where a rectangle of the UI hangs in the one around it, "at" how far its own edge is from there, and
// "size" its size. An anchor that begins with Fill stretches it along: there, the size counts from the one around it.
//
// A text that begins with @ is the name of one in the game's table: "@BTN_CLOSE".
//
// Names of assets and templates are looked for among the neighbours first. What can't be read is logged and left out.
void ReadTemplate(std::string_view json, GameObject& top, AssetSource* neighbours = nullptr);

// Fills an asset that is kept as the values of its fields: {"length": 2, "loops": true}.
void ReadAsset(std::string_view json, Asset& asset, AssetSource* neighbours = nullptr);

// Set by the game: what the table says under a name.
inline std::string (*textNamed)(std::string_view name) = nullptr;

}
