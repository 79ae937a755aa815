/*
 * Looks up the asset paths of an event top, parts by key and directions or layouts by index.
 */
#include "events/framework/top/EventTopDataBase.h"
#include "core/util/Collections.h"

namespace Orbwell {

static std::string PathAt(const std::vector<EventTopDataBase::DataWithKeyAndAssetPath>& paths, int index) {
    // An index outside the list, such as -1, gives an empty path instead of a read out of bounds.
    return HasIndex(paths, index) ? paths[std::size_t(index)].data : "";
}

std::string EventTopDataBase::GetOpeningAssetPath() const {
    // The opening is one of the model directions, picked by OpenningIndex.
    return IsPlayOpenning ? GetModelDirectionAssetPath(OpenningIndex) : "";
}

std::string EventTopDataBase::GetUiPartsAssetPath(std::string_view key) const {
    return Find(UiPartsAssetPathArray, [&](const DataWithKeyAndAssetPath& part) { return part.key == key; }).data;
}

std::string EventTopDataBase::GetModelDirectionAssetPath(int index) const {
    return PathAt(ModelDirectionAssetPathArray, index);
}

std::string EventTopDataBase::GetUiLayoutAssetPath(int index) const { return PathAt(UiLayoutAssetPathArray, index); }

}
