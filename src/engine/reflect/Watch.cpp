/*
 * Detects changes by comparing the bytes of the watched fields with those kept from the last
 * change. Add sorts fields into runs of memory that can be copied as they are, and texts and
 * resizable lists, which must be walked anew each time. HasChanged gathers both into one string.
 */
#include "engine/reflect/Watch.h"

namespace Engine {

void Watch::Add(Referable& object) {
    for (const Field& field : FieldsOf(object).all) Add(field);
}

void Watch::Add(const Field& field) {
    const FieldKind kind = field.type->kind;
    if (kind == FieldKind::Record || (kind == FieldKind::List && !field.type->resize)) {
        for (const Field& part : field.Parts().all) Add(part);
    } else if (kind == FieldKind::Text || kind == FieldKind::List) {
        others.push_back(field);
    } else if (kind != FieldKind::Argument) {
        const auto* begin = static_cast<const char*>(field.value);
        // An 8-byte field at offset 0 and a 4-byte one at offset 8 become one run of 12 bytes.
        if (!plain.empty() && plain.back().begin + plain.back().size == begin) plain.back().size += field.type->size;
        else plain.push_back({begin, field.type->size});
    }
}

static void Write(const Field& field, std::string& bytes) {
    if (field.type->kind == FieldKind::Text) {
        const auto& text = field.As<std::string>();
        // The size goes first, or "ab", "c" and "a", "bc" would look the same.
        const std::size_t size = text.size();
        bytes.append(reinterpret_cast<const char*>(&size), sizeof(size)).append(text);
    } else if (field.type->listParts) {
        const Fields parts = field.Parts();
        const std::size_t size = parts.all.size();
        bytes.append(reinterpret_cast<const char*>(&size), sizeof(size));
        for (const Field& part : parts.all) Write(part, bytes);
    } else if (field.type->kind != FieldKind::Argument) {
        bytes.append(static_cast<const char*>(field.value), field.type->size);
    }
}

bool Watch::HasChanged() {
    now.clear();
    for (const auto& [begin, size] : plain) now.append(begin, size);
    for (const Field& field : others) Write(field, now);
    if (now == before) return false;
    before.swap(now);
    return true;
}

}
