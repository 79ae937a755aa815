/*
 * Tests the packer from outside. Each test writes source files into a folder of its own, runs the
 * pack program that lies beside the test program, and opens the resulting bundles with the
 * engine's own loaders. Content must be added before Pack is called, and the log tells only of the
 * latest run. Several tests pack twice in the same folder to see what a later run does with the
 * results of an earlier one.
 */
#include <fstream>
#include "TestFolder.h"
#include "TestWorld.h"
#include "assets/movie/CpkInfoData.h"
#include "core/sound/AudioData.h"
#include "engine/animation/AnimationClip.h"
#include "engine/content/Bundle.h"
#include "engine/content/BundleFile.h"
#include "engine/device/Crypto.h"
#include "engine/device/Files.h"
#include "engine/draw/Model.h"
#include "engine/object/Transform.h"
#include "engine/sound/Sound.h"

using namespace Engine;

namespace {

// A smallest model: the node Body, moved by [1, 2, 3], holds Tip, which has the mesh and is
// animated. The views cut the 100 bytes into positions (36), texture coordinates (24), indices
// (6), times (8) and moves (24). Two bytes of padding follow the indices, as 60 + 6 = 66 and
// floats must start at a multiple of four, 68.
constexpr const char* TRIANGLE = R"({"asset": {"version": "2.0"}, "scenes": [{"nodes": [0]}],
    "nodes": [{"name": "Body", "children": [1], "translation": [1, 2, 3]}, {"name": "Tip", "mesh": 0}],
    "meshes": [{"primitives": [{"attributes": {"POSITION": 0, "TEXCOORD_0": 1}, "indices": 2, "material": 0}]}],
    "materials": [{"name": "leaf", "pbrMetallicRoughness": {"baseColorFactor": [1, 0, 0, 1]}}],
    "animations": [{"name": "Wave", "samplers": [{"input": 3, "output": 4}],
        "channels": [{"sampler": 0, "target": {"node": 1, "path": "translation"}}], "extras": {"loops": true}}],
    "buffers": [{"byteLength": 100, "uri": "data:application/octet-stream;base64,AAAAAAAAAAAAAAAAAACAPwAAAAAAAAAAAAAAAAAAgD8AAABAAAAAAAAAAAAAAIA/AAAAAAAAAAAAAIA/AAABAAIAAAAAAAAAAAAAPwAAAAAAAAAAAAAAAAAAAAAAAIA/AABAQA=="}],
    "bufferViews": [{"buffer": 0, "byteOffset": 0, "byteLength": 36}, {"buffer": 0, "byteOffset": 36, "byteLength": 24},
        {"buffer": 0, "byteOffset": 60, "byteLength": 6}, {"buffer": 0, "byteOffset": 68, "byteLength": 8},
        {"buffer": 0, "byteOffset": 76, "byteLength": 24}],
    "accessors": [{"bufferView": 0, "componentType": 5126, "count": 3, "type": "VEC3"},
        {"bufferView": 1, "componentType": 5126, "count": 3, "type": "VEC2"},
        {"bufferView": 2, "componentType": 5123, "count": 3, "type": "SCALAR"},
        {"bufferView": 3, "componentType": 5126, "count": 2, "type": "SCALAR"},
        {"bufferView": 4, "componentType": 5126, "count": 2, "type": "VEC3"}]})";

// Runs the packer over a folder of content, as the build does.
class PackTest : public TestWorld {
protected:
    // The path is relative to content; missing folders are made, and a file that exists is
    // overwritten, which is how a test changes its input.
    void Add(const std::string& file, const std::string& text) {
        const std::filesystem::path path = folder.path + "/content/" + file;
        std::filesystem::create_directories(path.parent_path());
        std::ofstream(path) << text;
    }

    // The shell expands $PWD after the cd, so the cache folder named to the packer lies within the
    // test's own folder, apart from the user's and from other tests. Both output streams go to the
    // log, which each run begins anew.
    bool Pack() {
        const std::string packer = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "pack";
        const std::string command =
            "cd '" + folder.path + "' && XDG_CACHE_HOME=$PWD '" + packer + "' content packed >log 2>&1";
        return std::system(command.c_str()) == 0;
    }

