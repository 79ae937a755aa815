#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

// ---- The pomms that support the player's main one

struct CharaSupportListRequest : Model<CharaSupportListRequest> {};

struct CharaSupportListResponse : Model<CharaSupportListResponse> {
    List<int> YbUserCharaSupportLists;  // a character for each open slot, or -1
    std::uint64_t Score = 0;
};

ENDPOINT(CharaSupportListApi, CharaSupportListRequest, CharaSupportListResponse, Get, "/api/chara/support-list",
         authorize)

// ---- The server fills all slots

struct CharaSupportOneKeyRequest : Model<CharaSupportOneKeyRequest> {};

struct CharaSupportOneKeyResponse : Model<CharaSupportOneKeyResponse> {
    List<int> YbUserCharaSupportLists;
    std::uint64_t Score = 0;
};

ENDPOINT(CharaSupportOneKeyApi, CharaSupportOneKeyRequest, CharaSupportOneKeyResponse, Post,
         "/api/chara/support-one-key", authorize)

// ---- One joins, or leaves. We name the owned record; the answer names the character

struct CharaSupportJoinRequest : Model<CharaSupportJoinRequest> {
    std::uint64_t CharaIdIn = 0;
    std::uint64_t CharaIdOut = 0;  // 0: none
};

struct CharaSupportJoinResponse : Model<CharaSupportJoinResponse> {
    int CharaId = 0;
    std::uint64_t Score = 0;
};

ENDPOINT(CharaSupportJoinApi, CharaSupportJoinRequest, CharaSupportJoinResponse, Post, "/api/chara/support-join",
         authorize)

struct CharaSupportOutRequest : Model<CharaSupportOutRequest> {
    std::uint64_t CharaId = 0;
};

struct CharaSupportOutResponse : Model<CharaSupportOutResponse> {
    int CharaId = 0;
    std::uint64_t Score = 0;
};

ENDPOINT(CharaSupportOutApi, CharaSupportOutRequest, CharaSupportOutResponse, Post, "/api/chara/support-out", authorize)

}
