/*
 * Serves the news pages and cuts out the parts whose feature has nothing to offer. Each NewsPart
 * registers a mark and a question, which is asked anew whenever a page is read.
 */
#include "standin/hub/NewsPage.h"
#include "standin/StandIn.h"
#include "standin/mission/Missions.h"

namespace Orbwell {

// Created on first use, so a NewsPart built during static initialization finds it ready.
static std::map<std::string, bool (*)()>& NewsParts() {
    static std::map<std::string, bool (*)()> parts;
    return parts;
}

NewsPart::NewsPart(std::string_view name, bool (*isOffered)()) {
    // Doubled braces print as one: "campaign" becomes "{campaign}" and a line break, so the mark's
    // whole line goes.
    NewsParts()[fmt::format("{{{}}}\n", name)] = isOffered;
}

static std::string WithWhatIsOffered(const std::string& page) {
    std::string text = page;
    for (const auto& [mark, isOffered] : NewsParts()) {
        const std::size_t begin = text.find(mark), end = text.rfind(mark);
        // Equal when the mark is missing or stands there just once; the text then stays as it is.
        if (begin == end) continue;
        const std::size_t part = begin + mark.size();
        text =
            text.substr(0, begin) + (isOffered() ? text.substr(part, end - part) : "") + text.substr(end + mark.size());
    }
    return text;
}

// The rules of events and the like lie beside them.
constexpr const char* PARK_NEWS[] = {"/web/news", "/web/news/show/1", "/web/news/show/2", "/web/news/show/birthday"};

static std::string ReadNews(const std::string& page) {
    try {
        StandIn::I().Prepare([] { CountVisit("news:"); });
    } catch (const StandIn::Refusal&) {
        // He can read them all the same.
    }
    return WithWhatIsOffered(page);
}

static const StandIn::Scripts NEWS_PAGE_SCRIPTS([](StandIn& standIn) {
    for (const char* path : PARK_NEWS) standIn.OnPage(path, &ReadNews);
});

}
