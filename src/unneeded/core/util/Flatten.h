#pragma once
#include <functional>
#include <optional>
#include <variant>
#include <vector>

namespace Orbwell {

// A sequence that is read item by item, until it gives nothing: leaves, and other sequences that stand in their place.
template<class Leaf>
struct Cursor {
    std::function<std::optional<std::variant<Leaf, Cursor>>()> next;
};

// The leaves of all, in their order. Walks on only when the next one is asked for.
template<class Leaf>
std::function<std::optional<Leaf>()> Flatten(Cursor<Leaf> sequence) {
    std::vector<Cursor<Leaf>> open{std::move(sequence)};
    return [open = std::move(open)]() mutable -> std::optional<Leaf> {
        while (!open.empty()) {
            auto item = open.back().next();
            if (!item) open.pop_back();
            else if (auto* inner = std::get_if<Cursor<Leaf>>(&*item)) open.push_back(std::move(*inner));
            else return std::get<Leaf>(std::move(*item));
        }
        return std::nullopt;
    };
}

}
