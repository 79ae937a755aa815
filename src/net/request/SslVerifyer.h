#pragma once
#include <array>
#include <span>
#include "engine/device/Crypto.h"

// What is asked of a server's certificates besides the usual checks. The real clock counts, whatever the game's says.
namespace Zelkor::Net {

struct SslVerifyer {
    // None may be signed by itself or have expired.
    static bool IsValid(const std::string& targetUri, std::span<const Engine::Certificate> certs);
    static bool IsSelfSigned(const Engine::Certificate& cert) { return cert.subject == cert.issuer; }
};

}

namespace Orbwell::Net {

// The game's own server: each certificate is signed by the next, and one of them is known to us.
class SslVerifyer {
public:
    // The SHA-256 of their signatures, in hex.
    explicit SslVerifyer(std::array<std::string, 2> pins);
    bool IsValid(const std::string& targetUri, std::span<const Engine::Certificate> certs) const;

private:
    std::array<std::string, 2> pins;
};

}
