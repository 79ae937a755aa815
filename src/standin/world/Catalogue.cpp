/*
 * Gathers everything that can be owned out of three files: the answer to the user's top request,
 * the game's configuration and the record of goods. Nothing is held in memory, so each call reads
 * its file again and hands out a copy that the caller may change. Everything joins all these lists
 * into one list of items.
 */
#include "standin/world/Catalogue.h"
#include "model/account/GameProvision.h"
#include "model/account/UserTop.h"
#include "model/chara/Chara.h"
#include "model/edition/YbIosConfig.h"
#include "model/photo/CameraFrame.h"
#include "model/player/Item.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserMedal.h"
#include "model/shop/UserSupportItem.h"
#include "standin/StandIn.h"

namespace Orbwell::Catalogue {

// The shape of the goods file. NewPomm has to be in it, as the function of that name follows the
// pointer without asking.
struct Goods : Net::Model<Goods> {
    Shared<Net::UserChara> NewPomm;
    Net::List<Net::UserBuilding> Buildings;
    Net::List<Net::UserDeco> Decos;
    Net::List<Net::UserMedal> Medals;
};
SERIALIZER(Goods, NewPomm, Buildings, Decos, Medals)

// ---- The files

template<class Record>
static Record FileOf(const std::string& path) {
    Record record;
    StandIn::I().ReadFile(path, record);
    return record;
}

static Goods AllGoods() { return FileOf<Goods>("/records/goods"); }

Net::List<Net::Chara> Charas() { return FileOf<Net::UserTopResponse>(Net::UserTopApi().Path).Charas; }

Net::List<Net::CameraFrame> CameraFrames() {
    return FileOf<Net::UserTopResponse>(Net::UserTopApi().Path).AvailableCameraFrames;
}

Net::List<Net::SupportItem> SupportItems() {
    Net::List<Net::SupportItem> items;
    // The loop runs over a member of a temporary record, which the language keeps alive until the
    // loop ends. The categories are flattened here, so an item listed in two of them comes out
    // twice.
    for (const Net::SupportItemCategory& category :
         FileOf<Net::UserTopResponse>(Net::UserTopApi().Path).SupportItemCategories)
        for (const Net::SupportItem& item : category.SupportItems) items.Add(item);
    return items;
}

Net::List<Net::YbInstructionItem> InstructionItems() {
    return FileOf<Net::GameExcelConfigResponse>(Net::GameExcelConfigApi().Path).YbInstructionItems;
}

// Each of these four reads the whole file for its one part, so keep the result when it is needed
// more than once.
Net::List<Net::UserBuilding> Buildings() { return AllGoods().Buildings; }
Net::List<Net::UserDeco> Decos() { return AllGoods().Decos; }
Net::List<Net::UserMedal> Medals() { return AllGoods().Medals; }
Net::UserChara NewPomm() { return *AllGoods().NewPomm; }

// ---- All of it

Net::List<Net::Item> Everything() {
    using Type = Net::ItemType;
    Net::List<Net::Item> items;
    // An item carries its id as text in Attribute: the pomm with id 12 becomes one Chara with
    // "12". A new kind of goods needs a line of its own below.
    const auto add = [&](Type type, int id) {
        Net::Item item;
        item.Type = type;
        item.Amount = 1;
        item.Attribute = std::to_string(id);
        items.Add(item);
    };
    for (const Net::Chara& chara : Charas()) add(Type::Chara, chara.Id);
    for (const Net::UserBuilding& building : Buildings()) add(Type::Building, building.BuildingId);
    for (const Net::UserDeco& deco : Decos()) add(Type::Deco, deco.DecoId);
    for (const Net::UserMedal& medal : Medals()) add(Type::Medal, medal.MedalId);
    for (const Net::CameraFrame& frame : CameraFrames()) add(Type::CameraFrame, frame.Id);
    for (const Net::SupportItem& item : SupportItems()) add(Type::SupportItem, item.Id);
    for (const Net::YbInstructionItem& item : InstructionItems()) add(Type::InstructionItem, item.Id);
    return items;
}

}
