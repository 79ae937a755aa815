/*
 * Carries an account from one device to another. The device that has the account registers a
 * GameServiceId, or creates a migration number under a password; these calls are authorized. The
 * other device logs in by GameServiceId, or by the number together with the password, and does so
 * without authorize. Both logins bring back the server's time and a ReleaseTime.
 */
#pragma once
#include "net/Api.h"
#include "net/Model.h"

namespace Orbwell::Net {

struct Badge;
struct ReleaseTime;

struct AdvancedAccountMigrationNumberRequest : Model<AdvancedAccountMigrationNumberRequest> {};

// Also the answer where a new number is asked for.
struct AdvancedAccountMigrationNumberResponse : Model<AdvancedAccountMigrationNumberResponse> {
    // The start value 0 stands for no number, so test for above 0 before showing it. The login
    // request holds the number in the same 64-bit type.
    std::int64_t MigrationNumber = 0;  // above 0 where there is one
    DateTime ExpireAt;
};

struct AdvancedAccountCreateMigrationNumberRequest : Model<AdvancedAccountCreateMigrationNumberRequest> {
    std::optional<std::string> GameServiceId;
    std::optional<std::string> Password;
    // Nothing in this struct compares it with Password; both go out as they were filled in.
    std::optional<std::string> ConfirmPassword;
};

struct AdvancedAccountRegisterRequest : Model<AdvancedAccountRegisterRequest> {
    std::optional<std::string> GameServiceId;
    std::int64_t Timestamp = 0;
};

struct AdvancedAccountRegisterResponse : Model<AdvancedAccountRegisterResponse> {
    // Net:: is needed because the member has the name of its type. Without it Badge would change
    // its meaning within the struct, which C++ does not allow.
    Shared<Net::Badge> Badge;
};

struct AdvancedAccountLoginRequest : Model<AdvancedAccountLoginRequest> {
    std::optional<std::string> GameServiceId;
    std::optional<std::string> Ud;
    std::int64_t Timestamp = 0;
};

struct AdvancedAccountLoginResponse : Model<AdvancedAccountLoginResponse> {
    DateTime ServerTime;
    // Its type is defined in model/account/TutorialDataSave.h, which has to be included where
    // ReleaseCL is read.
    Shared<Net::ReleaseTime> ReleaseTime;
    int FileSizeThreshold = 0;
};

struct AdvancedAccountLoginByMigrationNumberRequest : Model<AdvancedAccountLoginByMigrationNumberRequest> {
    std::optional<std::string> GameServiceId;
    std::optional<std::string> Ud;
    std::int64_t MigrationNumber = 0;
    std::optional<std::string> Password;
    bool Force = false;
    int PurchaseType = 0;
};

// Has no FileSizeThreshold, unlike the answer to a login by GameServiceId, so code for both logins
// can't count on one.
struct AdvancedAccountLoginByMigrationNumberResponse : Model<AdvancedAccountLoginByMigrationNumberResponse> {
    DateTime ServerTime;
    Shared<Net::ReleaseTime> ReleaseTime;
};

// ---- On the device that has the account

ENDPOINT(AdvancedAccountMigrationNumberApi, AdvancedAccountMigrationNumberRequest,
         AdvancedAccountMigrationNumberResponse, Get, "/api/advanced-account/migration-number", authorize)
ENDPOINT(AdvancedAccountCreateMigrationNumberApi, AdvancedAccountCreateMigrationNumberRequest,
         AdvancedAccountMigrationNumberResponse, Post, "/api/advanced-account/create-migration-number", authorize)
ENDPOINT(AdvancedAccountRegisterApi, AdvancedAccountRegisterRequest, AdvancedAccountRegisterResponse, Post,
         "/api/advanced-account/register", authorize)

// ---- On the one that gets it. Its token comes in a header of the answer

ENDPOINT(AdvancedAccountLoginApi, AdvancedAccountLoginRequest, AdvancedAccountLoginResponse, Post,
         "/api/advanced-account/login")
ENDPOINT(AdvancedAccountLoginByMigrationNumberApi, AdvancedAccountLoginByMigrationNumberRequest,
         AdvancedAccountLoginByMigrationNumberResponse, Post, "/api/advanced-account/login-by-migration-number")

}
