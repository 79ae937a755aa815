#include "town/parade/UntoldParade.h"
#include "data/save/SaveData.h"
#include "engine/device/Crypto.h"
#include "model/player/UserChara.h"
#include "model/town/StreetParade.h"
#include "outgame/hub/OutGameUI.h"
#include "outgame/hub/UIOutGameDialog.h"
#include "town/parade/UI_ParadeResult.h"
#include "town/street/StreetView.h"

namespace Orbwell {

constexpr auto SLOT = SaveData::Key::Attraction;
constexpr const char* PLACE = "parade";

struct ParadeNews : Net::Model<ParadeNews> {
    Net::List<Net::Item> Rewards;
    Shared<Net::UserChara> Before, After;
};
SERIALIZER(ParadeNews, Rewards, Before, After)

static void Write(std::string_view text) {
    SaveData::SetString(SLOT, PLACE, text);
    SaveData::Save();
}

void UntoldParade::Keep(const SceneParade::Param& parade) {
    const IParadeSceneData& answer = *parade.ParadeSceneData;
    Write(
        Base64(ParadeNews{.Rewards = answer.GetRewards(), .Before = parade.charaBefore, .After = answer.GetUserChara()}
                   .Pack()));
}

void UntoldParade::Forget() { Write(""); }

static Shared<SceneParade::Param> Recall() {
    ParadeNews news;
    Protect("the parade that was kept", [&] {
        const auto bytes = FromBase64(SaveData::GetString(SLOT, PLACE));
        if (bytes && !bytes->empty()) news.Unpack(*bytes);
    });
    if (news.Rewards.empty()) return nullptr;
    const auto answer = std::make_shared<Net::StreetParadeResponse>();
    answer->Rewards = news.Rewards;
    answer->UserChara = news.After;
    const auto parade = std::make_shared<SceneParade::Param>();
    parade->ParadeSceneData = answer;
    parade->charaBefore = news.Before;
    return parade;
}

Routine UntoldParade::Show() {
    const auto parade = Recall();
    if (!parade) co_return;
    const auto result = co_await OutGameUI::I()->OutgameDialog()->Brought<UI_ParadeResult>("paraderesult");
    if (!result.value) co_return;
    const Guard view = StreetView{.blur = false, .pomms = true, .bars = true}.TakeOver();
    co_await result.value->Show(parade);
    Forget();
}

}
