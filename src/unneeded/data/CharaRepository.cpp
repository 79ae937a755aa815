/*
 * Gives characters by id, either awaited from the game's data or made up from file names. The
 * local kind scans its folder when first asked and answers later requests from the list it built.
 */
#include "unneeded/data/CharaRepository.h"
#include <filesystem>
#include <regex>
#include "core/util/Collections.h"
#include "data/GlobalDataManager.h"
#include "data/cache/CharaData.h"
#include "model/chara/CharaSkill.h"
#include "model/player/User.h"

namespace Orbwell {

using SharedChara = Shared<Net::Chara>;

Routine GlobalDataCharaRepository::GetOrRequest(int charaId, ResultHandler resultHandler) {
    const Answer<SharedChara> chara =
        co_await Ask<SharedChara>([&](Reply<SharedChara> reply) { Data<CharaData>().GetOrRequest(charaId, reply); });
    resultHandler(chara.value);
}

Routine LocalCharaRepository::GetOrRequest(int charaId, ResultHandler resultHandler) {
    // Though the answer is at hand, the handler gets it only after the next frame has come.
    co_await NextFrame();
    resultHandler(GetImmediate(charaId));
}

SharedChara LocalCharaRepository::GetImmediate(int charaId) {
    Collect();
    return Find(charas, [=](const Net::Chara& chara) { return chara.Id == charaId; });
}

void LocalCharaRepository::Collect() {
    // Once a character is found the folder isn't read again; until then each call looks anew.
    if (!charas.empty() || !std::filesystem::is_directory(folder)) return;
    static const std::regex PATTERN("([0-9]{4})_[0-9a-z]{8}");
    for (const auto& file : std::filesystem::directory_iterator(folder)) {
        const std::string name = file.path().filename();
        std::smatch found;
        // A name like "0002_k3m9p0q1.bin.meta" matches the pattern too and would add the same
        // character twice.
        if (file.path().extension() == ".meta" || !std::regex_search(name, found, PATTERN)) continue;
        // "0002_k3m9p0q1.bin" gives the Id 2 and the AssetSuffix "0002_k3m9p0q1".
        Net::Chara chara{.Id = std::stoi(found[1]), .AssetSuffix = found[0]};
        chara.CharaSkill = std::make_shared<Net::CharaSkill>();
        chara.CharaSkill->Desc = "本地数据里没有特技说明。";
        chara.CharaSkill->PlayableVersion = std::make_shared<Net::PlayableVersion>(
            Net::PlayableVersion{.IosVersion = "1.4.0", .AndroidVersion = "1.4.0"});
        charas.Add(chara);
    }
}

}
