/*
 * Splits an address into its parts with the URL parser of libcurl, which also decides what counts
 * as an address.
 */
#include "engine/http/Address.h"
#include <curl/curl.h>
#include <memory>

namespace Engine {

static std::string PartOf(CURLU& url, CURLUPart part) {
    char* text = nullptr;
    // A part that is missing, such as the query, comes back empty. The flag fills in the scheme's
    // port.
    if (curl_url_get(&url, part, &text, CURLU_DEFAULT_PORT) != CURLUE_OK) return {};
    const std::unique_ptr<char, decltype(&curl_free)> owned(text, &curl_free);
    return text;
}

std::optional<Address> ParseAddress(const std::string& text) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> url(curl_url(), &curl_url_cleanup);
    if (!url || curl_url_set(url.get(), CURLUPART_URL, text.c_str(), 0) != CURLUE_OK) return std::nullopt;
    return Address{PartOf(*url, CURLUPART_SCHEME), PartOf(*url, CURLUPART_HOST), PartOf(*url, CURLUPART_PORT),
                   PartOf(*url, CURLUPART_PATH), PartOf(*url, CURLUPART_QUERY)};
}

}
