#pragma once
#include "engine/content/Assets.h"
#include "engine/flow/Answer.h"

namespace Engine {

class BundleFile;

// A file of content: assets, templates and scenes by name. While it is open, other content finds them, too. Several
// versions of one may be open at once.
class Bundle : public Referable, public AssetSource {
public:
    ~Bundle() override;  // closes it with its assets, but for those that it took over: somebody may show them

    // Throw what is wrong with the file.
    static std::unique_ptr<Bundle> OpenFile(const std::string& path, std::size_t offset = 0);
    static std::unique_ptr<Bundle> OpenMemory(std::vector<std::uint8_t> bytes);

    // Answers on the main thread. What is wrong with the file is logged.
    using Opened = Reply<std::shared_ptr<Bundle>>;
    static void OpenFileAsync(std::string path, std::size_t offset, Opened opened);

    // An asset or, for GameObject and components, a template, ready to be copied. It is read when first asked for.
    // Nothing, without a word, when it isn't here.
    template<class T>
    Ref<T> Load(std::string_view name) {
        return Ref<T>::From(Load(T::StaticClass(), name));
    }
    RefBase Load(const ClassInfo& info, std::string_view name);

    // The same, with the work done in the background.
    void LoadAsync(const ClassInfo& info, std::string name, Reply<RefBase> reply);

    std::vector<std::string> Names() const;

    // Makes its templates those of the program, in place of the plain ones.
    void DescribeTemplates() const;

    // Closes it. Its assets go as well, or stay until the same version is opened again, which takes them over.
    void Unload(bool withAssets);

private:
    struct Contents;
    struct Orphans;
    struct Place;
    explicit Bundle(std::shared_ptr<const BundleFile> file);

    Ref<Asset> FindAsset(const ClassInfo& info, std::string_view asset) override;
    Ref<GameObject> FindTemplate(std::string_view asset) override;
    bool Prepare(std::string_view asset, Action<> ready) override;

    std::optional<std::uint32_t> IndexOf(const ClassInfo& info, std::string_view asset) const;
    void Unpack(std::uint32_t index, Action<> done);
    void Make(std::uint32_t index, const std::function<std::vector<std::uint8_t>()>& read);
    std::vector<Place> MissingFor(std::uint32_t index);
    std::vector<Place> PlacesOf(std::string_view name, const std::vector<Bundle*>& open);

    std::shared_ptr<const BundleFile> file;  // none once it is closed
    std::unique_ptr<Contents> contents;
    bool hasTakenOver = false;
};

// A text or other bytes as they were packed.
class TextAsset : public Asset {
public:
    std::string text;

    void Unpack(std::vector<std::uint8_t> bytes) override { text.assign(bytes.begin(), bytes.end()); }
    REFLECT(TextAsset, Asset)
};

// What comes with the program. Only the last part of a path counts: folders are for people.
class Resources : public Service {
public:
    Resources();
    static Resources& I() { return World::I().Get<Resources>(); }

    template<class T>
    static Ref<T> Load(std::string_view path) {
        return Ref<T>::From(I().Find(T::StaticClass(), path));
    }
    RefBase Find(const ClassInfo& info, std::string_view path);

private:
    std::unique_ptr<Bundle> bundle;
};

}
