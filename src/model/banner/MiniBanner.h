/*
 * Holds the data behind a small banner, a pickup footer and a portal page. A banner may point to
 * the event, portal, training or message that it is about; a portal nests its categories, and
 * these nest their items.
 */
#pragma once
#include "net/Model.h"

namespace Orbwell::Net {

// Declared ahead because Portal lists PortalCategory, and that one PortalItem, before either is
// defined.
struct BadgeMark;
struct FriendCharaTraining;
struct FriendMessage;
struct GameEvent;
struct Portal;
struct PortalCategory;
struct PortalItem;
struct Position;

ENUM(PickupFooterType, int, Map = 1, MainStreet = 2, MyPomm = 3, Gacha = 4, Friend = 5)

struct MiniBanner : Model<MiniBanner> {
    // Net:: is needed wherever a field bears the name of its type, since inside the struct the
    // field hides the type.
    Shared<Net::GameEvent> GameEvent;
    Shared<Net::Portal> Portal;
    Shared<Net::FriendCharaTraining> FriendCharaTraining;
    Shared<Net::FriendMessage> FriendMessage;
    std::string Message;
    // Optional, unlike the other dates here: a banner may come without an end.
    std::optional<DateTime> ExpireAt;
    int BadgeCount = 0;
    std::string AssetName;
    std::string EffectAsset;
};

struct PickupFooter : Model<PickupFooter> {
    int Id = 0;
    std::string Image;
    DateTime EndAt;
    PickupFooterType Type{};
};

struct Portal : Model<Portal> {
    int Id = 0;
    std::string AssetName;
    DateTime StartAt;
    DateTime EndAt;
    DateTime ReloadAt;
    List<PortalCategory> PortalCategories;

    bool IsExpire() const;  // from one whole second after its end
};

struct PortalCategory : Model<PortalCategory> {
    std::string Name;
    List<PortalItem> PortalItems;
};

struct PortalItem : Model<PortalItem> {
    std::string BannerAsset;
    std::string Action;
    DateTime ExpireAt;
    std::string ExpireText;
    Shared<Position> ExpireTextPosition;
    std::string ExpireTextOutlineAsset;
    bool Cleared = false;
    std::string ClearedText;
    Shared<Net::BadgeMark> BadgeMark;
};

}
