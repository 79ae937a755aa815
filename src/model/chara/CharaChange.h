/*
 * Carries two calls: one changes the player's pomm and hands in favourite marks along with it, the
 * other fetches characters by their ids.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Chara;
struct CharaAppearance;
struct CharaFavoriteStateApplier;
struct User;
struct UserChara;

struct CharaChangeRequest : Model<CharaChangeRequest> {
    std::uint64_t UserCharaId = 0;
    List<CharaFavoriteStateApplier> CharaFavoriteStateAppliers;
};

struct CharaFavoriteStateApplier : Model<CharaFavoriteStateApplier> {
    /* The mark names its own owned record, which needn't be the one that the request changes to. */
    std::uint64_t UserCharaId = 0;
    std::int64_t FavoriteAtTimestamp = 0;
    bool IsFavorite = false;
};

struct CharaChangeResponse : Model<CharaChangeResponse> {
    Shared<Net::User> User;
    List<UserChara> UserCharas;
};

ENDPOINT(CharaChangeApi, CharaChangeRequest, CharaChangeResponse, Post, "/api/chara/change", authorize)

struct CharaGetsRequest : Model<CharaGetsRequest> {
    /* Ids of characters, not the 64-bit ones of owned records. */
    List<int> CharaIds;
};

struct CharaGetsResponse : Model<CharaGetsResponse> {
    List<Chara> Charas;
    /* Sent along because a Chara holds only the id of its series; without the series its title is
       empty and its order 0. */
    List<CharaAppearance> CharaAppearances;
};

ENDPOINT(CharaGetsApi, CharaGetsRequest, CharaGetsResponse, Get, "/api/chara/gets", authorize)

}
