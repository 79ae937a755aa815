/*
 * Asks two repositories for characters in the same way, one fed by server data and one by the
 * model files of a folder, and compares the asset suffix that reaches the callback.
 */
#include "data/DataWorld.h"
#include "engine/device/Files.h"
#include "model/chara/Chara.h"
#include "unneeded/data/CharaRepository.h"

namespace Orbwell {

using CharaRepositoryTest = DataWorld;

TEST_F(CharaRepositoryTest, GivesCharactersOfTheServerOrOfAFolder) {
    const auto suffixOf = [&](ICharaRepository& repository, int charaId) {
        // Stays if the callback is not called within ten frames, which sets silence apart from an
        // answer without a character.
        std::string suffix = "no answer";
        all.StartRoutine(repository.GetOrRequest(
            charaId, [&](Shared<Net::Chara> chara) { suffix = chara ? chara->AssetSuffix : ""; }));
        Frames(10);
        return suffix;
    };
    GlobalDataCharaRepository server;
    EXPECT_EQ(suffixOf(server, 1003), "mint");
    EXPECT_EQ(suffixOf(server, 77), "");

    LocalCharaRepository local;
    local.folder = folder.path + "/models";
    // No model has been written yet, and an answer must still come.
    EXPECT_EQ(suffixOf(local, 2), "");
    for (const char* name : {"0001_abcdefgh.bin", "0001_abcdefgh.bin.meta", "0002_k3m9p0q1.bin", "notes.txt"})
        Files::Write(local.folder + "/" + name, std::string_view("model"));
    // Id 2 is matched with the padded 0002, and the suffix is the file name without its ending.
    EXPECT_EQ(suffixOf(local, 2), "0002_k3m9p0q1");
    EXPECT_EQ(suffixOf(local, 3), "");
}

}
