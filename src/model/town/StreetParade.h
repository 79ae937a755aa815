/*
 * Describes a parade and the two ways of starting one, for points or for a ticket. Both answers
 * implement IParadeSceneData, so code that runs a parade needn't know which of them it has. The
 * interface hands out the user, rewards and scenes, and the ticket's answer keeps its null
 * defaults for parade points and pomm.
 */
#pragma once
#include "model/player/Item.h"
#include "net/Api.h"

namespace Orbwell::Net {

struct Badge;
struct User;
struct UserChara;
struct UserParadePoint;
struct UserSpecialParadeTicket;
struct UserTreasure;
struct UserUpdateResource;

// Counted from 1, so a scene whose type was never filled in matches neither.
ENUM(ParadeSceneType, int, Float = 1, Firework = 2)

// What some of the bubbles of a parade carry.
struct ParadeBubble : Model<ParadeBubble> {
    Net::ItemType ItemType{};
    // A number of bubbles, which GetBubbleCount adds up.
    int Count = 0;
    std::string Attribute;  // more about it, with commas
};

// A part of a parade. Bubbles that carry nothing of the list bring coins.
struct ParadeScene : Model<ParadeScene> {
    ParadeSceneType SceneType{};
    // Counts the bubbles with and without an entry in the list. If it is 10 and the list adds up
    // to 4, the other 6 bring coins.
    int BubbleCount = 0;
    List<ParadeBubble> BubbleItems;
};

}

namespace Orbwell {

// The answer to either way of starting a parade.
class IParadeSceneData {
public:
    // Virtual, so that deleting an answer through the interface destroys the whole of it.
    virtual ~IParadeSceneData() = default;

    virtual Shared<Net::User> GetUser() const = 0;
    // Null unless the kind of parade overrides it, so callers have to test it.
    virtual Shared<Net::UserParadePoint> GetParadePoint() const { return nullptr; }
    virtual Shared<Net::UserChara> GetUserChara() const { return nullptr; }
    // A reference into the answer, which has to live as long as the list is in use.
    virtual const Zelkor::Net::List<Net::Item>& GetRewards() const = 0;
    virtual const Zelkor::Net::List<Net::ParadeScene>& GetScenes() const = 0;
    // The parade for points goes by the tutorial, while the one for a ticket ignores the argument
    // and goes by the CanSkip of its answer.
    virtual bool CanSkipAfter(bool isTutorialCompleted) const = 0;
    virtual const char* FloatAssetNameFormat() const = 0;  // of a number from 1 on, and the ending

    int GetBubbleCount(Net::ItemType type) const;  // in all of its scenes
};

}

namespace Orbwell::Net {

// For parade points.
struct StreetParadeRequest : Model<StreetParadeRequest> {};

// A struct inherits publicly by default, so it converts to IParadeSceneData without a keyword.
struct StreetParadeResponse : Model<StreetParadeResponse>, IParadeSceneData {
    Shared<Net::User> User;
    List<UserTreasure> GetTreasures;
    Shared<Net::UserParadePoint> UserParadePoint;
    Shared<Net::UserChara> UserChara;
    List<Item> Rewards;
    List<ParadeScene> SceneInfo;
    // Only this answer has it; the one for a ticket has no such field.
    int FloatCount = 0;
    int UserPresentCount = 0;

    Shared<Net::User> GetUser() const override { return User; }
    Shared<Net::UserParadePoint> GetParadePoint() const override { return UserParadePoint; }
    Shared<Net::UserChara> GetUserChara() const override { return UserChara; }
    const List<Item>& GetRewards() const override { return Rewards; }
    const List<ParadeScene>& GetScenes() const override { return SceneInfo; }
    bool CanSkipAfter(bool isTutorialCompleted) const override { return isTutorialCompleted; }
    // D3 pads to three digits, so 1 gives parade00/float001 and then the ending.
    const char* FloatAssetNameFormat() const override { return "parade00/float{0:D3}{1}"; }
};

// For a ticket.
struct StreetSpecialParadeRequest : Model<StreetSpecialParadeRequest> {
    int TicketId = 0;  // its kind
};

struct StreetSpecialParadeResponse : Model<StreetSpecialParadeResponse>, IParadeSceneData {
    // Stands in place of a User member, so GetUser has to go through it.
    Shared<Net::UserUpdateResource> UserUpdateResource;
    List<Item> Rewards;
    List<ParadeScene> SceneInfo;
    Shared<Net::Badge> Badge;
    Shared<UserSpecialParadeTicket> UsedSpecialParadeTicket;
    bool CanSkip = false;

    // Defined in the .cpp, as UserUpdateResource is only declared here and its members can't be
    // reached.
    Shared<Net::User> GetUser() const override;
    const List<Item>& GetRewards() const override { return Rewards; }
    const List<ParadeScene>& GetScenes() const override { return SceneInfo; }
    bool CanSkipAfter(bool) const override { return CanSkip; }
    const char* FloatAssetNameFormat() const override { return "specialparade/float{0:D3}{1}"; }
};

ENDPOINT(StreetParadeApi, StreetParadeRequest, StreetParadeResponse, Post, "/api/street/parade", authorize)
ENDPOINT(StreetSpecialParadeApi, StreetSpecialParadeRequest, StreetSpecialParadeResponse, Post,
         "/api/street/special-parade", authorize)

}
