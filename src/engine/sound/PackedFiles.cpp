/*
 * Opens bundle files and keeps them under numbers that count up and are not given out again.
 */
#include "engine/base/Log.h"
#include "engine/content/BundleFile.h"
#include "engine/sound/Movie.h"

namespace Engine {

PackedFiles::Id PackedFiles::Bind(const std::string& path) {
    // The number is used up even if opening fails. The empty entry then stays, and StatusOf()
    // reports it as an error until Unbind().
    std::shared_ptr<const BundleFile>& file = files[++last];
    try {
        file = std::make_shared<BundleFile>(path, 0);
    } catch (const std::exception& exception) {
        LogError(path + ": " + exception.what());
    }
    return last;
}

PackedFiles::Status PackedFiles::StatusOf(Id id) const {
    if (id <= 0 || id > last) return Status::Nothing;
    const auto found = files.find(id);
    if (found == files.end()) return Status::Unbound;
    return found->second && !found->second->IsDamaged() ? Status::Complete : Status::Error;
}

void PackedFiles::Unbind(Id id) { files.erase(id); }

}
