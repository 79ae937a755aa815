#pragma once
#include <future>
#include <map>
#include <memory>
#include <mutex>
#include <optional>
#include <stdexcept>
#include <string>
#include <vector>

struct sqlite3;
struct sqlite3_stmt;

namespace Engine {

// Named records in one file. What is written together is there together or not at all, at whatever moment the program
// is killed or the disk is full. A cut of the power may take what came last, but never a part of it.
class RecordFile {
public:
    using Records = std::map<std::string, std::vector<std::uint8_t>>;

    enum class Fault { NoRoom, Damage, InUse, Other };
    struct Failure : std::runtime_error {
        Failure(Fault fault, const std::string& text) : std::runtime_error(text), fault(fault) {}
        Fault fault;
    };

    // Makes the file where there is none. Nobody else can open it while this one does. Like all that follow, it throws
    // a Failure.
    explicit RecordFile(const std::string& path);
    ~RecordFile();

    std::optional<Records> Read();       // nothing where nothing was ever written
    Records ReadWhatIsLeft();            // of a damaged file
    void Write(const Records& records);  // in place of those with the same names; doesn't wait for the disk
    void WaitForDisk();                  // until no cut of the power can take anything

private:
    struct Closer {
        void operator()(sqlite3* library) const;
        void operator()(sqlite3_stmt* statement) const;
    };
    using Statement = std::unique_ptr<sqlite3_stmt, Closer>;

    template<class Call>
    auto Insist(Call step);
    void Open();
    void Check(int code) const;
    void Run(const char* sql);
    Statement Prepare(const char* sql);
    bool Step(const Statement& statement);  // whether there is a row
    void WriteAtOnce(const Records& records);
    void EmptyLog();

    const std::string path;
    std::mutex mutex;  // the log is emptied on another thread
    std::unique_ptr<sqlite3, Closer> library;
    Statement write;
    int pagesOfLog = 0;
    std::future<void> emptying;
};

}
