#pragma once
#include "model/player/Item.h"
#include "net/Api.h"

// What waits for the player in the present box.
namespace Orbwell::Net {

struct UserUpdateResource;

struct UserPresent : Model<UserPresent>, IItemIconData {
    std::uint64_t Id = 0;
    std::string Comment;
    std::optional<DateTime> ExpireAt;
    std::string ConfirmMessage;

    std::uint64_t GetKey() const { return Id; }
};

struct PresentListRequest : Model<PresentListRequest> {};

struct PresentListResponse : Model<PresentListResponse> {
    List<UserPresent> Presents;
    int PresentCount = 0;  // of all that the server keeps, which may be more
};

struct PresentReceiveRequest : Model<PresentReceiveRequest> {
    List<std::uint64_t> Ids;
};

struct PresentReceiveResponse : Model<PresentReceiveResponse> {
    Shared<Net::UserUpdateResource> UserUpdateResource;
    std::string ReceivedMessage;
    List<std::uint64_t> ReceivedIds;  // may be fewer than were asked for
};

ENDPOINT(PresentListApi, PresentListRequest, PresentListResponse, Get, "/api/present/list", authorize)
ENDPOINT(PresentReceiveApi, PresentReceiveRequest, PresentReceiveResponse, Post, "/api/present/receive", authorize)

}
