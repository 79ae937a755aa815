/*
 * Does the work of record lists without knowing their type; the typed List casts the pointers
 * back.
 */
#include "net/List.h"
#include <functional>
#include <stdexcept>

namespace Zelkor::Net {

void ListBase::ThrowOutside(std::size_t index, std::size_t size) {
    throw std::out_of_range(fmt::format("asked for item {} of a list of {}", index, size));
}

const std::shared_ptr<void>& RecordListBase::At(std::size_t index) const {
    // A missing list has size 0, so this also stops every index before Items would follow a null
    // pointer.
    if (index >= size()) ThrowOutside(index, size());
    return Items()[index];
}

void RecordListBase::Add(std::shared_ptr<void> record) {
    // Iterators and RemoveIf use each record unchecked, so null is refused here, before a missing
    // list is turned into a present one.
    if (!record) throw std::invalid_argument("a list holds no null records");
    // Copies taken while the list was still missing don't share this new storage.
    if (!items) items = std::make_shared<Records>();
    Items().push_back(std::move(record));
}

void RecordListBase::RemoveIf(const std::function<bool(void*)>& condition) {
    // A missing list stays missing, and one that loses its last record stays present but empty.
    if (items) std::erase_if(Items(), [&](const auto& record) { return condition(record.get()); });
}

}
