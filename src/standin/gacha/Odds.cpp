/*
 * Works out how likely each pomm is in a cabinet, picks one by those chances and writes the page
 * that tells them. OddsOf divides the fixed share of each rarity among its pomms, with more for
 * the advertised ones, and AnyOf walks down the resulting list. TellOdds builds on OddsOf too, so
 * a change to the shares reaches the draws and the page together.
 */
#include "standin/gacha/Odds.h"
#include <map>
#include "engine/base/Format.h"
#include "engine/base/Random.h"
#include "model/gacha/GachaCabinet.h"
#include "standin/StandIn.h"
#include "standin/gacha/Draws.h"
#include "standin/world/Catalogue.h"

namespace Orbwell {

using Net::CharaRarity;

// The number of the rarity is the index. Together they must make 1: 0.5 + 0.35 + 0.12 + 0.03.
constexpr double SHARES[] = {0, 0.5, 0.35, 0.12, 0.03};  // by rarity
constexpr double ADVERTISED = 0.5;                       // of each rarity, only for those that are advertised

bool IsAdvertised(const Net::GachaCabinet& cabinet, int charaId) {
    return std::ranges::any_of(cabinet.GachaAds, [&](const Net::GachaAd& ad) { return ad.CharaId == charaId; });
}

// What would be below the least comes as that.
static double ShareOf(CharaRarity rarity, CharaRarity least) {
    if (rarity < least) return 0;
    double share = SHARES[int(rarity)];
    // With least at index 3, that rarity gets 0.12 + 0 + 0.5 + 0.35 = 0.97 and index 4 keeps its
    // 0.03, so the sum is still 1.
    for (int below = 0; rarity == least && below < int(least); ++below) share += SHARES[below];
    return share;
}

std::vector<Chance> OddsOf(const Net::GachaCabinet& cabinet, CharaRarity least) {
    std::vector<Chance> odds;
    int all[std::size(SHARES)] = {}, advertised[std::size(SHARES)] = {};
    for (const Net::Chara& chara : Catalogue::Charas()) {
        ++all[int(chara.Rarity)];
        advertised[int(chara.Rarity)] += IsAdvertised(cabinet, chara.Id);
    }
    for (const Net::Chara& chara : Catalogue::Charas()) {
        const int rarity = int(chara.Rarity);
        const double forAdvertised = advertised[rarity] > 0 ? ADVERTISED : 0;
        // The advertised take part in the common half as well. For a share of 0.12 with 6 pomms, 2
        // of them advertised, each has 0.5 / 6 of it, or 0.01, and the two get 0.5 / 2 more, which
        // makes 0.04. No division by zero: the first loop has counted this very pomm.
        double part = (1 - forAdvertised) / all[rarity];
        if (IsAdvertised(cabinet, chara.Id)) part += forAdvertised / advertised[rarity];
        const double share = ShareOf(chara.Rarity, least) * part;
        if (share > 0) odds.push_back({chara.Id, chara.Name, chara.Rarity, share});
    }
    return odds;
}

Chance AnyOf(const std::vector<Chance>& odds) {
    // Luck of 0.6 against shares of 0.5 and 0.35 falls to 0.1, then below 0, so the second comes.
    // Rounding may leave a little luck over at the end, which goes to the last. The list must not
    // be empty.
    double luck = GameRandom().Value();
    for (const Chance& chance : odds)
        if ((luck -= chance.share) < 0) return chance;
    return odds.back();
}

// ---- The page that tells them

static std::string Percent(double share) {
    // The three decimals ensure a point, at which the stripping of zeros stops: 0.1 gives
    // "10.000", then "10." and "10%", not "1%".
    std::string number = fmt::format("{:.3f}", share * 100);
    number.erase(number.find_last_not_of('0') + 1);
    if (number.ends_with('.')) number.pop_back();
    return number + "%";
}

static std::string TellRarities(CharaRarity least) {
    std::string text;
    for (const auto& [rarity, name] : {std::pair(CharaRarity::S, "S级 "),
                                       {CharaRarity::A, "　A级 "},
                                       {CharaRarity::B, "　B级 "},
                                       {CharaRarity::C, "　C级 "}})
        if (const double share = ShareOf(rarity, least); share > 0) text += name + Percent(share);
    return text;
}

// A line for all who come equally often, the rarest first.
static std::vector<std::string> TellPomms(const Net::GachaCabinet& cabinet) {
    std::map<std::pair<int, std::string>, std::vector<std::string>> groups;
    for (const Chance& chance : OddsOf(cabinet, CharaRarity::C)) {
        // The map sorts upwards, hence the minus. Rarity 4 ranks at -9 if advertised and -8 if
        // not, rarity 3 at -7 and -6.
        const int rank = -2 * int(chance.rarity) - IsAdvertised(cabinet, chance.charaId);
        groups[{rank, Percent(chance.share)}].push_back(chance.name);
    }
    std::vector<std::string> lines;
    for (const auto& [group, names] : groups)
        lines.push_back(fmt::format("{}：{}{}", fmt::join(names, "、"), names.size() > 1 ? "各" : "", group.second));
    return lines;
}

static std::string Section(std::string_view title, const std::vector<std::string>& lines) {
    return lines.empty() ? "" : fmt::format("<h2>{}</h2>\n<p>{}</p>\n", title, fmt::join(lines, "<br>"));
}

static std::string TellOdds(const std::string& page) {
    const auto& cabinets = Draws::I().Cabinets;
    std::map<std::string, std::size_t> times;
    for (const Net::GachaCabinet& cabinet : cabinets)
        for (const std::string& line : TellPomms(cabinet)) ++times[line];

    std::string sections;
    std::vector<std::string> same;  // in all cabinets
    for (const Net::GachaCabinet& cabinet : cabinets) {
        std::vector<std::string> own;
        // Each cabinet finds the common lines again, so without this they would be listed once per
        // cabinet.
        same.clear();
        // A line is common if it was counted in as many cabinets as there are; even a different
        // percentage makes it another line.
        for (const std::string& line : TellPomms(cabinet)) (times[line] < cabinets.size() ? own : same).push_back(line);
        sections += Section(cabinet.CabinetName, own);
    }
    sections += Section("每边都一样", same);
    return Format(page, TellRarities(CharaRarity::C), TellRarities(CharaRarity::A), sections);
}

static const StandIn::Scripts ODDS_SCRIPTS([](StandIn& standIn) { standIn.OnPage("/web/gacha/ratio", &TellOdds); });

}
