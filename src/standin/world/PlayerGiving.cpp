/*
 * Adds rewards, presents and purchases to the player's record. Give takes the id from the start of
 * the attribute and chooses by type: goods that are one of a kind are copied from the catalogue,
 * tickets become dated records, treasures go to the shelf or wait in the present box, and what is
 * left is added to a counter. A second medal or passport, and a decoration without use, turn into
 * coins in the present box. Only pomms give back a result.
 */
#include "engine/base/Text.h"
#include "model/edition/YbUserInstructionItem.h"
#include "model/photo/CameraFrame.h"
#include "model/player/RewardData.h"
#include "model/player/User.h"
#include "model/player/UserBuilding.h"
#include "model/player/UserChara.h"
#include "model/player/UserMedal.h"
#include "model/shop/UserSupportItem.h"
#include "model/stage/AttractionUserCharaExp.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"
#include "model/town/UserSpecialParadeTicket.h"
#include "model/treasure/UserTreasure.h"
#include "standin/StandIn.h"
#include "standin/inbox/Presents.h"
#include "standin/phone/Pushes.h"
#include "standin/town/Buildings.h"
#include "standin/treasure/Shelf.h"
#include "standin/world/Catalogue.h"
#include "standin/world/Player.h"
#include "standin/world/Tickets.h"

