#pragma once
#include "model/account/TutorialStatus.h"
#include "model/treasure/ResultTreasure.h"
#include "model/treasure/TreasureBanner.h"
#include "net/Api.h"

// Bubbles of the shelf are opened, or thrown away. The server decides what is in them. Whatever costs something has a
// new token each time.
namespace Orbwell::Net {

struct User;
struct UserChara;

// What one opening has brought: the coins and tickets that lay before the pomm, and the pomm.
struct OpenedTreasures {
    List<OpenTreasure> OpenTreasures;

    Shared<OpenTreasure> GetChara() const;                                          // null: none
    std::vector<int> GetCoinTreasure() const { return AmountsOf(ItemType::Coin); }  // how much each bubble held
    std::vector<int> GetTicketTreasure() const { return AmountsOf(ItemType::Ticket); }

    // ---- Only other editions call these

    int GetCoinTreasureCount() const { return int(GetCoinTreasure().size()); }
    float GetCoin() const;
    int GetTicketTresureCount() const { return int(GetTicketTreasure().size()); }

private:
    std::vector<int> AmountsOf(ItemType type) const;
};

// ---- One bubble, for gold or a ticket

struct TreasureLotRequest : Model<TreasureLotRequest> {
    int NowGold = 0;
    std::int16_t UseGold = 0;
    std::optional<std::string> Token;
};

struct TreasureLotResponse : Model<TreasureLotResponse>, OpenedTreasures {
    Shared<Net::User> User;
    Shared<Net::UserChara> UserChara;
    TutorialTreasureStatus TutorialTreasure{};
};

struct TreasureLotForTicketRequest : Model<TreasureLotForTicketRequest> {
    std::int16_t UseTicket = 0;
    std::optional<std::string> Token;
};

struct TreasureLotForTicketResponse : Model<TreasureLotForTicketResponse>, OpenedTreasures {
    Shared<Net::User> User;
    List<UserChara> UserCharas;
    List<UserTreasureTicket> UserTreasureTickets;  // all that are left
};

ENDPOINT(TreasureLotApi, TreasureLotRequest, TreasureLotResponse, Post, "/api/treasure/lot", authorize)
ENDPOINT(TreasureLotForTicketApi, TreasureLotForTicketRequest, TreasureLotForTicketResponse, Post,
         "/api/treasure/lot-for-ticket", authorize)

// ---- All bubbles, for gold

struct TreasureOpenAllRequest : Model<TreasureOpenAllRequest> {
    int NowGold = 0;
    std::int16_t OpenCount = 0;
    std::int16_t UseGold = 0;
    std::optional<std::string> Token;
};

struct TreasureOpenAllResponse : Model<TreasureOpenAllResponse> {
    Shared<Net::User> User;
    List<UserChara> UserCharas;
    int Coins = 0;
    int Tickets = 0;
    List<OpenTreasure> OpenTreasures;
};

ENDPOINT(TreasureOpenAllApi, TreasureOpenAllRequest, TreasureOpenAllResponse, Post, "/api/treasure/open-all", authorize)

// ---- An empty shelf: a full one for nothing, any other for gold

struct TreasureDeleteAllRequest : Model<TreasureDeleteAllRequest> {};

struct TreasureDeleteAllResponse : Model<TreasureDeleteAllResponse> {
    bool IsDelete = false;
};

struct TreasureDeleteAnytimeRequest : Model<TreasureDeleteAnytimeRequest> {
    int NowGold = 0;
    int UseGold = 0;
    std::optional<std::string> Token;
};

struct TreasureDeleteAnytimeResponse : Model<TreasureDeleteAnytimeResponse> {
    Shared<Net::User> User;
    Shared<Net::TreasureDeleteAnytime> TreasureDeleteAnytime;
};

ENDPOINT(TreasureDeleteAllApi, TreasureDeleteAllRequest, TreasureDeleteAllResponse, Post, "/api/treasure/delete-all",
         authorize)
ENDPOINT(TreasureDeleteAnytimeApi, TreasureDeleteAnytimeRequest, TreasureDeleteAnytimeResponse, Post,
         "/api/treasure/delete-anytime", authorize)

}
