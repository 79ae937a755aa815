/*
 * Declares the calls through which a friendship is asked for, answered, taken back and listed, and
 * the way by code. Users are named by their side of the request: sending and cancelling give the
 * one who is asked as ToUserId, accepting and rejecting give the one who asked as FromUserId. A
 * code is first confirmed, which shows whose it is, and then registered.
 */
#pragma once
#include "net/Api.h"

// Becoming friends: one asks, the other accepts or rejects. By a code it takes one side alone.
namespace Orbwell::Net {

struct Friend;
// Declared by name only; code that reads a profile's members needs its full definition.
struct UserProfile;

// An offer to ask a number of strangers at once. It shows once.
struct FriendRequestAutoSend : Model<FriendRequestAutoSend> {
    bool IsShow = false;
    std::string ImageAssetPath;
    int SendCount = 0;
    std::string DescriptionText;  // a format that takes the count
};

struct FriendRequestSendRequest : Model<FriendRequestSendRequest> {
    int ToUserId = 0;
};

struct FriendRequestSendResponse : Model<FriendRequestSendResponse> {};

// If user 5 asked user 9, then 9 accepts with FromUserId 5, while 5 could have cancelled with
// ToUserId 9.
struct FriendRequestAcceptRequest : Model<FriendRequestAcceptRequest> {
    int FromUserId = 0;
};

struct FriendRequestAcceptResponse : Model<FriendRequestAcceptResponse> {
    // The accepted friend's record comes back, so a caller can add him without fetching the list
    // again.
    Shared<Net::Friend> Friend;
};

struct FriendRequestRejectRequest : Model<FriendRequestRejectRequest> {
    int FromUserId = 0;
};

// Empty, so a caller that shows received requests has to remove the entry itself or fetch them
// again.
struct FriendRequestRejectResponse : Model<FriendRequestRejectResponse> {};

struct FriendRequestCancelRequest : Model<FriendRequestCancelRequest> {
    int ToUserId = 0;
};

struct FriendRequestCancelResponse : Model<FriendRequestCancelResponse> {};

struct FriendRequestReceivedRequest : Model<FriendRequestReceivedRequest> {};

// The people here are Friend records although no friendship is agreed yet.
struct FriendRequestReceivedResponse : Model<FriendRequestReceivedResponse> {
    List<Friend> Friends;
};

struct FriendRequestSentRequest : Model<FriendRequestSentRequest> {};

// Has the same shape as the received list, so only the call tells which side asked.
struct FriendRequestSentResponse : Model<FriendRequestSentResponse> {
    List<Friend> Friends;
};

struct FriendRequestConfirmByCodeRequest : Model<FriendRequestConfirmByCodeRequest> {
    std::optional<std::string> Code;
};

struct FriendRequestConfirmByCodeResponse : Model<FriendRequestConfirmByCodeResponse> {
    int TargetUserId = 0;  // whose code it is
    Shared<UserProfile> Profile;
};

// Takes the code again, not the TargetUserId that the confirmation returned, so a caller must keep
// the code between the two calls.
struct FriendRequestRegisterByCodeRequest : Model<FriendRequestRegisterByCodeRequest> {
    std::optional<std::string> Code;
};

struct FriendRequestRegisterByCodeResponse : Model<FriendRequestRegisterByCodeResponse> {};

ENDPOINT(FriendRequestSendApi, FriendRequestSendRequest, FriendRequestSendResponse, Post, "/api/friend-request/send",
         authorize)
ENDPOINT(FriendRequestAcceptApi, FriendRequestAcceptRequest, FriendRequestAcceptResponse, Post,
         "/api/friend-request/accept", authorize)
ENDPOINT(FriendRequestRejectApi, FriendRequestRejectRequest, FriendRequestRejectResponse, Post,
         "/api/friend-request/reject", authorize)
ENDPOINT(FriendRequestCancelApi, FriendRequestCancelRequest, FriendRequestCancelResponse, Post,
         "/api/friend-request/cancel", authorize)
ENDPOINT(FriendRequestReceivedApi, FriendRequestReceivedRequest, FriendRequestReceivedResponse, Get,
         "/api/friend-request/received", authorize)
ENDPOINT(FriendRequestSentApi, FriendRequestSentRequest, FriendRequestSentResponse, Get, "/api/friend-request/sent",
         authorize)
ENDPOINT(FriendRequestConfirmByCodeApi, FriendRequestConfirmByCodeRequest, FriendRequestConfirmByCodeResponse, Post,
         "/api/friend-request/confirm-by-code", authorize)
ENDPOINT(FriendRequestRegisterByCodeApi, FriendRequestRegisterByCodeRequest, FriendRequestRegisterByCodeResponse, Post,
         "/api/friend-request/register-by-code", authorize)

}