// What the player gets, of whatever type it is. An item's attribute begins with its id.
namespace Orbwell {

constexpr int COINS_FOR_ANOTHER = 3000;  // that would change nothing
constexpr int DAYS_OF_A_TICKET = 30;
constexpr int DAYS_OF_A_TREASURE = 7;
constexpr int DAYS_OF_MORE_TICKETS = 7;
// Below the greatest int, 2,147,483,647, so that a capped sum can go back into one.
constexpr std::int64_t MOST_OF_ANYTHING = 999'999'999;

static DateTime InDays(int days) { return DateTime::UtcNow() + TimeSpan::FromDays(days); }

static void GiveCoinsFor(const std::string& name) {
    Presents::I().Send({.Type = Net::ItemType::Coin, .Amount = COINS_FOR_ANOTHER, .Name = "金币"},
                       fmt::format("已经有{}了，换成金币送给你", name));
    SendPush(PushTopic::OwnText, "已经有了，换成金币送到礼物箱啦！");
}

// ---- One of a kind: a second one changes nothing, unless it is a better building

template<class T, class Id>
static bool GiveGood(Player& player, Net::List<T>& owned, const Net::List<T>& all, Id T::* idOf, int id) {
    // False tells the caller that he had it already, and the owned record stays untouched.
    if (std::ranges::find(owned, id, idOf) != owned.end()) return false;
    const auto good = std::ranges::find(all, id, idOf);
    if (good == all.end()) throw StandIn::Refusal{.message = fmt::format("The stand-in has no goods with id {}", id)};
    T given = *good;
    // Types with IsNew get a number of their own. Camera frames are looked up by Id itself, so
    // theirs has to stay the catalogue's, or the same one would be given again.
    if constexpr (requires { given.IsNew; }) {
        given.Id = player.NewId();
        given.IsNew = true;
    }
    owned.Add(given);
    return true;
}

// The attribute may say its level behind the id.
static void GiveBuilding(Player& player, const std::string& attribute, int id) {
    GiveGood(player, player.UserBuildings, Catalogue::Buildings(), &Net::UserBuilding::BuildingId, id);
    const std::vector<std::string> fields = Split(attribute);
    Net::UserBuilding& own = *std::ranges::find(player.UserBuildings, id, &Net::UserBuilding::BuildingId);
    // Id 12 with level 3 behind it makes the building better until Now has reached 3. One that is
    // at 5 already stays there, and the climb ends early where there is no next level. The loop
    // relies on MakeBetter to move Now on.
    for (int level = fields.size() > 1 ? LeadingNumber(fields[1]) : 1; own.Now->Level < level && own.Next;)
        MakeBetter(&own);
}

// Others of its kind make a decoration better, in the town.
static void GiveDeco(Player& player, const Net::IItemIconData& item, int id) {
    // The first is copied from the catalogue; each further one is stocked while it still has a
    // use, and otherwise becomes coins.
    const auto own = std::ranges::find(player.UserDecos, id, &Net::UserDeco::DecoId);
    if (own == player.UserDecos.end())
        GiveGood(player, player.UserDecos, Catalogue::Decos(), &Net::UserDeco::DecoId, id);
    else if (player.HasUseFor(item)) ++own->StockCnt;
    else GiveCoinsFor(own->Name);
}

// ---- What has a date, each for itself

static void GiveTickets(Player& player, const Net::IItemIconData& item, int id) {
    WithTickets(player, item.Type, [&]<class T>(Net::List<T>& tickets) {
        // An amount of 3 makes three records, each with its own id and date, so that they can be
        // spent singly.
        for (int i = 0; i < item.Amount; ++i) {
            T ticket;
            ticket.Id = player.NewId();
            ticket.ExpireAt = InDays(DAYS_OF_A_TICKET);
            if constexpr (requires { ticket.TicketId; }) ticket.TicketId = id;
            tickets.Add(ticket);
        }
    });
}

// A second one adds its days.
static void GiveMoreTickets(Net::User& user, int amount) {
    const DateTime now = DateTime::UtcNow();
    Net::UserRecoverableTicket more{.StartAt = now, .EndAt = InDays(DAYS_OF_MORE_TICKETS), .Amount = amount};
    // If one with 5 more ends in 3 days and another with 10 comes, it ends in 10 days and allows
    // 10, not 15. One that is over is replaced, and the new one begins now.
    if (const auto& first = user.RecoverableTicket; first && first->EndAt.ToUtc() > now)
        more = {.StartAt = first->StartAt,
                .EndAt = first->EndAt.AddDays(DAYS_OF_MORE_TICKETS),
                .Amount = std::max(first->Amount, amount)};
    user.RecoverableTicket = std::make_shared<Net::UserRecoverableTicket>(more);
}

// ---- Treasures

// The attribute says type, rarity, character and model behind its first field. With one field, that is the character.
static Net::UserTreasure TreasureOf(const std::string& attribute) {
    // Fields 9, 1, 2 and 45 give type 1, rarity 2 and character 45 without a model name; 45 alone
    // gives that character with the default type and rarity. Two or three fields leave the
    // character at 0.
    const std::vector<std::string> fields = Split(attribute);
    const auto number = [&](std::size_t index, int otherwise) {
        return index < fields.size() ? LeadingNumber(fields[index], otherwise) : otherwise;
    };
    return {.Type = Net::TreasureType(number(1, int(Net::TreasureType::Chara))),
            .Rarity = Net::TreasureRarity(number(2, int(Net::TreasureRarity::Rarity1))),
            .CharaId = fields.size() == 1 ? number(0, 0) : number(3, 0),
            .ExpireDate = InDays(DAYS_OF_A_TREASURE),
            .ModelName = fields.size() > 4 ? fields[4] : ""};
}

// The shelf takes no more than it has places for. The present box keeps the rest until there is one.
static void GiveTreasure(Player& player, const Net::IItemIconData& item) {
    // Asked anew for each treasure: of three with one place free, the first goes onto the shelf
    // and two into the present box.
    if (StandInShelf::HasRoom()) {
        Net::UserTreasure treasure = TreasureOf(item.Attribute);
        treasure.Id = player.NewId();
        player.UserTreasures.Add(treasure);
        return;
    }
    Net::IItemIconData waiting = item;
    // Each call stands for one treasure. With the whole amount of 3 left here, three calls would
    // send 9.
    waiting.Amount = 1;
    if (waiting.Name.empty()) waiting.Name = "宝物泡泡";
    Presents::I().Send(waiting, "宝物架满了，先放在这里");
    SendPush(PushTopic::OwnText, "宝物架满了，泡泡送到礼物箱啦！");
}

// ---- What is only counted

static int& CounterFor(Player& player, const Net::IItemIconData& item, int id) {
    if (int* const counter = player.CounterOf(item.Type, id)) return *counter;
    switch (item.Type) {
        case Net::ItemType::SupportItem:
            player.UserSupportItems.Add(Net::UserSupportItem{.Id = player.NewId(), .ItemId = id});
            break;
        case Net::ItemType::InstructionItem:
            player.UserInstructionItems.Add(Net::YbUserInstructionItem{.Id = player.NewId(), .ItemId = id});
            break;
        default: {
            Net::Item none;
            // Keeps type and attribute, by which CounterOf finds the entry below. The amount
            // starts at 0 because the caller adds to it.
            static_cast<Net::IItemIconData&>(none) = item;
            none.Amount = 0;
            player.OtherItems.Add(none);
        }
    }
    return *player.CounterOf(item.Type, id);
}

// The boxes that bring it are sold again, but one is good for all of them.
static void GivePassport(Player& player, const Net::IItemIconData& item, int id) {
    int& owned = CounterFor(player, item, id);
    if (owned > 0) GiveCoinsFor(item.Name);
    else owned = 1;
}

// ---- Anything

bool Player::HasUseFor(const Net::IItemIconData& item) {
    const int id = LeadingNumber(item.Attribute);
    if (item.Type == Net::ItemType::Chara) return HasRoomForCopies(id, item.Amount);
    const auto own = std::ranges::find(UserDecos, id, &Net::UserDeco::DecoId);
    if (item.Type != Net::ItemType::Deco || own == UserDecos.end()) return true;
    // Each copy stands for a level to come. At level 3 of 5, one copy beside itself leaves use for
    // another, two don't. With a Location below 0 the stock includes the decoration itself, so a
    // StockCnt of 2 is one copy.
    const int copies = own->StockCnt - (own->Location < 0);  // beside itself
    return copies < own->MaxLevel - own->Now->Level;
}

Shared<Net::ResultRewardChara> Player::Give(const Net::IItemIconData& item) {
    using Type = Net::ItemType;
    const int id = LeadingNumber(item.Attribute);
    switch (item.Type) {
        case Type::Chara:
        case Type::CharaStackCountUpItem: {
            // With an amount of 0 a pomm still counts as one, and so does a treasure; tickets and
            // passports then give nothing.
            const auto pomm = GivePomm(id, std::max(1, item.Amount));
            pomm->Item = std::make_shared<Net::Item>();  // as which it is shown
            static_cast<Net::IItemIconData&>(*pomm->Item) = item;
            return pomm;
        }
        // Goes to the pomm that User names, which has to be among those he owns.
        case Type::CharaExp: GiveExperience(*Owned(User->CharaId), item.Amount); break;
        case Type::Building: GiveBuilding(*this, item.Attribute, id); break;
        case Type::Deco: GiveDeco(*this, item, id); break;
        case Type::Medal:  // events that come again bring it again
            if (!GiveGood(*this, UserMedals, Catalogue::Medals(), &Net::UserMedal::MedalId, id))
                GiveCoinsFor(item.Name);
            break;
        // A frame that he already has is passed over, without coins for it.
        case Type::CameraFrame:
            GiveGood(*this, CameraFrames, Catalogue::CameraFrames(), &Net::CameraFrame::Id, id);
            break;
        case Type::Treasure:
            for (int i = 0; i < std::max(1, item.Amount); ++i) GiveTreasure(*this, item);
            break;
        case Type::RecoverableTicket: GiveMoreTickets(*User, item.Amount); break;
        case Type::GiftBoxPassport:
            for (int i = 0; i < item.Amount; ++i) GivePassport(*this, item, id);
            break;
        case Type::CharaPlusTicket:
        case Type::BubbleBoxTicket:
        case Type::TreasureTicket:
        case Type::SpecialParadeTicket: GiveTickets(*this, item, id); break;
        default: {
            // Coins and diamonds arrive here too. The sum is made in 64 bits, where two ints can't
            // overflow: 999,999,990 and 20 end at 999,999,999.
            int& counter = CounterFor(*this, item, id);
            counter = int(std::min(std::int64_t(counter) + item.Amount, MOST_OF_ANYTHING));
        }
    }
    return nullptr;
}

Net::List<Net::ResultRewardChara> Player::Give(const Net::List<Net::Item>& items) {
    Net::List<Net::ResultRewardChara> pomms;
    // One after another, so that the second of two equal items already meets the first.
    for (const Net::Item& item : items)
        if (const auto pomm = Give(item)) pomms.Add(pomm);
    return pomms;
}

}
