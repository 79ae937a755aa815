#pragma once
#include "engine/Answer.h"
#include "engine/Assets.h"

namespace Engine {

// A file of content: assets, templates and scenes by name. Several versions of one may be open at once.
class Bundle : public Referable, private AssetSource {
public:
    ~Bundle() override;

    // Throw what is wrong with the file.
    static std::unique_ptr<Bundle> OpenFile(const std::string& path, std::size_t offset = 0);
    static std::unique_ptr<Bundle> OpenMemory(std::vector<std::uint8_t> bytes);

    // Answers on the main thread: with the bundle, or not at all.
    using Opened = Reply<std::shared_ptr<Bundle>>;
    static void OpenFileAsync(std::string path, std::size_t offset, Opened opened);

    // Reads an asset when it is first asked for. Nothing, without a word, when it isn't here.
    template<class T>
    Ref<T> Load(std::string_view name) {
        return Ref<T>::From(Load(T::StaticClass(), name));
    }
    Ref<Asset> Load(const ClassInfo& info, std::string_view name);

    // The same, with the work done in the background.
    void LoadAsync(const ClassInfo& info, std::string name, Reply<Ref<Asset>> reply);

    // A template or scene, ready to be copied.
    Ref<GameObject> LoadTemplate(std::string_view name);

    std::vector<std::string> Names() const;
    bool IsScene() const;  // holds one, named like the bundle

    // Closes it. Its assets go as well, or stay with the program until that ends.
    void Unload(bool withAssets);

private:
    Ref<Asset> FindAsset(const ClassInfo& info, std::string_view name) override { return Load(info, name); }

    struct File;
    std::unique_ptr<File> file;
};

// A text or other bytes as they were packed.
class TextAsset : public Asset {
public:
    std::string text;
    REFLECT(TextAsset, Asset)
};

// What comes with the program, by its path below `content/resources`.
class Resources : public Service {
public:
    static Resources& I() { return World::I().Get<Resources>(); }

    template<class T>
    static Ref<T> Load(std::string_view path) {
        return Ref<T>::From(I().Find(T::StaticClass(), path));
    }
    Ref<Asset> Find(const ClassInfo& info, std::string_view path);

private:
    std::unique_ptr<Bundle> bundle;
};

}
