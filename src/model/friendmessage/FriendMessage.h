/*
 * Describes the campaigns in which friends send each other messages or cards, and the four calls
 * about them. The list call brings a campaign with what the player has received, and the read and
 * show calls then name one message or one card. For sending, the templates call brings the layouts
 * and phrases to choose from. The records refer to each other by plain ids, so whoever uses them
 * has to look up the partner.
 */
#pragma once
#include "net/Api.h"

// Pomms that go shopping for friends carry messages, or cards to collect.
namespace Orbwell::Net {

// Only declared here; code that reads their members needs the headers that define them.
struct Friend;
struct MiniBanner;
struct UserFriendCard;
struct UserFriendMessage;

// A campaign of either kind. Its screens come from bundles.
struct FriendMessage : Model<FriendMessage> {
    int Id = 0;
    int Type = 0;  // 1 for messages, 2 for cards
    std::string ListUiAsset;
    std::string TemplateUiAsset;
    std::string ListBannerAsset;
    std::string ReceiveDialogAsset;
    std::string NewsUrl;
    DateTime StartAt;
    DateTime EndAt;
    DateTime AccessEndAt;
};

// What a message is printed on, or a card.
struct FriendMessageLayout : Model<FriendMessageLayout> {
    // What FriendMessageLayoutId refers to in messages, cards and requests.
    int Id = 0;
    std::string BackgroundAssetName;
    std::string MessageBoxAssetSuffix;
};

// Carries no text of its own, only the name of the asset that shows the phrase.
struct FriendMessagePhrase : Model<FriendMessagePhrase> {
    int Id = 0;
    std::string MessageAsset;
};

struct FriendMessageListRequest : Model<FriendMessageListRequest> {
    int FriendMessageId = 0;
};

struct FriendMessageListResponse : Model<FriendMessageListResponse> {
    // The member bears the name of its type, so the type is written with Net:: to keep the two
    // apart.
    Shared<Net::FriendMessage> FriendMessage;
    List<Friend> Friends;  // who has sent them
    List<UserFriendMessage> UserFriendMessages;
    List<UserFriendCard> UserFriendCards;
    int CurrentAmount = 0;
    int CollectableAmount = 0;
    DateTime LastReleasedAt;
    DateTime NextReleasedAt;  // the smallest date when no more come
};

struct FriendMessageReadRequest : Model<FriendMessageReadRequest> {
    bool IsTutorial = false;
    int UserFriendMessageId = 0;
};

struct FriendMessageReadResponse : Model<FriendMessageReadResponse> {
    Shared<Net::UserFriendMessage> UserFriendMessage;
    Shared<MiniBanner> FriendMessageMiniBanner;
};

// UserFriendCard has no id of its own, so a card is named by its layout.
struct FriendMessageShowRequest : Model<FriendMessageShowRequest> {
    int FriendMessageLayoutId = 0;
};

struct FriendMessageShowResponse : Model<FriendMessageShowResponse> {
    Shared<Net::UserFriendCard> UserFriendCard;
    Shared<MiniBanner> FriendMessageMiniBanner;
};

// Needs the receiver as well as the campaign, since the answer also holds that friend's cards.
struct FriendMessageTemplatesRequest : Model<FriendMessageTemplatesRequest> {
    int FriendMessageId = 0;
    int ToUserId = 0;
};

// UserFriendMessageSubmit has a field for the id of one layout and one for that of a phrase.
struct FriendMessageTemplatesResponse : Model<FriendMessageTemplatesResponse> {
    bool IsBestFreind = false;
    List<FriendMessageLayout> FriendMessageLayouts;
    List<FriendMessagePhrase> FriendMessagePhrases;
    List<UserFriendCard> UserFriendCards;  // of the friend
};

// All four are Get calls with authorize; only the read call is marked isDeed as well.
ENDPOINT(FriendMessageListApi, FriendMessageListRequest, FriendMessageListResponse, Get, "/api/friend-message/list",
         authorize)
ENDPOINT(FriendMessageReadApi, FriendMessageReadRequest, FriendMessageReadResponse, Get, "/api/friend-message/read",
         authorize, isDeed)
ENDPOINT(FriendMessageShowApi, FriendMessageShowRequest, FriendMessageShowResponse, Get, "/api/friend-message/show",
         authorize)
ENDPOINT(FriendMessageTemplatesApi, FriendMessageTemplatesRequest, FriendMessageTemplatesResponse, Get,
         "/api/friend-message/templates", authorize)

}
