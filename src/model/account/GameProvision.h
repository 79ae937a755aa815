#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct ForceConfirmDialog;
struct YbCharaSupport;
struct YbConstant;
struct YbInstructionItem;
struct YbIosConfig;

struct GameProvisionResponse : Model<GameProvisionResponse> {
    std::string Hash;
    bool RecommendVersionUpdate = false;
    bool IsReleaseKoloCoordination = false;
    bool IsTermsUpdated = false;
    List<ForceConfirmDialog> ForceConfirmDialogs;
    std::string MstVersion;
    std::shared_ptr<YbIosConfig> IosConfig;
    std::string ExcelVersion;
    bool IsExamine = false;
};

struct ForceConfirmDialog : Model<ForceConfirmDialog> {
    int Id = 0;
    std::string Body;
    std::string ButtonText;
    std::string Uri;
    bool IsOpenWebView = false;
};

struct GameInitialAssetsResponse : Model<GameInitialAssetsResponse> {
    List<std::string> AssetBundleNames;
    List<std::string> CpkFileNames;
};

struct GameExcelConfigRequest : Model<GameExcelConfigRequest> {};

// What this edition keeps in tables of its own.
struct GameExcelConfigResponse : Model<GameExcelConfigResponse> {
    std::string ExcelVersion;
    List<Net::YbConstant> YbConstant;
    List<Net::YbCharaSupport> YbCharaSupport;
    List<YbInstructionItem> YbInstructionItems;
};

ENDPOINT(GameExcelConfigApi, GameExcelConfigRequest, GameExcelConfigResponse, Get, "/api/game/excel-config")

}
