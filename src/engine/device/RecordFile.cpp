#include "engine/device/RecordFile.h"
#include <cerrno>
#include <sqlite3.h>
#include "engine/flow/ThreadPool.h"

namespace Engine {

constexpr int MOST_PAGES_OF_LOG = 250;  // 1 MB, which are read at the next start
constexpr int MOST_ROWS = 1000;         // that are looked for in a damaged file

// ---- The library

void RecordFile::Closer::operator()(sqlite3* library) const { sqlite3_close_v2(library); }
void RecordFile::Closer::operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }

static RecordFile::Fault FaultOf(int code, int systemError) {
    using enum RecordFile::Fault;
    switch (code & 0xff) {
        case SQLITE_FULL: return NoRoom;
        case SQLITE_CORRUPT:
        case SQLITE_NOTADB: return Damage;
        case SQLITE_BUSY:
        case SQLITE_LOCKED: return InUse;
    }
    if (systemError == ENOSPC || systemError == EDQUOT || systemError == EFBIG) return NoRoom;
    // Something else lies in its place, or in that of its folder.
    return systemError == EISDIR || systemError == ENOTDIR ? Damage : Other;
}

void RecordFile::Check(int code) const {
    if (code == SQLITE_OK || code == SQLITE_ROW || code == SQLITE_DONE) return;
    throw Failure(FaultOf(code, sqlite3_system_errno(library.get())),
                  fmt::format("{}: {}", path, sqlite3_errmsg(library.get())));
}

void RecordFile::Run(const char* sql) { Check(sqlite3_exec(library.get(), sql, nullptr, nullptr, nullptr)); }

RecordFile::Statement RecordFile::Prepare(const char* sql) {
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(library.get(), sql, -1, &statement, nullptr));
    return Statement(statement);
}

bool RecordFile::Step(const Statement& statement) {
    const int code = sqlite3_step(statement.get());
    Check(code);
    return code == SQLITE_ROW;
}

// ---- Opening

RecordFile::RecordFile(const std::string& path) : path(path) {
    try {
        Open();
    } catch (const Failure&) {
        Open();
    }
}

void RecordFile::Open() {
    write.reset();
    library.reset();
    sqlite3* opened = nullptr;
    const int code = sqlite3_open_v2(path.c_str(), &opened,
                                     SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE | SQLITE_OPEN_NOMUTEX, nullptr);
    library.reset(opened);
    try {
        Check(code);
        sqlite3_extended_result_codes(opened, true);
        // A game that was killed holds its lock until its last thread is gone, which takes a while on a busy machine.
        sqlite3_busy_timeout(opened, 2000);
        Run("PRAGMA locking_mode = EXCLUSIVE");
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA synchronous = NORMAL");
    } catch (const Failure&) {
        library.reset();
        throw;
    }
    // The log is as good as the file, and whoever ends the game doesn't want to wait.
    sqlite3_db_config(opened, SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
    const auto count = [](void* pages, sqlite3*, const char*, int now) { return *static_cast<int*>(pages) = now, 0; };
    sqlite3_wal_hook(opened, count, &pagesOfLog);
}

RecordFile::~RecordFile() {
    if (emptying.valid()) emptying.wait();
}

// After a failure the library may take its own leftovers for damage, and a full disk still has the room of the log. So
// each step has a second try, for which both begin anew.
template<class Call>
auto RecordFile::Insist(Call step) {
    const std::lock_guard lock(mutex);
    try {
        if (library) return step();
    } catch (const Failure&) {
    }
    Open();
    EmptyLog();
    return step();
}

// ---- Reading

static std::pair<std::string, std::vector<std::uint8_t>> RecordIn(sqlite3_stmt* row) {
    const auto bytes = [&](int column) {
        const auto* const begin = static_cast<const std::uint8_t*>(sqlite3_column_blob(row, column));
        return std::span(begin, std::size_t(sqlite3_column_bytes(row, column)));
    };
    return {{bytes(0).begin(), bytes(0).end()}, {bytes(1).begin(), bytes(1).end()}};
}

std::optional<RecordFile::Records> RecordFile::Read() {
    return Insist([this]() -> std::optional<Records> {
        if (!Step(Prepare("SELECT 1 FROM sqlite_schema"))) return std::nullopt;
        Records records;
        for (const Statement all = Prepare("SELECT name, bytes FROM records"); Step(all);)
            records.insert(RecordIn(all.get()));
        return records;
    });
}

// Each by itself: what is damaged takes no other along.
RecordFile::Records RecordFile::ReadWhatIsLeft() {
    Records records;
    int row = 0;
    const auto read = [&] {
        const Statement one = Prepare("SELECT name, bytes FROM records WHERE rowid = ?1");
        Check(sqlite3_bind_int(one.get(), 1, row));
        if (Step(one)) records.insert(RecordIn(one.get()));
    };
    while (++row <= MOST_ROWS) {
        try {
            Insist(read);
        } catch (const Failure& failure) {
            if (failure.fault != Fault::Damage) throw;
        }
    }
    return records;
}

// ---- Writing

// First to a log, which takes no wait, and from there to its place whenever the log has grown long.
void RecordFile::Write(const Records& records) {
    const int pages = Insist([&] {
        WriteAtOnce(records);
        return pagesOfLog;
    });
    const bool isEmptying = emptying.valid() && emptying.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
    if (pages < MOST_PAGES_OF_LOG || isEmptying) return;
    emptying = ThreadPool::I().Run([this] {
        const std::lock_guard lock(mutex);
        EmptyLog();
    });
}

void RecordFile::WriteAtOnce(const Records& records) {
    try {
        Run("BEGIN IMMEDIATE");
        if (!write) {
            Run("CREATE TABLE IF NOT EXISTS records (name TEXT PRIMARY KEY, bytes BLOB)");
            write =
                Prepare("INSERT INTO records VALUES (?1, ?2) ON CONFLICT (name) DO UPDATE SET bytes = excluded.bytes");
        }
        for (const auto& [name, bytes] : records) {
            Check(sqlite3_bind_text(write.get(), 1, name.data(), int(name.size()), SQLITE_STATIC));
            Check(sqlite3_bind_blob(write.get(), 2, bytes.data(), int(bytes.size()), SQLITE_STATIC));
            Step(write);
            sqlite3_reset(write.get());
        }
        Run("COMMIT");
    } catch (...) {
        write.reset();
        sqlite3_exec(library.get(), "ROLLBACK", nullptr, nullptr, nullptr);
        throw;
    }
}

// Then the log begins anew, in the same room. What is written first to it waits for the disk, so that is done here,
// too.
void RecordFile::EmptyLog() {
    if (!library) return;  // it couldn't be opened again after a failure
    const int code = sqlite3_wal_checkpoint_v2(library.get(), nullptr, SQLITE_CHECKPOINT_PASSIVE, nullptr, nullptr);
    if (code == SQLITE_OK) sqlite3_exec(library.get(), "PRAGMA user_version = 1", nullptr, nullptr, nullptr);
}

void RecordFile::WaitForDisk() {
    const std::lock_guard lock(mutex);
    Check(sqlite3_wal_checkpoint_v2(library.get(), nullptr, SQLITE_CHECKPOINT_FULL, nullptr, nullptr));
}

}
