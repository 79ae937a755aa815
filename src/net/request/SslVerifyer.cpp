/*
 * Decides from a server's certificate chain whether a request may go ahead. VerifyServer hangs a
 * check on the request that turns the raw chain into certificates and passes them, with the
 * address, to the given verifier. VerifyerOfOurServer picks that verifier: the general one when
 * the options name a server, otherwise one that also wants an unbroken row of signatures and a
 * known pin.
 */
#include "net/request/SslVerifyer.h"
#include <ctime>
#include "core/BuildSettings.h"
#include "engine/app/Options.h"
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/object/World.h"

namespace Zelkor::Net {

void VerifyServer(Engine::HttpRequest& request, CertificateVerifyer verifyer) {
    request.verify = [uri = request.url, verifyer = std::move(verifyer)](const auto& chain) {
        std::vector<Engine::Certificate> certificates;
        for (const auto& bytes : chain) certificates.push_back(Engine::Certificate::Read(bytes).value());
        return verifyer(uri, certificates);
    };
}

bool SslVerifyer::IsValid(const std::string&, std::span<const Engine::Certificate> certs) {
    return std::ranges::all_of(certs, [now = std::time(nullptr)](const Engine::Certificate& cert) {
        return !IsSelfSigned(cert) && cert.endTime >= now;
    });
}

}

namespace Orbwell::Net {

// The pins are compared letter by letter with the hex text of a hash, so their case is settled
// once here.
SslVerifyer::SslVerifyer(std::array<std::string, 2> pins) : pins{Engine::ToLower(pins[0]), Engine::ToLower(pins[1])} {}

bool SslVerifyer::IsValid(const std::string& targetUri, std::span<const Engine::Certificate> certs) const {
    if (certs.empty() || !Zelkor::Net::SslVerifyer::IsValid(targetUri, certs)) return false;
    // Neighbours are checked in pairs: three certificates take two checks, a single one takes
    // none.
    for (std::size_t i = 0; i + 1 < certs.size(); ++i)
        if (!certs[i].IsSignedBy(certs[i + 1])) {
            // The check runs on another thread, so the message is posted with its own copy of the
            // text.
            Engine::World::I().Post(
                [text = targetUri + " shows a certificate that its issuer has not signed"] { Engine::LogError(text); });
            return false;
        }
    return std::ranges::any_of(certs, [this](const Engine::Certificate& cert) {
        return std::ranges::find(pins, Engine::Sha256(cert.signature)) != pins.end();
    });
}

Zelkor::Net::CertificateVerifyer VerifyerOfOurServer() {
    // Whoever names a server of his own has no certificate that this build knows.
    if (!Engine::Options::I().server.empty()) return &Zelkor::Net::SslVerifyer::IsValid;
    const BuildSettings& build = BuildSettings::I();
    const SslVerifyer verifyer({build.Get("certificate.1"), build.Get("certificate.2")});
    return [verifyer](const auto& uri, const auto& certs) { return verifyer.IsValid(uri, certs); };
}

}
