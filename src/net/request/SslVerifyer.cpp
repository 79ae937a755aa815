#include "net/request/SslVerifyer.h"
#include <ctime>
#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/object/World.h"

namespace Zelkor::Net {

bool SslVerifyer::IsValid(const std::string&, std::span<const Engine::Certificate> certs) {
    return std::ranges::all_of(certs, [now = std::time(nullptr)](const Engine::Certificate& cert) {
        return !IsSelfSigned(cert) && cert.endTime >= now;
    });
}

}

namespace Orbwell::Net {

SslVerifyer::SslVerifyer(std::array<std::string, 2> pins) : pins{Engine::ToLower(pins[0]), Engine::ToLower(pins[1])} {}

bool SslVerifyer::IsValid(const std::string& targetUri, std::span<const Engine::Certificate> certs) const {
    if (certs.empty() || !Zelkor::Net::SslVerifyer::IsValid(targetUri, certs)) return false;
    for (std::size_t i = 0; i + 1 < certs.size(); ++i)
        if (!certs[i].IsSignedBy(certs[i + 1])) {
            Engine::World::I().Post(
                [text = targetUri + " shows a certificate that its issuer has not signed"] { Engine::LogError(text); });
            return false;
        }
    return std::ranges::any_of(certs, [this](const Engine::Certificate& cert) {
        return std::ranges::find(pins, Engine::Sha256(cert.signature)) != pins.end();
    });
}

}