    std::string Log() const {
        std::ifstream file(folder.path + "/log");
        return {std::istreambuf_iterator<char>(file), {}};
    }

    // The bundles under packed/a begin with a version of 32 characters, hence the 32. The movies
    // and resources.ab are opened without it.
    std::unique_ptr<Bundle> Open(const std::string& name) const {
        return Bundle::OpenFile(folder.path + "/packed/a/" + name, 32);
    }

    TestFolder folder;
};

// The numbers in the SVG count from the top, those of the sprite from the bottom. The pivot "5 10"
// in a picture of 20 by 10 becomes 5/20 = 0.25 and 1 - 10/10 = 0, and the second and fourth border
// change places. The scale of 2 enlarges only the area on the page, to 40 by 20, not the size.
TEST_F(PackTest, DrawsPicturesAsTheirRootElementSays) {
    Add("art/palette.css", ".sky{fill:#0000ff}");
    Add("bundles/faces.ab/face.svg", R"(<?xml-stylesheet type="text/css" href="../../art/palette.css"?>
        <svg xmlns="http://www.w3.org/2000/svg" width="20" height="10" data-scale="2" data-pivot="5 10"
             data-border="1 2 3 4" data-variants="day: night:dark" data-names="{} {}_big*2">
        <rect class="v day sky" width="20" height="10"/><rect class="v night" x="10" width="10" height="10"/></svg>)");
    ASSERT_TRUE(Pack()) << Log();
    const auto bundle = Open("faces.ab");
    const Ref<Sprite> day = bundle->Load<Sprite>("face");
    ASSERT_TRUE(day);
    EXPECT_EQ(day->size, Vec2(20, 10));
    EXPECT_EQ(day->pivot, Vec2(0.25f, 0));
    EXPECT_EQ(day->border, Vec4(1, 4, 3, 2));
    EXPECT_EQ(day->area.Size(), Vec2(40, 20));
    const Picture page = day->texture->Read();
    // Four bytes a pixel, rows one after another: row times width plus column gives the pixel at
    // the area's lowest corner.
    const auto pixel = &page.pixels[std::size_t(day->area.min.y * float(page.width) + day->area.min.x) * 4];
    EXPECT_EQ(std::vector(pixel, pixel + 4), (std::vector<std::uint8_t>{0, 0, 255, 255}));
    // The variant night has the suffix dark, and the second name pattern adds _big and doubles the
    // measures: (1, 4, 3, 2) becomes (2, 8, 6, 4).
    EXPECT_EQ(bundle->Load<Sprite>("face_dark_big")->border, Vec4(2, 8, 6, 4));
}

TEST_F(PackTest, GivesABannerNoPageThatIsAsHighAsWide) {
    Add("bundles/banner.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="870" height="312">
        <rect width="870" height="312"/></svg>)");
    ASSERT_TRUE(Pack()) << Log();
    // The picture is 312 high, so fewer than 18 rows may be added to it; a square page would need
    // at least 870.
    EXPECT_LT(Open("banner.ab")->Load<Sprite>("banner")->texture->Height(), 330);
}

TEST_F(PackTest, TurnsModelsIntoTemplatesMeshesAndClips) {
    Add("bundles/leaf.gltf", TRIANGLE);
    ASSERT_TRUE(Pack()) << Log();
    const auto bundle = Open("leaf.ab");
    GameObject& leaf = Copy(*bundle->Load<GameObject>("leaf"), scene);
    // The z axis is turned round on import: Body's [1, 2, 3] becomes (1, 2, -3), and Tip, without
    // a translation of its own, stands at the same place. Vertices and animated positions are
    // turned likewise.
    EXPECT_EQ(leaf.Find("Body/Tip")->Transform().WorldPosition(), Vec3(1, 2, -3));
    const Ref<Mesh> mesh = leaf.FindComponent<MeshRenderer>()->mesh;
    EXPECT_EQ(mesh->vertices.at(2).position, Vec3(0, 1, -2));
    EXPECT_EQ(mesh->vertices.at(2).uv, Vec2(0, 0));
    EXPECT_EQ(mesh->indices, (std::vector<std::uint32_t>{0, 1, 2}));
    EXPECT_EQ(leaf.FindComponent<MeshRenderer>()->sharedMaterials.at(0)->color, Color(1, 0, 0, 1));
    const Ref<AnimationClip> wave = bundle->Load<AnimationClip>("Wave");
    EXPECT_TRUE(wave->loops);
    EXPECT_EQ(wave->joints.at(0).path, "Body/Tip");
    EXPECT_EQ(wave->joints.at(0).position.values.at(1), Vec3(0, 1, -3));
}

