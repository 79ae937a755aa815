#pragma once
#include "net/Model.h"

namespace Orbwell::Net {
struct CameraFrame;
struct Chara;
struct Item;
struct SupportItem;
struct UserBuilding;
struct UserChara;
struct UserDeco;
struct UserMedal;
struct YbInstructionItem;
}

// All that there is to own, read from the files that tell the game of it. What is added there can be given at once, and
// a veteran has it.
namespace Orbwell::Catalogue {

Net::List<Net::Chara> Charas();
Net::List<Net::SupportItem> SupportItems();
Net::List<Net::YbInstructionItem> InstructionItems();
Net::List<Net::CameraFrame> CameraFrames();

// The records that a player begins with, from content/server/records/goods.json.
Net::List<Net::UserBuilding> Buildings();
Net::List<Net::UserDeco> Decos();
Net::List<Net::UserMedal> Medals();
Net::UserChara NewPomm();

// One of each.
Net::List<Net::Item> Everything();

}
