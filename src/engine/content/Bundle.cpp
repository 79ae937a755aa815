#include "engine/content/Bundle.h"
#include "engine/base/Log.h"
#include "engine/content/BundleDamage.h"
#include "engine/content/BundleFile.h"
#include "engine/content/ContentAge.h"
#include "engine/content/HeavyAssets.h"
#include "engine/draw/MeshFile.h"
#include "engine/draw/gles/TextureStore.h"
#include "engine/flow/Background.h"
#include "engine/template/PlainTemplate.h"
#include "engine/template/TemplateReader.h"

namespace Engine {

// What has been made of the file's entries so far, each at its entry's place.
struct Bundle::Contents {
    explicit Contents(std::size_t size) : assets(size), templates(size) {}

    bool HasMade(std::uint32_t index) const { return assets[index] || templates[index]; }
    bool HasGone(std::uint32_t index) const { return assets[index] && HeavyAssets::I().HasGone(*assets[index]); }

    // Gives an asset what its file holds beside the fields.
    static void Fill(Asset& asset, const std::shared_ptr<const BundleFile>& file, const BundleEntry& entry,
                     const Action<>& unpack);

    std::vector<std::unique_ptr<Asset>> assets;
    std::vector<Ref<GameObject>> templates;
    bool isOfProgram = false;                  // then all of it stays
    std::map<std::uint32_t, MeshFile> meshes;  // read in the background, for assets that are about to be made
    GameObject asleep{"Bundle"};
};

// What closed bundles have left behind, by the age of the content and the fingerprint of their files.
struct Bundle::Orphans : Service {
    using Key = std::pair<int, std::uint64_t>;
    static Key KeyOf(const BundleFile& file) { return {World::I().Get<ContentAge>().sets, file.fingerprint}; }

    std::multimap<Key, std::unique_ptr<Contents>> all;
};

// An entry of some bundle. The background reads from the file, which outlasts the bundle.
struct Bundle::Place {
    Ref<Bundle> bundle;
    std::shared_ptr<const BundleFile> file;
    std::uint32_t index;

    const BundleEntry& Entry() const { return file->directory.entries[index]; }
    bool IsOpen() const { return bundle && bundle->file; }
    bool IsMade() const { return bundle->contents->HasMade(index); }
    bool IsMissing() const { return !IsMade() || bundle->contents->HasGone(index); }
};

namespace {

bool IsTemplate(const BundleEntry& entry) { return entry.type == "GameObject" || entry.type == "Scene"; }

// Nothing where it is no asset: a file can claim anything.
const ClassInfo* ClassOf(const BundleEntry& entry) {
    if (IsTemplate(entry)) return &GameObject::StaticClass();
    const ClassInfo* type = FindClass(entry.type);
    return type && type->Is(Asset::StaticClass()) ? type : nullptr;
}

void LogClass(const BundleFile& file, const BundleEntry& entry) {
    LogError(file.directory.name + ": " + entry.name + " can't be a " + entry.type);
}

// Which open bundles have something of a name, the latest last. There may be hundreds of them.
struct Owners : Service {
    std::map<std::string, std::vector<Bundle*>, std::less<>> all;

    void Add(Bundle& bundle, const BundleFile& file) {
        for (const BundleEntry& entry : file.directory.entries)
            if (auto& owners = all[entry.name]; owners.empty() || owners.back() != &bundle) owners.push_back(&bundle);
    }

    void Remove(Bundle& bundle, const BundleFile& file) {
        for (const BundleEntry& entry : file.directory.entries) {
            const auto found = all.find(entry.name);
            if (found != all.end() && std::erase(found->second, &bundle) && found->second.empty()) all.erase(found);
        }
    }

