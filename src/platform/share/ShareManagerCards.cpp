/*
 * Fills the cards with scores, ranks, new pomms or a photo, and opens most of them through Show.
 * OpenScoreAttrack only fills its card, which ScoreAttrack opens. For several pomms the order
 * matters: ResetPomm empties the places, AddOneS adds the names, and only then may SetEnableRarity
 * and CharaLocator be called, because the number of names decides which group of front places is
 * used.
 */
#include "core/resource/ResourceManager.h"
#include "core/util/Utility.h"
#include "data/GlobalDataManager.h"
#include "data/ServerDataManager.h"
#include "data/cache/CharaData.h"
#include "engine/ui/Label.h"
#include "model/player/User.h"
#include "platform/share/ShareManager.h"

// What stands on the cards.
namespace Orbwell {

constexpr Vec2 PHOTO_ROOM{530, 640};
constexpr float PHOTO_FRAME = 90;
constexpr const char* RARITY_MARKS[] = {"Rarity/Rarity_C", "Rarity/Rarity_B", "Rarity/Rarity_A", "Rarity/Rarity_S"};

void ShareManager::LevelScore() {
    // The stars are numbered from 1, and the loop ends at the first number that the card lacks.
    // With IntClearStarNum at 2, Star1 and Star2 are lit and the rest are dark.
    for (int star = 1; const auto lit = starsParent->Find(fmt::format("Star{}/Enable", star)); ++star)
        lit->SetActive(star <= IntClearStarNum);
    ComboValueText->text = std::to_string(IntMaxCombo);
    TotalScoreValueText->text = std::to_string(IntScore);
    ScoreCaption->text = ScoreCaptionStr;
    Show(ShareType::Levelscore, 2);
}

// ---- Ranks

void ShareManager::RankView::Show(const std::string& scoreText, int rank) const {
    name->text = GlobalDataManager::I()->User().Name;
    score->text = scoreText;
    // Rank 2 shows badges[1] and hides the text. Rank 4, like 0 or less, shows no badge but the
    // text.
    for (int i = 0; i < int(badges.size()); ++i) badges[i]->SetActive(rank == i + 1);
    otherRank->Object().SetActive(rank < 1 || rank > int(badges.size()));
    otherRank->text = fmt::format("第<size=40>{}</size>名", rank);
}

void ShareManager::OpenScoreAttrack() {
    const Ref<GlobalDataManager> all = GlobalDataManager::I();
    scoreAttackRank.Show(all->Data.highScore, all->Data.rank);
    const int charaId = all->User().CharaId;
    const auto chara = all->Data.Chara.Get(charaId);
    // A pomm that isn't found in the player's data gets no mark.
    RaritySImage->SetEnabled(chara && chara->IsSRarity());
    // The face is set by a callback, so until it runs the image keeps its former sprite.
    ResourceManager::I()->CharaSpriteHolder.LoadAndCache(
        charaId, {this, [this](Ref<Sprite> face) { CharaImage->sprite = face; }});
    outGameCamera->Children().at(2)->SetActive(true);
    AddRender("ShareChara_SA", {charaIDimage_ScoreAttack}, {camera3D_UI_Share});
}

void ShareManager::OpenRank(const std::string& scoreText, int rank) {
    countryRank.Show(scoreText, rank);
    Show(ShareType::Rank, 8);
}

// ---- New pomms

void ShareManager::ShowOnePomm(std::int16_t newPosition) {
    // Positions 3 and 5 use this same card; only the position sent to the server and the
    // advertised picture differ.
    showRarity->Object().SetActive(isShowRarity_S);
    pommNameText->text = pommName;
    Show(ShareType::LotteryOnce, newPosition);
}

const ShareManager::RareSlots& ShareManager::RareGroup() const {
    const std::size_t count = pommNameList.size();
    // One name takes the first group and two names the second. Three or more take the last, and so
    // does none at all.
    return count == 1 || count == 2 ? rareGroups[count - 1] : rareGroups.back();
}

void ShareManager::ResetPomm() {
    pommNameList.clear();
    const auto clear = [](const std::vector<Ref<GameObject>>& locators) {
        for (const Ref<GameObject>& locator : locators) {
            Utility::DestroyChildren(*locator);
            locator->Parent()->SetActive(false);
        }
    };
    // All groups are emptied, not only the current one, because the next names may choose another.
    // The hidden parents come back one by one in SetEnableRarity.
    for (const RareSlots& group : rareGroups) clear(group.charaLocator);
    clear(crowd);
}

Ref<GameObject> ShareManager::CharaLocator(int i) const {
    const auto& front = RareGroup().charaLocator;
    // The front places are filled first, then the crowd: with three in front, 2 is the last of
    // them and 3 is crowd[0]. An index from RoomForPomms() on makes at() throw.
    return std::size_t(i) < front.size() ? front[std::size_t(i)] : crowd.at(std::size_t(i) - front.size());
}

// Only the rarest have their mark.
void ShareManager::SetEnableRarity(int rarityNum, int i) {
    const RareSlots& group = RareGroup();
    // This runs again for each pomm with the same result, as long as no name is added in between.
    for (const RareSlots& each : rareGroups) each.root->SetActive(&each == &group);
    for (std::size_t place = 0; place < group.names.size(); ++place) {
        group.names[place]->Object().Parent()->SetActive(place < pommNameList.size());
        if (place < pommNameList.size()) group.names[place]->text = pommNameList[place];
    }
    CharaLocator(i)->Parent()->SetActive(true);
    // Those in the crowd have no marks, so for them the work ends here.
    if (std::size_t(i) >= group.charaIdImage.size()) return;
    for (int rarity = 1; const char* path : RARITY_MARKS) {
        // The order of RARITY_MARKS gives the marks the numbers 1 to 4. One is lit only if its
        // number is both the pomm's and that of rarity S; the others are turned off, which also
        // clears what an earlier card left.
        if (const auto mark = group.charaIdImage[i]->Find(path))
            mark->GetComponent<Image>()->SetEnabled(rarity == rarityNum && rarity == int(Net::CharaRarity::S));
        ++rarity;
    }
}

// ---- Photos

void ShareManager::PhotoShare(Ref<Image> image) {
    // Without a texture the card isn't opened at all.
    if (!image || !image->material || !image->material->texture) return;
    photo = Sprite::Of(*image->material->texture);
    imagePhoto->sprite = *photo;
    // The smaller ratio keeps the photo's shape and fits it into the room. A photo of 1060 x 640
    // has the ratios 0.5 and 1, so it becomes 530 x 320, and its frame 620 x 410. Small photos are
    // enlarged in the same way.
    const Vec2 fit = PHOTO_ROOM / photo->size, size = photo->size * std::min(fit.x, fit.y);
    imagePhoto->Object().GetComponent<RectTransform>()->sizeDelta = size;
    imagePhoto->Object().Parent()->GetComponent<RectTransform>()->sizeDelta = size + PHOTO_FRAME;
    Show(ShareType::Photo, 7);
}

}
