/*
 * Tells how far the player's buildings and decorations have evolved, and builds the asset names of
 * decorations. Names of models carry the level of evolution, while those of sequences and
 * mini-games depend on the suffix alone.
 */
#include "model/player/UserBuilding.h"
#include "data/GlobalDataManager.h"
#include "model/town/BuildingLevel.h"
#include "model/town/DecoLevel.h"

namespace Orbwell::Net {

SERIALIZER(UserBuilding, Id, BuildingId, Name, ItemName, Location, StockCnt, IsNew, Now, Next, Category1, Category2,
           Category3, CurrentStar, MaxStar, GuideId, Cost)
SERIALIZER(UserDeco, Id, DecoId, DecoOrder, Name, Location, StockCnt, IsNew, Now, Next, MaxLevel, AssetSuffix,
           MiniGameId, MiniGameIntervalAt, Desc)
SERIALIZER(UserBubbleBoxTicket, Id, ExpireAt)

bool UserBuilding::IsMaxEvolve() const { return Now && Now->EvolveId == Now->MaxLeval; }

// A decoration carries its highest level itself, where a building finds it in its present level.
// Without a present level neither counts as fully evolved.
bool UserDeco::IsMaxEvolve() const { return Now && Now->EvolveId == MaxLevel; }
// Playable from the moment of MiniGameIntervalAt on. The clock is read only where there is a
// mini-game, and then GlobalDataManager must exist.
bool UserDeco::IsPlayMiniGame() const { return IsMiniGame() && MiniGameIntervalAt <= GlobalDataManager::I()->Now(); }

std::string UserDeco::GetModelAssetPath(std::string_view assetSuffix, int evolveId) {
    // The suffix "tree" at level 2 gives "deco_tree_2".
    return fmt::format("deco_{}_{}", assetSuffix, evolveId);
}
// Without a level there is no number for the name, so it stays empty.
std::string UserDeco::ModelAssetPath() const { return Now ? GetModelAssetPath(AssetSuffix, Now->EvolveId) : ""; }
std::string UserDeco::NextModelAssetPath() const { return Next ? GetModelAssetPath(AssetSuffix, Next->EvolveId) : ""; }
std::string UserDeco::NormalSequenceAssetPath() const { return fmt::format("deco_{}_seq_normal", AssetSuffix); }
std::string UserDeco::MiniGameSequenceAssetPath() const { return fmt::format("deco_{}_seq_minigame", AssetSuffix); }
std::string UserDeco::MiniGameAssetPath() const { return fmt::format("deco_{}_minigame", AssetSuffix); }

}
