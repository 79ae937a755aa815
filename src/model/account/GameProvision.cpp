/*
 * Names the serialized fields of the messages for start-up, downloads, tables and consent.
 * Messages without fields are registered by name alone.
 */
#include "model/account/GameProvision.h"

namespace Orbwell::Net {

// Hash is the one field in this file marked Required; the others are listed plainly.
SERIALIZER(GameProvisionResponse, Required(Hash), RecommendVersionUpdate, IsReleaseKoloCoordination, IsTermsUpdated,
           ForceConfirmDialogs, MstVersion, IosConfig, ExcelVersion, IsExamine)
SERIALIZER(ForceConfirmDialog, Id, Body, ButtonText, Uri, IsOpenWebView)
SERIALIZER(GameInitialAssetsResponse, AssetBundleNames, CpkFileNames)
SERIALIZER(GameExcelConfigRequest)
SERIALIZER(GameExcelConfigResponse, ExcelVersion, YbConstant, YbCharaSupport, YbInstructionItems)
SERIALIZER(GameProvisionRequest)
SERIALIZER(GameInitialAssetsRequest)
SERIALIZER(UserAgreeTermsRequest)
SERIALIZER(UserAgreeTermsResponse)
SERIALIZER(GameAcceptForceConfirmRequest, ForceConfirmId)
SERIALIZER(GameAcceptForceConfirmResponse, IsConfirmed)

}
