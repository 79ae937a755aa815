#pragma once
#include <array>
#include <span>
#include "engine/device/Crypto.h"
#include "engine/http/Http.h"

// What is asked of a server's certificates besides the usual checks. The real clock counts, whatever the game's says.
namespace Zelkor::Net {

// Looks at the certificates of a server, its own first, after the usual checks. Called on another thread.
using CertificateVerifyer =
    std::function<bool(const std::string& targetUri, std::span<const Engine::Certificate> certs)>;

// Nothing of the request is sent before that has agreed.
void VerifyServer(Engine::HttpRequest& request, CertificateVerifyer verifyer);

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

// As this build and the program's options have it.
Zelkor::Net::CertificateVerifyer VerifyerOfOurServer();

}
