#include "engine/content/Bundle.h"
#include "engine/base/Log.h"
#include "engine/content/BundleFile.h"
#include "engine/flow/Background.h"
#include "engine/template/PlainTemplate.h"
#include "engine/template/TemplateReader.h"

namespace Engine {

// What has been made of the file's entries so far, each at its entry's place.
struct Bundle::Contents {
    explicit Contents(std::size_t size) : assets(size), templates(size) {}

    std::vector<std::unique_ptr<Asset>> assets;
    std::vector<Ref<GameObject>> templates;
    GameObject asleep{"Bundle"};
};

// What closed bundles have left behind, by the fingerprint of their files.
struct Bundle::Orphans : Service {
    std::multimap<std::uint64_t, std::unique_ptr<Contents>> all;
};

namespace {

bool IsTemplate(const BundleEntry& entry) { return entry.type == "GameObject" || entry.type == "Scene"; }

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
    if (auto mine = orphans.extract(file->fingerprint)) contents = std::move(mine.mapped());
    else contents = std::make_unique<Contents>(file->directory.entries.size());
    Assets::I().Add(*this);
}

Bundle::~Bundle() { Unload(true); }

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
    if (!withAssets) World::I().Get<Orphans>().all.emplace(file->fingerprint, std::move(contents));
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

bool Bundle::IsScene() const {
    return file &&
           std::ranges::any_of(file->directory.entries, [](const auto& entry) { return entry.type == "Scene"; });
}

void Bundle::DescribeTemplates() const {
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
        const ClassInfo* type = IsTemplate(entry) ? &GameObject::StaticClass() : FindClass(entry.type);
        if (!type || !(IsTemplate(entry) || type->Is(Asset::StaticClass())))
            LogError(file->directory.name + ": " + entry.name + " can't be a " + entry.type);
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
    if (index) Unpack(*index, [=, this, &info] { reply(Load(info, name)); });
    else reply();
}

bool Bundle::Prepare(std::string_view name, Action<> ready) {
    const auto index = IndexOf(GameObject::StaticClass(), name);
    if (index) Unpack(*index, std::move(ready));
    return index.has_value();
}

// Makes the assets that an entry needs, with the reading done in the background. Never calls when the bundle is closed
// meanwhile.
void Bundle::Unpack(std::uint32_t index, Action<> done) {
    Background::I().Run([=, self = Ref(this), file = file, missing = MissingFor(index)] {
        const auto unpacked = std::make_shared<std::map<std::uint32_t, Bytes>>();
        try {
            for (const std::uint32_t entry : missing) (*unpacked)[entry] = file->Read(file->directory.entries[entry]);
        } catch (const std::exception&) {
            // It is read again when it is made, where the error is told.
        }
        return [=] {
            if (!self || !self->file) return;
            for (const std::uint32_t entry : missing)
                if (const auto bytes = unpacked->find(entry); bytes != unpacked->end())
                    self->Make(entry, [&] { return std::move(bytes->second); });
            done();
        };
    });
}

// The entries that have yet to be unpacked for this one, each after those that it needs itself.
std::vector<std::uint32_t> Bundle::MissingFor(std::uint32_t index) const {
    const auto& entries = file->directory.entries;
    std::vector<std::uint32_t> missing;
    std::vector<std::uint32_t> path{index};
    std::set<std::uint32_t> entered;
    std::set<std::uint32_t> left;
    while (!path.empty()) {
        const std::uint32_t last = path.back();
        if (entered.insert(last).second) {
            path.insert(path.end(), entries[last].needs.begin(), entries[last].needs.end());
            continue;
        }
        path.pop_back();
        if (left.insert(last).second && entries[last].packedSize && !contents->assets[last]) missing.push_back(last);
    }
    return missing;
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
    std::unique_ptr<Asset>& asset = contents->assets[index];
    if (asset) return;
    asset.reset(static_cast<Asset*>(FindClass(entry.type)->create().release()));
    asset->name = entry.name;
    if (!entry.fields.empty()) ReadAsset(entry.fields, *asset, this);
    if (!entry.packedSize) return;
    bool isWhole = false;
    Protect(file->directory.name + ": " + entry.name, [&] {
        asset->Unpack(read());
        isWhole = true;
    });
    if (!isWhole) asset->BecomePlaceholder();
}

}