// Two materials that differ only in colours share one mesh, with the colours moved into its
// vertices. The leaf has no outline colour and stays a part by itself.
TEST_F(PackTest, JoinsPartsOfAModelThatOnlyColoursTellApart) {
    std::string model = TRIANGLE;
    const auto replace = [&](const std::string& old, const std::string& by) {
        // Changes the first match only. If the text is missing, find gives npos and replace
        // throws, so a changed TRIANGLE cannot go unnoticed.
        model.replace(model.find(old), old.size(), by);
    };
    const std::string part = R"({"attributes": {"POSITION": 0, "TEXCOORD_0": 1}, "indices": 2, "material": )";
    // The new materials go in front, so 0 is sea, 1 sand and 2 leaf. The parts are written as sea,
    // leaf, sand, to show that those to be joined need not be neighbours.
    replace(part + "0}", part + "0}, " + part + "2}, " + part + "1}");
    replace(R"("materials": [)", R"("materials": [
        {"name": "sea", "pbrMetallicRoughness": {"baseColorFactor": [0, 0, 1, 1]}, "extras": {"values": {"_OutlineColor": "#00ff00"}}},
        {"name": "sand", "pbrMetallicRoughness": {"baseColorFactor": [1, 1, 0, 1]}, "extras": {"values": {"_OutlineColor": "#ff0000"}}},)");
    replace(R"("mesh": 0})", R"("mesh": 0, "extras": {"sortingOrder": -20}})");
    Add("bundles/bay.gltf", model);
    ASSERT_TRUE(Pack()) << Log();
    const auto bundle = Open("bay.ab");
    const auto parts = Copy(*bundle->Load<GameObject>("bay"), scene).FindComponents<MeshRenderer>();
    ASSERT_EQ(parts.size(), 2u);
    const auto& [sea, leaf] = std::tie(parts[0], parts[1]);
    // Vertices 0 to 2 are the sea's and 3 to 5 the sand's, whose indices are shifted by 3.
    EXPECT_EQ(sea->mesh->indices, (std::vector<std::uint32_t>{0, 1, 2, 3, 4, 5}));
    EXPECT_EQ(sea->mesh->vertices.at(0).color, glm::u8vec4(0, 0, 255, 255));
    EXPECT_EQ(sea->mesh->vertices.at(5).color, glm::u8vec4(255, 255, 0, 255));
    EXPECT_EQ(sea->mesh->vertices.at(5).line, glm::u8vec4(255, 0, 0, 255));
    // White leaves the colours of the vertices as they are when multiplied with them.
    EXPECT_EQ(sea->sharedMaterials.at(0)->color, WHITE);
    EXPECT_EQ(sea->sharedMaterials.at(0)->GetColor("_OutlineColor"), WHITE);
    EXPECT_EQ(leaf->sharedMaterials.at(0)->name, "leaf");
    EXPECT_EQ(leaf->sortingOrder, -20);
}