    std::vector<Bundle*> Of(std::string_view name) const {
        const auto found = all.find(name);
        return found != all.end() ? found->second : std::vector<Bundle*>();
    }
};

std::shared_ptr<const BundleFile> Open(const std::string& path, std::size_t offset) {
    try {
        return std::make_shared<BundleFile>(path, offset);
    } catch (const std::exception& error) {
        throw std::runtime_error("can't open the bundle " + path + ": " + error.what());
    }
}

}

// ---- Opening and closing

Bundle::Bundle(std::shared_ptr<const BundleFile> opened) : file(std::move(opened)) {
    auto& orphans = World::I().Get<Orphans>().all;
    auto mine = orphans.extract(Orphans::KeyOf(*file));
    hasTakenOver = bool(mine);
    contents = mine ? std::move(mine.mapped()) : std::make_unique<Contents>(file->directory.entries.size());
    Assets::I().Add(*this);
    World::I().Get<Owners>().Add(*this, *file);
}

Bundle::~Bundle() { Unload(!hasTakenOver); }

std::unique_ptr<Bundle> Bundle::OpenFile(const std::string& path, std::size_t offset) {
    return std::unique_ptr<Bundle>(new Bundle(Open(path, offset)));
}

std::unique_ptr<Bundle> Bundle::OpenMemory(std::vector<std::uint8_t> bytes) {
    return std::unique_ptr<Bundle>(new Bundle(std::make_shared<BundleFile>(std::move(bytes))));
}

void Bundle::OpenFileAsync(std::string path, std::size_t offset, Opened opened) {
    Background::I().Run([=]() -> Action<> {
        try {
            const auto file = Open(path, offset);
            return [=] { opened(std::shared_ptr<Bundle>(new Bundle(file))); };
        } catch (const std::exception& error) {
            return [=, text = std::string(error.what())] {
                LogError(text);
                opened.Fail();
            };
        }
    });
}

void Bundle::Unload(bool withAssets) {
    if (!file) return;
    Assets::I().Remove(*this);
    World::I().Get<Owners>().Remove(*this, *file);
    if (!withAssets) World::I().Get<Orphans>().all.emplace(Orphans::KeyOf(*file), std::move(contents));
    contents = nullptr;
    file = nullptr;
}

// ---- What it holds

std::vector<std::string> Bundle::Names() const {
    std::vector<std::string> names;
    if (file)
        for (const BundleEntry& entry : file->directory.entries) names.push_back(entry.name);
    return names;
}

void Bundle::DescribeTemplates() const {
    contents->isOfProgram = true;
    for (const BundleEntry& entry : file->directory.entries)
        if (IsTemplate(entry)) World::I().templates.Describe(entry.name, entry.fields);
}

// A component is found in a template.
std::optional<std::uint32_t> Bundle::IndexOf(const ClassInfo& info, std::string_view name) const {
    if (!file) return std::nullopt;
    const ClassInfo& wanted = info.Is(Component::StaticClass()) ? GameObject::StaticClass() : info;
    const auto [first, last] = file->byName.equal_range(name);
    for (const auto& [entryName, index] : std::ranges::subrange(first, last)) {
        const BundleEntry& entry = file->directory.entries[index];
        const ClassInfo* type = ClassOf(entry);
        if (!type) LogClass(*file, entry);
        else if (type->Is(wanted)) return index;
    }
    return std::nullopt;
}

// ---- Loading

RefBase Bundle::Load(const ClassInfo& info, std::string_view name) {
    const auto index = IndexOf(info, name);
    if (!index) return nullptr;
    Make(*index, [&] { return file->Read(file->directory.entries[*index]); });
    if (const Ref<GameObject>& pattern = contents->templates[*index]) return pattern->FindPart(info);
    return contents->assets[*index].get();
}

Ref<Asset> Bundle::FindAsset(const ClassInfo& info, std::string_view name) {
    return Ref<Asset>::From(Load(info, name));
}

Ref<GameObject> Bundle::FindTemplate(std::string_view name) { return Load<GameObject>(name); }

void Bundle::LoadAsync(const ClassInfo& info, std::string name, Reply<RefBase> reply) {
    const auto index = IndexOf(info, name);
    if (!index) return reply();
    // What is there already is given before the call returns, so that a picture that was just seen never comes late.
    const Action<> give(this, [=, this, &info] { reply(Load(info, name)); });
    if (MissingFor(*index).empty()) TextureStore::WhenUploaded(give);
    else Unpack(*index, give);
}

bool Bundle::Prepare(std::string_view name, Action<> ready) {
    const auto index = IndexOf(GameObject::StaticClass(), name);
    if (index) Unpack(*index, std::move(ready));
    return index.has_value();
}

// Makes the assets that an entry needs, of whatever bundle, with the reading done in the background. Never calls when
// this one is closed meanwhile.
void Bundle::Unpack(std::uint32_t index, Action<> done) {
    const auto missing = std::make_shared<const std::vector<Place>>(MissingFor(index));
    struct Unpacked {
        std::optional<Bytes> bytes;
        std::optional<MeshFile> mesh;  // in place of the bytes
    };
    const auto unpacked = std::make_shared<std::vector<Unpacked>>(missing->size());
    for (std::size_t i = 0; i < missing->size(); ++i)  // at the same time
        Background::I().Run([=, file = (*missing)[i].file, &entry = (*missing)[i].Entry()]() -> Action<> {
            try {
                Bytes bytes = file->Read(entry);
                if (entry.type == Mesh::StaticClass().name) (*unpacked)[i].mesh.emplace(bytes);
                else (*unpacked)[i].bytes = std::move(bytes);
            } catch (const std::exception&) {
                // It is read again when it is made, where the error is told.
            }
            return {};
        });
    Background::I().Run([=, self = Ref(this)] {
        return [=] {
            if (!self || !self->file) return;
            for (std::size_t i = 0; i < missing->size(); ++i) {
                const Place& place = (*missing)[i];
                auto& [bytes, mesh] = (*unpacked)[i];
                if (!(bytes || mesh) || !place.IsOpen() || !place.IsMissing()) continue;
                if (mesh) place.bundle->contents->meshes.emplace(place.index, std::move(*mesh));
                place.bundle->Make(place.index, [&] { return std::move(*bytes); });
            }
            TextureStore::WhenUploaded([=] {
                if (self && self->file) done();
            });
        };
    });
}

// The entries that have yet to be unpacked for this one, each after those that it needs itself. Of what is made
// already, only those that have gone since.
std::vector<Bundle::Place> Bundle::MissingFor(std::uint32_t index) {
    const Owners& owners = World::I().Get<Owners>();
    std::vector<Place> missing;
    std::vector<Place> path{{this, file, index}};
    std::set<const BundleEntry*> entered;
    std::set<const BundleEntry*> left;
    while (!path.empty()) {
        const Place last = path.back();
        const BundleEntry& entry = last.Entry();
        if (entered.insert(&entry).second) {
            const bool isMade = last.IsMade();
            for (const std::string& name : entry.needs)
                for (const Place& need : last.bundle->PlacesOf(name, owners.Of(name)))
                    if (!isMade || need.IsMade()) path.push_back(need);
            continue;
        }
        path.pop_back();
        if (!left.insert(&entry).second || !entry.packedSize) continue;
        if (last.IsMissing()) missing.push_back(last);
        else if (const auto& asset = last.bundle->contents->assets[last.index]) HeavyAssets::I().Expect(*asset);
    }
    return missing;
}

// What a name in this bundle stands for: its own entries of that name, else those of the latest bundle that has any.
std::vector<Bundle::Place> Bundle::PlacesOf(std::string_view name, const std::vector<Bundle*>& open) {
    if (open.empty()) return {};
    Bundle& owner = std::ranges::count(open, this) ? *this : *open.back();
    std::vector<Place> places;
    const auto [first, last] = owner.file->byName.equal_range(name);
    for (auto found = first; found != last; ++found) places.push_back({owner, owner.file, found->second});
    return places;
}

void Bundle::Make(std::uint32_t index, const std::function<Bytes()>& read) {
    const BundleEntry& entry = file->directory.entries[index];
    if (IsTemplate(entry)) {
        if (contents->templates[index]) return;
        GameObject& pattern = contents->asleep.AddChild(entry.name);
        contents->templates[index] = pattern;
        ReadTemplate(entry.fields, pattern, this);
        FillEmptyFields(pattern);
        return;
    }
    if (contents->HasMade(index) && !contents->HasGone(index)) return;
    std::unique_ptr<Asset>& asset = contents->assets[index];
    if (!asset) {
        const ClassInfo* type = ClassOf(entry);
        auto made = type ? type->create() : nullptr;
        if (!made) return LogClass(*file, entry);
        asset.reset(static_cast<Asset*>(made.release()));
        asset->name = entry.name;
        if (!entry.fields.empty()) ReadAsset(entry.fields, *asset, this);
    }
    if (!entry.packedSize) return;
    Contents::Fill(*asset, file, entry, [&] {
        if (auto mesh = contents->meshes.extract(index)) mesh.mapped().MoveInto(static_cast<Mesh&>(*asset));
        else asset->Unpack(read());
    });
    if (contents->isOfProgram) HeavyAssets::I().SetReturn(*asset, {});
}

void Bundle::Contents::Fill(Asset& asset, const std::shared_ptr<const BundleFile>& file, const BundleEntry& entry,
                            const Action<>& unpack) {
    Action<> again;
    Protect(file->directory.name + ": " + entry.name, [&] {
        unpack();
        again = [=, &asset, &entry] { Fill(asset, file, entry, [&] { asset.Unpack(file->Read(entry)); }); };
    });
    HeavyAssets::I().SetReturn(asset, again);
    if (again) return;
    asset.BecomePlaceholder();
    if (!file->IsDamaged()) return;
    for (const Bundle* owner : World::I().Get<Owners>().Of(entry.name))
        if (owner->file->fingerprint == file->fingerprint) World::I().Get<BundleDamage>().onFound(*owner);
}

}
