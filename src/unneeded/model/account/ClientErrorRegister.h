#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct ClientErrorRegisterRequest : Model<ClientErrorRegisterRequest> {
    std::optional<std::string> Message;
    std::optional<std::string> Trace;
};

struct ClientErrorRegisterResponse : Model<ClientErrorRegisterResponse> {};

// Tells the server of a fault of the game's own.
ENDPOINT(ClientErrorRegisterApi, ClientErrorRegisterRequest, ClientErrorRegisterResponse, Post,
         "/api/client-error/register", ignoreError)

}
