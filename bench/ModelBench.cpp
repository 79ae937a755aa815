/*
 * Measures how fast 10,000 records are unpacked from bytes and packed into them. Collection makes
 * the bytes once, and all benchmarks start from them. Where msgpack.hpp is found, one more
 * benchmark decodes the same bytes into the same structs with that library; the MSGPACK macros in
 * the structs and the two converters near the end serve that one alone.
 */
#include <benchmark/benchmark.h>
#include "net/Model.h"

#if __has_include(<msgpack.hpp>)
#define MSGPACK_DISABLE_LEGACY_CONVERT
#include <msgpack.hpp>
#define HAS_MSGPACK
#endif

// The records of a player's collection, beside the same work done by libmsgpack-cxx where that is installed.
namespace Orbwell::Net {

constexpr int COUNT = 10'000;

struct BenchSkill : Model<BenchSkill> {
    int Id = 0;
    int Level = 0;
    std::optional<std::string> Name;
#ifdef HAS_MSGPACK
    // The library finds members by these keys and leaves a member as it is if its key is missing.
    // So they must be spelt as Pack writes them, or the comparison would measure less work.
    MSGPACK_DEFINE_MAP(MSGPACK_NVP("id", Id), MSGPACK_NVP("level", Level), MSGPACK_NVP("name", Name))
#endif
};

struct BenchChara : Model<BenchChara> {
    int Id = 0;
    int CharaId = 0;
    std::int16_t Level = 0;
    std::int64_t Exp = 0;
    int NextExp = 0;
    bool IsFavorite = false;
    float Bonus = 0;
    int Score = 0;
    int StackCount = 0;
    std::optional<std::string> Name;
    DateTime ReceivedAt;
    Shared<BenchSkill> Skill;
    List<int> TagIds;
#ifdef HAS_MSGPACK
    MSGPACK_DEFINE_MAP(MSGPACK_NVP("id", Id), MSGPACK_NVP("charaId", CharaId), MSGPACK_NVP("level", Level),
                       MSGPACK_NVP("exp", Exp), MSGPACK_NVP("nextExp", NextExp), MSGPACK_NVP("isFavorite", IsFavorite),
                       MSGPACK_NVP("bonus", Bonus), MSGPACK_NVP("score", Score), MSGPACK_NVP("stackCount", StackCount),
                       MSGPACK_NVP("name", Name), MSGPACK_NVP("receivedAt", ReceivedAt), MSGPACK_NVP("skill", Skill),
                       MSGPACK_NVP("tagIds", TagIds))
#endif
};

// Has no MSGPACK map of its own; the library's benchmark reaches into the packed map and converts
// the list directly.
struct BenchCharas : Model<BenchCharas> {
    List<BenchChara> Charas;
};

SERIALIZER(BenchSkill, Id, Level, Name)
SERIALIZER(BenchChara, Id, CharaId, Level, Exp, NextExp, IsFavorite, Bonus, Score, StackCount, Name, ReceivedAt, Skill,
           TagIds)
SERIALIZER(BenchCharas, Charas)

static std::vector<std::uint8_t> Collection() {
    BenchCharas all;
    for (int i = 0; i < COUNT; ++i) {
        // Members that aren't named here, such as NextExp or Bonus, keep their defaults.
        // Designators must follow the order of declaration.
        BenchChara chara{.Id = i, .CharaId = 1000 + i, .Level = 12, .Exp = 123'456, .Score = 98'765, .Name = "pomm"};
        // All skills are equal, but each record owns a separate one.
        chara.Skill = std::make_shared<BenchSkill>(BenchSkill{.Id = 7, .Level = 3, .Name = "a skill with a long name"});
        chara.TagIds = {1, 2, 3};
        all.Charas.Add(chara);
    }
    return all.Pack();
}

static void DecodeRecords(benchmark::State& state) {
    const auto bytes = Collection();
    for (auto _ : state) {
        // A new object in each round, so that no round finds the lists of the one before.
        BenchCharas all;
        all.Unpack(bytes);
        benchmark::DoNotOptimize(all);
    }
}
BENCHMARK(DecodeRecords)->Unit(benchmark::kMillisecond);

static void EncodeRecords(benchmark::State& state) {
    BenchCharas all;
    // The records to be packed come from unpacking, which happens before the timing.
    all.Unpack(Collection());
    for (auto _ : state) benchmark::DoNotOptimize(all.Pack());
}
BENCHMARK(EncodeRecords)->Unit(benchmark::kMillisecond);

}

#ifdef HAS_MSGPACK
namespace msgpack {
// Converters have to be specialised in the library's own versioned namespace, which this macro
// opens.
MSGPACK_API_VERSION_NAMESPACE(MSGPACK_DEFAULT_API_NS) {
    namespace adaptor {
    // Reads the date as a number of seconds since the start of 1970, fractions included, and turns
    // it into local time.
    template<>
    struct convert<Engine::DateTime> {
        const msgpack::object& operator()(const msgpack::object& o, Engine::DateTime& date) const {
            date = Engine::DateTime::UNIX_EPOCH.AddSeconds(o.as<double>()).ToLocal();
            return o;
        }
    };
    // Adds to the list without emptying it, so the list should be empty, as it is in each round
    // below.
    template<class T, bool R>
    struct convert<Zelkor::Net::List<T, R>> {
        const msgpack::object& operator()(const msgpack::object& o, Zelkor::Net::List<T, R>& list) const {
            for (std::uint32_t i = 0; i < o.via.array.size; ++i) list.Add(o.via.array.ptr[i].as<T>());
            return o;
        }
    };
    }
}
}

namespace Orbwell::Net {

static void DecodeRecordsWithMsgpack(benchmark::State& state) {
    const auto bytes = Collection();
    for (auto _ : state) {
        // The handle owns the memory that the decoded objects point into, so it must live until
        // the conversion is done.
        const auto handle = msgpack::unpack(reinterpret_cast<const char*>(bytes.data()), bytes.size());
        BenchCharas all;
        // The outer map has one entry, the list of Charas; its value is converted without a look
        // at the key.
        handle.get().via.map.ptr[0].val.convert(all.Charas);
        benchmark::DoNotOptimize(all);
    }
}
BENCHMARK(DecodeRecordsWithMsgpack)->Unit(benchmark::kMillisecond);

}
#endif
