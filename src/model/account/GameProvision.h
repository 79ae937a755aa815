/*
 * Describes the calls around the start of the game: how it is to start, what to download, the
 * tables, and the player's consent. IsTermsUpdated and ForceConfirmDialogs in the provision answer
 * go with the two consent calls. The three Get calls work without authorize, while the two consent
 * posts need it.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

// Named ahead because the provision answer uses it above its definition. The Yb types are not
// defined in this header, so code that reads their fields needs their own.
struct ForceConfirmDialog;
struct YbCharaSupport;
struct YbConstant;
struct YbInstructionItem;
struct YbIosConfig;

struct GameProvisionRequest : Model<GameProvisionRequest> {};

// How the game is to start.
struct GameProvisionResponse : Model<GameProvisionResponse> {
    std::string Hash;
    bool RecommendVersionUpdate = false;
    // ReleaseFlag has a flag of the same name, but this one comes with a call that is not
    // authorized.
    bool IsReleaseKoloCoordination = false;
    bool IsTermsUpdated = false;
    List<ForceConfirmDialog> ForceConfirmDialogs;
    std::string MstVersion;
    Shared<YbIosConfig> IosConfig;
    std::string ExcelVersion;
    bool IsExamine = false;
};

struct ForceConfirmDialog : Model<ForceConfirmDialog> {
    // Goes back as ForceConfirmId on acceptance: a dialog with Id 7 is accepted by a request with
    // ForceConfirmId 7.
    int Id = 0;
    std::string Body;
    std::string ButtonText;
    std::string Uri;
    bool IsOpenWebView = false;
};

struct GameInitialAssetsRequest : Model<GameInitialAssetsRequest> {};

// What the title downloads.
struct GameInitialAssetsResponse : Model<GameInitialAssetsResponse> {
    List<std::string> AssetBundleNames;
    List<std::string> CpkFileNames;
};

struct GameExcelConfigRequest : Model<GameExcelConfigRequest> {};

// What this edition keeps in tables of its own.
struct GameExcelConfigResponse : Model<GameExcelConfigResponse> {
    std::string ExcelVersion;
    // Net:: tells the element type from the member of the same name. YbInstructionItems differs
    // from its type by a letter and does without.
    List<Net::YbConstant> YbConstant;
    List<Net::YbCharaSupport> YbCharaSupport;
    List<YbInstructionItem> YbInstructionItems;
};

// ---- The player consents

struct UserAgreeTermsRequest : Model<UserAgreeTermsRequest> {};
struct UserAgreeTermsResponse : Model<UserAgreeTermsResponse> {};

struct GameAcceptForceConfirmRequest : Model<GameAcceptForceConfirmRequest> {
    // Holds a single id, so two entries in ForceConfirmDialogs take two calls.
    int ForceConfirmId = 0;
};

struct GameAcceptForceConfirmResponse : Model<GameAcceptForceConfirmResponse> {
    bool IsConfirmed = false;  // not where the server's documents have changed meanwhile
};

ENDPOINT(GameProvisionApi, GameProvisionRequest, GameProvisionResponse, Get, "/api/game/provision", ignoreVerify)
ENDPOINT(GameInitialAssetsApi, GameInitialAssetsRequest, GameInitialAssetsResponse, Get, "/api/game/initial-assets")
ENDPOINT(UserAgreeTermsApi, UserAgreeTermsRequest, UserAgreeTermsResponse, Post, "/api/user/agree-terms", authorize)
ENDPOINT(GameAcceptForceConfirmApi, GameAcceptForceConfirmRequest, GameAcceptForceConfirmResponse, Post,
         "/api/game/accept-force-confirm", authorize)
ENDPOINT(GameExcelConfigApi, GameExcelConfigRequest, GameExcelConfigResponse, Get, "/api/game/excel-config")

}