TEST_F(PackTest, PlaysRecipesAndPacksMovies) {
    Add("sounds/instruments.tone", "instrument hum\n    sine release=0.1\n");
    Add("sounds/taps.tone", "sound se_000007 TAP interval=0.1 limit=2\n    hum C5 length=0.5\n");
    Add("movies/opening/first.webm", "pictures");
    ASSERT_TRUE(Pack()) << Log();
    const auto bundle = Open("se_000007.ab");
    const auto data = bundle->Load<Orbwell::AudioData>("se_000007");
    ASSERT_TRUE(data);
    EXPECT_EQ(data->id, 7);
    EXPECT_EQ(data->intervalLimit, 0.1f);
    EXPECT_EQ(data->cullingType, Orbwell::AudioData::CullingTypes::REJECT);
    EXPECT_GT(data->clip->Length(), 0.5f);
    const auto movies = Bundle::OpenFile(folder.path + "/packed/a/cri/opening.cpk");
    EXPECT_EQ(movies->Load<TextAsset>("first")->text, "pictures");
    const auto list = Open("cpkinfodata.ab")->Load<Orbwell::CpkInfoData>("cpkinfodata")->list;
    ASSERT_EQ(list.size(), 1u);
    // A folder under movies becomes one file named after it, and the list gives that file's path,
    // size and MD5, taken over its whole contents.
    EXPECT_EQ(list[0].path, "opening.cpk");
    const std::string file = *Files::ReadText(folder.path + "/packed/a/cri/opening.cpk");
    EXPECT_EQ(std::size_t(list[0].size), file.size());
    EXPECT_EQ(list[0].hash, Md5(file));
    const auto resources = Bundle::OpenFile(folder.path + "/packed/resources.ab");
    EXPECT_NE(resources->Load<TextAsset>("assets_masters_local")->text.find("\nopening.cpk;0\r\n"), std::string::npos);

    // When the source has gone, the next run must remove what was made from it.
    std::filesystem::remove_all(folder.path + "/content/movies/opening");
    ASSERT_TRUE(Pack()) << Log();
    EXPECT_FALSE(std::filesystem::exists(folder.path + "/packed/a/cri/opening.cpk"));
}

TEST_F(PackTest, ListsBundlesWithTheirVersionsAndDependencies) {
    Add("bundles/ui/dialog.json", R"({"children": [{"template": "row"}]})");
    Add("bundles/_lists/row.json", R"({"Image": {"sprite": "star_on"}})");
    Add("bundles/star.svg",
        R"(<svg xmlns="http://www.w3.org/2000/svg" width="8" height="8" data-variants="on off"><path d="M0 0h8v8z"/></svg>)");
    // TRIANGLE + 1 skips the opening brace, so that the images become the first member of the same
    // object.
    Add("bundles/tree.gltf", R"({"images": [{"uri": "star_off.svg"}],)" + std::string(TRIANGLE + 1));
    ASSERT_TRUE(Pack()) << Log();

    std::string version(32, ' ');
    std::ifstream(folder.path + "/packed/a/star_on.ab").read(version.data(), 32);
    const auto resources = Bundle::OpenFile(folder.path + "/packed/resources.ab");
    EXPECT_NE(resources->Load<TextAsset>("assets_masters_local")->text.find("star_on.ab;" + version + "\r\n"),
              std::string::npos);

    const BundleFile manifest(folder.path + "/packed/a/custom_manifest/a_custom_manifest", 32);
    const std::string& text = manifest.directory.entries.at(0).fields;
    EXPECT_NE(text.find(R"("m_Name":"star_on.ab","m_Version":")" + version), std::string::npos);
    // The indices stand for the bundle with row (0), star_off (1) and star_on (2). So row needs
    // [2], the tree [1], and the dialog [0,2]: it names only row, but what row needs is counted as
    // well.
    EXPECT_NE(text.find(R"("m_Dependencies":[{"m_NameIndices":[2]},{"m_NameIndices":[1]},{"m_NameIndices":[0,2]}])"),
              std::string::npos)
        << text;
}

TEST_F(PackTest, MakesOnlyWhatHasChangedAndSaysWhatIsWrong) {
    Add("bundles/a.txt", "a");
    Add("bundles/b.txt", "b");
    ASSERT_TRUE(Pack()) << Log();
    ASSERT_TRUE(Pack());
    EXPECT_EQ(Log(), "");
    Add("bundles/a.txt", "other");
    ASSERT_TRUE(Pack());
    EXPECT_EQ(Log(), "packed 3 bundles\n");  // with the manifest and the list of own copies

    Add("bundles/bad.json", "{\"Image\": }");
    Add("bundles/worse.svg", "<svg width='1'/>");
    // Both faults must be in the log of this one run, so the first bad file may not stop the work
    // on the others.
    EXPECT_FALSE(Pack());
    EXPECT_NE(Log().find("content/bundles/bad.json: [json.exception.parse_error.101]"), std::string::npos) << Log();
    EXPECT_NE(Log().find("content/bundles/worse.svg: it needs a width and a height"), std::string::npos) << Log();
}

}
