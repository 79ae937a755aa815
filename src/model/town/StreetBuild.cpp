/*
 * Lists the fields of the building and decoration messages for the serializer. The members are
 * named exactly as the structs spell them, UserBuidingId included, so a member has to be renamed
 * in both places or in neither.
 */
#include "model/town/StreetBuild.h"

namespace Orbwell::Net {

SERIALIZER(BuildingBuildRequest, UserBuidingId, Location)
SERIALIZER(BuildingBuildResponse, UserBuildings, TutorialStep, UserCharas)
SERIALIZER(BuildingLevelUpRequest, UserBuidingId)
SERIALIZER(BuildingLevelUpResponse, UserBuilding, User, UserCharas)
SERIALIZER(BuildingAddToBuildMaxCountRequest, NowCoin, NowBuildMaxCount)
SERIALIZER(BuildingAddToBuildMaxCountResponse, AddToBuildCountCoin, BuildMaxCount, LocationCount, NowClearStarAmount,
           NextClearStarAmount, User)
SERIALIZER(DecoBuildRequest, UserDecoId, Location)
SERIALIZER(DecoBuildResponse, UserDecos)
SERIALIZER(DecoLevelUpRequest, UserDecoId)
SERIALIZER(DecoLevelUpResponse, UserDeco)
SERIALIZER(CreateItemResult, UserBuildingId, RequestAmount, NowAmount)

}
