#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>
#include "engine/object/World.h"

namespace Engine {

// What comes from content: a picture, a sound, a model, a text. Somebody owns it, as a bundle does; others hold a Ref,
// which reads as null once the owner has let it go.
class Asset : public Referable {
public:
    std::string name;

    // Takes what its file holds beside its fields: pixels, samples, a graph. Throws what is wrong with it. What takes
    // long belongs into the packer or the background.
    virtual void Unpack(std::vector<std::uint8_t> bytes);

    // Something to see or hear in place of a file that can't be read.
    virtual void BecomePlaceholder() {}

    REFLECT(Asset, Referable)
};

// Whoever can give assets and templates by name, or nothing, without a word.
class AssetSource {
public:
    virtual ~AssetSource() = default;
    virtual Ref<Asset> FindAsset(const ClassInfo& info, std::string_view name) = 0;
    virtual Ref<GameObject> FindTemplate(std::string_view) { return nullptr; }

    // Does in the background what takes long for a template, then calls. False when it has none of that name.
    virtual bool Prepare(std::string_view, Action<>) { return false; }
};

// All assets that can be had now, by class and name. Templates fill their Ref<Sprite> and the like from here.
class Assets : public Service {
public:
    static Assets& I() { return World::I().Get<Assets>(); }

    template<class T>
    Ref<T> Find(std::string_view name) {
        return Ref<T>::From(Find(T::StaticClass(), name));
    }

    // Logs what is missing and gives nothing. An empty name is nothing, too.
    Ref<Asset> Find(const ClassInfo& info, std::string_view name);

    // Nothing, without a word, where there is none.
    Ref<GameObject> FindTemplate(std::string_view name);

    // So that the template can be had without a delay. Calls back with a later frame.
    void Prepare(std::string_view name, Action<> ready);

    // The latest source is asked first. It must be removed before it ends.
    void Add(AssetSource& source) { sources.push_back(&source); }
    void Remove(AssetSource& source) { std::erase(sources, &source); }
    const std::vector<AssetSource*>& Sources() const { return sources; }

    // For what is made while the program runs and belongs to nobody else.
    template<class T>
    T& Keep(std::unique_ptr<T> asset) {
        T& kept = *asset;
        own.push_back(std::move(asset));
        return kept;
    }

private:
    std::vector<AssetSource*> sources;
    std::vector<std::unique_ptr<Asset>> own;
};

}
