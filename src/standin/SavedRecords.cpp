#include "standin/SavedRecords.h"
#include <filesystem>
#include "core/Game.h"
#include "engine/base/Log.h"
#include "engine/device/Device.h"
#include "engine/device/Files.h"

namespace Orbwell {

namespace fs = std::filesystem;
using Fault = RecordFile::Fault;

// The file has a folder for itself and its log, so both go aside in one step.
static std::string Folder() { return Device::I().dataPath + "/records"; }
static std::string DamagedFolder() { return Folder() + ".damaged"; }  // until all that is left of it is taken over
static std::string AsideFolder() { return Folder() + ".aside"; }      // from then on, and nobody needs it
static std::string FileIn(const std::string& folder) { return folder + "/records.db"; }

// Where an earlier version had a file for each record.
static std::string EarlierFolder() { return Device::I().dataPath + "/server"; }

// ---- What a new file begins with

struct SecondTry : Service {
    bool isDue = false;
};

// Tells whether that was all. A file may only be unreadable at the moment. Where it still is at the second try, the
// others go without it.
static bool TakeOverEarlier(SavedRecords::Records& found) {
    bool isAll = true;
    if (!fs::is_directory(EarlierFolder())) return isAll;
    for (const fs::directory_entry& file : fs::directory_iterator(EarlierFolder())) {
        if (!file.is_regular_file() || file.path().extension() == ".half") continue;
        if (const auto bytes = Files::Read(file.path())) found.emplace(file.path().filename(), *bytes);
        else if (std::exchange(World::I().Get<SecondTry>().isDue, true)) isAll = false;
        else throw RecordFile::Failure(Fault::Other, "can't read " + file.path().string());
    }
    return isAll;
}

// Who has played the earlier version once more has two states of the game, and goes on with this one's.
static void PutEarlierAside() {
    const std::string aside = EarlierFolder() + ".aside";
    LogError("the files of an earlier version are now in " + aside);
    std::error_code ignored;
    fs::remove_all(aside, ignored);
    fs::rename(EarlierFolder(), aside, ignored);
}

static SavedRecords::Records ReadDamaged() {
    if (!fs::exists(FileIn(DamagedFolder()))) return {};
    try {
        return RecordFile(FileIn(DamagedFolder())).ReadWhatIsLeft();
    } catch (const RecordFile::Failure& failure) {
        if (failure.fault != Fault::Damage) throw;
        return {};
    }
}

// ---- Opening

// Where there is a damaged one already, the present one has taken nothing over yet.
static void PutAside(const RecordFile::Failure& failure) {
    LogError(fmt::format("{}; what is left of it is kept, and the file in {}", failure.what(), AsideFolder()));
    std::error_code error;
    if (fs::exists(DamagedFolder(), error)) fs::remove_all(Folder(), error);
    else if (!error) fs::rename(Folder(), DamagedFolder(), error);
    if (error) throw RecordFile::Failure(Fault::Damage, "can't put it aside: " + error.message());
}

SavedRecords::SavedRecords() {
    try {
        Open();
    } catch (const RecordFile::Failure& failure) {
        if (failure.fault != Fault::Damage) throw;
        file.reset();
        PutAside(failure);
        Open();
    }
}

// Killed at any moment, it begins again at the next start: what it takes over goes when the new file has all of that.
void SavedRecords::Open() {
    try {
        std::error_code toldByTheFile;
        fs::create_directories(Folder(), toldByTheFile);
        fs::permissions(Folder(), fs::perms::owner_all, toldByTheFile);  // his token is among them
        file.emplace(FileIn(Folder()));
        bool hasAllOfEarlier = false;
        if (auto records = file->Read()) {
            found = std::move(*records);
        } else {
            found = ReadDamaged();
            hasAllOfEarlier = TakeOverEarlier(found);
            if (!found.empty()) file->Write(found);
        }
        const bool wasDamaged = fs::exists(DamagedFolder()), wasEarlier = fs::exists(EarlierFolder());
        if (!wasDamaged && !wasEarlier) return;
        file->WaitForDisk();
        if (wasDamaged) {
            fs::remove_all(AsideFolder());
            fs::rename(DamagedFolder(), AsideFolder());
        }
        if (wasEarlier && hasAllOfEarlier) Files::DeleteFolder(EarlierFolder());
        else if (wasEarlier) PutEarlierAside();
    } catch (const fs::filesystem_error& error) {
        throw RecordFile::Failure(Fault::Other, error.what());
    }
}

// ---- Using them

const std::vector<std::uint8_t>* SavedRecords::Find(const std::string& name) const {
    const auto record = found.find(name);
    return record == found.end() ? nullptr : &record->second;
}

void SavedRecords::Save(const Records& changed) {
    try {
        file->Write(changed);
    } catch (const RecordFile::Failure& failure) {
        if (failure.fault == Fault::Damage) {
            file.reset();
            PutAside(failure);
        }
        throw;
    }
}

}
