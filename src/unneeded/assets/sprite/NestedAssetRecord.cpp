/*
 * Keeps a list of who uses a record, and passes the first bind and the last unbind on to the
 * records that it refers to. These are found by reflection, among the fields that a class lists.
 */
#include "unneeded/assets/sprite/NestedAssetRecord.h"

namespace Orbwell {

std::vector<Ref<NestedAssetRecord>> NestedAssetRecord::Nested() {
    std::vector<Ref<NestedAssetRecord>> nested;
    for (const Field& field : FieldsOf(*this).all)
        if (field.type->kind == FieldKind::Reference && field.Target().Is(StaticClass()))
            if (const auto record = Ref<NestedAssetRecord>::From(field.As<RefBase>())) nested.push_back(record);
    return nested;
}

void NestedAssetRecord::Bind(RefBase target) {
    if (bindSet.empty())
        for (const auto& record : Nested()) record->Bind(this);
    if (std::ranges::find(bindSet, target) == bindSet.end()) bindSet.push_back(target);
}

bool NestedAssetRecord::Unbind(RefBase target) {
    // An unknown target gives false as well, so a repeated Unbind can't release the nested records
    // twice.
    if (std::erase(bindSet, target) == 0 || !bindSet.empty()) return false;
    for (const auto& record : Nested()) record->Unbind(this);
    OnReferenceBrokenUnload();
    return true;
}

}
