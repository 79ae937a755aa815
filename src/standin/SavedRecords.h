#pragma once
#include "engine/device/RecordFile.h"

namespace Orbwell {

// What the stand-in for the server has written down, in the device's data folder. As long as this lives, no other game
// can use that. Whatever can't be read stays where it is: each of these throws a RecordFile::Failure then.
class SavedRecords {
public:
    using Records = Engine::RecordFile::Records;

    SavedRecords();

    // As the last run has left it. Null where there is none.
    const std::vector<std::uint8_t>* Find(const std::string& name) const;

    // All together or none. Where the file turns out to be damaged, the next SavedRecords has what is left of it.
    void Save(const Records& changed);

private:
    void Open();

    std::optional<Engine::RecordFile> file;
    Records found;
};

}
