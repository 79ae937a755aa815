/*
 * Defines the three calls of the collection room: one brings its wishes, music, medals and
 * banners, one reports medals that were seen, and one collects the reward for a wish. All are
 * authorized posts, each with its own request and response type.
 */
#pragma once
#include "net/Api.h"

namespace Orbwell::Net {

struct EventMiniBanner;
struct Item;
struct MiniBanner;
struct UserMedal;

// A pomm wishes for the look of a decoration. The first wish of a list can be granted now.
struct DecoReward : Model<DecoReward> {
    int CharaId = 0;
    int DecoId = 0;
    DateTime RecoverAt;
};

struct TutorialCollectionRoom : Model<TutorialCollectionRoom> {
    bool IsDecoRewardReceived = false;
    bool IsMedalRoomVisited = false;
};

// Has no fields, but the endpoint still needs a request type.
struct CollectionRoomTopRequest : Model<CollectionRoomTopRequest> {};

struct CollectionRoomTopResponse : Model<CollectionRoomTopResponse> {
    List<DecoReward> DecoRewards;
    int RoomBgmId = 0;
    int DecoBgmId = 0;
    bool IsMedalRoomReleased = false;
    int MedalRoomBgmId = 0;
    List<UserMedal> UserMedals;
    // Net:: reaches the type, which the member of the same name hides here.
    Shared<Net::EventMiniBanner> EventMiniBanner;
    Shared<Net::MiniBanner> MiniBanner;
};

struct CollectionRoomShowMedalRequest : Model<CollectionRoomShowMedalRequest> {
    List<std::uint64_t> UserMedalIds;  // the new ones, which the player has seen now
};

struct CollectionRoomShowMedalResponse : Model<CollectionRoomShowMedalResponse> {
    List<std::uint64_t> UserMedalIds;
};

// Names no wish, so the client can't choose one; by the rule of DecoReward it is the first that
// can be granted.
struct CollectionRoomReceiveDecoRewardRequest : Model<CollectionRoomReceiveDecoRewardRequest> {};

struct CollectionRoomReceiveDecoRewardResponse : Model<CollectionRoomReceiveDecoRewardResponse> {
    // Null until an answer fills it, so test it before use.
    Shared<Item> Reward;
    int UserPresentCount = 0;
};

// The paths have to agree with the server's, so they can't be changed here alone.
ENDPOINT(CollectionRoomTopApi, CollectionRoomTopRequest, CollectionRoomTopResponse, Post, "/api/collection-room/top",
         authorize)
ENDPOINT(CollectionRoomShowMedalApi, CollectionRoomShowMedalRequest, CollectionRoomShowMedalResponse, Post,
         "/api/collection-room/show-medal", authorize)
ENDPOINT(CollectionRoomReceiveDecoRewardApi, CollectionRoomReceiveDecoRewardRequest,
         CollectionRoomReceiveDecoRewardResponse, Post, "/api/collection-room/receive-deco-reward", authorize)

}
